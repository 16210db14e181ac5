/*
 * Runs a light that kills players who move on red. Activate turns the object on, sets the
 * checkpoint and starts the endless Change routine, which sets the state through Show. The two
 * boxes add and drop entries of m_players, and PhysicsStep judges that list by the state. The
 * player's return to the start turns the object off, which lets Activate work again.
 */
#include "games/obby_course/Obby_TrafficLight.h"

#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "engine/time/Time.h"
#include "games/obby_course/Obby_CheckpointLink.h"

namespace {

// It is compared with a squared length, so it stands for a speed of about 0.32.
constexpr float kMoves = 0.1f;  // squared speed
constexpr float kWarningSeconds = 0.8f;
constexpr int kBlinks = 4;

bool HasPassed(const Collider& character, const TriggerRelay& box) { return character.Position().z < box.Position().z; }

}  // namespace

void Obby_TrafficLight::Wake() {
  m_enterBox->OnLeft = [this](Collider& other) {
    auto* player = other.Find<Parkour_DeathEvent>();
    std::erase(m_players, player);  // who goes back is safe again
    if (player && !player->m_data->m_deathToggler->IsDead && HasPassed(other, *m_enterBox))
      m_players.push_back(*player);
  };
  m_exitBox->OnLeft = [this](Collider& other) {
    if (HasPassed(other, *m_exitBox)) std::erase(m_players, other.Find<Parkour_DeathEvent>());
  };
  Obby_CourseManager::OnPlayerTeleportToSpawn->Add(*this, [this] { object().SetActive(false); });
}

void Obby_TrafficLight::Activate() {
  // Coming in again while the light runs neither refills the lives nor starts a second Change
  // beside the first.
  if (object().Active()) return;
  object().SetActive(true);
  m_players.clear();
  m_checkpointManager->SetRespawnPoint(*m_checkpoint, Obby_CheckpointLink::kLives);
  Start(Change());
}

Routine Obby_TrafficLight::Change() {
  // This value itself isn't shown: the loop turns Green into red first, and Red into yellow or
  // green.
  m_state = Random::Chance(0.5f) ? Red : Green;
  while (true) {
    if (m_state != Red) {
      Show(Red);
      co_await Seconds(static_cast<float>(Random::Between(1, 3)));
    } else {
      // Of the values 0 to 5, two give yellow, which is one time in three.
      const bool yellow = Random::Below(0, 6) < 2;
      Show(yellow ? Yellow : Green);
      // The warning is part of the phase: yellow stays for 4.2 seconds and blinks for 0.8, which
      // makes 5.
      co_await Seconds((yellow ? 5 : static_cast<float>(Random::Between(2, 3))) - kWarningSeconds);
      co_await Warn();
    }
  }
}

// Red comes at once and kills: thumbs need to see it coming.
Routine Obby_TrafficLight::Warn() {
  // Each blink has a white and a coloured half, so 0.8 / 8 = 0.1 seconds apiece, and four blinks
  // fill the warning.
  constexpr float kBlink = kWarningSeconds / (2 * kBlinks);
  for (int i = 0; i < kBlinks; ++i) {
    m_light->SetColour(Colours::White);
    Tell("tick");
    co_await Seconds(kBlink);
    m_light->SetColour(m_colors[m_state]);
    co_await Seconds(kBlink);
  }
}

void Obby_TrafficLight::Show(Light light) {
  m_state = light;
  // Starts at a full interval, so the first physics step on red looks at once.
  m_sinceLook = m_interval;
  m_light->SetColour(m_colors[light]);
  m_yellowLightBrainrot->SetActive(light == Yellow);
  Tell(light == Red ? "horn" : "go");
}

void Obby_TrafficLight::Tell(SoundClip clip) const {
  constexpr float kNear = 12, kFar = 45;
  if (m_speaker) AudioManager::Play3DOnSource(*m_speaker, clip, false, 1, kNear, kFar);
}

// Who dies or is teleported leaves through no box.
bool Obby_TrafficLight::IsOnLane(Vec3 at) const {
  // The lane is the rectangle around both boxes, and height plays no part in it.
  const Bounds enter = m_enterBox->Get<Collider>().WorldBounds(), exit = m_exitBox->Get<Collider>().WorldBounds();
  const Vec3 low = min(enter.min, exit.min), high = max(enter.max, exit.max);
  return at.x > low.x && at.x < high.x && at.z > low.z && at.z < high.z;
}

void Obby_TrafficLight::PhysicsStep() {
  std::erase_if(m_players, [this](const Ref<Parkour_DeathEvent>& player) {
    return !player || player->m_data->m_deathToggler->IsDead || !IsOnLane(player->Position());
  });
  // The sum is skipped unless the light is red, so other colours add no time to it.
  if (m_state != Red || (m_sinceLook += Time::kStep) < m_interval) return;
  m_sinceLook = 0;
  std::erase_if(m_players, [](const Ref<Parkour_DeathEvent>& player) {
    const bool moves = SquaredLength(player->Get<CharacterMotor>().BaseVelocity()) >= kMoves;
    if (moves) player->Kill();
    return moves;
  });
}
