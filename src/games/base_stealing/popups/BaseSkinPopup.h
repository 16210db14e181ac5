#pragma once

#include "ui/popups/BasePopup.h"

// How the player's house looks. Locked looks open for an advertisement.
class BaseSkinPopup : public BasePopup {
 public:
  void Build();

  void OnSkinClicked(int index);

 protected:
  void Wake() override;
  void OnPopupShown() override { Refresh(); }

 private:
  void UnlockSkin(int index);
  void SelectSkin(int index);
  void Refresh();

  Ref<Grid> m_grid;
  std::vector<Ref<ButtonEffectLogic>> buttonBaseSkin;
  std::vector<Ref<Object>> locked, m_ticks;
};
