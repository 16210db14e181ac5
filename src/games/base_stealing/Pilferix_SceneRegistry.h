#pragma once

#include "games/base_stealing/CharacterStatus.h"

// Who and what there is in the yard.
class Pilferix_SceneRegistry : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Registers;
  static inline Ref<Pilferix_SceneRegistry> Instance;

  std::vector<Ref<CharacterStatus>> characters;  // the player first
  std::vector<Ref<BaseManager>> m_bases;         // the player's first
  std::vector<Ref<Transform>> m_brainrotSpots;   // where one strolls about
  std::vector<Ref<Transform>> m_players;         // whom weapons aim at: all characters

  Transform* FirstEnemyCheapSlot() const;

 protected:
  void Wake() override;
};
