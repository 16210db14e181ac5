/*
 * Carries the block from the kick to its landing spot and shows which field it is above. Reset has
 * to come before Fly, as it sets the field index and the segment start that FlightStep advances.
 * Each step places the block, crosses the borders it has passed and updates the progress bar; Land
 * then stops the spin and the trail.
 */
#include "games/kick_a_block/KickBlock_Flight.h"

#include "core/Vibration.h"
#include "core/sound/AudioManager.h"
#include "engine/time/Tween.h"
#include "games/kick_a_block/KickBlockZone.h"

namespace {
constexpr float kLanded = 2;  // times as large
}

void KickBlock_Flight::ShowLook(int zone) {
  const auto index = static_cast<std::size_t>(zone);
  m_kickBlockScript->ApplyZoneLook(*m_looks[index], KickBlockZone::All()[index].m_trailColor);
}

void KickBlock_Flight::Reset() {
  m_flightZoneIndex = 0;
  m_segmentStartZ = KickBlockZone::kStart;
  m_kickBlockScript->StopRotate();
  m_kickBlockScript->m_trail->Emit(false);
  m_kickBlockScript->m_trail->Clear();
  ShowLook(0);
  transform().SetLocalScale(1);
  object().SetActive(true);
}

float KickBlock_Flight::SecondsTo(float z) const {
  // At 40 metres a second, 200 metres take 5 seconds. 80 metres would take 2, and are stretched to
  // 3.
  return std::max(std::abs(z - KickBlockZone::kStart) / m_shootSpeed, m_leastSeconds);
}

Routine KickBlock_Flight::Fly(Vec3 from, float z) {
  m_from = from;
  m_landingZ = z;
  m_kickBlockScript->StartRotate();
  m_kickBlockScript->m_trail->Emit();
  co_await Tween(*this, 0, 1, [this](float share) { FlightStep(share); }).For(SecondsTo(z)).Ease(Ease::Linear);
}

void KickBlock_Flight::FlightStep(float share) {
  const auto& zones = KickBlockZone::All();
  const float z = Lerp(m_from.z, m_landingZ, share);
  // A landing at z = -200 gives an arc of 30 metres. At z = -20 it would be 3, so the least height
  // of 5 applies.
  const float height = std::max(m_heightScale * std::abs(m_landingZ), m_leastHeight);
  transform().SetPosition({m_from.x, Lerp(m_from.y, 0, share) + m_heightCurve.At(share) * height, z});
  // A loop, since one long frame can pass several borders. The last field is never left, so the
  // index stays valid.
  while (m_flightZoneIndex + 1 < static_cast<int>(zones.size()) &&
         z < zones[static_cast<std::size_t>(m_flightZoneIndex)].m_zPos)
    CrossBorder();
  const float end = zones[static_cast<std::size_t>(m_flightZoneIndex)].m_zPos;
  // Both differences are negative, so the share is positive: from -40 to -100, a block at -55 has
  // done 0.25.
  m_progressBar->SetProgress((z - m_segmentStartZ) / (end - m_segmentStartZ), m_flightZoneIndex);
}

void KickBlock_Flight::CrossBorder() {
  // The border just crossed is where the next field begins, so it is read before the index moves
  // on.
  m_segmentStartZ = KickBlockZone::All()[static_cast<std::size_t>(m_flightZoneIndex)].m_zPos;
  ++m_flightZoneIndex;
  m_kickBlockScript->PlayHitPulse();
  ShowLook(m_flightZoneIndex);
  m_progressBar->Pulse();
  AudioManager::PlayWithPitch("block-swap", 1 + static_cast<float>(m_flightZoneIndex - 1) * 0.1f);
  Vibration::Vibrate(50);
}

Vec3 KickBlock_Flight::Land() {
  Vibration::Vibrate(100);
  AudioManager::Play("block-lands");
  m_kickBlockScript->StopRotate();
  m_kickBlockScript->m_trail->Emit(false);
  transform().SetLocalScale(kLanded);
  Tween(transform())
      .ScaleTo({kLanded, kLanded, kLanded})
      .From({kLanded * 1.3f, kLanded * 0.6f, kLanded * 1.3f})
      .For(0.5f)
      .Ease(Ease::OutElastic);
  m_blockHitParticle->PlayAt(transform().Position());
  return transform().Position();
}
