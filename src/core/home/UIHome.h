#pragma once

#include "engine/interface/ScrollView.h"
#include "ui/UIElement.h"
#include "ui/buttons/ButtonEffectLogic.h"

class MiniGameButton;
struct MiniGameData;

// The home screen: a card for each mini-game.
class UIHome : public UIPanel {
 public:
  Ref<ButtonEffectLogic> buttonSetting;
  Ref<MiniGameButton> miniGameButton;  // the template of all cards
  Ref<Object> miniGameParent;
  std::vector<Ref<MiniGameButton>> miniGameButtons;

  void Build();

 protected:
  void Wake() override;
  void Begin() override;
  void TurnedOff() override;

 private:
  Ref<ScrollView> m_games;
};

// The card of one mini-game.
class MiniGameButton : public Component {
 public:
  Ref<ButtonEffectLogic> buttonMiniGame;
  Ref<Object> mostPlayer, newGame, comingSoon;
  Ref<Object> m_openParts;  // all that only an open game shows
  Ref<Text> gameNameText, countOnlineText;
  Ref<Image> gameIconImage, m_iconGround;

  void Build();
  void Init(int id);
  void Init(const MiniGameData& game);
  void RefreshOnlineCount();
  bool IsLocked() const { return isLocked; }

 protected:
  void Wake() override;

 private:
  void OnClicked();
  void LaunchGame();

  int gameId = 0;
  std::string sceneName;
  bool isLocked = false;
};
