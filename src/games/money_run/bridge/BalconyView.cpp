/*
 * Turns the view by 25 degrees while the player is on a balcony and looks ahead, and back when he
 * leaves. The part of the yaw that comes from here is m_turned; steering takes it off again, so
 * his direction doesn't bend with the view. Once he turns the view himself, it is left alone until
 * he is off the balcony.
 */
#include "games/money_run/bridge/BalconyView.h"

#include "characters/player/PlinthPlayerBrain.h"
#include "engine/cameras/Camera.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"
#include "games/money_run/bridge/Bridge.h"

void BalconyView::Begin() {
  m_view = Get<PlayerView>();
  m_steers = AddObject("Steers").transform();
  m_view->m_target->object().Get<PlinthPlayerBrain>().m_externalRotationReference = m_steers;
}

void BalconyView::Frame() {
  constexpr float kTurn = 25, kAhead = 45, kMeant = 10;  // degrees; thumbs slip
  if (m_turned == 0) m_before = m_view->m_yaw;
  // Compares with the yaw that this turn alone would give: 5 before and -25 turned make -20, so a
  // yaw of -35 is 15 off, and his.
  m_isHis |= std::abs(DeltaAngle(m_before + m_turned, m_view->m_yaw)) > kMeant;
  const float side = Side();
  if (side == 0 && std::exchange(m_isHis, false)) {  // he may be far away by now
    m_turns.Stop();
    m_wanted = m_turned = 0;
  }
  const bool looksAhead = std::abs(DeltaAngle(0, m_view->m_yaw - m_turned)) < kAhead;
  TurnTo(looksAhead && !m_isHis ? -side * kTurn : 0);
  m_steers->SetRotation(Yaw(Camera::Main()->transform().EulerAngles().y - m_turned));
}

// Of the bridge, or 0: he isn't on a balcony. The glass of the gallery doesn't count.
float BalconyView::Side() const {
  constexpr float kOnIt = 0.3f;  // metres
  const Vec3 at = m_view->m_target->Position() - G67_World::Instance->CurrentMap().start->Position();
  const float aside = std::abs(at.x) - money_run::kHalfWidth;
  return at.z > 0 && aside > kOnIt && aside < money_run::kBalconyDeep ? std::copysign(1.0f, at.x) : 0;
}

void BalconyView::TurnTo(float wanted) {
  constexpr float kSeconds = 0.6f;
  // Frame calls this each time. Without the return, the tween would start anew in each frame and
  // never run its course.
  if (std::exchange(m_wanted, wanted) == wanted) return;
  m_turns.Stop();
  m_turns = Tween(*this, m_turned, wanted, [this](float degrees) {
              // Adds just the step since the last call, so small turns of his own survive. Once
              // the view is his, m_turned still runs to 0, which leads the steering back to the
              // camera gradually.
              if (!m_isHis) m_view->m_yaw += degrees - m_turned;
              m_turned = degrees;
            }).For(kSeconds);
}
