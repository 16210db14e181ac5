/*
 * Declares the card for one map, which reports its clicks through OnClick and redraws itself when
 * its lock or the player's place changes.
 */
#pragma once

#include "collections/zones/TeleportLocation.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/buttons/ButtonEffectLogic.h"

// One of the rooms: its picture, and what it takes to get there.
class Floor_TeleportMapButton : public Component {
 public:
  Event<Floor_TeleportMapButton&> OnClick;
  int mapID = 0;
  bool isUnLocked = false;

  void Build();
  void Init(int map, const TeleportLocation& data);
  void SetUnlocked(bool unlocked);
  void ShowState(bool isHere);
  // Valid only after Init, since the pointer behind it is null until then.
  const TeleportLocation& Location() const { return *m_locationData; }

 private:
  const TeleportLocation* m_locationData = nullptr;
  Ref<Image> m_image;
  Ref<Text> locationName;
  Ref<ButtonEffectLogic> teleportButton;
};
