#pragma once

#include "voices.h"

// Finds out how all these texts are pronounced, at once: starting the language program takes a second.
void prepareSpeech(const std::vector<std::string>& texts);

// tune: semitones above the voice's own pitch, spread evenly over the line.
Samples say(const Voice& who, const std::string& text, std::vector<double> tune);
