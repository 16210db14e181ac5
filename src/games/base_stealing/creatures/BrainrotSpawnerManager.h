#pragma once

#include "gameplay/machines/GoodsBelt.h"
#include "games/base_stealing/creatures/BaseBrainrot.h"
#include "games/base_stealing/houses/ConveyorBlock.h"

class GateBrainrot;
class RainbowBase_Block;

// Brings creatures for sale on the belt; now and then a block comes between them.
class BrainrotSpawnerManager : public GoodsBelt {
 public:
  static inline Ref<BrainrotSpawnerManager> Instance;

  Ref<Object> brainrotContainer;                // all on the belt is below it
  Ref<ConveyorBlock> luckyBlock, weatherLucky;  // each may be missing
  Ref<RainbowBase_Block> rainbowBaseBlock;
  std::vector<Ref<GateBrainrot>> gateBrainrots;  // by their weather
  Ref<Text> textLegendary, textAncient;          // when the next one comes

  const std::vector<Ref<BaseBrainrot>>& GetSpawned() const { return m_spawned; }  // since the belt, until they are gone
  void AddToConveyor(BaseBrainrot& brainrot);                                     // made elsewhere; keeps its mutation
  void RemoveFromConveyor(BaseBrainrot& brainrot);
  // To the player, of those on the belt.
  BaseBrainrot* FindNearest(const std::function<bool(const BaseBrainrot&)>& suits) const;
  BaseBrainrot* NearestAffordable() const;

  void SpawnerGoldLuckyBlock() { spawnGoldBlock = true; }
  void SpawnerWeatherBlock() { spawnWeatherBlock = true; }
  void ForceLegendaryNext() { ForceNext(Brainrot_Rarity::Legendary); }
  void ForceAncientNext() { ForceNext(Brainrot_Rarity::Ancient); }

  static Brainrot_Rarity RarityOf(float roll, int sent);  // a roll in [0, 100), after so many creatures
  static Brainrot_Mutation MutationOf(int sent);          // of the one with this number

 protected:
  void Wake() override;
  void Begin() override;
  int DrawId() override;
  void Send(int id, Vec3 from, int place) override;
  bool SendOther() override;

 private:
  void ForceNext(Brainrot_Rarity rarity);
  Routine CountDown(int seconds, Ref<Text> sign, Brainrot_Rarity rarity);

  std::vector<Ref<BaseBrainrot>> m_spawned;
  int m_spawnCount = 0;
  bool spawnGoldBlock = false, spawnWeatherBlock = false;
};
