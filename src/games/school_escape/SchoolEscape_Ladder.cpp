/*
 * Carries one ladder through three places: the floor, the player's bag and its slot. Interact
 * hides the one on the floor and adds the item, Offer brings it back if the bag has none, and the
 * container uses the item up and shows the standing one.
 */
#include "games/school_escape/SchoolEscape_Ladder.h"

#include "core/sound/AudioManager.h"

namespace {
constexpr int kCarryLayer = 3;  // of the character's animator
}

void SchoolEscape_Ladder::Interact() {
  InteractObj::Interact();
  object().SetActive(false);
  InventoryManager::Instance->AddItem("Ladder");
  // Only after the ladder is hidden, as ResolveTarget asks whether it still lies there.
  if (tuto && tuto->IsTutorialActive()) tuto->ResolveTarget();
}

void SchoolEscape_Ladder::Offer() {
  const InventoryManager& bag = *InventoryManager::Instance;
  if (bag.Has(*bag.itemDatabase->FindItem("Ladder"))) return;
  object().SetActive(true);
  if (tuto && tuto->IsTutorialActive()) tuto->ResolveTarget();
}

void SchoolEscape_ItemLadder::Equip() {
  handParent = m_head;
  ItemKey::Equip();
  m_carrier.FadeTo("carry ladder", 0.1f);
  m_carrier.SetLayerWeight(kCarryLayer, 1);
}

void SchoolEscape_ItemLadder::Unequip() {
  ItemKey::Unequip();
  m_carrier.SetLayerWeight(kCarryLayer, 0);
}

void SchoolEscape_LadderContainer::TriggerEntered(Collider& other) {
  auto* ladder = other.Find<SchoolEscape_ItemLadder>();
  // A slot that is already filled must not use up another ladder.
  if (!ladder || IsPlaced()) return;
  PlaceLadder();
  ladder->Use();
  AudioManager::Play("ladder-lands");
}

void SchoolEscape_LadderContainer::PlaceLadder() {
  ladderObj->SetActive(true);
  if (waypointWait) waypointWait->SetCanMove(true);
  if (tuto) tuto->ClearTarget();
}
