#pragma once

#include "engine/interface/Text.h"
#include "games/boss_base/Boss_Chase.h"
#include "games/boss_base/RarityPool.h"
#include "games/boss_base/SFB_BasePlate.h"

#include <map>

// A villain's house: plates with creatures, which change one after another, and their owner. Lasers keep the player out
// until he has bought it; nobody else cares.
class SFB_BossBase : public Component {
 public:
  std::vector<Ref<SFB_BasePlate>> m_plates;
  Ref<PlinthBrainrot_DataController> m_dataController;
  RarityPool m_rarityPool;
  float m_luckMultiplier = 1;
  Mutation_DataPoolSO m_mutationPool;
  Ref<Boss_Chase> m_boss;
  Ref<Transform> m_bossIdlePosition;
  int BaseId = 0;  // its place in the street
  int64_t m_requiredMoney = 0;
  Ref<MoneyController> m_moneyController;
  Ref<Object> m_lazer, m_purchasePlate, m_normalPlate;
  Ref<Text> m_purchaseText, m_bossNameText;
  std::string m_bossName = "The boss";
  float m_spawnCycle = 60;  // seconds from one change to the next

  void Init(bool unlocked);
  bool IsUnlocked() const { return m_isUnlocked; }
  void AttemptUnlockBase();
  void RerollAll();
  void ResetBoss();                  // he is where he belongs
  void CalmBoss();                   // the same, when the player has nothing left to run away with
  SFB_BasePlate* FreePlate() const;  // the first with a creature that nobody has taken; none

 protected:
  void TurnedOn() override { StartCycle(); }

 private:
  void SetUnlocked(bool unlocked);
  void StartCycle();
  Routine RefreshInTurn();
  void Spawn(int plate);
  const CollectibleRarity_SO* Reroll(SFB_BasePlate& plate);
  using News = std::map<CollectibleRarityEnum, std::string>;  // what rare ones there are: each once, by its name
  Routine Tell(News news);
  const Mutation_DataSO& PickMutation() const;

  bool m_isUnlocked = false;
  int m_totalMutationWeight = 0;
  bool m_bossChases = false;  // from when the player takes something until he is reset
};
