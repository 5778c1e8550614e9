#pragma once

#include <string>
#include <vector>

using Samples = std::vector<float>;  // one channel
constexpr int RATE = 48000;          // samples a second

[[noreturn]] void fail(const std::string& what);
std::string trimmed(const std::string& text);
double decibel(double db);                                   // as a factor
double curve(const std::vector<double>& points, double at);  // at: 0 to 1

// A file in this run's scratch folder, which is removed at the end.
std::string scratch(const std::string& file);
void run(const std::string& command);
std::string quoted(const std::string& path);  // for a command

Samples synthesised(const std::string& soxArguments);
Samples sox(const Samples& in, int rate, const std::string& effects = "");
// Kilobits a second; the speaker's name goes along, if there is one.
void saveOpus(const Samples& s, const std::string& path, int kilobits, const std::string& speaker = "");

void even(Samples& s, double lufs);  // brings the loudest 0.4 s to this loudness; peaks stay below -2 dB
void trim(Samples& s);               // no silence at either end, and a soft end

// Makes a loop: what sounds past its end is laid over its start, so the joint cannot be heard.
Samples wrapped(const Samples& s, double seconds);
