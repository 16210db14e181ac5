#pragma once

#include "games/floor_race/Floor_MapController.h"
#include "games/floor_race/Floor_TeleportMapButton.h"
#include "ui/popups/BasePopup.h"

// The rooms of a floor race. A locked one is opened with cups; a second tap leads there.
class Floor_TeleportPopup : public BasePopup {
 public:
  Ref<Floor_MapController> mapController;
  Ref<MoneyController> cupMoney;

  void Build();
  void Init() override;
  void Show() override;
  bool CanOpenOne() const;  // the player has the cups for a locked room

 private:
  void Choose(Floor_TeleportMapButton& button);

  Ref<Object> contentTransform;
  Ref<Floor_TeleportMapButton> m_template;
  std::vector<Ref<Floor_TeleportMapButton>> m_buttons;
};
