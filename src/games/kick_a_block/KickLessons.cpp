/*
 * Leads the player to a first barbell, through training and on to the kick bar, one tutorial step
 * each. A step may subscribe to a button or a tap when it begins, points with a hand while it
 * runs, and reports through Complete. Finish takes back what the step has registered and hides the
 * hand again.
 */
#include "games/kick_a_block/KickLessons.h"

#include "ui/lessons/TutorialHandPointer.h"

// --- A barbell ---

ButtonEffectLogic& TB_GearShopStep::BuyButton() const {
  // Row 0 exists only after the shop's Init has filled its rows.
  return *m_shop->Row(0).object().FindBelow<ButtonEffectLogic>(Search::All);
}

void TB_GearShopStep::BeginStep() {
  if (TriggerOnBought) BuyButton().OnClick.Add(*this, [this] { Complete(true, 0); });
  if (PollCondition) m_polling = Start(Poll());
  TutorialHandPointer::ShowGuideLine(*m_player, *m_shopZone);
  TutorialHandPointer::AttachPointGesture(BuyButton().transform());
}

Routine TB_GearShopStep::Poll() {
  while (!IsDone()) co_await Seconds(1);
  Complete(true, 0);
}

void TB_GearShopStep::Finish() {
  BuyButton().OnClick.Remove(*this);
  m_polling.Stop();
  TutorialHandPointer::HideAll();
}

// --- Strength ---

void TB_GearSlotStep::OnUpdate(float /*dt*/) {
  if (IsDone()) return Complete(true, 0);
  // Null until the shop has put a barbell on the toolbar for the first time.
  const Plinth_UIToolItem* button = m_gearShopPopup->GearButton();
  if (button && !m_gearShopPopup->m_gear->IsEquipped())
    TutorialHandPointer::AttachPointGesture(button->transform());
  else
    TutorialHandPointer::HidePointGesture();
}

void TB_GearSlotStep::Finish() { TutorialHandPointer::HideAll(); }

// --- The tap ---

void KickBlock_TapTutorialStep::BeginStep() {
  m_open = 0;
  m_popup->m_tapUI->OnTap.Add(*this, [this](float) { Complete(true, 0); });
  TutorialHandPointer::ShowGuideLine(*m_player, *m_kickArea);
}

void KickBlock_TapTutorialStep::OnUpdate(float dt) {
  // Closing the popup restarts the count. While it is open for less than two seconds, the last
  // branch below hides the hand.
  m_open = m_popup->isShow ? m_open + dt : 0;
  if (m_open >= kWatchesFor)
    TutorialHandPointer::AttachPointGesture(m_popup->m_tapUI->transform());
  else if (!m_popup->isShow && m_button->IsVisible())
    TutorialHandPointer::AttachPointGesture(m_button->m_kickButton->transform());
  else
    TutorialHandPointer::HidePointGesture();
}

void KickBlock_TapTutorialStep::Finish() {
  m_popup->m_tapUI->OnTap.Remove(*this);
  TutorialHandPointer::HideAll();
}
