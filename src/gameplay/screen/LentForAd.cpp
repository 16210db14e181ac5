/*
 * A tap asks for an advertisement, its reward prolongs the loan, and Run starts a tween that
 * carries the seconds left down to 0 and redraws the button on the way. m_left alone tells whether
 * a loan runs. AddButton has to come first, since Begin and ShowLeft use the pictures it makes.
 */
#include "gameplay/screen/LentForAd.h"

#include "core/AnalyticsLogger.h"
#include "core/ads/RewardButtonGate.h"
#include "core/ads/ShowRewardedFor.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"

void LentForAd::AddButton(const Look& look) {
  const float round = look.size.y / 2;
  m_offer = With<ButtonEffectLogic>();
  m_offer->Build({.at = look.at, .size = look.size, .text = look.text, .icon = look.icon, .colour = look.colour});
  m_offer->Face()->SetBox({.round = round, .depth = 8});
  m_fill = Add<Image>("Left", {.at = At::Fill(), .colour = look.left, .box = {.round = round}});
  m_fill->SetFilling(Filling::Clockwise);
  m_fill->SetFill(0);
  m_film = With<RewardButtonGate>().Film();
}

void LentForAd::Begin() {
  m_offer->OnClick.Add(*this, [this] { Request(); });
}

void LentForAd::Destroyed() {
  if (Runs()) Ends();  // the button may go before the player does
}

void LentForAd::Request() {
  if (MayAsk()) ShowRewardedFor(*this, m_placement, &LentForAd::Watched);
}

void LentForAd::Watched() {
  if (!m_event.empty())
    AnalyticsLogger::LogEvent(m_event, {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
  Prolong(Seconds());
}

void LentForAd::Lend(float seconds) { Run(seconds, seconds); }
// With 20 of 60 seconds left, 60 more make 80 of 120, so the button is two thirds full; with
// nothing left it is 60 of 60.
void LentForAd::Prolong(float seconds) { Run(m_left + seconds, Runs() ? m_total + seconds : seconds); }

void LentForAd::Run(float left, float total) {
  // Taken before m_left changes, so that Begins runs once for a loan and not again when it is
  // prolonged.
  const bool begins = !Runs();
  m_left = left;
  m_total = total;
  if (begins) Begins();
  ShowLeft();
  const auto pass = [this](float seconds) {
    m_left = seconds;
    ShowLeft();
  };
  // The earlier tween would go on writing its own m_left and call Ends too soon.
  m_runs.Stop();
  m_runs = Tween(*this, left, 0, pass).For(left).Ease(Ease::Linear).OnDone([this] {
    Ends();
    ShowLeft();
  });
}

void LentForAd::ShowLeft() {
  m_fill->SetFill(m_left / m_total);
  m_film->Enable(MayAsk());
}
