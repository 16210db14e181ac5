/*
 * Stages the win at the trophy. Celebrate stops the winner, reports the win, turns on the view and
 * starts Dance, which waits 0.3 seconds, lets him dance for 3 and opens the popup. Its close and
 * again buttons both lead to GoOn, which lets him move and turns the view off.
 */
#include "games/obby_course/Celebration.h"

#include "engine/animation/Animator.h"
#include "engine/motion/CharacterMotor.h"
#include "ui/UIController.h"

namespace {
constexpr float kStop = 0.3f, kDance = 3;  // seconds: until his coins have arrived
}

void Celebration::Wake() {
  m_view->object().SetActive(false);
  for (const auto& goesOn : {m_popup->btnClose, m_popup->m_againButton}) goesOn->OnClick.Add(*this, &Celebration::GoOn);
}

void Celebration::Celebrate() {
  // A second call during the dance does nothing, so it can't report another win.
  if (m_dance.Running()) return;
  m_winner->CanMove = false;
  m_run->Win();
  m_view->object().SetActive(true);
  m_dance = Start(Dance());
}

Routine Celebration::Dance() {
  co_await Seconds(kStop);
  // The view's forward direction, reversed, turns him to face it, and flattening keeps him
  // upright.
  m_winner->Get<CharacterMotor>().SetRotation(LookRotation(Flat(-m_view->transform().Forward())));
  m_winner->object().FindBelow<Animator>()->FadeTo("dance", 0.2f);
  co_await Seconds(kDance);
  UIController::Instance->ShowPopup(*m_popup);
}

void Celebration::GoOn() {
  m_winner->CanMove = true;
  m_view->object().SetActive(false);
}
