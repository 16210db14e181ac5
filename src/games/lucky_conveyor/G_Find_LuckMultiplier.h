#pragma once

#include "games/lucky_conveyor/G_Find_LuckyBlock.h"

class G_Find_LuckyBlock_Popup;

// The player's luck with lucky blocks, and the block that he is at.
class G_Find_LuckMultiplier : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static inline Ref<G_Find_LuckMultiplier> Instance;
  static constexpr int kSeconds = 60, kAdsForX5 = 3;

  struct Boost {
    float factor;
    int timer = 0;  // seconds left
  };

  float multy = 1;
  Boost x2{2}, x5{5};
  int x5TimerAdsCount = 0;
  Ref<G_Find_LuckyBlock> targetLuckyBlock;  // the last one that he came to
  Ref<G_Find_LuckyBlock_Popup> m_popup;

  void SetTarget(G_Find_LuckyBlock& block, bool inReach);
  void StartBoost(Boost G_Find_LuckMultiplier::*boost);  // a second one doubles it again, and its clock runs faster
  bool AddX5Ad();                                        // whether this one has started it

 protected:
  void Wake() override { Instance = *this; }

 private:
  Routine Count(Boost G_Find_LuckMultiplier::*boost);
};
