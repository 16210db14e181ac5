#include "games/rising_lava/Lava_Alarm.h"

#include "core/AudioManager.h"
#include "engine/cameras/CameraRig.h"
#include "games/rising_lava/LavaLand.h"
#include "games/rising_lava/Lava_BrainrotController.h"
#include "games/rising_lava/Lava_Events.h"
#include "games/rising_lava/Lava_LavaController.h"
#include "ui/Vibration.h"

namespace {

void Boil(bool on) {
  if (AudioManager::Instance) AudioManager::Instance->SetFloorLavaLoop(on);
}

}  // namespace

void Lava_Alarm::Wake() {
  m_marker->SetActive(false);
  g_lava->OnDifficultyChosen.Add(*this, [] {
    if (AudioManager::Instance) AudioManager::Instance->PlaySwingSound();
  });
  g_lava->OnLavaRise.Add(*this, [] {
    Boil(true);
    CameraRig::Jolt(0.7f);
  });
  g_lava->OnLavaFall.Add(*this, [] { Boil(false); });
}

void Lava_Alarm::Frame() {
  const int field = Lava_LavaController::Instance->FloodedZone();
  const bool drowns = field >= 0 && &Lava_BrainrotController::Zone(field) == StockedField::Instance->CurrentZone();
  if (std::exchange(m_drowns, drowns) == drowns) return;
  m_marker->SetActive(drowns);
  m_banner->SetColour(drowns ? Colours::Red : Colours::Amber);
  if (!drowns) return;
  m_marker->transform().SetPosition(lava_land::PoleOn(field) + kUp * 0.5f);
  Vibration::Vibrate(50);
  if (AudioManager::Instance) AudioManager::Instance->PlaySound("siren");
}

void Lava_Alarm::TurnedOff() { Boil(false); }
