/*
 * Alternates between rest and eruption. When the countdown completes, a routine changes the sky,
 * the mutation pool and the particles, waits 180 seconds, puts everything back and starts the
 * countdown again. Watching the board's advertisement takes 180 seconds off the wait. IsVolcanic
 * keeps a second eruption from starting on top of the first.
 */
#include "games/kick_a_block/KickBlock_VolcanicEvent.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/saves/GamePrefs.h"
#include "core/sound/AudioManager.h"
#include "engine/cameras/CameraRig.h"
#include "engine/time/Tween.h"
#include "gameplay/screen/G67_NotifyManager.h"

namespace {

constexpr float kSkyChanges = 2;  // seconds

void LogEvent(const std::string& name) { AnalyticsLogger::LogEvent(name, {{"event", "volcano"}}); }

}  // namespace

void KickBlock_VolcanicEvent::StartCycle() {
  // Taken while the everyday pool is still in place, since Erupt() puts this one back at the end.
  m_basePool = BaseDataController->MutationPoolSO;
  m_boardEvent->OnWatched.Add(*this, &KickBlock_VolcanicEvent::SkipVolcanicWait);
  m_volcanicCountdown->OnCountdownComplete.Add(*this, &KickBlock_VolcanicEvent::StartVolcanicEvent);
  m_volcanicCountdown->StartCountdown(GamePrefs::GetVolcanicEventInterval());
}

void KickBlock_VolcanicEvent::SkipVolcanicWait() {
  LogEvent(GameConstants::RewardedSkipEventEventName());
  m_volcanicCountdown->AddSeconds(-kSkipped);
}

void KickBlock_VolcanicEvent::StartVolcanicEvent() {
  if (!IsVolcanic) Start(Erupt());
}

Routine KickBlock_VolcanicEvent::Erupt() {
  LogEvent(GameConstants::StartEventEventName());
  AudioManager::Play("eruption");
  CameraRig::Jolt(2);
  m_boardEvent->Hide();
  m_boardText->SetActive(false);
  G67_NotifyManager::ShowTopNotice("The volcano wakes!", Colours::Blue, 3);
  ShowSky(m_normalSkybox, m_volcanicSkybox);
  IsVolcanic = true;
  BaseDataController->SetMutationPool(m_volcanicPool);
  m_volcanicParticle->SetActive(true);
  co_await Seconds(kLasts);
  ShowSky(m_volcanicSkybox, m_normalSkybox);
  m_volcanicParticle->SetActive(false);
  IsVolcanic = false;
  BaseDataController->SetMutationPool(m_basePool);
  m_boardText->SetActive(true);
  m_boardEvent->Show();
  // Started only now, so the rest doesn't run down during the eruption. The first wait comes from
  // the prefs, the later ones are 600 seconds.
  m_volcanicCountdown->StartCountdown(kRests);
  LogEvent(GameConstants::EndEventEventName());
}

void KickBlock_VolcanicEvent::ShowSky(const Surroundings& from, const Surroundings& to) {
  // The tween keeps the addresses and no copies, so both surroundings have to outlive it, as the
  // two members passed by Erupt() do. Only colours are mixed; the fog's density stays as it is.
  Tween(*this, 0, 1, [from = &from, to = &to](float share) {
    const auto mix = [share](const Colour& a, const Colour& b) { return Colour(Lerp(a, b, share)); };
    Surroundings& now = Surroundings::Current();
    now.sky.top = mix(from->sky.top, to->sky.top);
    now.sky.horizon = mix(from->sky.horizon, to->sky.horizon);
    now.sky.bottom = mix(from->sky.bottom, to->sky.bottom);
    now.fog = mix(from->fog, to->fog);
  }).For(kSkyChanges);
}
