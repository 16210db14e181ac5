#pragma once

#include "games/kick_a_block/KickBlock_TimingTapBar.h"
#include "ui/popups/BasePopup.h"

class KickBlock_KickButtonUI;

// The bar that decides about a kick. Whoever has opened it has to tap, so it has no button to close it.
class KickPopup : public BasePopup {
 public:
  Ref<KickBlock_TimingTapBar> m_tapUI;
  Ref<KickBlock_KickButtonUI> m_component;

  void Build();
  void Show() override;  // unless a block is being kicked already, or his head is full
};
