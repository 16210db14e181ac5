#pragma once

#include "gameplay/gear/PlinthToolBar.h"
#include "gameplay/screen/GameMenuButtons.h"
#include "games/lucky_block/Lucky_MapController.h"
#include "ui/UIElement.h"

// The column beside the quarry: home, to the shop, and a rebirth.
class Lucky_MenuButtons : public GameMenuButtons {
 public:
  Ref<ButtonEffectLogic> homeButton, shopButton;

  void Build();
  void Init() override;
  void SetMenuVisible(bool visible);
  void SetTravelButtonsVisible(bool visible);

 protected:
  void OnRebirthClicked() override;
};

// The screen of the game: with less on it during the tutorial, and while the player carries something.
class Lucky_UIGame : public UIElement {
 public:
  static constexpr int kFrozenSeconds = 67;

  Ref<Lucky_MenuButtons> uiMenu;
  Ref<ButtonEffectLogic> frozenShammyButton;
  Ref<PlinthToolBar> m_toolbar;  // shows the pickaxe that he uses

  void Build();
  void Init() override;
  void Show() override {}
  void Hide() override {}

 protected:
  void Begin() override;

 private:
  void ShowPickaxe();
  void ShowOffers(bool shown);
  void OnFreezeClicked();
  Routine Freeze();

  Ref<Object> iconAdsFrozenShammy;
  Ref<Text> timeFrozenShammy;
  bool m_isFrozen = false;
  bool m_learns = false;  // the tutorial runs
};
