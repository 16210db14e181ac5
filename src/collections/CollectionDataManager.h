#pragma once

#include "engine/objects/Object.h"

// What the player has collected in the current mini-game. One for each scene that has a wheel or a collection.
class CollectionDataManager : public Component {
 public:
  static constexpr int kPriority = -10;

  static inline Ref<CollectionDataManager> Instance;

  // Of the wheel of fortune. Every day away adds one.
  static int GetSpinsLeft() { return m_spinsLeft; }
  static void SetSpinsLeft(int spins);  // is kept at once

 protected:
  void Wake() override;

 private:
  static void AccrueSpins();

  static inline int m_spinsLeft = 0;
};
