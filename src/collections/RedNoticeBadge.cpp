#include "collections/RedNoticeBadge.h"

#include "engine/interface/Text.h"
#include "engine/scenes/Scene.h"

void RedNoticeBadge::Build() {
  Rect::Of(*this).Hang(At::TopRight(-8, -8), {40, 40});
  m_redNotice = Add<Image>("Notice", {.size = {40, 40}, .colour = Colours::Red, .box = {.round = 20, .rim = 4}}, [] {
                  Add<Text>({.text = "!", .textSize = 30});
                }).object();
  m_redNotice->SetActive(false);
}

void RedNoticeBadge::ShowAfter(float seconds) {
  StopAll();
  m_later = Start(Later(seconds));
}

Routine RedNoticeBadge::Later(float seconds) {
  SetVisible(false);
  co_await Seconds(seconds);
  SetVisible(true);
}
