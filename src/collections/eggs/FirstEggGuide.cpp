#include "collections/eggs/FirstEggGuide.h"

#include "core/MiniGamePrefs.h"

void FirstEggGuide::Begin() {
  m_guideLine->object().SetActive(false);
  if (MiniGamePrefs::IsFirstEggGuideDone()) return object().Destroy();
  m_coins->UpdateSaveMoney.Add(*this, [this](MoneyController&) { ShowIfRich(); });
  m_hatching->OnHatched.Add(*this, [this](int) {
    m_guideLine->object().SetActive(false);
    MiniGamePrefs::SetFirstEggGuideDone(true);
    object().Destroy();
  });
  ShowIfRich();
}

void FirstEggGuide::ShowIfRich() {
  if (!CanPay()) return;
  m_coins->UpdateSaveMoney.Remove(*this);
  m_guideLine->SetEnds(*m_target1, *m_target2);
  m_guideLine->object().SetActive(true);
}
