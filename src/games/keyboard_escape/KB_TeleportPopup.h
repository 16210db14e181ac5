#pragma once

#include "core/ads/AdRoom.h"
#include "gameplay/gear/GearShopItemUI.h"
#include "gameplay/screen/MRecPopup.h"
#include "games/keyboard_escape/KB_RoomRespawnManager.h"
#include "ui/money/MoneyController.h"

using KB_TeleportButton = GearShopItemUI;

// Brings the player to a room, for cups or for advertisements.
class KB_TeleportPopup : public MRecPopup {
 public:
  Ref<KB_RoomRespawnManager> m_respawn;
  Ref<Object> m_listTransform;
  Ref<KB_TeleportButton> m_teleportButtonTemplate;
  std::vector<int64_t> m_prices;  // one for each room
  Ref<MoneyController> m_cup;

  void Build();
  void Init() override;
  void Show() override;

 private:
  void Go(int room);

  std::vector<Ref<KB_TeleportButton>> m_rows;
};
