#pragma once

#include "engine/interface/Lists.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scene.h"
#include "gameplay/creatures/NearLabel.h"

// A line of labels.
inline Text& AddLine(float size, Colour colour = Colours::White) {
  return Add<Text>({.textSize = size, .colour = colour});
}

// Labels over a thing, from the top down. They turn to the camera and are seen from nearby.
template <class Contents>
Transform& AddLabels(const char* name, Vec3 at, const Contents& contents) {
  constexpr float kLetter = 0.009f;  // metres
  Object& panel = AddObject(name, {.at = at});
  const Inside inside(panel);
  auto& canvas = Add<WorldCanvas>("Labels", {.turn = {0, 180, 0}, .size = {400, 180}, .unit = kLetter},
                                  [&] { Add<Column>({.at = At::Bottom(0), .gap = 0}, contents); });
  panel.With<NearLabel>().m_label = canvas.object();
  return panel.transform();
}

// What waits on a plate: over the head of whoever stands there, and also seen by him.
template <class Contents>
Transform& AddEarnings(Vec3 plate, const Contents& contents) {
  constexpr float kAbove = 2.8f, kBehindHim = 4;
  Transform& panel = AddLabels("Earned", plate + kUp * kAbove, contents);
  auto& label = panel.object().Get<NearLabel>();
  label.m_nearest = kBehindHim;
  label.m_always = true;
  return panel;
}
