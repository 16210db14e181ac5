#pragma once

#include "collections/items/OwnedItems.h"
#include "engine/interface/Sprite.h"
#include "engine/objects/Object.h"
#include "gameplay/RarityWeight.h"

// Something to find, for the album. Its place in the list is its number in the saved game.
struct CollectibleData {
  std::string m_name;
  Sprite m_sprite;  // of a model
  const CollectibleRarity_SO* m_rarity = nullptr;
};

struct CollectibleDatas_SO {
  std::vector<CollectibleData> m_data;
  std::vector<RarityWeight> m_rarityWeights;  // the most common first

  static const CollectibleDatas_SO& Creatures();  // all that there are
};

// Knows what the player has found in the current mini-game. One for each scene that has an album.
class CollectibleManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static inline Ref<CollectibleManager> Instance;

  const CollectibleDatas_SO* m_collectibleData = &CollectibleDatas_SO::Creatures();
  Event<int> OnBrainrotUnlocked;

  bool IsUnlocked(int id) const { return m_found.Has(id); }
  int UnlockedAmount() const { return m_found.Count(); }
  int Total() const { return static_cast<int>(m_collectibleData->m_data.size()); }
  const CollectibleData& At(int id) const { return m_collectibleData->m_data.at(static_cast<std::size_t>(id)); }
  void Unlock(int id);
  // One by its rarity; -1: there are none. Luck above 1 brings rarer ones.
  int PickWeightedId(float luck = 1) const;

 protected:
  void Wake() override;

 private:
  OwnedItems m_found;
};
