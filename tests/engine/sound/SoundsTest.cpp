/*
 * Checks how written bars become timed notes, that a bad setting is refused with its key in the
 * message, and that the sounds and music in the asset folders stay within bounds. The first two
 * tests build a Piece from a description in code; the last goes from a file's name through
 * Piece::Of to the samples of Recording::Of.
 */
#include "engine/program/Folders.h"
#include "engine/sound/Piece.h"
#include "engine/sound/Recording.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

struct Written {
  const char* bars;
  std::vector<Piece::Note> notes;  // with one beat a second
};

TEST(Sounds, BarsAreReadAsTheyAreWritten) {
  constexpr float kA = 440, kE = 659.2551f, kLoud = 1, kUsual = 0.75f;
  // A bar has four beats, shared out evenly among its entries. In the second row each entry takes
  // 2, so A4, held across the bar line by two dashes, lasts 6 and E5 starts at 6. Brackets split
  // one entry further, % plays the bar before again, and the strum starts the second note of a
  // chord 0.25 later. Notes are compared in order, with both A4 of the third row before both E5.
  const Written kTable[] = {
      {"| A4 . A4! . |", {{0, kA, 1, 0, kUsual}, {0, kA, 1, 2, kLoud}}},
      {"| A4 - | - E5 |", {{0, kA, 6, 0, kUsual}, {0, kE, 2, 6, kUsual}}},
      {"| [A4 E5] . | % |",
       {{0, kA, 1, 0, kUsual}, {0, kA, 1, 4, kUsual}, {0, kE, 1, 1, kUsual}, {0, kE, 1, 5, kUsual}}},
      {"| fifth |", {{0, kA, 4, 0, kUsual}, {0, kE, 4, 0.25f, kUsual}}},
  };
  for (const Written& written : kTable) {
    const Piece piece({.loop = true,
                       .tempo = 60,
                       .instruments = {{"one", {.tones = {{}}, .strum = 0.25f}}},
                       .chords = {{"fifth", "A4+E5"}},
                       .parts = {{"all", {{"one", written.bars}}}},
                       .song = {{"all"}}});
    ASSERT_EQ(piece.notes.size(), written.notes.size()) << written.bars;
    for (std::size_t i = 0; i < piece.notes.size(); ++i) {
      EXPECT_NEAR(piece.notes[i].hz, written.notes[i].hz, 0.01f) << written.bars;
      EXPECT_FLOAT_EQ(piece.notes[i].length, written.notes[i].length) << written.bars;
      EXPECT_FLOAT_EQ(piece.notes[i].at, written.notes[i].at) << written.bars;
      EXPECT_EQ(piece.notes[i].volume, written.notes[i].volume) << written.bars;
    }
  }
}

TEST(Sounds, WhatCantBePlayedIsRefusedByItsKey) {
  const std::pair<SoundDescription, std::string> cases[] = {
      {{.loop = true, .tones = {{.length = 1}}, .tempo = 0}, "'tempo'"},
      {{.tones = {{.length = 1, .attack = -3}}}, "'attack'"},
      {{.tones = {{.at = -0.5f, .length = 1}}}, "'at'"},
      {{.tones = {{.wave = Tone::Wave::Pluck, .length = 1, .pitch = {{90'000}}}}}, "'pitch'"},
  };
  for (const auto& [description, key] : cases) {
    try {
      const Piece piece(description);
      // Reached when the constructor accepts what it should refuse.
      ADD_FAILURE() << key;
    } catch (const std::exception& error) {
      EXPECT_NE(std::string(error.what()).find(key), std::string::npos) << error.what();
    }
  }
}

// Nobody listens to all of them after a change.
TEST(Sounds, AllAreCleanAndLoopWithoutAClick) {
  int count = 0;
  for (const char* folder : {"sounds", "music"})
    for (const auto& file : std::filesystem::directory_iterator(Folders::Assets() / folder)) {
      SCOPED_TRACE(file.path().filename());
      const Piece piece = Piece::Of(file.path().stem());
      const Recording recording = Recording::Of(piece);
      const auto& samples = recording.samples;
      const auto channels = static_cast<std::size_t>(recording.channels);
      ASSERT_GT(samples.size(), 2 * channels);
      int peak = 0, step = 0;
      for (std::size_t i = channels; i < samples.size(); ++i) {
        peak = std::max(peak, std::abs(samples[i]));
        // Samples of the channels take turns, so the neighbour in the same channel lies one
        // channel count back.
        step = std::max(step, std::abs(samples[i] - samples[i - channels]));
      }
      EXPECT_LT(peak, 32000);
      EXPECT_GT(peak, 3000);
      // A loop goes on with its first sample; anything else starts and ends in silence.
      const int last = samples[samples.size() - channels];
      // The seam of a loop may jump no further than the largest step inside it.
      EXPECT_LE(std::abs(samples.front() - (piece.loop ? last : 0)), piece.loop ? step : 1000);
      EXPECT_LT(piece.loop ? 0 : std::abs(last), 200);
      ++count;
    }
  // Empty folders would otherwise pass.
  EXPECT_GT(count, 0);
}

}  // namespace
