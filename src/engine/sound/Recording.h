#pragma once

#include <cstdint>
#include <vector>

struct Piece;

// A clip as the sound device wants it.
struct Recording {
  std::vector<int16_t> samples;  // left and right in turn, when there are two channels
  int channels = 1;

  static Recording Of(const Piece& piece);
};
