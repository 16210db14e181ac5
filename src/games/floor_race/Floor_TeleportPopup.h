#pragma once

#include "characters/Visitors.h"
#include "games/floor_race/Floor_MapController.h"
#include "ui/BasePopup.h"

// One of the rooms: its picture, and what it takes to get there.
class Floor_TeleportMapButton : public Component {
 public:
  Event<Floor_TeleportMapButton&> OnClick;
  int mapID = 0;
  bool isUnLocked = false;

  void Build();
  void Init(int map, const TeleportLocation& data);
  void SetUnlocked(bool unlocked);
  const TeleportLocation& Location() const { return *m_locationData; }

 private:
  const TeleportLocation* m_locationData = nullptr;
  Ref<Image> m_image;
  Ref<Text> locationName;
  Ref<ButtonEffectLogic> teleportButton;
};

// The rooms of a floor race. A locked one is opened with cups; a second tap leads there.
class Floor_TeleportPopup : public BasePopup {
 public:
  Ref<Floor_MapController> mapController;
  Ref<MoneyController> cupMoney;

  void Build();
  void Init() override;

 private:
  void Choose(Floor_TeleportMapButton& button);

  Ref<Object> contentTransform;
  Ref<Floor_TeleportMapButton> m_template;
};

// A way out of the room.
class Floor_TeleportZone : public Visitors {
 public:
  Ref<Floor_TeleportPopup> teleportPopup;

 protected:
  void Came(Collider&) override { teleportPopup->Show(); }
};
