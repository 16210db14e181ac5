/*
 * Turns the lava's events and state into sound, shaking, notices and a marker for the player.
 * Horn, boiling and jolt come from events hooked up in Wake, and burning from each user's death
 * event, hooked up in Begin. The flood has no event here: Frame asks each time whether the flooded
 * field is the one the player is on, and m_drowns remembers the last answer, so siren and notice
 * come once per change.
 */
#include "games/rising_lava/Lava_Alarm.h"

#include "characters/moving/DeadMovementState.h"
#include "core/Vibration.h"
#include "core/sound/AudioManager.h"
#include "engine/cameras/CameraRig.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/rising_lava/LavaLand.h"
#include "games/rising_lava/Lava_BrainrotController.h"
#include "games/rising_lava/Lava_Events.h"
#include "games/rising_lava/Lava_LavaController.h"

namespace {

constexpr float kOnRock = 3;  // metres from its middle

void Say(const char* text) { G67_NotifyManager::ShowCenterNotice(text, Colours::Yellow, 1.2f); }

void Boil(bool on) { AudioManager::SetFloorLavaLoop(on); }

}  // namespace

void Lava_Alarm::Wake() {
  m_marker->SetActive(false);
  g_lava->OnDifficultyChosen.Add(*this, [this] {
    AudioManager::Play("horn");
    // Half a metre of tolerance: below 2.2 he counts as not on a rock.
    const bool isLow = BrainrotInteractUsers::Player()->Position().y < lava_land::kRockHeight - 0.5f;
    // Where a flood comes, he has been sent to the pole, and no rock would save him.
    if (isLow && StockedField::Instance->CurrentZone() && !m_drowns) Say("Up on a rock!");
  });
  g_lava->OnLavaRise.Add(*this, [] {
    Boil(true);
    CameraRig::Jolt(0.7f);
  });
  g_lava->OnLavaFall.Add(*this, [] { Boil(false); });
}

void Lava_Alarm::Begin() {
  // Covers the users that are in m_users at this moment.
  for (const auto& user : BrainrotInteractUsers::m_users)
    user->m_deathEvent->OnDeadChanged.Add(*this, [this, user](bool dead) {
      if (dead) Burn(*user);
    });
}

void Lava_Alarm::Burn(const BrainrotCarrier& who) {
  m_flames->PlayAt(who.Position());
  if (who.IsPlayer()) AudioManager::PlayFireDamageSound();
}

void Lava_Alarm::Frame() {
  const int field = Lava_LavaController::Instance->FloodedZone();
  // The sign is checked first, as Zone() must not be asked for a negative index.
  const bool drowns = field >= 0 && &Lava_BrainrotController::Zone(field) == StockedField::Instance->CurrentZone();
  const auto& motor = BrainrotInteractUsers::Player()->Get<CharacterMotor>();
  const Vec3 player = motor.Position();
  // Judged only on firm ground and kept while he is in the air, so the marker does not flicker
  // with each jump.
  if (motor.Ground().any) m_isDry = player.y > lava_land::kPoleHeight - 0.2f;  // or on a stone beside it
  m_marker->SetActive(drowns && !m_isDry);
  if (drowns) {
    // The pole is too high for a jump from the ground.
    const Vec3 rock = lava_land::RockBeforePole(field);
    const bool onRock = player.y > rock.y - 0.5f && FlatDistance(player, rock) < kOnRock;
    // Moved every frame, since the next goal depends on where he stands: around the niche, onto
    // the rock, then up the pole.
    m_marker->transform().SetPosition((onRock ? lava_land::PoleOn(field) : lava_land::NextToPole(field, player)) +
                                      kUp * 0.5f);
  }
  // Stores the new state and leaves if it is the old one; what follows runs only on a change.
  if (std::exchange(m_drowns, drowns) == drowns) return;
  m_banner->SetColour(drowns ? Colours::Red : Colours::Amber);
  if (!drowns) return;
  Vibration::Vibrate(50);
  Say("Up on the pole!");
  AudioManager::Play("siren");
}

// The loop would go on if this were switched off between a rise and a fall.
void Lava_Alarm::TurnedOff() { Boil(false); }
