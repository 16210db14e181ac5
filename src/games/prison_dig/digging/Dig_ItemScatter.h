#pragma once

#include "games/prison_dig/digging/Dig_Pickups.h"

// Decides whether a hole has something in it, and lets it fall once the earth around is gone.
class Dig_ItemScatter : public Component {
 public:
  void TrySpawn(Vec3 origin, Vec3 direction, float reach);  // after each hole
  void SettleItems();
  const Dig_ItemInteract* FindVisible(Vec3 from) const;  // the nearest that somebody there sees, and reaches
  void Untrack(const Dig_ItemInteract& item);
  void Clear();  // all that nobody has taken

 private:
  std::vector<Ref<Dig_ItemInteract>> tracked;  // those that stick in the earth
  int luckCounter = 1;                         // grows with each hole without a find
};
