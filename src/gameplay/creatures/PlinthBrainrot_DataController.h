#pragma once

#include "gameplay/creatures/Brainrot_BaseManager.h"
#include "ui/money/MoneyController.h"

class GearDataManager;
class Particles;

// Owns the creatures of a scene: which there are, how they mutate, all bases, and what is saved of them.
//
// A game calls BuildMutationTable, then SetupBases, once everything is awake.
class PlinthBrainrot_DataController : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;

  static inline Ref<PlinthBrainrot_DataController> Instance;
  static inline int HighestFloor = 0, SlotCount = 0;  // of the player's base, as stored

  const Brainrot_DataSO* BrainrotDataSO = nullptr;
  Mutation_DataPoolSO MutationPoolSO;
  float m_upDistance = 0.1f;  // of a creature above its pedestal
  Ref<Brainrot_BaseManager> m_playerBase;
  std::vector<Ref<Brainrot_BaseManager>> m_allBases;  // of the bots
  int m_defaultSlots = 10;
  std::vector<Ref<Text>> m_botBases;  // the names over them
  Ref<MoneyController> m_cashMoney;
  std::vector<Ref<PlinthBaseBrainrot>> m_activeBrainrots;  // out in the world; the game's to keep
  Ref<Particles> m_upgradeParticle, m_plateParticle;
  Ref<GearDataManager> m_gearDataController;

  // --- What a game may do in its own way ---
  virtual void InitGearData();
  virtual void SetupBases();
  virtual const Mutation_DataSO& PickMutation();

  // --- New creatures: active, at the root of the scene, and not to be taken yet ---
  BrainrotInteract& SpawnBrainrot(const TsunamiBrainrot_Data& data,
                                  Brainrot_Mutation mutation = Brainrot_Mutation::Default, int level = 0,
                                  Brainrot_EventAdminType eventType = Brainrot_EventAdminType::None);
  // None, if this rarity doesn't live here.
  BrainrotInteract* SpawnRandomOfRarity(CollectibleRarityEnum rarity);
  BrainrotInteract* SpawnRandomOfRarityWithMutation(CollectibleRarityEnum rarity, const Mutation_DataSO& mutation);
  const TsunamiBrainrot_Data* PickRandomData(CollectibleRarityEnum rarity) const;
  const TsunamiBrainrot_Data* PickRandomDataWithRarity(CollectibleRarityEnum rarity,
                                                       const CollectibleRarity_SO*& found) const;

  // --- Mutations ---
  void BuildMutationTable();
  void SetMutationPool(const Mutation_DataPoolSO& pool);
  static const Mutation_DataSO& PickWeightedMutation(int totalWeight, const Mutation_DataPoolSO& pool);
  void ApplyMutation(PlinthBaseBrainrot& creature, const Mutation_DataSO& mutation);

  // --- The player's base: what changes is saved at once ---
  void UnlockNextSlot();
  static void SaveSlotCount(int count);
  static void SaveHighestFloor(int floor);
  static void SaveSlot(const Brainrot_BaseSlot& slot);
  static void SaveHeldBrainrots();
  static void SaveHeldBrainrot(int index);  // one of these, which has changed

 protected:
  void Wake() override;
  void RestorePlayerBase();
  void FillBotBases();

 private:
  void NameBots();
  int m_totalMutationWeight = 0;
};
