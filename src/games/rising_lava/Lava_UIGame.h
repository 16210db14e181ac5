#pragma once

#include "collections/rebirth/RebirthScript.h"
#include "gameplay/creatures/StockedField.h"
#include "gameplay/using/AdBoard.h"
#include "games/rising_lava/Lava_Speed.h"
#include "ui/lessons/HandGesture.h"
#include "ui/popups/NoticePlate.h"

// The screen of the game: ways to its three popups, with hints when it's time for one, and what the field is called on
// which he stands.
class Lava_UIGame : public UIElement {
 public:
  Ref<ButtonEffectLogic> rebirthBtn, baseUpButton, shopButton;
  Ref<Object> dotRebirth;
  Ref<HandGesture> handClickRebirth, handShopSpeed;
  Ref<AdBoard> skipCelestialButton, skipAdminButton;  // in the world
  Ref<NoticePlate> curZoneText;
  Ref<Text> jumpText;
  Ref<Lava_ShopSpeedPopup> m_shop;
  Ref<RebirthScript> m_rebirth;

  void Build();
  void Init() override;
  void Show() override {}
  void Hide() override {}

 private:
  Routine AskForSecond(where placement, void (StockedField::*skip)());
  void ShowZone(const TsunamiSpawnZone* zone);
  void ShowJump();
  void CheckRebirth();
  void CheckShop();

  bool m_canRebirth = false, m_canAfford = false;
};
