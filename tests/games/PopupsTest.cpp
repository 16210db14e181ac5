/*
 * Opens the popups of a game one by one and checks that no button of the screen behind them can
 * still be touched. The usable buttons are collected before any popup is opened, and a touch at
 * the middle of each is then traced.
 */
#include "core/AppTest.h"
#include "core/home/OpenGames.h"
#include "engine/graphics/Screen.h"
#include "engine/interface/Touch.h"
#include "engine/maths/Bounds.h"
#include "ui/popups/BasePopup.h"

namespace {

// Climbs from the object to the root. The parent itself counts as below, and null, given or
// reached, yields false.
bool IsBelow(const Object* object, const Object& parent) {
  while (object && object != &parent) object = object->Parent();
  return object;
}

class Popups : public AppTest, public testing::WithParamInterface<std::string> {};

// Whoever opens one can't use what it hides.
TEST_P(Popups, LieAboveAllButtonsOfTheScreen) {
  const auto load = Scenes::Load(GetParam());
  while (!load->Done()) Loop::Frame(0);
  scene.Run(0.5f);
  // Without limits in depth, only x and y decide whether a button is on the screen.
  const Bounds screen{{0, 0, -kInfinity}, {Screen::Width(), Screen::Height(), kInfinity}};
  std::vector<const ButtonEffectLogic*> buttons;
  for (const ButtonEffectLogic* button : FindAllInScene<ButtonEffectLogic>())
    if (button->CanBeUsed() && !button->object().FindInParents<BasePopup>() &&
        screen.Contains(button->object().rect()->Middle()))
      buttons.push_back(button);
  EXPECT_FALSE(buttons.empty());
  for (BasePopup* popup : FindAllInScene<BasePopup>(Search::All)) {
    if (!popup->bg || popup->object().Active()) continue;
    popup->Show();
    scene.Frames(2);
    for (const ButtonEffectLogic* button : buttons) {
      std::vector<Object*> hits;
      Touches::HitsAt(button->object().rect()->Middle(), hits);
      // A popup that didn't stay open proves nothing, and a place without hits is fine.
      EXPECT_FALSE(popup->isShow && !hits.empty() && IsBelow(hits.front(), button->object()))
          << button->object().Name() << " lies above " << popup->object().Name();
    }
    popup->CloseImmediate();
  }
}
INSTANTIATE_TEST_SUITE_P(Of, Popups, testing::ValuesIn(OpenGames()), NameOfGame);
INSTANTIATE_TEST_SUITE_P(OfTheYard, Popups, testing::Values("pet_yard"), NameOfGame);

}  // namespace
