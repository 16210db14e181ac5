/*
 * Ties the pieces of the school into one story by listening to their events. Wake does the
 * subscribing; after that, a new checkpoint, a return, the ball and the cook's health drive their
 * handlers. OnCheckpointChanged also runs once from Begin, and brings the bots, the ladder guide,
 * the ball and the cook in line with the player's leg. The inherited IsInCombat decides how much
 * of the fight has to be undone or shown.
 */
#include "games/school_escape/SchoolEscape_Manager.h"

#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/moving/FirstPersonState.h"
#include "core/ParticleManager.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/ProgressBar.h"
#include "gameplay/chases/CameraSystem.h"

void SchoolEscape_Manager::Wake() {
  EscapeStory::Wake();
  cpManager->OnCheckpointChanged.Add(*this, &SchoolEscape_Manager::OnCheckpointChanged);
  player->Get<ReturnNotifier>().OnReturning.Add(*this, &SchoolEscape_Manager::OnReturning);
  ball->OnTaken.Add(*this, &SchoolEscape_Manager::StartBallMode);
  ball->OnEnded.Add(*this, &SchoolEscape_Manager::EndBallMode);
  btnThrow->onDown.Add(*ball, &SchoolEscape_Basketball::Throw);

  auto& cook = boss->Get<SchoolEscape_BossHealth>();
  cook.OnDeath.Add(*this, &SchoolEscape_Manager::EndCombat);
  cook.OnTakeDamage.Add(*m_bossBar, [bar = m_bossBar](int left, int of) {
    // The casts matter: as whole numbers, 97 / 100 would show an empty bar.
    bar->SetValue(static_cast<float>(left) / static_cast<float>(of));
  });
  cook.OnTakeDamage.Add(*boss, [boss = boss](int, int) { boss->startBehaviour = true; });  // from however far
  playerHealth->onHealthChanged.Add(*m_playerBar, [bar = m_playerBar](float share) { bar->SetValue(share); });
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
  // Only Gate follows Canteen in Leg. Whoever stands there without having beaten her must still
  // find the fight over.
  if (leg > Canteen) boss->Get<SchoolEscape_BossHealth>().Die();
  if (leg < Canteen && IsInCombat()) {  // he may come back for the gun
    LeaveCombat();
    boss->GoHome();
    gunPickup->SetActive(true);
  }
}

// However he got past detention, there is nothing left to be led to.
void SchoolEscape_Manager::GuideToLadder() {
  SchoolEscape_LadderTutoDirection& guide = *ladder->tuto;
  const bool needed = cpManager->GetPlayerCheckpoint() == Detention && !ladderSlot->IsPlaced();
  // This runs at each change of checkpoint, so it acts only if need and guide differ; otherwise a
  // running guide would begin anew.
  if (needed == guide.IsTutorialActive()) return;
  if (!needed) return guide.ClearTarget();
  guide.BeginTutorial();
  After(0, [&guide] { guide.Init(); });  // by then he stands there
}

void SchoolEscape_Manager::OnReturning() {
  if (!ladderSlot->IsPlaced()) ladder->Offer();
  if (cpManager->GetPlayerCheckpoint() == Road) carBotAI->ResetBot();
  playerHealth->RestoreFull();
  if (!IsInCombat()) return;
  ShowCombat(true);
  boss->GoHome();  // he may have something to read
}

// --- The ball ---

void SchoolEscape_Manager::StartBallMode() const {
  LookThroughEyes(true);
  btnThrow->object().SetActive(true);
}

void SchoolEscape_Manager::EndBallMode() const {
  // A ball lost in mid-fight must not take the fight's own view from him.
  LookThroughEyes(IsInCombat());
  btnThrow->object().SetActive(false);
}

// --- The cook ---

void SchoolEscape_Manager::StartCombat() {
  if (IsInCombat() || boss->Get<SchoolEscape_BossHealth>().IsDead()) return;
  EscapeStory::StartCombat();
  AudioManager::PlayMusicClip("cook_fight");
}

void SchoolEscape_BossTrigger::Spring() {
  manager->StartCombat();
  // StartCombat may have refused because she is dead; then she is left alone. The exchange wakes
  // her and tells whether she was awake already, so the sound plays only when she wakes.
  if (!manager->IsInCombat() || std::exchange(manager->boss->startBehaviour, true)) return;
  AudioManager::Play("cook-wakes");
}

void SchoolEscape_Manager::ShowCombat(bool shown) const {
  const auto& cook = boss->Get<SchoolEscape_BossHealth>();
  // Hits move the bar through OnTakeDamage; setting it here makes it right from the moment it
  // appears.
  m_bossBar->SetValue(static_cast<float>(cook.currentHealth) / static_cast<float>(cook.maxHealth));
  EscapeStory::ShowCombat(shown);
  m_playerBar->object().SetActive(shown);
  m_bossBar->object().SetActive(shown);
}

void SchoolEscape_Manager::LeaveCombat() {
  EscapeStory::LeaveCombat();
  AudioManager::PlayMusicClip("detention");
}

void SchoolEscape_Manager::EndCombat() {
  // She can also be finished with no fight on, through OnCheckpointChanged. Then she just sits
  // there, the gate stands open and nothing is celebrated. LeaveCombat has to wait until the lines
  // above it have asked IsInCombat.
  boss->SitDown(IsInCombat());
  IsInCombat() ? gate->OpenDoor() : gate->StandOpen();
  gunPickup->SetActive(false);
  if (!IsInCombat()) return;
  LeaveCombat();
  if (ParticleManager::Instance) ParticleManager::Instance->PlayConfetti();
}

// --- Death ---

void SchoolEscape_Manager::OnPlayerDied() {
  EscapeStory::OnPlayerDied();
  ball->EndBall();
}
