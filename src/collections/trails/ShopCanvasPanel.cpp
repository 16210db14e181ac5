/*
 * Shows and hides a shop through the alpha and the pointer settings of its group, while its object
 * stays active.
 */
#include "collections/trails/ShopCanvasPanel.h"

#include "core/AnalyticsTracker.h"
#include "core/ads/AdsManager.h"
#include "engine/interface/Tweens.h"
#include "ui/popups/BasePopup.h"

void ShopCanvasPanel::Init() {
  constexpr float kCatches = 0.25f;  // seconds: as with popups, a second, hasty tap on "Close" reaches nothing below
  object().SetActive(true);
  m_main->SetAlpha(0);
  m_main->BlockPointers(false);
  m_main->SetInteractable(false);
  if (dialog && dialog->CloseButton())
    dialog->CloseButton()->OnClick.Add(*this, [this] {
      Hide();
      // Hide has just let pointers through, so they are blocked again for 0.25 seconds. The late
      // call asks isShow, so a shop that was opened again meanwhile keeps its pointers.
      m_main->BlockPointers();
      After(kCatches, [this] { m_main->BlockPointers(isShow); });
      AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
    });
}

void ShopCanvasPanel::Show() {
  isShow = true;
  m_main->SetAlpha(1);
  m_main->BlockPointers();
  m_main->SetInteractable(true);
  BasePopup::Announce(*this);
}

void ShopCanvasPanel::Hide() {
  isShow = false;
  m_main->SetAlpha(0);
  m_main->BlockPointers(false);
  m_main->SetInteractable(false);
}
