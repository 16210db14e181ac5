/*
 * Runs a giant who chases carriers and miners, with event handlers on one side and a polling loop
 * on the other. The handlers connected in Wake change m_state and whom he is after; Live reads
 * both every kLooksEvery frames and walks, slaps or heads home. Chase ends in Back, and Back in
 * Idle once TurnAtHome is through, while a new blow or theft can start a chase from either.
 */
#include "games/lucky_block/Lucky_Shamy.h"

#include "characters/Character.h"
#include "engine/time/Time.h"
#include "gameplay/creatures/BrainrotInteract.h"
#include "games/lucky_block/Lucky_Data.h"
#include "games/lucky_block/Lucky_Events.h"

namespace {
constexpr float kPatience = 6;  // seconds
constexpr float kTurnSharpness = 3;
}  // namespace

void Lucky_Shamy::Wake() {
  g_lucky->OnBlockHit.Add(*this, &Lucky_Shamy::HandleBlockHit);
  g_lucky->OnBrainrotTaken.Add(*this, &Lucky_Shamy::HandleBrainrotTaken);
  g_lucky->OnBrainrotDropped.Add(*this, &Lucky_Shamy::ForgetCarrier);
  g_lucky->OnBrainrotLost.Add(*this, &Lucky_Shamy::ForgetCarrier);
  g_lucky->OnBrainrotDelivered.Add(*this, [this](PlinthBaseBrainrot&, Object& carrier) { ForgetCarrier(carrier); });
  frozen->SetActive(false);
}

void Lucky_Shamy::SetFrozen(bool isFrozen) {
  frozen->SetActive(isFrozen);
  isFrozen ? agent->Stop() : agent->GoOn();
  if (myAnim) myAnim->SetSpeed(isFrozen ? 0 : 1);
}

Object* Lucky_Shamy::Chased() const {
  if (m_state != State::Chase) return nullptr;
  return m_carrier ? m_carrier.Get() : m_miner.Get();
}

// --- Whom he is after ---

bool Lucky_Shamy::Spares(const Object& who) {
  return who.HasTag(kPlayerTag) && !Lucky_DataController::IsTutorialDone();
}

void Lucky_Shamy::HandleBlockHit(Object& hitter) {
  if (Spares(hitter)) return;
  if (m_miner == &hitter) m_sinceHit = 0;
  // On his way home he turns back only for who is nearer than that.
  const Transform* goal = m_state == State::Back ? posBoss.Get() : m_miner ? &m_miner->transform() : nullptr;
  // Equal distance returns too, so another blow by the same miner only resets the clock. On the
  // way back, with home 10 away, a hitter at 12 is ignored and one at 8 is chased.
  if (goal && Distance(Position(), goal->Position()) <= Distance(Position(), hitter.Position())) return;
  m_miner = hitter;
  m_sinceHit = 0;
  m_state = State::Chase;
}

void Lucky_Shamy::HandleBrainrotTaken(BrainrotInteract& /*creature*/, Object& carrier) {
  if (Spares(carrier)) return;
  m_carriers.emplace_back(carrier);
  m_carrier = NearestCarrier();
  m_sinceHit = 0;
  m_state = State::Chase;
}

void Lucky_Shamy::ForgetCarrier(Object& carrier) {
  std::erase(m_carriers, Ref(carrier));
  if (m_carrier != &carrier) return;
  m_carrier = NearestCarrier();
  // The victim's drop can land here in the middle of a slap; m_busy then leaves the next state to
  // Live, which settles it afterwards.
  if (!m_carrier && !m_busy) GoBack();
}

Ref<Object> Lucky_Shamy::NearestCarrier() const {
  const auto distance = [this](const Ref<Object>& who) {
    return who ? Distance(who->Position(), Position()) : kInfinity;
  };
  // An empty reference counts as infinitely far, so it is picked only when nothing else is listed.
  const auto nearest = std::ranges::min_element(m_carriers, {}, distance);
  return nearest == m_carriers.end() ? nullptr : *nearest;
}

void Lucky_Shamy::GoBack() {
  m_miner = nullptr;
  m_state = State::Back;
}

// Whom he can't reach.
void Lucky_Shamy::GiveUp() {
  if (m_carrier)
    ForgetCarrier(*m_carrier);
  else if (m_state == State::Chase)
    GoBack();
}

// --- What he does about it ---

Routine Lucky_Shamy::Live() {
  while (true) {
    co_await Frames(kLooksEvery);
    if (m_state == State::Idle || WaitsForReader()) continue;
    // The clock stands still while someone carries, as the && stops before the addition. Each look
    // adds the time of kLooksEvery frames, reckoned from the latest one.
    if (m_state == State::Chase && !m_carrier && (m_sinceHit += kLooksEvery * Time::Delta()) > kPatience) GoBack();
    Object* chased = Chased();
    if (m_state == State::Chase && !chased) GoBack();
    if (!WalkTo(chased ? chased->Position() : posBoss->Position())) {
      GiveUp();
      continue;
    }
    ShowWalking(!frozen->ActiveSelf());
    if (!Arrived()) continue;
    if (m_state == State::Back) {
      co_await TurnAtHome();
      continue;
    }
    // The slap makes his victim drop what he carries, which is how it is forgotten.
    const Ref<Object> victim = chased;
    m_busy = true;
    co_await Slap(victim);
    m_busy = false;
    if (victim) ForgetCarrier(*victim);
    if (!m_carrier) GoBack();
  }
}

Routine Lucky_Shamy::TurnAtHome() {
  ShowWalking(false);
  agent->ClearPath();
  while (m_state == State::Back && Angle(transform().Rotation(), posBoss->Rotation()) > 0.1f) {
    // At 60 frames a second each step covers 3/60 = 0.05 of the turn that is left; the cap of 1
    // keeps a long frame from overshooting.
    transform().SetRotation(
        Slerp(transform().Rotation(), posBoss->Rotation(), std::min(kTurnSharpness * Time::Delta(), 1.0f)));
    co_await NextFrame();
  }
  // An event may have set Chase while he turned; writing Idle over it would lose that chase.
  if (m_state == State::Back) m_state = State::Idle;
}
