/*
 * Makes the pickaxe and lets it strike. OnSetup picks its data, and ApplyPickaxe does so again
 * whenever the player changes his; GearAction plans a Strike for the middle of the swing, which
 * looks for blocks before the owner and hits each with the damage from that data.
 */
#include "games/lucky_block/Lucky_Pickaxe.h"

#include "characters/gear/GearTemplate.h"
#include "engine/maths/Random.h"
#include "engine/physics/Physics.h"
#include "games/lucky_block/Lucky_Block.h"
#include "games/lucky_block/Lucky_Effects.h"
#include "games/lucky_block/Lucky_Events.h"

namespace {

constexpr float kReach = 1.6f;  // metres ahead, and as wide
constexpr float kChest = 0.8f;

}  // namespace

GEAR(pickaxe) {
  auto& pickaxe = Add<Lucky_Pickaxe>("Pickaxe", {.model = "pickaxes/wood",
                                                 .at = {0, -0.03f, 0.02f},
                                                 .turn = {112, 0, -52},
                                                 .heldLayer = GearBase::kRightHandLayer});
  pickaxe.m_cooldown = 0.7f;
  pickaxe.ActionName = "mine";
  return pickaxe;
}

void Lucky_Pickaxe::OnSetup() {
  // The data also marks that setup is done; a second run would add the listener twice.
  if (m_pickaxeData) return;
  ActionGear::OnSetup();
  g_lucky->OnPickaxeChanged.Add(*this, [this] { ApplyPickaxe(true); });
  ApplyPickaxe(m_isPlayer);
}

void Lucky_Pickaxe::ApplyPickaxe(bool exact) {
  const int mine = Lucky_DataController::EquippedPickaxe();
  // A bot's offset may leave the list: with 1 equipped, -3 gives -2, which Pickaxe brings back to
  // 0.
  m_pickaxeData = &Lucky_DataController::Pickaxe(exact ? mine : mine + Random::Between(-3, 2));
  m_equipGraphic->object().Get<Figure>().Show(m_pickaxeData->model);
}

void Lucky_Pickaxe::GearAction() {
  ActionGear::GearAction();
  // At a cooldown of 0.7 the blow falls after 0.35 seconds.
  After(m_cooldown / 2, &Lucky_Pickaxe::Strike);
}

void Lucky_Pickaxe::Unequip() {
  ActionGear::Unequip();
  // Else a pickaxe already put away would still strike.
  CancelCalls(&Lucky_Pickaxe::Strike);
}

void Lucky_Pickaxe::Strike() {
  std::vector<Ref<Lucky_Block>> reached;
  const Vec3 middle = m_owner->ToWorld({0, kChest, kReach / 2});
  // The search around the middle is wider than the blow. The test below keeps blocks whose nearest
  // point lies within 0.8 to either side and from 0 to 1.6 ahead, so one behind the owner is left
  // out.
  for (Collider* other : Physics::Overlapping(middle, kReach)) {
    if (!other->HasTag(kBlockTag)) continue;
    const Vec3 nearest = m_owner->ToLocal(other->Closest(middle));
    if (std::abs(nearest.x) <= kReach / 2 && nearest.z >= 0 && nearest.z <= kReach)
      reached.emplace_back(other->Get<Lucky_Block>());
  }
  if (!reached.empty() && m_isPlayer) Lucky_AudioController::PlayOneShot("pickaxe-hit");
  // Struck only after the search is done, and each Ref is tested again, because an earlier blow
  // may have removed its block.
  for (const Ref<Lucky_Block>& block : reached)
    if (block) block->Interact(m_isPlayer, m_pickaxeData->dmg, m_owner->object());
}
