#pragma once

#include "characters/Visitors.h"
#include "engine/graphics/MeshRenderer.h"

// A hollow in which climbers hide. Bots reserve their places, and there are few; the player always finds room.
class TowerSafeZone : public Visitors {
 public:
  int MaxCapacity = 2;  // for bots; below 0: any number
  Ref<MeshRenderer> Visual;
  MaterialRef NormalMaterial, FullMaterial;
  Ref<Object> limit;  // shown while it is full

  bool TryEnter();  // false: it is full
  void Exit();

 protected:
  void Wake() override { Refresh(); }
  void Came(Collider& who) override { Mark(who, true); }
  void Went(Collider& who) override { Mark(who, false); }

 private:
  static void Mark(const Collider& who, bool inside);
  bool IsFull() const { return MaxCapacity >= 0 && m_count >= MaxCapacity; }
  void Refresh();

  int m_count = 0;
};
