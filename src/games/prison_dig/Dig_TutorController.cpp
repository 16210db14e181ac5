/*
 * Leads through the tutorial with arrows and by turning the camera. RefreshGuide lets the
 * direction choose its target for the current step, and a new target calls ShowWay, which looks at
 * the end of the line a moment later. Both do nothing unless the lessons exist and run. Progress
 * is kept in GamePrefs.
 */
#include "games/prison_dig/Dig_TutorController.h"

#include "core/GamePrefs.h"
#include "core/ParticleManager.h"
#include "engine/objects/Object.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/prison_dig/Dig_CamController.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_RoomManager.h"

namespace {
constexpr float kGoalSeconds = 6;
constexpr float kLooksAfter = 0.1f;  // seconds, until the arrows lie
}  // namespace

void Dig_TutorController::RefreshGuide() {
  if (Instance && Instance->Runs() && Instance->direction) Instance->direction->ResolveTarget();
}

void Dig_TutorController::ShowWay() {
  if (!Instance || !Instance->Runs()) return;
  // Reads the end of the line only when the time is up, as by then it leads to the new target.
  Instance->After(kLooksAfter, [] { Dig_CamController::Instance->LookAtPoint(Instance->direction->line->To()); });
}

void Dig_TutorController::OnTutorialCompleted() { g_dig->OnTutorialCompleted.Raise(); }

void Dig_TutorController::FinishTutorial() {
  Kestrin_TutorialController::FinishTutorial();
  ParticleManager::PlayConfetti();
  G67_NotifyManager::ShowCenterNotice("Now dig your way out! The yellow vein leads there.", Colours::Yellow,
                                      kGoalSeconds);
}

int Dig_TutorController::StoredProgress() const { return GamePrefs::GetDigTutorialProgress(); }
void Dig_TutorController::StoreProgress(int progress) const { GamePrefs::SetDigTutorialProgress(progress); }

// The magpie buys through the bars beside him.
void Dig_Direction::ResolveTarget() {
  const Ref<Transform> before = m_target;
  const auto& rooms = Dig_RoomManager::Instance;
  switch (Dig_DataController::TutorialStep()) {
    case Dig_DataController::CarpetRoll:
    // Both steps share this target, so going from one to the other does not turn his eyes again.
    case Dig_DataController::DigItem: m_target = Dig_MapController::Instance->terrain; break;
    case Dig_DataController::SellItem: m_target = rooms->GetBuyerTransform(); break;
    case Dig_DataController::TradeFoodPrisoner: m_target = rooms->GetFoodSellerTransform(); break;
    default: break;
  }
  m_roundCorners = Dig_DataController::TutorialStep() == Dig_DataController::TradeFoodPrisoner;
  // Without the comparison each refresh would turn his eyes, even within a step.
  if (m_target && m_target != before) Dig_TutorController::ShowWay();
}
