/*
 * Offers two bridges as buttons, with a text about each. Build makes them once, and OnPopupShown
 * rewrites the texts and the second button's colour from the current map and the rebirth count. A
 * tap goes through Choose to G67_World, which decides whether the trip happens.
 */
#include "games/money_run/screen/G67_WorldUI.h"

#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/bridge/G67_World.h"

void G67_WorldUI::Build() {
  const auto add = [this](int map, const char* name, Colour colour, const char* icon, Ref<Text>& about) {
    auto& button = Add<ButtonEffectLogic>(
        name, {.size = {540, 150}, .text = name, .icon = icon, .colour = colour, .textSize = 42, .click = [this, map] {
                 Choose(map);
               }});
    about =
        Add<Text>("About", {.at = At::Across(), .text = " ", .textSize = 30, .colour = Colours::Slate, .wrap = true});
    return Ref(button);
  };
  AddDialog({.title = "Bridges", .colour = Colours::Blue, .gap = 16}, [&] {
    _buttonmap1 = add(1, "Morning bridge", Colours::Blue, "flag", m_about1);
    _buttonmap2 = add(2, "Winter bridge", Colours::Teal, "snowflake", m_about2);
  });
}

void G67_WorldUI::OnPopupShown() {
  // Zero or less means that the second bridge is open: if 5 rebirths were needed and 3 made, 2
  // would be missing.
  const int here = G67_World::Instance->GetCurrentMap(),
            missing = G67_World::kRebirthsForMap2 - G67_Rebirth::Instance->GetRebirthCount();
  m_about1->SetText(here == 1 ? "You are here" : "Back into the sun");
  if (here == 2)
    m_about2->SetText("You are here");
  else if (missing > 0)
    m_about2->Format("<icon=lock> Opens after {} more <icon=rebirth>", missing);
  else
    m_about2->SetText("Longer, and each run pays 3 times as much");
  _buttonmap2->SetColour(missing > 0 ? Colours::Grey : Colours::Teal);
}

void G67_WorldUI::Choose(int map) {
  // When GoToMap returns false the popup stays open, with the text about missing rebirths still in
  // view.
  if (G67_World::Instance->GoToMap(map)) Hide();
}
