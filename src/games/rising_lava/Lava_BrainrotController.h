#pragma once

#include "gameplay/creatures/BrainrotReturnToBase.h"
#include "gameplay/creatures/StockedField.h"

// The rarest ones have names that move.
class Lava_PlinthBrainrot : public PlinthBaseBrainrot {
 public:
  void ApplyRarity(const CollectibleRarity_SO& rarity) override;
};

// A place on a rock. It stays taken for as long as its creature lies about or is on its way to somebody's home.
struct Lava_LocalBrainrotSpawn {
  Vec3 posSpawn{0};
  Ref<PlinthBaseBrainrot> m_creature;
};

class Lava_SpawnZone : public TsunamiSpawnZone {
 public:
  std::vector<Lava_LocalBrainrotSpawn> posZone;

  Lava_LocalBrainrotSpawn* GetFreeSpawnPoint();  // none: all are taken
  Vec3 GetRandomSpawnPoint() const;
};

// Creatures sit on the rocks, the rarer the farther out.
class Lava_BrainrotController : public StockedField {
 public:
  int ZoneAt(Vec3 place) const override;
  static Lava_SpawnZone& Zone(int index) {
    return static_cast<Lava_SpawnZone&>(*Instance->m_spawnZones[static_cast<std::size_t>(index)]);
  }

 protected:
  void Wake() override;
  void BeginGame() override;
  void Frame() override;

  int TierOf(int zone) const override;
  int ZoneOf(int tier) const override;
  std::optional<Vec3> FindPlace(TsunamiSpawnZone& zone) override;
  void Settled(PlinthBaseBrainrot& creature) override;

 private:
  static void MakeRoom(Brainrot_BaseManager& base);
  void Free(PlinthBaseBrainrot& creature);
  void WashAshore(PlinthBaseBrainrot& dropped);

  Lava_LocalBrainrotSpawn* m_chosen = nullptr;  // for the creature that is about to settle
};

// At the door of a base.
class Lava_BaseReturnZone : public BrainrotReturnToBase {
 public:
  void ReturnToBase(BrainrotCarrier& carrier, bool isPlayer) override;
};
