#pragma once

#include "characters/bots/BotState.h"
#include "gameplay/creatures/BrainrotCarrier.h"
#include "gameplay/creatures/Brainrot_BaseManager.h"

// Fetches creatures from the field, one after another, and sets them on the slots of its base. When all are taken, it
// makes room.
class CreatureBot : public BotState {
 public:
  Ref<BrainrotCarrier> m_carrier;
  int m_placed = 0;

  void OnTick(float dt) override;

 private:
  void Fetch();
  void BringHome();
  void SetDown();
  Brainrot_BaseSlot& PickSlot();

  Ref<BrainrotInteract> m_target;
  Ref<Brainrot_BaseSlot> m_slot;
};

struct CharacterSettings;
Object& AddCreatureBot(const CharacterSettings& settings, Brainrot_BaseManager& home);
