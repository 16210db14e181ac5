#pragma once

#include "characters/bots/BotState.h"
#include "gameplay/creatures/BrainrotCarrier.h"
#include "gameplay/creatures/Brainrot_BaseManager.h"

// At home: sets down what the bot has brought, on one of the first slots. Whoever stood there is gone for good, also if
// it comes with empty hands.
class TB_PutBrainrotState : public BotState {
 public:
  static constexpr int kSlots = 8;

  Ref<Brainrot_BaseManager> m_manager;
  Ref<BrainrotCarrier> m_user;
  bool Done = false;
  int m_placed = 0;

  void OnEnter() override;
  void OnTick(float dt) override;

 private:
  void Put();

  Ref<Brainrot_BaseSlot> m_slot;
};
