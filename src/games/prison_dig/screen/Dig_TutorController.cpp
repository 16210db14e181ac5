#include "games/prison_dig/screen/Dig_TutorController.h"

#include "core/ParticleManager.h"
#include "core/saves/GamePrefs.h"
#include "engine/interface/Canvas.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/prison_dig/Dig_CamController.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_Inventory.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/building/Dig_RoomManager.h"
#include "games/prison_dig/building/PrisonParts.h"
#include "games/prison_dig/digging/Dig_DigController.h"
#include "games/prison_dig/inmates/Dig_Chef.h"
#include "games/prison_dig/screen/Dig_UIGame.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/popups/BasePopup.h"

using Data = Dig_DataController;

namespace {
constexpr float kGoalSeconds = 6;
constexpr float kLooksAfter = 0.1f;  // seconds, until the arrows lie
}  // namespace

void Dig_TutorController::RefreshGuide() {
  if (Instance && Instance->Runs() && Instance->direction) Instance->direction->ResolveTarget();
}

bool Dig_TutorController::LeadsTo(const Transform& place) {
  return Instance && Instance->Runs() && Instance->direction->GetTarget() == &place;
}

bool Dig_TutorController::LeadsToEarth() { return LeadsTo(*Dig_MapController::Instance->terrain); }

void Dig_TutorController::ShowWay() {
  if (!Instance || !Instance->Runs()) return;
  Instance->After(kLooksAfter, [] {
    Instance->m_shown = Instance->direction->line->To();
    // Level, so that he sees who stands there; only earth lies at his feet.
    const float high = LeadsToEarth() ? 0 : Dig_CamController::Instance->MainCam().Position().y - Instance->m_shown.y;
    Dig_CamController::Instance->LookAtPoint(Instance->m_shown + kUp * high);
  });
}

// He may have spent, sold or eaten something, or have come to a corner of the way.
void Dig_TutorController::OnTutorialStarted() {
  constexpr float kSeconds = 0.2f;
  m_looksAgain = Every(kSeconds, [this] {
    RefreshGuide();
    if (IsLost()) ShowWay();
  });
}

// The arrows lead elsewhere than he was shown. Who never turns his view is also led past what he would miss.
bool Dig_TutorController::IsLost() const {
  constexpr float kAnother = 2.5f, kAside = 15;  // metres: sellers stroll; degrees
  const Vec3 to = direction->line->To();
  if (Distance(to, m_shown) > kAnother) return true;
  const auto& eyes = *Dig_CamController::Instance;
  if (eyes.IsHis() || (LeadsToEarth() && Dig_DigController::Instance->HasWorkHere())) return false;
  const Vec3 way = Flat(to - eyes.MainCam().Position());
  return dot(Normalized(way), Normalized(Flat(eyes.MainCam().Forward()))) < std::cos(kAside * kRadians);
}

void Dig_TutorController::OnTutorialCompleted() {
  g_dig->OnTutorialCompleted.Raise();
  Start(TellWhatNext());
}

// At each visit, until he has found the way. From now on nothing else turns his view: who has never done so himself
// would look over his hole, and never dig again.
Routine Dig_TutorController::TellWhatNext() {
  constexpr float kVanishes = 1;
  if (!Dig_DigController::Instance->HasReachedVein()) {
    G67_NotifyManager::ShowCenterNotice("Dig DEEP below your cell: a yellow vein leads out!", Colours::Yellow,
                                        kGoalSeconds);
    co_await Seconds(kGoalSeconds + kVanishes);
  }
  constexpr float kReads = 4, kTellsEvery = 12;
  double toldAt = -kInfinity;
  for (; !Dig_CamController::Instance->HasLookedAbout(); co_await NextFrame()) {
    if (BasePopup::FindOpen() || Dig_Player::Instance->IsDead()) {
      TutorialHandPointer::HidePointGesture();
      continue;
    }
    const Vec2 screen = Canvas::ScreenSize();
    TutorialHandPointer::ShowDrag(screen * Vec2(0.5f, 0.51f), screen * Vec2(0.5f, 0.33f));
    if (Time::Now() < toldAt + kTellsEvery) continue;
    toldAt = Time::Now();
    G67_NotifyManager::ShowCenterNotice("Drag to look around!", Colours::White, kReads);
  }
  TutorialHandPointer::HidePointGesture();
}

void Dig_TutorController::FinishTutorial() {
  m_looksAgain.Stop();
  Kestrin_TutorialController::FinishTutorial();
  ParticleManager::PlayConfetti();
}

int Dig_TutorController::StoredProgress() const { return GamePrefs::GetDigTutorialProgress(); }
void Dig_TutorController::StoreProgress(int progress) const { GamePrefs::SetDigTutorialProgress(progress); }

void Dig_Direction::ResolveTarget() {
  const Ref<Transform> before = m_target;
  switch (Data::TutorialStep()) {
    case Data::CarpetRoll: m_target = Dig_MapController::Instance->terrain; break;
    case Data::DigItem: m_target = FindEarth(); break;
    case Data::SellItem: m_target = Dig_RoomManager::Instance->GetBuyerTransform(); break;
    case Data::TradeFoodPrisoner: m_target = FindFood(); break;
    default: break;
  }
  // The magpie buys through the bars between their cells; from behind them doors lead home.
  const Vec3 from = Dig_Player::Instance->Position() - prison::kHole;
  const bool isHome = from.z < prison::kSouth && from.x < prison::kBars;
  const bool isInCell =
      m_target == Dig_RoomManager::Instance->GetBuyerTransform() || Dig_TutorController::LeadsToEarth();
  m_roundCorners = !isHome || !isInCell;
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
