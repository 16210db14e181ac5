/*
 * Builds a rounded track and a filling that starts empty; callers animate it through Filling().
 */
#include "core/start/LoadingBar.h"

#include "engine/scenes/Scene.h"

void LoadingBar::Build(const Settings& settings) {
  constexpr float kHeight = 52, kEdge = 8;
  Rect::Of(*this).Hang(settings.at, {settings.width, kHeight});
  Add<Image>("Track", {.at = At::Fill(), .colour = Colours::Ink.WithAlpha(0.55f), .box = {.round = kHeight / 2}});
  // Inset by 8, its radius of 26 - 8 = 18 follows the track's curve.
  m_filling = Add<Image>(
      "Filling",
      {.at = At::Fill(kEdge), .colour = Colours::Yellow, .box = {.round = kHeight / 2 - kEdge, .shine = 0.8f}});
  m_filling->SetFill(0);
}
