/*
 * Switches the screen between the player's own view and one close-up rig at a time. Every change
 * of rig goes through Show, which also holds or frees the player and hides or shows his figure.
 * Looking through his eyes is separate: it swaps the settings of PlayerView and keeps the old ones
 * in m_behind until they are put back.
 */
#include "gameplay/chases/CameraSystem.h"

#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/moving/FirstPersonState.h"
#include "characters/moving/LandingSpot.h"
#include "characters/player/ParkourJoystick.h"
#include "engine/models/Figure.h"
#include "engine/scenes/Scene.h"

void CameraSystem::Wake() {
  Instance = *this;
  if (!playerTarget) playerTarget = object().FindBelow<Figure>(Search::All)->object();
  if (auto* returns = Find<ReturnNotifier>()) returns->OnReturning.Add(*this, &CameraSystem::ShowPlayer);
}

void CameraSystem::SetBotView(bool attack, CameraRig* caught) { Show(attack ? caught : botCamAngry.Get()); }

void CameraSystem::SetGunView(bool aiming) {
  Show(nullptr);
  // Acts only on a change: looking through his eyes twice would save the eye settings as those
  // from behind, and leaving twice would read an empty m_behind.
  if (PlayerView::Instance && aiming != LooksThroughEyes()) LookThroughEyes(aiming);
}

// He goes on looking the same way.
void CameraSystem::LookThroughEyes(bool on) {
  constexpr Settings kEyes{
      .distance = 0, .lowest = -80, .highest = 80, .pitch = 0, .pitchSpeed = 1, .offset = {0, 1.25f, 0}};
  const Settings before = Exchange(on ? kEyes : *m_behind);
  m_behind = on ? std::optional(before) : std::nullopt;
  PlayerView& view = *PlayerView::Instance;
  // Kept across Recenter, which would otherwise decide the direction.
  const float yaw = view.m_yaw;
  view.Recenter();
  view.m_yaw = yaw;
}

CameraSystem::Settings CameraSystem::Exchange(const Settings& settings) {
  PlayerView& view = *PlayerView::Instance;
  return {.distance = std::exchange(view.m_distance, settings.distance),
          .lowest = std::exchange(view.m_lowest, settings.lowest),
          .highest = std::exchange(view.m_highest, settings.highest),
          .pitch = std::exchange(view.m_pitch, settings.pitch),
          .pitchSpeed = std::exchange(view.m_pitchSpeed, settings.pitchSpeed),
          .offset = std::exchange(view.m_offset, settings.offset)};
}

void CameraSystem::ShowPlayer() {
  const auto* eyes = Find<FirstPersonState>();
  SetGunView(eyes && eyes->IsWanted);
}

// Not even a thumb on the stick makes him miss what comes.
void CameraSystem::HoldPlayer() {
  Hold(true);
  if (ParkourJoystick::Instance) ParkourJoystick::Instance->ResetInput();
}

void CameraSystem::Hold(bool held) {
  // HoldPlayer and the close-up after it may both ask for the same; the walking states are touched
  // only when the answer changes.
  if (std::exchange(m_holds, held) == held) return;
  for (WalkingState* state : object().FindAll<WalkingState>()) state->CanMove = !held;
}

// The rig of a close-up runs only while it shows.
void CameraSystem::Show(CameraRig* closeUp) {
  constexpr int kAboveAll = 100;
  // Comes before the early return below, so that Show(nullptr) also frees a player whom HoldPlayer
  // stopped without a close-up following.
  Hold(closeUp != nullptr);
  const Ref<CameraRig> before = std::exchange(m_closeUp, closeUp);
  if (before == closeUp) return;
  if (before) before->object().SetActive(false);
  if (closeUp) {
    closeUp->SetPriority(kAboveAll);
    closeUp->object().SetActive(true);
  }
  // From one rig straight to another the player is already hidden, so nothing more changes and no
  // event is raised. Only from none to one, or from one to none, does it go on.
  if (bool(before) == (closeUp != nullptr)) return;
  if (!closeUp) CameraRig::Cut();  // a glide would lead through whatever stands between
  playerTarget->SetActive(!closeUp);
  if (auto* shadow = object().FindBelow<LandingSpot>(Search::All)) shadow->object().SetActive(!closeUp);
  OnCloseUp.Raise(closeUp != nullptr);
}

CloseUpRig& AddCloseUp(Vec3 at, Transform& lookAt) {
  auto& rig = Add<CloseUpRig>("Close-up", {.at = at});
  rig.Build(lookAt);
  return rig;
}
