/*
 * Runs the first lessons: the walk to the shop, then a tap on each of its three buy buttons. Begin
 * adds the shop's rows as steps, and the rows do the pointing and locking themselves. Taps and an
 * opened shop count through AddProgress. If the shop is still open at the end, a hand points at
 * its close button until it is shut.
 */
#include "games/money_run/screen/G67_TutorialSteps.h"

#include "core/ParticleManager.h"
#include "core/saves/GamePrefs.h"
#include "games/money_run/G67_ProgressSaver.h"
#include "games/money_run/bridge/G67_DollarPickup.h"
#include "ui/lessons/TutorialHandPointer.h"

void G67_TutorialSteps::Begin() {
  // Keeps entry 0 for the walk, so the rows become 1 to 3 and match the enum.
  tutorials.resize(1);
  for (int i = 0; i < G67_ShopDollarUI::kUpgrades; ++i) {
    G67_UpgradeRow& row = *m_shop->m_rows[static_cast<std::size_t>(i)];
    tutorials.push_back({{row}});
    // Each listener keeps its own step: the row with i = 2 counts during UpgradeDollarReward,
    // which is 3, and is ignored in other steps.
    row.m_buy->OnClick.Add(*this, [this, step = UpgradeSpeed + i] {
      if (m_step == step) AddProgress(1);
    });
  }
  InitDirection();
  for (const Ref<Object>& note : m_notes) note->SetActive(m_step == GoShop);
  After(G67_ProgressSaver::kLoadsAfter + 0.1f, &G67_TutorialSteps::StartTutorial);  // the shop knows what he has
}

void G67_TutorialSteps::Frame() {
  // Asking for a progress of 0 keeps the same open shop from being counted again on later frames.
  if (Runs() && m_step == GoShop && m_shop->isShow && Progress() == 0) {
    for (const Ref<Object>& note : m_notes)
      if (note->Active()) note->Get<G67_DollarPickup>().Take();  // he came another way, and is to buy something now
    AddProgress(1);
  }
  if (!m_pointsOut || m_shop->isShow) return;
  m_pointsOut = false;
  TutorialHandPointer::HidePointGesture();
}

void G67_TutorialSteps::OnTutorialCompleted() {
  for (const Ref<Object>& note : m_notes)
    if (note) note->SetActive(false);
}

void G67_TutorialSteps::FinishTutorial() {
  Kestrin_TutorialController::FinishTutorial();
  ParticleManager::PlayConfetti();
  if (!m_shop->isShow) return;
  m_pointsOut = true;
  TutorialHandPointer::AttachPointGesture(m_shop->btnClose->transform());
}

int G67_TutorialSteps::StoredProgress() const { return GamePrefs::GetG67TutorialProgress(); }
void G67_TutorialSteps::StoreProgress(int progress) const { GamePrefs::SetG67TutorialProgress(progress); }
