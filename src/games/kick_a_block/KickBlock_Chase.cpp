/*
 * Moves one pooled wave through a chase: Summon places it below the ground behind the field, Rise
 * lifts it, Roll sends it towards the start line, and GiveUp sinks it and ends in End. The steps
 * share m_chaseSequence, so each new movement takes the place of the last. With no wave, they
 * leave the chase alone.
 */
#include "games/kick_a_block/KickBlock_Chase.h"

#include "core/sound/AudioManager.h"
#include "engine/models/Figure.h"
#include "engine/physics/Collider.h"
#include "engine/time/Sequence.h"
#include "engine/time/Time.h"
#include "games/kick_a_block/KickBlockZone.h"

namespace {

constexpr float kBehind = 7, kSetsOut = 5;  // metres behind the field's far edge
constexpr float kDeep = 12;
constexpr float kFaceReach = 11;            // metres to both sides
constexpr float kFoam = 2.5f;               // metres that it reaches ahead of its middle
constexpr float kLooksDown = 5;             // metres between it and whom it has caught
constexpr float kRises = 2, kSinks = 0.7f;  // seconds

}  // namespace

void KickBlock_Chase::Summon(const KickBlockZone& zone) {
  // A wave from the last run may still be sinking, and has to go back before another is taken.
  End();
  m_chaseWave = GTS_TsunamiPool::Instance ? GTS_TsunamiPool::Instance->Get(zone.m_tsunamiType) : nullptr;
  if (!m_chaseWave) return;
  m_chaseWave->transform().SetPosition({m_tsunamiSpawnPosXY.x, m_tsunamiSpawnPosXY.y - kDeep, zone.m_zPos - kBehind});
  m_face = m_chaseWave->object().FindBelow<Figure>(Search::All)->Part("face").transform();
  m_face->SetLocalPosition({FaceGoal(), 0, 0});
  m_tsunamiCam->m_target->SetPosition({m_face->Position().x, m_tsunamiSpawnPosXY.y, zone.m_zPos - kBehind});
}

float KickBlock_Chase::FaceGoal() const {
  // Measured from the wave's middle: a runner 20 metres to the side draws the face 11 metres, no
  // further.
  return std::clamp(m_runner->Position().x - m_chaseWave->Position().x, -kFaceReach, kFaceReach);
}

void KickBlock_Chase::LateFrame() {
  if (!m_chaseWave) return;
  const float x = m_face->LocalPosition().x;
  // Closes a share of the gap in each frame, 5% at 60 frames a second, so the face glides after
  // him instead of jumping.
  m_face->SetLocalPosition({Lerp(x, FaceGoal(), 3 * Time::Delta()), 0, 0});
}

void KickBlock_Chase::Rise() {
  if (!m_chaseWave) return;
  AudioManager::Play("wave-laughs");
  GTS_TsunamiPool::Instance->Send(*m_chaseWave);
  m_chaseWave->Get<Collider>().Enable();
  m_tsunamiCam->object().SetActive(true);
  m_chaseSequence =
      Tween(m_chaseWave->transform()).MoveTo(Axis::Y, m_tsunamiSpawnPosXY.y).For(kRises).Ease(Ease::OutBack);
}

void KickBlock_Chase::Roll(const KickBlockZone& zone) {
  if (!m_chaseWave) return;
  // It would get to the safe metres in the time for its field's length, but stops where its foam reaches these.
  const float from = zone.m_zPos - kSetsOut, safe = KickBlockZone::kStart - kSafe, to = safe - kFoam;
  // For a field that ends 100 metres out, with a speed of 10, the wave goes from 105 metres to
  // 12.5 metres before the line. The field's 10 seconds would take it to 10 metres, so it gets 10
  // * 92.5 / 95, about 9.7 seconds.
  const float seconds =
      std::abs(zone.m_zPos - KickBlockZone::kStart) / zone.m_tsunamiSpeed * (to - from) / (safe - from);
  Transform& wave = m_chaseWave->transform();
  m_chaseSequence = Sequence(*this)
                        .Then(Tween(wave).MoveTo(Axis::Z, from).For(kHeadStart).Ease(Ease::InQuad))
                        .Then(Tween(wave).MoveTo(Axis::Z, to).For(seconds).Ease(Ease::Linear))
                        .Then([this] {
                          GiveUp();
                          OnTired.Raise();
                        });
}

void KickBlock_Chase::Gloat() {
  if (!m_chaseWave) return;
  AudioManager::Play("wave-laughs");
  // Stops the roll before its last step, which would otherwise make the wave give up and raise
  // OnTired over a runner it has caught.
  m_chaseSequence.Stop();
  Transform& wave = m_chaseWave->transform();
  m_chaseSequence = Tween(wave).MoveTo(Axis::Z, m_runner->Position().z - kLooksDown).For(0.4f).Ease(Ease::OutQuad);
  m_caughtCam->object().SetActive(true);
}

void KickBlock_Chase::GiveUp() {
  // Comes before the check for a wave, so the camera is switched off in any case.
  m_caughtCam->object().SetActive(false);
  if (!m_chaseWave) return;
  m_chaseSequence.Stop();
  m_chaseWave->Get<Collider>().Enable(false);
  m_chaseSequence = Sequence(*this)
                        .Then(Tween(m_chaseWave->transform())
                                  .MoveTo(Axis::Y, m_tsunamiSpawnPosXY.y - kDeep)
                                  .For(kSinks)
                                  .Ease(Ease::InQuad))
                        .Then([this] { End(); });
}

void KickBlock_Chase::End() {
  // Nothing may go on moving the wave once it has been despawned, as the pool can hand it out
  // again.
  m_chaseSequence.Stop();
  if (m_chaseWave) m_chaseWave->Despawn();
  m_chaseWave = nullptr;
}
