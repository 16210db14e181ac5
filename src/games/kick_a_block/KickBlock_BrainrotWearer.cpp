/*
 * Swaps the player's figure for the creatures he carries and reports the end of his run. A
 * delivery at a door, or his return to life after a death, leads to Reset, which raises
 * OnPlayerReset and takes the creatures off. Whether he wears them is not stored but read from the
 * hidden skin.
 */
#include "games/kick_a_block/KickBlock_BrainrotWearer.h"

#include "characters/player/PlayerView.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "ui/popups/WarningFlash.h"

namespace {

void LogReturn(const char* status) {
  AnalyticsLogger::LogEvent(GameConstants::BrainrotReturnStatusEventName(),
                            {{GameConstants::ParamReturnStatus, status}});
}

void Flash() {
  if (WarningFlash::Instance) WarningFlash::Instance->Flash(false);
}

}  // namespace

void KickBlock_BrainrotWearer::Wake() {
  // A neighbour's door will do, too.
  for (auto* door : FindAllInScene<BrainrotReturnToBase>(Search::All))
    door->OnReturnToBase.Add(*this, [this] {
      Reset();
      Flash();
      LogReturn("success");
    });
  m_user->m_stackedCarrierGear->OnDropBrainrot.Add(*this, &KickBlock_BrainrotWearer::TakeOff);
  m_deathState->OnDeadChanged.Add(*this, &KickBlock_BrainrotWearer::HandleDeath);
}

void KickBlock_BrainrotWearer::HandleDeath(bool dead) {
  // Dying is merely logged here. The reset waits for the call with false, when he is alive again.
  if (dead) return LogReturn("caught");
  Flash();
  Reset();
  if (PlayerView::Instance) PlayerView::Instance->Recenter();
}

void KickBlock_BrainrotWearer::Reset() {
  OnPlayerReset.Raise();
  TakeOff();
}

// They stand on each other as on his head.
void KickBlock_BrainrotWearer::Wear() {
  m_skin->SetActive(false);
  for (const auto& creature : m_user->m_stackedCarrierGear->m_brainrots)
    creature->object().SetParent(&m_wearTransform->object(), Keep::LocalPlace);
}

void KickBlock_BrainrotWearer::TakeOff() {
  // A drop and the reset after it may both end up here, so the second call must do nothing.
  if (!Wears()) return;
  m_skin->SetActive(true);
  for (const auto& creature : m_user->m_stackedCarrierGear->m_brainrots)
    if (creature)
      creature->object().SetParent(&m_user->m_stackedCarrierGear->m_equipGraphic->object(), Keep::LocalPlace);
}

// The phase grows by 7 + 0.9 * speed a second: at 10 metres a second that is 16, or about five
// hops. The sway keeps its sign, so it leans to the other side at every hop. At the bottom the
// body is 6% wider and lower, at the top 6% narrower and taller. Standing still sets the phase to
// 0.
void KickBlock_CreatureSteps::LateFrame() {
  const float speed = m_motor->Running() ? Length(Flat(m_motor->BaseVelocity())) : 0;
  const bool runs = speed > 0.5f && m_motor->StableOnGround();
  m_steps = runs ? m_steps + Time::Delta() * (7 + speed * 0.9f) : 0;
  const float hop = std::abs(std::sin(m_steps)), sway = std::sin(m_steps);
  transform().SetLocalPosition(kUp * (hop * 0.28f));
  transform().SetLocalRotation(Euler(runs ? 10 : 0, sway * 8, sway * 9));
  const float squash = runs ? 0.12f * (0.5f - hop) : 0;
  transform().SetLocalScale({1 + squash, 1 - squash, 1 + squash});
}
