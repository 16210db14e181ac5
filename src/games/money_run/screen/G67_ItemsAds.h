#pragma once

#include "gameplay/gear/PlinthToolBar.h"
#include "games/money_run/screen/G67_ADsPopup.h"

// Beside the toolbar: a tool of the game's table that advertisements buy, for good.
class G67_ItemsAds : public Component {
 public:
  static constexpr int kTool = 1;  // of the table

  Ref<PlinthToolBar> m_BlockToolBar;
  Ref<G67_ADsPopup> _ADsPopup;
  std::vector<Ref<Object>> m_stands;  // gone when he has it

  void WatchAdForItem();

 protected:
  void Begin() override;

 private:
  void OnItemAdWatched();
  void ShowCount();
};
