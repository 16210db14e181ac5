/*
 * Runs a clown who hides until someone comes, pops up startled, chases, and throws a pie at whom
 * he catches. Notice starts PopUp, which leads to Chase; touching his hands leads to Catch, and
 * EndCatch hides him at home again. Two things hold his state: m_caught while he laughs, and his
 * hands, which are active once he is over his start.
 */
#include "games/clown_escape/EC_ClownBot.h"

#include "characters/checkpoints/ReturnNotifier.h"
#include "core/sound/AudioManager.h"
#include "engine/effects/Particles.h"
#include "engine/time/Sequence.h"
#include "gameplay/chases/CameraSystem.h"

void EC_ClownBot::Begin() {
  SetModelVisible(false);
  m_pieInHand = m_pie->LocalPosition();
  m_hands->OnEntered = [this](Collider& other) {
    if (other.HasTag(kPlayerTag)) Catch(other.object());
  };
  RoomGuard::Begin();
}

void EC_ClownBot::SetModelVisible(bool visible) {
  m_graphic->SetActive(visible);
  // Off even when he appears, so he can't catch anyone while startled; PopUp switches them on
  // after its wait.
  m_hands->object().SetActive(false);
}

// Who comes back while he is still about has seen him already.
void EC_ClownBot::Notice(Object& who) {
  if (m_caught) return;
  if (m_hands->object().ActiveSelf()) return Chase(&who);
  if (!m_popUp.Running()) m_popUp = Start(PopUp(who));
}

Routine EC_ClownBot::PopUp(Ref<Object> who) {
  SetModelVisible(true);
  Particles::PlayAll(object());
  AudioManager::Play(m_popSound);
  myAnim.FadeTo("startled", 0);
  co_await Seconds(m_noticeSeconds);
  m_hands->object().SetActive(true);
  // The other may be gone or have left the room during the wait. The clown then stays visible with
  // his hands on, and the next Notice chases at once.
  if (who && room->Has(*who)) Chase(who.Get());
}

// He stands and laughs until the other is back at his checkpoint.
void EC_ClownBot::Catch(Object& who) {
  constexpr float kSeconds = 3;
  if (m_caught) return;
  m_caught = who;
  ClearTargets();
  agent->Enable(false);
  ShowWalking(false);
  m_hands->object().SetActive(false);
  myAnim.FadeTo("cheer");
  if (CameraSystem::Instance) CameraSystem::Instance->SetBotView(true, m_camera.Get());
  ThrowPie();
  if (auto* returns = who.Find<ReturnNotifier>()) returns->OnReturning.Add(*this, &EC_ClownBot::EndCatch);
  // Whichever comes first ends it, the return or the 3 seconds; EndCatch then takes back the
  // other. The pie needs 0.35 + 0.35 + 1.4 = 2.1 seconds, so it is done before the timer.
  After(kSeconds, &EC_ClownBot::EndCatch);
}

void EC_ClownBot::ThrowPie() {
  constexpr float kFlies = 0.35f, kSticks = 0.35f, kSlides = 1.4f;
  m_pie->object().SetActive(true);
  AudioManager::Play(m_pieSound);
  After(kFlies, [this] { AudioManager::Play(m_foolClip); });
  Sequence(*m_pie)
      .Then(Tween(*m_pie).MoveLocalTo(transform().ToLocal(m_splash->Position())).For(kFlies).Ease(Ease::InQuad))
      .Wait(kSticks)
      .Then(Tween(*m_pie).MoveLocalBy(-kUp * 2.0f).For(kSlides).Ease(Ease::InQuad));
}

void EC_ClownBot::EndCatch() {
  if (!m_caught) return;
  if (auto* returns = m_caught->Find<ReturnNotifier>()) returns->OnReturning.Remove(*this);
  m_caught = nullptr;
  CancelCalls(&EC_ClownBot::EndCatch);
  if (CameraSystem::Instance) CameraSystem::Instance->ShowPlayer();
  agent->Enable();
  WarpHome();
  SetModelVisible(false);
  // An early return can find the pie still in flight, and the tween would pull it out of his hand
  // again.
  StopTweens(*m_pie);
  m_pie->SetLocalPosition(m_pieInHand);
  m_pie->object().SetActive(false);
}
