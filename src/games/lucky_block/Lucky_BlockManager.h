#pragma once

#include "games/lucky_block/Lucky_Block.h"

#include <map>

// Keeps the field full of blocks: anew with every 17th that breaks.
class Lucky_BlockManager : public Component {
 public:
  static constexpr int kBreaksToRefill = 17;

  // Each kind lands between this corner, at the giant's end, and one of the others.
  Vec3 limitMin{0}, limitMax{0}, limitMaxLegendary{0}, limitMaxVIP{0};

  void Init();
  void Respawn();
  void RefillBlocks();                                // what is always there, up to its limits
  void SpawnBlocks(Lucky_BlockType type, int count);  // all of them, unless the limit was reached before
  // What a bot should break next: now and then something rare; none, if he has no luck.
  Lucky_Block* PickBotTarget() const;
  Lucky_Block* TryPickBlockOfType(Lucky_BlockType type) const;  // any of them
  Lucky_Block* PickUnmarked() const;
  Lucky_Block* NearestBlock(Vec3 to) const;  // of the easiest kind that stands
  int CountOf(Lucky_BlockType type) const;
  int Count() const;

 private:
  void HandleBlockBroken(bool byPlayer, Lucky_Block& block);
  void Spawn(const BlockData& data, Vec3 farCorner);

  std::map<Lucky_BlockType, std::vector<Ref<Lucky_Block>>> m_live;
  int m_broken = 0;  // since the last refill
};
