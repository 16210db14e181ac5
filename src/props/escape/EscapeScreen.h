#pragma once

#include "characters/checkpoints/CheckpointManager.h"
#include "gameplay/gear/FlightButtons.h"
#include "gameplay/items/InventoryManager.h"
#include "gameplay/screen/LentFlight.h"
#include "gameplay/screen/SkipPopup.h"
#include "gameplay/screen/WinPopup.h"
#include "props/GameScreen.h"
#include "props/escape/Fugitive.h"

class CarMovementState;

// What a fugitive has on his screen: the next checkpoint and a jetpack for an advertisement, the number of his
// checkpoint, which can be changed, and buttons for what he drives or holds. It leaves the room to close-ups.
//
//   const EscapeScreen& screen = AddEscapeScreen(player, course);
//   screen.btnShoot->onDown.Add(gun, &Gun::Shoot);
//   screen.SetCombatUI(true);
class EscapeScreen : public Component {
 public:
  GameScreen shared;
  Ref<Object> uiDeep;  // all that close-ups hide
  Ref<ButtonEffectLogic> btnStopCar, btnShoot, btnSkip;
  Ref<LentFlight> flight;
  Ref<WinPopup> winPopup;
  Ref<InventoryUI> bag;
  Ref<CheckpointManager> course;
  Ref<CarMovementState> car;

  void SetWarning(bool on) const;  // that somebody hunts him
  void SetCombatUI(bool on) const;
  void SetTask(std::string_view text) const;  // one line that says what to do, until there is another; "": none

 protected:
  void Wake() override;
  void Frame() override;

 private:
  void MakeRoom(bool forCloseUp) const;
  Ref<Object> m_controls;  // stick and jump button
  Ref<Object> m_warning;
  Ref<Image> m_aim;
  friend EscapeScreen& AddEscapeScreen(const PlayerRig& player, CheckpointManager& course);
};
EscapeScreen& AddEscapeScreen(const PlayerRig& player, CheckpointManager& course);

// Beside the jump button, for what he drives or holds; F does the same. Hidden until somebody shows it.
ButtonEffectLogic& AddRoundButton(const char* name, Sprite icon, Colour colour);
