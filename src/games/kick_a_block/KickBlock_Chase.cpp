#include "games/kick_a_block/KickBlock_Chase.h"

#include "core/AudioManager.h"
#include "engine/physics/Collider.h"
#include "engine/time/Sequence.h"
#include "games/kick_a_block/KickBlockZone.h"

namespace {

constexpr float kBehind = 7, kSetsOut = 5;  // metres behind the field's far edge
constexpr float kDeep = 12;
constexpr float kRises = 2, kSinks = 0.7f;  // seconds

}  // namespace

void KickBlock_Chase::Summon(const KickBlockZone& zone) {
  End();
  m_chaseWave = GTS_TsunamiPool::Instance ? GTS_TsunamiPool::Instance->Get(zone.m_tsunamiType) : nullptr;
  if (!m_chaseWave) return;
  m_chaseWave->transform().SetPosition({m_tsunamiSpawnPosXY.x, m_tsunamiSpawnPosXY.y - kDeep, zone.m_zPos - kBehind});
  m_tsunamiCam->m_target = m_chaseWave->transform();
}

void KickBlock_Chase::Rise() {
  if (!m_chaseWave) return;
  if (AudioManager::Instance) AudioManager::Instance->PlaySound("wave-laughs");
  GTS_TsunamiPool::Instance->Send(*m_chaseWave);
  m_chaseWave->Get<Collider>().Enable();
  m_tsunamiCam->object().SetActive(true);
  m_chaseSequence =
      Tween(m_chaseWave->transform()).MoveTo(Axis::Y, m_tsunamiSpawnPosXY.y).For(kRises).Ease(Ease::OutBack);
}

void KickBlock_Chase::Roll(const KickBlockZone& zone) {
  if (!m_chaseWave) return;
  const float seconds = std::abs(zone.m_zPos - KickBlockZone::kStart) / zone.m_tsunamiSpeed;
  Transform& wave = m_chaseWave->transform();
  m_chaseSequence =
      Sequence(*this)
          .Then(Tween(wave).MoveTo(Axis::Z, zone.m_zPos - kSetsOut).For(kHeadStart).Ease(Ease::InQuad))
          .Then(Tween(wave).MoveTo(Axis::Z, KickBlockZone::kStart - kSafe).For(seconds).Ease(Ease::Linear))
          .Then([this] { GiveUp(); });
}

void KickBlock_Chase::GiveUp() {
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
  m_chaseSequence.Stop();
  if (m_chaseWave) m_chaseWave->Despawn();
  m_chaseWave = nullptr;
}
