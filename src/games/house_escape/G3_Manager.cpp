#include "games/house_escape/G3_Manager.h"

#include "characters/checkpoints/FlagCheckpoint.h"
#include "core/ParticleManager.h"
#include "core/sound/AudioManager.h"
#include "engine/cameras/Camera.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "gameplay/chases/CameraSystem.h"
#include "games/house_escape/HouseEscapeData.h"
#include "ui/popups/BasePopup.h"

void G3_Manager::Wake() {
  EscapeStory::Wake();
  bot->object().SetActive(false);
  OpenWayOut(false);
  cpManager->OnCheckpointChanged.Add(*this, &G3_Manager::OnCheckpointChanged);
  cake->OnTaken.Add(*this, &G3_Manager::StartIntro);
  spawner->OnDeath.Add(*this, &G3_Manager::OnBotDestroyed);
}

void G3_Manager::Begin() {
  OnCheckpointChanged();
  bot->LetHimLookAround();
}

// Whatever can be used can also be tapped, as far as his arm seems to reach. Not through a popup, and not by the dead.
void G3_Manager::UseTapped() const {
  constexpr float kReach = 10;
  const Pointer& finger = Input::Primary();
  const Camera* eye = Camera::Main();
  if (!finger.wentDown || !eye || Time::Delta() == 0 || CameraSystem::Instance->IsCloseUp()) return;
  if (player->Get<KillableFlag>().IsDead) return;
  const auto hit = Physics::Raycast(eye->RayThrough(finger.position), kReach);
  auto* thing = hit ? hit->collider->object().FindInParents<InteractObj>() : nullptr;
  if (thing && thing->Running()) thing->Interact();
}

// The chase keeps its music for a while, or it would flicker.
void G3_Manager::Frame() {
  UseTapped();
  const bool isSafe = !key->ActiveSelf() || cpManager->GetPlayerCheckpoint() > kUpstairs;
  if (m_warns && (isSafe || bot->State() == BotChaseState::Attack)) screen->SetWarning(m_warns = false);
  constexpr float kCalmsDown = 5;
  const bool hunted = IsInCombat() || (bot->Running() && bot->canChase && bot->State() != BotChaseState::Attack);
  m_calmFor = hunted ? 0 : m_calmFor + Time::Delta();
  const bool wants = m_calmFor < kCalmsDown && (hunted || m_hunted);
  if (std::exchange(m_hunted, wants) != wants) AudioManager::PlayMusicClip(wants ? "dolls_house_chase" : "dolls_house");
}

// --- His aunt ---

void G3_Manager::StartIntro() {
  if (!std::exchange(m_introStarted, true)) m_intro = Start(IntroRoutine());
}

Routine G3_Manager::IntroRoutine() {
  co_await Seconds(kHouseEscape->biteSeconds);
  co_await Until([] { return !BasePopup::FindOpen(); });  // he would miss her
  CameraSystem::Instance->HoldPlayer();
  screen->SetWarning(m_warns = true);
  OpenKitchen();
  bot->object().SetActive(true);
  bot->SetCanChase(false);
  AudioManager::Play("cupboard-bursts");
  co_await Seconds(0.5f);
  CameraSystem::Instance->SetBotView(false);
  bot->myAnim.FadeTo("startled");
  AudioManager::Play("aunt-screams");
  co_await Seconds(kHouseEscape->introSeconds);
  cpManager->RunCheckpointActions(*cpManager->m_player);  // where he began, and in his own view
  bot->SetCanChase(true);
}

// Whoever comes back there has the door before him now, no longer the cake, and no wall close behind him.
void G3_Manager::TurnFirstFlag() const {
  constexpr Vec3 kBefore{-3.2f, 0, -7};
  Transform& start = cpManager->Checkpoints.front()->transform();
  Transform& flag = start.object().Get<FlagCheckpoint>().m_flag->transform();
  const Vec3 post = flag.Position();
  start.Place(kBefore, LookRotation(Flat(doorOpenStart.front()->Position() - kBefore)));
  flag.SetPosition(post);
}

void G3_Manager::OpenKitchen() {
  m_introStarted = true;
  if (std::exchange(m_kitchenOpen, true)) return;
  cake->FinishCake();
  larder->Restart();
  for (const Ref<Door>& door : doorOpenStart) m_intro.Running() ? door->OpenDoor() : door->StandOpen();
  TurnFirstFlag();
}

void G3_Manager::OnCheckpointChanged() {
  const int checkpoint = cpManager->GetPlayerCheckpoint();
  if (checkpoint > 0) {
    OpenKitchen();
    bot->object().SetActive(checkpoint <= kUpstairs);  // she can't follow him farther
    if (m_intro.Running()) {                           // he is out before she has shown herself
      m_intro.Stop();
      CameraSystem::Instance->ShowPlayer();
      bot->SetCanChase(true);
    }
  }
  if (IsInCombat() && checkpoint != kFight) EndCombat(checkpoint > kFight);
  if (checkpoint > kFight) OpenWayOut(true);
}

// --- Her toys ---

void G3_Manager::StartCombat() {
  EscapeStory::StartCombat();
  spawner->StartSpawning();
}

void G3_Manager::ShowCombat(bool shown) const {
  EscapeStory::ShowCombat(shown);
  combatBotRateImage->object().SetActive(shown);
  if (!shown) return;
  spawner->DespawnAll();  // who comes back meets new ones
  combatBotRateImage->SetValue(static_cast<float>(botDestroyed) / static_cast<float>(kHouseEscape->toys));
}

void G3_Manager::OpenWayOut(bool open) const {
  lastTruss->SetActive(open);
  wallCombat->SetActive(!open);
}

void G3_Manager::OnBotDestroyed() {
  ++botDestroyed;
  combatBotRateImage->SetValue(static_cast<float>(botDestroyed) / static_cast<float>(kHouseEscape->toys));
  if (IsInCombat() && botDestroyed >= kHouseEscape->toys) EndCombat(true);
}

// Whoever skips it has won it; whoever goes back may take the gun again.
void G3_Manager::EndCombat(bool won) {
  spawner->StopSpawning();
  LeaveCombat();
  gunPickup->SetActive(!won);
  OpenWayOut(won);
  if (won && ParticleManager::Instance) ParticleManager::Instance->PlayConfetti();
}

void G3_Manager::OnPlayerDied() {
  EscapeStory::OnPlayerDied();
  if (IsInCombat()) spawner->StopAllChasing();
}
