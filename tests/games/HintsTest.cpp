/*
 * Checks that the pointing finger of the hints ends on the button it is meant for. For each row it
 * points at the target, taps where the finger is and counts clicks on that target.
 */
#include "core/PlayTest.h"
#include "engine/interface/Canvas.h"
#include "ui/buttons/ButtonEffectLogic.h"
#include "ui/lessons/HintGesture.h"
#include "ui/popups/BasePopup.h"

namespace {

class Hints : public VisitTest, public testing::WithParamInterface<const char*> {};

// Children tap where the finger ends.
TEST_P(Hints, PutTheFingerOnTheButton) {
  Enter(GetParam());
  scene.Run(1);
  const HintGesture& hints = *FindInScene<HintGesture>();
  int taps = 0, rows = 0;
  for (const HintGesture::Row& row : hints.m_rows) {
    if (BasePopup::FindOpen()) Do("tap Close", 0.5f);
    // A row without a button points at its tab.
    const Transform& target = row.button ? *row.button : *row.tab;
    target.object().Get<ButtonEffectLogic>().OnClick.Add([&taps] { ++taps; });
    hints.m_gesture->PointAt(target);
    // The tap command takes fractions of the screen: on 540 by 960, (270, 240) becomes 0.5 and
    // 0.25.
    const Vec2 finger = hints.m_gesture->Finger() / Canvas::ScreenSize();
    Do(fmt::format("tap {} {}", finger.x, finger.y), 1);
    EXPECT_EQ(taps, ++rows) << target.object().Name();
  }
  EXPECT_GT(rows, 0);
}
INSTANTIATE_TEST_SUITE_P(Of, Hints,
                         testing::Values("tsunami", "rolling_logs", "kick_a_block", "boss_base", "keyboard_escape",
                                         "money_run", "pet_yard", "base_stealing"),
                         [](const auto& game) { return std::string(game.param); });

}  // namespace
