#pragma once

#include "gameplay/screen/MRecPopup.h"

class KeyboardTower_FallCheck;

// Offers a flying carpet, to whoever falls or asks for it.
class CarpetPopup : public MRecPopup {
 public:
  Ref<KeyboardTower_FallCheck> fallCheck;  // may be missing
  Ref<ButtonEffectLogic> m_carpetButton;

  void Build();
  void Hide() override;

 protected:
  void OnPopupHidden() override { LetGo(); }

 private:
  void LetGo() const;
};
