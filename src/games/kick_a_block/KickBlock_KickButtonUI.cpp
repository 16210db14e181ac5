/*
 * Gives the player a block to hold and a kick button while he stands in the kick area. The trigger
 * calls the controller on his way in and out; using the block opens the kick popup. Training gear
 * is barred meanwhile.
 */
#include "games/kick_a_block/KickBlock_KickButtonUI.h"

#include "characters/gear/GearTemplate.h"
#include "characters/moving/WalkingState.h"
#include "games/kick_a_block/KickBlock_BrainrotDataController.h"
#include "games/kick_a_block/KickPopup.h"
#include "ui/UIController.h"

namespace {

// Held overhead by whoever may kick it: the key for tools does so, too.
class KickBlock_LuckyBlockGear : public GearBase {
 public:
  void Use() override { UIController::ShowElement<KickPopup>(); }
};

constexpr int kCarryingLayer = 3;

}  // namespace

GEAR(kick_block) {
  return Add<KickBlock_LuckyBlockGear>(
      "Block", {.model = "kick-blocks/meadow", .bodypart = "hat", .at = {0, 0.42f, 0}, .heldLayer = kCarryingLayer});
}

void KickBlock_KickButtonUI::Begin() {
  m_luckyBlockGear = GearTemplate("kick_block").Make(*m_carrier->m_gearController);
  SetVisible(false);
}

void KickBlock_KickButtonUI::SetVisible(bool visible) {
  m_kickButton->SetAlpha(visible ? 1.0f : 0.0f);
  // Transparency alone would leave an unseen button that still takes taps.
  m_kickButton->SetInteractable(visible);
  m_kickButton->BlockPointers(visible);
}

void KickBlock_KickButtonUI::EnterKickArea() {
  if (KickBlock_BrainrotDataController::IsBlockKicking) return;
  SetVisible(true);
  // Whatever is in that slot has to go before the block can take it.
  m_carrier->m_gearController->Unequip(m_luckyBlockGear->EquipSlot);
  m_carrier->m_gearController->Equip(*m_luckyBlockGear);
}

void KickBlock_KickButtonUI::LeaveKickArea() {
  SetVisible(false);
  // PrepareKick has already unequipped everything when it calls this, hence the check.
  if (m_luckyBlockGear->IsEquipped()) m_carrier->m_gearController->Unequip(m_luckyBlockGear->EquipSlot);
}

void KickBlock_KickButtonUI::BlockTraining() {
  if (m_trainingGear->IsEquipped()) m_carrier->m_gearController->Unequip(m_trainingGear->EquipSlot);
  m_trainingGear->CanEquip = false;
}

void KickBlock_KickButtonUI::AllowTraining() { m_trainingGear->CanEquip = true; }

void KickBlock_KickButtonUI::HoldStill(bool still) {
  // Stops both the walking and the controls on screen. Each call with true needs a later one with
  // false, or he stays stuck.
  m_carrier->Get<WalkingState>().CanMove = !still;
  m_controls->SetActive(!still);
}

void KickBlock_KickAreaTrigger::Came(Collider& /*who*/) {
  // Runs even during a kick, when EnterKickArea does nothing. Went lifts the ban again.
  m_player->BlockTraining();
  m_player->EnterKickArea();
}

void KickBlock_KickAreaTrigger::Went(Collider& /*who*/) {
  m_player->LeaveKickArea();
  m_player->AllowTraining();
}
