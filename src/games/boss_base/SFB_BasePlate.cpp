#include "games/boss_base/SFB_BasePlate.h"

#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/BrainrotVisual.h"

namespace {
constexpr float kAbove = 0.1f;
}

void SFB_BasePlate::Init(int plate) {
  PlateId = plate;
  m_interact->CheckCanEnter = [this] { return CanTake(); };
  m_interact->InteractAction.Add(*this, &SFB_BasePlate::Press);
  if (IsSpecialPlate) ShowAds();
}

void SFB_BasePlate::Place(BrainrotInteract& creature) {
  m_brainrot = creature;
  creature.m_brainrot->RequestPause.Add(*this, [this](PlinthBaseBrainrot&, bool paused) {
    if (!paused) Seat();  // somebody has dropped it
  });
  creature.OnAddedState.Add(*this, [this](bool added) {
    if (added) LetGo();
  });
  Seat();
}

void SFB_BasePlate::Seat() {
  m_isTaken = false;
  m_brainrot->object().SetActive(true);
  m_brainrot->object().SetParent(&object(), Keep::LocalPlace);
  m_brainrot->transform().SetLocalPosition(kUp * kAbove);
  m_brainrot->transform().SetLocalRotation(kNoRotation);
  m_brainrot->SetInteractable(false);  // only by way of the plate: it knows the price, and tells the boss
}

void SFB_BasePlate::LetGo() {
  m_brainrot->m_brainrot->RequestPause.Remove(*this);
  m_brainrot->OnAddedState.Remove(*this);
  m_brainrot = nullptr;
  m_isTaken = false;
  OnOwningBrainrotStolenDone.Raise(PlateId);
}

bool SFB_BasePlate::CanTake() const {
  const BrainrotCarrier* player = BrainrotInteractUsers::Player();
  return HasBrainrot() && player && player->CanCarry(*m_brainrot);
}

bool SFB_BasePlate::Take(int user) {
  if (!HasBrainrot() || !m_brainrot->Take(user)) return false;
  m_isTaken = true;
  if (user != 0) return true;
  m_currentAdAmount = 0;
  if (IsSpecialPlate) ShowAds();
  OnBrainrotTaken.Raise(PlateId);
  return true;
}

// --- For advertisements ---

// Where none are offered, it is free.
bool SFB_BasePlate::CostsAds() const {
  return IsSpecialPlate && m_currentAdAmount < kSpecialAds && Utils_UIController::on_off_reward_button();
}

void SFB_BasePlate::Press() {
  if (CostsAds())
    ShowRewardedFor(*this, where::rw_lucky_take_brainrot_map, &SFB_BasePlate::OnAdWatched);
  else
    Take(0);
}

// In the meantime he may have been knocked down, or somebody else was quicker: then the next one here is paid for.
void SFB_BasePlate::OnAdWatched() {
  m_currentAdAmount = std::min(m_currentAdAmount + 1, kSpecialAds);
  if (m_currentAdAmount < kSpecialAds || !Take(0)) ShowAds();
}

void SFB_BasePlate::ShowAds() {
  m_interact->countAds = kSpecialAds;
  m_interact->curAds = m_currentAdAmount;
  m_interact->m_hasAds = CostsAds();
  if (m_interact->IsInRange() && CanTake()) m_interact->OnEnterRange();
}

// --- Another one ---

void SFB_BasePlate::Refresh(const TsunamiBrainrot_Data& data, const Mutation_DataSO& mutation,
                            PlinthBrainrot_DataController& controller) {
  if (!HasBrainrot()) return;
  PlinthBaseBrainrot& creature = *m_brainrot->m_brainrot;
  creature.Forget();  // else it would keep the mutation, but not its looks
  creature.m_meshComponent->ApplyData(data, 0);
  controller.ApplyMutation(creature, mutation);
}
