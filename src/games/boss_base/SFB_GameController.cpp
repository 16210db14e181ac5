/*
 * Starts the houses with what the player has bought, calms their owners once he carries nothing,
 * and opens the special house in rounds. A round is a circle: the countdown ends, SpecialEvent
 * opens, warns, puts everybody out and closes, then starts the countdown again. Purchases are kept
 * as a string with one character for each house, at the place of its BaseId.
 */
#include "games/boss_base/SFB_GameController.h"

#include "characters/player/PlayerView.h"
#include "core/saves/GamePrefs.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/screen/G67_NotifyManager.h"

namespace {

constexpr char kBought = '1';
constexpr float kPutOut = 8;   // metres before the line
constexpr float kBesides = 6;  // and so far from the middle at most: the neighbours' gardens may be locked

void Announce(std::string_view text) { G67_NotifyManager::ShowCenterNotice(text, Colour(1, 0, 1), 5); }

}  // namespace

void SFB_GameController::Wake() { Instance = *this; }

void SFB_GameController::BeginGame() {
  m_unlockFlags = GamePrefs::GetBossBaseUnlockFlags();
  m_rebirthScript->InitRebirthState();
  for (std::size_t i = 0; i < m_bases.size(); ++i) {
    SFB_BossBase& base = *m_bases[i];
    base.BaseId = static_cast<int>(i);
    // The first house and the special one are open in any case. With the flags "001" house 2 is
    // open as well, while house 3, past the end of the string, is locked.
    base.Init(i == 0 || &base == m_specialBase.Get() || (i < m_unlockFlags.size() && m_unlockFlags[i] == kBought));
  }

  // However he loses what he has: all whom he has robbed hear of it.
  BrainrotCarrier& player = *BrainrotInteractUsers::Player();
  player.m_stackedCarrierGear->OnDropBrainrot.Add(*this, &SFB_GameController::CalmBosses);
  for (const auto& base : m_bases)
    for (const auto& plate : base->m_plates)
      plate->OnOwningBrainrotStolenDone.Add(*this, [this](int) { CalmBosses(); });

  m_specialBaseCountdown->OnCountdownComplete.Add(*this, [this] { Start(SpecialEvent()); });
  StartCountdown();
  ShowSpecial(false);
}

void SFB_GameController::CalmBosses() {
  // With one creature still on the stack the chase goes on, even if another has just been brought
  // home.
  if (!BrainrotInteractUsers::Player()->m_stackedCarrierGear->m_brainrots.empty()) return;
  for (const auto& base : m_bases) base->CalmBoss();
}

void SFB_GameController::MarkUnlocked(int baseId) {
  // The string must reach as far as the house; otherwise nothing is changed or saved.
  if (baseId < 0 || baseId >= static_cast<int>(m_unlockFlags.size())) return;
  m_unlockFlags[static_cast<std::size_t>(baseId)] = kBought;
  GamePrefs::SetBossBaseUnlockFlags(m_unlockFlags);
}

// Null when no house is active. Of two equally far away the earlier one stays.
SFB_BossBase* SFB_GameController::NearestBase(Vec3 to) const {
  SFB_BossBase* nearest = nullptr;
  for (const auto& base : m_bases)
    if (base->object().Active() && (!nearest || Distance(base->Position(), to) < Distance(nearest->Position(), to)))
      nearest = base.Get();
  return nearest;
}

// --- The special one ---

void SFB_GameController::StartCountdown() {
  // An interval of 0 or less becomes 1.
  m_specialBaseCountdown->StartCountdown(std::max(GamePrefs::GetAdminAbuseInterval(), 1));
}

void SFB_GameController::ShowSpecial(bool open) {
  m_specialBase->object().SetActive(open);
  m_specialBase->m_boss->object().SetActive(open);
  m_specialWall->SetActive(!open);
  // Only after SetActive, because RerollAll starts its news on an active house alone.
  if (open) m_specialBase->RerollAll();
}

Routine SFB_GameController::SpecialEvent() {
  ShowSpecial(true);
  Announce("Granny's door is open!");
  // Open for 285 seconds, then 15 more after the warning: 300 in all.
  co_await Seconds(kSpecialSeconds - kWarnsBefore);
  Announce("Granny locks her door!");
  co_await Seconds(kWarnsBefore);
  // Before the wall comes back, or those inside would be shut in behind it.
  PutOut();
  ShowSpecial(false);
  StartCountdown();
}

void SFB_GameController::PutOut() {
  const Vec3 line = m_specialZPos->Position();
  for (const auto& carrier : BrainrotInteractUsers::m_users) {
    if (!carrier || carrier->Position().z >= line.z) continue;
    auto& motor = carrier->Get<CharacterMotor>();
    const Vec3 at = motor.Position();
    // With the line at x 0 and z -180, somebody at x 9 and z -190 is set down at x 6 and z -172.
    motor.SetPosition({std::clamp(at.x, line.x - kBesides, line.x + kBesides), at.y, line.z + kPutOut});
    if (carrier->IsPlayer()) PlayerView::Instance->Recenter();
  }
}
