#pragma once

#include "engine/effects/Particles.h"
#include "engine/models/Figure.h"
#include "engine/time/Curve.h"
#include "gameplay/machines/RingPad.h"
#include "games/base_stealing/popups/StreakRoll.h"

class BaseBrainrot;

// Stands about somewhere. An advertisement opens it, and the creature inside walks to the player's house.
class Reward_LuckyBlock : public RingPad {
 public:
  void Build(const Settings& settings);

  Ref<Figure> m_graphicObject;
  std::vector<Colour> luckyBlockModel{Colours::Purple, Colours::Teal, Colours::Orange, Colours::Blue};  // its looks
  Ref<Particles> unlockedParticle, lockedParticle;
  Curve m_curve{{0, 0.14f}, {0.6f, 0.1f}, {1, 0.28f}};  // how long each change takes while it is revealed

  void PrepareSpawn();

 protected:
  bool CanFill() override;
  void OnRingEmpty() override;

 private:
  void OnAdWatched();
  Routine Reveal();
  BaseBrainrot& MakeTeaser() const;

  static inline StreakRoll s_roll{0};
  std::size_t skinIndex = 0;
  bool _isLocked = true;
};

// Lets the block come back somewhere else.
class LuckyBlockSpawner : public Component {
 public:
  std::vector<Vec3> m_spawnPos;
  Ref<Reward_LuckyBlock> m_block;
  float m_interval = 20;  // seconds between two looks whether it is gone

  void TrySpawn();

 protected:
  void Begin() override { Every(m_interval, &LuckyBlockSpawner::TrySpawn, 0); }
};
