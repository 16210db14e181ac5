#pragma once

#include "characters/bots/BotState.h"

class G67_DollarPickup;

// Takes a banknote, if one lies right on the bot's way.
class G67_BotLootState : public BotState {
 public:
  std::vector<Ref<G67_DollarPickup>> listCash;
  float margins = 10, yMargins = 10;
  float maxLootDistance = 50, m_reach = 1.5f;  // metres
  bool canLoot = false;                        // whoever sends it asks this, and allows it again
  bool looted = false;                         // it is done here, with or without

  void OnEnter() override;
  void OnTick(float dt) override;

 private:
  Ref<G67_DollarPickup> m_target;
};
