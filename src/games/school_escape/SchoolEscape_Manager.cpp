#include "games/school_escape/SchoolEscape_Manager.h"

#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/moving/FirstPersonState.h"
#include "core/ParticleManager.h"
#include "core/home/MiniGameLauncher.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/ProgressBar.h"
#include "gameplay/chases/CameraSystem.h"

void SchoolEscape_Manager::Wake() {
  CourseHub::Wake();
  ShowCombat(false);
  cpManager->OnCheckpointChanged.Add(*this, &SchoolEscape_Manager::OnCheckpointChanged);
  player->Get<ReturnNotifier>().OnReturning.Add(*this, &SchoolEscape_Manager::OnReturning);
  ball->OnTaken.Add(*this, &SchoolEscape_Manager::StartBallMode);
  ball->OnEnded.Add(*this, &SchoolEscape_Manager::EndBallMode);
  btnThrow->onDown.Add(*ball, &SchoolEscape_Basketball::Throw);

  auto& cook = boss->Get<SchoolEscape_BossHealth>();
  cook.OnDeath.Add(*this, &SchoolEscape_Manager::EndCombat);
  cook.OnTakeDamage.Add(*m_bossBar, [bar = m_bossBar](int left, int of) {
    bar->SetValue(static_cast<float>(left) / static_cast<float>(of));
  });
  cook.OnTakeDamage.Add(*boss, [boss = boss](int, int) { boss->startBehaviour = true; });  // from however far
  playerHealth->onHealthChanged.Add(*m_playerBar, [bar = m_playerBar](float share) { bar->SetValue(share); });
  screen->winPopup->m_againButton->OnClick.Add(
      *this, [] { MiniGameLauncher::StartMiniGame("school_escape", MiniGameLauncher::CurrentMiniGameId); });
}

void SchoolEscape_Manager::OnCheckpointChanged() {
  const int leg = cpManager->GetPlayerCheckpoint();
  for (const auto& [before, solve] : m_solved)
    if (leg == before) solve();
  GuideToLadder();
  if (leg != Gym) ball->EndBall();
  // Neither leaves his floor.
  if (leg != Corridor && caretaker->Running()) caretaker->StopChasing();
  if (leg != Library && !secondCaretaker->IsPatrolling()) secondCaretaker->StopChasing();
  if (leg > Canteen) boss->Get<SchoolEscape_BossHealth>().Die();
  if (leg < Canteen && isInCombat) {  // he may come back for the gun
    LeaveCombat();
    boss->GoHome();
    gunPickup->SetActive(true);
  }
}

// However he got past detention, there is nothing left to be led to.
void SchoolEscape_Manager::GuideToLadder() {
  SchoolEscape_LadderTutoDirection& guide = *ladder->tuto;
  const bool needed = cpManager->GetPlayerCheckpoint() == Detention && !ladderSlot->IsPlaced();
  if (needed == guide.IsTutorialActive()) return;
  if (!needed) return guide.ClearTarget();
  guide.BeginTutorial();
  After(0, [&guide] { guide.Init(); });  // by then he stands there
}

void SchoolEscape_Manager::OnReturning() {
  if (!ladderSlot->IsPlaced()) ladder->Offer();
  if (cpManager->GetPlayerCheckpoint() == Road) carBotAI->ResetBot();
  playerHealth->RestoreFull();
  if (!isInCombat) return;
  ShowCombat(true);
  boss->GoHome();  // he may have something to read
}

void SchoolEscape_Manager::LookThroughEyes(bool on) const {
  player->Get<FirstPersonState>().IsWanted = on;
  if (on) player->Get<CarMovementState>().IsOnCar = false;
  CameraSystem::Instance->ShowPlayer();
}

// --- The ball ---

void SchoolEscape_Manager::StartBallMode() const {
  LookThroughEyes(true);
  btnThrow->object().SetActive(true);
}

void SchoolEscape_Manager::EndBallMode() const {
  LookThroughEyes(isInCombat);
  btnThrow->object().SetActive(false);
}

// --- The cook ---

void SchoolEscape_Manager::StartCombat() {
  if (isInCombat || boss->Get<SchoolEscape_BossHealth>().IsDead()) return;
  isInCombat = true;
  gunPickup->SetActive(false);
  LookThroughEyes(true);
  ShowCombat(true);
  if (AudioManager::Instance) AudioManager::Instance->PlayMusicClip("cook_fight");
}

void SchoolEscape_BossTrigger::Spring() {
  manager->StartCombat();
  if (!manager->IsInCombat() || std::exchange(manager->boss->startBehaviour, true)) return;
  if (AudioManager::Instance) AudioManager::Instance->PlaySound("cook-wakes");
}

void SchoolEscape_Manager::ShowCombat(bool shown) const {
  const auto& cook = boss->Get<SchoolEscape_BossHealth>();
  m_bossBar->SetValue(static_cast<float>(cook.currentHealth) / static_cast<float>(cook.maxHealth));
  gunObject->object().SetActive(shown);
  screen->SetCombatUI(shown);
  m_playerBar->object().SetActive(shown);
  m_bossBar->object().SetActive(shown);
  skinOffers->SetActive(!shown);
}

void SchoolEscape_Manager::LeaveCombat() {
  isInCombat = false;
  ShowCombat(false);
  LookThroughEyes(false);
  if (AudioManager::Instance) AudioManager::Instance->PlayMusicClip("detention");
}

void SchoolEscape_Manager::EndCombat() {
  boss->SitDown(isInCombat);
  isInCombat ? gate->OpenDoor() : gate->StandOpen();
  gunPickup->SetActive(false);
  if (!isInCombat) return;
  LeaveCombat();
  if (ParticleManager::Instance) ParticleManager::Instance->PlayConfetti();
}

void SchoolEscape_Manager::Win() {
  cpManager->SaveCurrentCheckpoint(0);
  screen->winPopup->Show();
}

// --- Death ---

void SchoolEscape_Manager::OnPlayerDied() {
  CourseHub::OnPlayerDied();
  if (isInCombat) ShowCombat(false);
  ball->EndBall();
  if (player->Get<CarMovementState>().IsOnCar) carExplosion->PlayAt(player->Position() + kUp);
}
