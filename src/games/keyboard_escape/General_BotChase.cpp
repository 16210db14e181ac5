/*
 * Runs a guard from noticing the player, through an optional head start, to the chase and the
 * catch. Notice starts the countdown and s_waits remembers whose it is, since several guards may
 * share one clock; EndGrace then begins the chase. Frame keeps the deadly mouth and the clip in
 * step with what he does. Death, return and switching off each clean up after him.
 */
#include "games/keyboard_escape/General_BotChase.h"

#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/player/PlayerView.h"
#include "core/sound/AudioManager.h"
#include "ui/popups/BasePopup.h"

void General_BotChase::Begin() {
  m_mouth->SetActive(false);
  if (m_cnt) {
    m_cnt->object().SetActive(false);
    m_cnt->OnCountdownComplete.Add(*this, &General_BotChase::EndGrace);
    room->OnWent.Add(*this, [this](const Collider& who) {
      if (&who.object() == &m_player->object()) StopGrace();
    });
  }
  m_player->OnDeath.Add(*this, [this](CheckpointProgress&) { OnPlayerDied(); });
  m_player->Get<ReturnNotifier>().OnReturning.Add(*this, [this] {
    StopGrace();
    // The return may come before the pause after a catch is over, so he is set going here too.
    agent->GoOn();
    WarpHome();
  });
  RoomGuard::Begin();
}

void General_BotChase::Frame() {
  const bool reads = BasePopup::FindOpen(), hunts = Target() != nullptr;
  if (s_waits == this) reads ? m_cnt->RestartCountdown() : Tick();  // who reads keeps his head start
  // A stopped agent counts as moving, so the clip plays on while he swallows.
  const bool moves = (hunts && !reads) || agent->Stopped() || Length(agent->Velocity()) > 0.1f;
  if (hunts != m_mouth->Active()) m_mouth->SetActive(hunts);
  if (moves != m_clip->Playing()) moves ? m_clip->Play() : m_clip->Stop();
}

void General_BotChase::Notice(Object& who) {
  if (!m_cnt) return Chase(&who);
  s_waits = *this;
  m_cnt->object().SetActive(true);
  m_cnt->StartCountdown(kHeadStart);
}

// The last seconds can be heard.
void General_BotChase::Tick() {
  // With the seconds falling from 5 to 0 it ticks at 3, 2 and 1, once each, as m_secondsLeft holds
  // the last value seen.
  constexpr int kTicks = 3;
  const int left = m_cnt->GetRemainingSeconds();
  if (std::exchange(m_secondsLeft, left) != left && left > 0 && left <= kTicks) AudioManager::Play("tick");
}

void General_BotChase::EndGrace() {
  // A shared clock tells all its guards that it has run out; only the one who waits may go on.
  if (s_waits != this) return;
  StopGrace();
  if (room->Has(m_player->object())) Chase(&m_player->object());
}

void General_BotChase::StopGrace() {
  if (s_waits != this) return;
  s_waits = nullptr;
  m_cnt->StopCountdown();
  m_cnt->object().SetActive(false);
}

// Whom he has caught sees by what.
void General_BotChase::OnPlayerDied() {
  constexpr float kReach = 4, kGulps = 2;  // metres, seconds
  const Vec3 way = Position() - m_player->Position();
  // The player may have died of something else: a guard who hunts nobody, or is 5 metres away,
  // does nothing.
  if (!Target() || Length(way) > kReach) return;
  AudioManager::Play("vacuum-swallows");
  if (PlayerView::Instance) PlayerView::Instance->SwingTo(EulerAngles(LookRotation(Flat(way))).y);
  agent->Stop();
  After(kGulps, [this] { agent->GoOn(); });
}

void General_BotChase::TurnedOff() {
  RoomGuard::TurnedOff();
  if (m_cnt) StopGrace();
}
