/*
 * Builds a bar from a track, a coloured fill inset by a rim and a label on top; later values only
 * change the fill.
 */
#include "engine/interface/ProgressBar.h"

#include "engine/scenes/Scene.h"

void ProgressBar::Build(const Settings& settings) {
  // A size of 0 becomes 400 by 48, whose rim of 4.8 leaves the bar a radius of 19.2.
  const float height = settings.size.y ? settings.size.y : 48, rim = height * 0.1f;
  Rect::Of(*this).Hang(settings.at, {settings.size.x ? settings.size.x : 400, height});
  Add<Image>("Track", {.at = At::Fill(), .colour = Colours::Ink, .box = {.round = height / 2}});
  m_bar = Add<Image>(
      "Bar", {.at = At::Fill(rim), .colour = settings.colour, .box = {.round = height / 2 - rim, .shine = 0.8f}});
  m_bar->SetFill(settings.value);
  m_label = Add<Text>("Label",
                      {.at = At::Fill(height / 2, 0, height / 2, 0), .text = settings.text, .textSize = height * 0.6f});
}
