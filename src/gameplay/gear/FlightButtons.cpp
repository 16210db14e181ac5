/*
 * Gives a hovering character one button to rise and one to sink, and passes on what is held to the
 * state that makes him hover. Build lays the buttons out hidden, and has to run before Wake, which
 * connects them and the hovering states found below the character. A state that starts becomes
 * m_flight, and from then on Frame feeds it with buttons and keys combined, until the state ends
 * and m_flight is empty again.
 */
#include "gameplay/gear/FlightButtons.h"

#include "engine/input/Input.h"
#include "engine/scenes/Scene.h"
#include "ui/markers/IndicatorController.h"
#include "ui/popups/BasePopup.h"

namespace {

ButtonEffectLogic& AddButton(const char* name, const At& at, float size, float turn) {
  auto& button = Add<ButtonEffectLogic>(name, {.at = at, .size = Vec2(size), .icon = "arrow", .colour = Colours::Sky});
  // Half the size as the radius makes a circle: 84 for the button of 168.
  button.Face()->SetBox({.round = size / 2, .depth = 12, .rim = 6, .rimColour = Colours::White.WithAlpha(0.85f)});
  button.Icon()->transform().SetLocalEulerAngles({0, 0, turn});
  button.hasSound = false;
  return button;
}

// What he could use is offered beside the buttons or above them, not below.
void KeepFree(Vec2 corner) {
  if (const auto offers = IndicatorController::Instance) offers->clickButtonIndicator->freeCorner = corner;
}

}  // namespace

void FlightButtons::Build(const Settings& settings) {
  Rect::Of(*this).Hang(At::Fill(), {});
  m_character = settings.character;
  Object& buttons = AddObject("Buttons");
  Rect::Of(buttons).Hang(At::Fill(), {});
  m_buttons = buttons;
  const Inside inside(buttons);
  m_upButton = AddButton("Up", At::BottomRight(44, 190), 168, 90);
  m_downButton = AddButton("Down", At::BottomRight(228, 212), 132, -90);
  buttons.SetActive(false);
}

void FlightButtons::Wake() {
  m_upButton->onDown.Add(*this, [this] { m_up = true; });
  m_upButton->onUp.Add(*this, [this] { m_up = false; });
  m_downButton->onDown.Add(*this, [this] { m_down = true; });
  m_downButton->onUp.Add(*this, [this] { m_down = false; });
  for (HoveringState* state : m_character->FindAllBelow<HoveringState>(Search::All)) {
    state->onStarted.Add(*this, [this, state = Ref(state)] {
      m_flight = state;
      // A button still held when the last flight ended may have left its flag set, and this flight
      // would begin by rising or sinking.
      m_up = m_down = false;
      m_buttons->SetActive(true);
      KeepFree({425, 440});
    });
    state->onEnded.Add(*this, [this] {
      m_flight = nullptr;
      m_buttons->SetActive(false);
      KeepFree({});
    });
  }
}

void FlightButtons::Frame() {
  if (!m_flight) return;
  // With a popup open both calls still happen, with false: skipping them would leave the last hold
  // in force.
  const bool reads = BasePopup::FindOpen();  // then he hovers
  m_flight->HoldUp(!reads && (m_up || Input::Held(Key::Space)));
  m_flight->HoldDown(!reads && (m_down || Input::Held(Key::C)));
}
