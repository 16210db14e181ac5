#include "core/MoneyGainEffect.h"

#include "core/AudioManager.h"
#include "engine/maths/Random.h"
#include "engine/time/Tween.h"

void MoneyGainEffect::AddMoney(double amount) {
  m_controller->AddMoney(amount, false);
  Celebrate(amount);
}

void MoneyGainEffect::Celebrate(double amount) {
  m_afterAmount = m_controller->m_totalMoney;
  m_beforeAmount = std::max(m_afterAmount - amount, 0.0);
  Play();
}

void MoneyGainEffect::Play() {
  playRoutine.Stop();
  counterRoutine.Stop();
  playRoutine = Start(Fly());
}

// The money is there, whether anybody saw it come or not.
void MoneyGainEffect::TurnedOff() {
  if (!playRoutine.Running() && !counterRoutine.Running()) return;
  playRoutine.Stop();
  counterRoutine.Stop();
  for (TweenHandle& motion : iconMotions) motion.Stop();
  for (const Ref<Transform>& icon : m_moneyGraphics)
    if (icon) icon->object().SetActive(false);
  if (m_controller) m_controller->RefreshView(m_controller->m_totalMoney);
}

Routine MoneyGainEffect::Fly() {
  m_controller->RefreshView(m_beforeAmount);
  iconMotions.resize(m_moneyGraphics.size());
  for (std::size_t i = 0; i < m_moneyGraphics.size(); ++i) {
    Transform& icon = *m_moneyGraphics[i];
    icon.object().SetActive(true);
    iconMotions[i].Stop();
    iconMotions[i] = Tween(icon).MoveLocalTo(Vec3(400.0f * Random::InDisc(), 0)).From(0).Ease(Ease::InQuad).For(0.3f);
  }
  if (!iconMotions.empty()) co_await iconMotions.back();

  counterRoutine = Start(Climb());
  for (std::size_t i = 0; i < m_moneyGraphics.size(); ++i) {
    Transform& icon = *m_moneyGraphics[i];
    const Vec3 target = icon.object().Parent()->transform().ToLocal(m_moneyTarget->Position());
    iconMotions[i].Stop();
    iconMotions[i] = Tween(icon).MoveLocalTo(target).Ease(Ease::InQuart).For(1).Delay(0.05f * static_cast<float>(i))
                         .OwnedBy(*this).OnDone([this, &icon] { OnIconArrived(icon); });
  }
}

void MoneyGainEffect::OnIconArrived(Transform& icon) {
  if (m_playSound) AudioManager::PlayCoinCollectSound();
  icon.object().SetActive(false);
  Tween(*m_moneyTarget).ScaleTo(1.2f).From(1).Ease(Ease::Linear).For(0.1f).ThereAndBack();
}

Routine MoneyGainEffect::Climb() {
  const double step = std::max(1.0, (m_afterAmount - m_beforeAmount) / m_increasePhases);
  co_await Seconds(1);
  // Who spends it meanwhile sees what is left.
  while (m_beforeAmount < m_afterAmount && m_controller->m_totalMoney >= m_afterAmount) {
    m_beforeAmount = std::min(m_afterAmount, m_beforeAmount + step);
    m_controller->RefreshView(m_beforeAmount);
    co_await Seconds(m_increaseTime / static_cast<float>(m_increasePhases));
  }
  m_controller->RefreshView(m_controller->m_totalMoney);
}
