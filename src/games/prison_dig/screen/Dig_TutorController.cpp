#include "games/prison_dig/screen/Dig_TutorController.h"

#include "core/ParticleManager.h"
#include "core/saves/GamePrefs.h"
#include "engine/scenes/Scene.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/prison_dig/Dig_CamController.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_Inventory.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/building/Dig_RoomManager.h"
#include "games/prison_dig/inmates/Dig_Chef.h"
#include "games/prison_dig/screen/Dig_UIGame.h"

using Data = Dig_DataController;

namespace {
constexpr float kGoalSeconds = 6;
constexpr float kLooksAfter = 0.1f;  // seconds, until the arrows lie
}  // namespace

void Dig_TutorController::RefreshGuide() {
  if (Instance && Instance->Runs() && Instance->direction) Instance->direction->ResolveTarget();
}

bool Dig_TutorController::LeadsToEarth() {
  return Instance->direction->GetTarget() == Dig_MapController::Instance->terrain.Get();
}

void Dig_TutorController::ShowWay() {
  if (!Instance || !Instance->Runs()) return;
  Instance->After(kLooksAfter, [] { Dig_CamController::Instance->LookAtPoint(Instance->direction->line->To()); });
}

// He may have spent, sold or eaten something.
void Dig_TutorController::OnTutorialStarted() {
  constexpr float kSeconds = 0.5f;
  m_looksAgain = Every(kSeconds, &Dig_TutorController::RefreshGuide);
}

void Dig_TutorController::OnTutorialCompleted() { g_dig->OnTutorialCompleted.Raise(); }

void Dig_TutorController::FinishTutorial() {
  m_looksAgain.Stop();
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
  switch (Data::TutorialStep()) {
    case Data::CarpetRoll: m_target = Dig_MapController::Instance->terrain; break;
    case Data::DigItem: m_target = FindEarth(); break;
    case Data::SellItem: m_target = Dig_RoomManager::Instance->GetBuyerTransform(); break;
    case Data::TradeFoodPrisoner: m_target = FindFood(); break;
    default: break;
  }
  m_roundCorners = Data::TutorialStep() != Data::SellItem && !Dig_TutorController::LeadsToEarth();
  if (!m_target || m_target == before) return;
  Dig_TutorController::ShowWay();
  Dig_Player::Instance->RefreshFocus();  // the hand on the screen points elsewhere
}

// Who is too tired to dig gets something from the cook.
Transform* Dig_Direction::FindEarth() {
  const bool canDig = Data::Energy() > 0 || Data::HasFood();
  return canDig ? Dig_MapController::Instance->terrain.Get() : &FindInScene<Dig_Chef>()->transform();
}

Transform* Dig_Direction::FindFood() {
  const auto& rooms = Dig_RoomManager::Instance;
  const Dig_Prisoner* seller = rooms->GetFoodSeller();
  if (!seller) return nullptr;
  if (Dig_GameManager::Instance->uiGame->moneyController->CanAfford(seller->GetOffer()->price))
    return &seller->transform();
  return Dig_Player::Instance->inventory->CountItems() > 0 ? rooms->GetBuyerTransform() : FindEarth();
}
