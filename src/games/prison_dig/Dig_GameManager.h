#pragma once

#include "gameplay/bots/Kestrin_BotAIBase.h"
#include "gameplay/lessons/Quest.h"

class Dig_CarpetInteract;
class Dig_DigController;
class Dig_Player;
class Dig_TutorController;
class Dig_UIGame;
class UIController;

// What others look up on the map; its bots are `ais`.
class Dig_MapController : public Kestrin_ManagerRefs {
 public:
  static constexpr int kPriority = WakeOrder::Registers;
  static inline Ref<Dig_MapController> Instance;

  Ref<Transform> terrain;  // where digging begins
  Ref<Dig_CarpetInteract> carpet;
  Ref<Transform> posBotDig;  // towards which bots dig

  void StartMap();

 protected:
  void Wake() override { Instance = *this; }
};

// Starts the prison, and starts it anew for who was caught and doesn't go on.
class Dig_GameManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Games;
  static inline Ref<Dig_GameManager> Instance;

  bool cheat = false;  // he digs without energy
  Ref<Dig_MapController> mapController;
  Ref<Dig_TutorController> tutorController;
  Ref<Dig_Player> player;
  Ref<Dig_UIGame> uiGame;
  Ref<UIController> popups;
  Ref<Dig_DigController> digController;
  Ref<Transform> respawnPos;  // in his cell; bots begin there, too

  void NewGame();  // all but the tutorial is lost

 protected:
  void Wake() override;
  void Begin() override;

 private:
  void OnQuestReward(CurrencyMiniGame currency, int amount);
};
