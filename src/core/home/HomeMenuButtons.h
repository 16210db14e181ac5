#pragma once

#include "ui/popups/BasePopup.h"

// Buttons that open popups. Each pair may be missing.
class HomeMenuButtons : public Component {
 public:
  Ref<ButtonEffectLogic> m_skin, m_shop, m_inventory, m_rewards;
  Ref<BasePopup> m_skinPopup, m_shopPopup, m_inventoryPopup, m_rewardsPopup;

 protected:
  void Wake() override;
};

// On a button: it opens the settings, with the way home when it is pressed in a mini-game.
class HomeButtonLink : public Component {
 protected:
  void Wake() override;
};
HomeButtonLink& AddMenuButton();  // where every game has it

// Lets its object wobble for ever.
class TweenOnStart : public Component {
 public:
  Ease m_easeType = Ease::OutQuad;
  float m_endValue = 10;  // degrees
  float m_duration = 1;
  float m_delay = 1;  // before each wobble

 protected:
  void Begin() override;
};
