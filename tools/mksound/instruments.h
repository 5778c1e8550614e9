#pragma once

#include "samples.h"

void addInstrument(const std::string& name, int program);  // General MIDI, from 1
void addDrum(const std::string& name, int note);           // General MIDI

Samples playNotes(const std::string& text);  // "glockenspiel 180 c e g"
Samples playTune(const std::string& path);   // an ABC file, as a loop
