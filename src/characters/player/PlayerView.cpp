/*
 * Swings the view to a given yaw and meanwhile holds the walker back from edges. Both steps run
 * before the base class aims.
 */
#include "characters/player/PlayerView.h"

#include "characters/bots/PlinthBrain.h"
#include "characters/moving/WalkingState.h"

namespace {
constexpr float kSwing = 0.7f;  // seconds
constexpr float kSameWay = 0.4f;
}  // namespace

void PlayerView::SwingTo(float yaw) {
  m_swung = 0;
  m_from = m_set = m_yaw;
  m_to = yaw;
  m_keepsOnGround = true;
}

Shot PlayerView::Aim(float seconds) {
  if (m_swung < 1) Swing(seconds);
  if (m_keepsOnGround) KeepOnGround();
  return OrbitRig::Aim(seconds);
}

void PlayerView::Swing(float seconds) {
  // Someone else has turned the view since the last step: the swing gives way.
  if (m_yaw != m_set) {
    m_swung = 1;
    return;
  }
  m_swung = std::min(m_swung + seconds / kSwing, 1.0f);
  // Eases in and out: a quarter of the time gives about 0.16 of the turn, half gives 0.5.
  m_set = m_yaw = m_from + DeltaAngle(m_from, m_to) * m_swung * m_swung * (3 - 2 * m_swung);
}

void PlayerView::KeepOnGround() {
  auto* walking = m_target ? m_target->object().Find<WalkingState>() : nullptr;
  const Vec3 way = AskedWay();
  if (m_swung < 1) m_heldWay = way;
  // After the swing, letting go or steering 0.4 away from the held way ends it.
  m_keepsOnGround = walking && (m_swung < 1 || (way != kZero && Distance(way, m_heldWay) < kSameWay));
  if (walking) walking->StopsAtEdges = m_keepsOnGround;
}

Vec3 PlayerView::AskedWay() const {
  const auto* brain = m_target ? m_target->object().Find<PlinthBrain>() : nullptr;
  return brain && brain->m_inputHolder ? brain->m_inputHolder->Move : kZero;
}
