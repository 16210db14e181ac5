/*
 * Writes the player's checkpoint into the field each frame, except while he edits it. What he has
 * written goes through Ask to OnAsked, turned from counting from 1 to counting from 0.
 */
#include "gameplay/screen/CheckpointField.h"

#include "engine/interface/Image.h"
#include "engine/scenes/Scene.h"

#include <charconv>

void CheckpointField::Build(const Settings& settings) {
  TextField::Build({.at = settings.at, .size = {104, 64}, .maxLength = 2, .accepts = Accepts::WholeNumbers});
  const Inside inside(*this);
  Add<Image>("What it is", {.at = At::Right(10), .size = Vec2(36), .sprite = "flag", .colour = Colours::Slate});
}

void CheckpointField::Clicked(const Touch& touch) {
  if (!Editing() && CanBeUsed()) SetTextQuietly("");  // he writes another one, not behind this one
  TextField::Clicked(touch);
}

void CheckpointField::Frame() {
  if (!Editing()) SetTextQuietly(std::to_string(m_course->GetPlayerCheckpoint() + 1));
  TextField::Frame();
}

void CheckpointField::Ask(const std::string& number) {
  int wanted = 0;
  const auto [end, error] = std::from_chars(number.data(), number.data() + number.size(), wanted);
  // Empty text can't be read and raises nothing, nor does the number where he is. With the player
  // at index 4, "5" is ignored and "7" raises 6. "0" raises -1, so listeners must check the range.
  if (error == std::errc() && wanted != m_course->GetPlayerCheckpoint() + 1) OnAsked.Raise(wanted - 1);
}
