/*
 * Plays a looping howl and draws two trails while a state is active. Build makes the parts, Wake
 * ties them to the state's event, and Show switches them together.
 */
#include "gameplay/climbing/RushEffects.h"

#include "core/sound/AudioManager.h"
#include "engine/scenes/Scene.h"

void RushEffects::Build(const Settings& settings) {
  m_settings = settings;
  m_howl = Add<AudioSource>("Howl", {.clip = settings.sound, .loop = true});
  constexpr float kFastest = 60;  // metres a frame
  for (const float side : {-0.4f, 0.4f}) {
    auto& trail = m_trailRenderers.emplace_back(Add<Trail>("Line", {.at = {side, 1, 0}}));
    trail->m_width = 0.14f;
    trail->m_seconds = 0.3f;
    trail->m_leap = kFastest;
    trail->SetColours(Colours::White.WithAlpha(0.7f), Colours::White.WithAlpha(0));
  }
}

void RushEffects::Wake() {
  m_motor = object().FindInParents<CharacterMotor>();
  m_settings.rushes->OnStateChanged().Add(*this, [this](bool rushes) {
    Show(rushes);
    // A missing clip tests false, so nothing is played for it.
    if (const SoundClip clip = rushes ? m_settings.begins : m_settings.arrives) AudioManager::Play(clip);
  });
  // The event tells of changes, so the quiet start has to be set by hand.
  Show(false);
}

void RushEffects::Show(bool rushes) {
  for (const Ref<Trail>& trail : m_trailRenderers) trail->Emit(rushes);
  rushes ? m_howl->Play() : m_howl->Stop();
  Enable(rushes);
}

void RushEffects::Frame() {
  constexpr float kShrill = 400;  // metres a second
  // At 200 m a second the share is 0.5 and the pitch 1.15.
  m_howl->SetPitch(Lerp(0.7f, 1.6f, Length(m_motor->BaseVelocity()) / kShrill));
}
