/*
 * Hangs a red mark on the corner of a button and shows it at once or after a delay.
 */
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

// Also while the button isn't on the screen.
void RedNoticeBadge::ShowAfter(float seconds) {
  // A call still pending from before would show the mark too soon.
  StopAll();
  SetVisible(false);
  After(seconds, [this] { SetVisible(true); });
}
