#pragma once

#include "characters/Visitors.h"
#include "collections/CupPickup.h"
#include "gameplay/lessons/Quest.h"

class School_TutorialController;

// The run through the rooms: from the hall to the cup, and back through the portal.
class School_GameController : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Games;
  static inline Ref<School_GameController> Instance;

  bool cheat = false;  // for developers: running doesn't tire, and any speed can be asked for
  int indexRoom = -1;  // the farthest that he has reached since he was last put somewhere
  Ref<Transform> respawnPos;
  Ref<Visitors> portalTrigger, m_hall;
  Ref<CupPickup> m_cup;
  Ref<MoneyGainEffect> m_gems;
  Ref<School_TutorialController> tutorialController;

 protected:
  void Wake() override;
  void Begin() override;
  void Destroyed() override;

 private:
  void OnQuestReward(CurrencyMiniGame currency, int amount);
};
