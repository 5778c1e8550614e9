#pragma once

#include "samples.h"

struct Voice {
  double tract = 1;  // 1: a woman's throat; more: a smaller one
  double pitch = 0;  // semitones
  double speed = 1, liveliness = 1;
};

// "ea! 1.1 420 560 390, q 0.3": mouth shapes, seconds, pitches in Hz; ! strains the voice.
Samples cry(const Voice& who, const std::string& text);

// "3.4 60 500 2500": seconds, bubbles a second, their lowest and highest pitch in Hz.
Samples bubbles(const std::string& text);
