/*
 * Runs the countdown on the texts; at its end they invite the player and OnReadyChanged reports
 * true, until Restart.
 */
#include "games/money_run/screen/G67_Free999UI.h"

#include "engine/objects/Object.h"

void G67_Free999UI::Begin() {
  auto& countdown = With<CountdownText>();
  for (const Ref<Text>& text : m_texts) countdown.AddExtraDisplay(*text);
  countdown.OnCountdownComplete.Add(*this, [this] {
    for (const Ref<Text>& text : m_texts) text->SetText("Step here!");
    SetReady(true);
  });
  Restart();
}

void G67_Free999UI::Restart() {
  SetReady(false);
  // The countdown takes seconds: 15 minutes become 900.
  Get<CountdownText>().StartCountdown(countdownMinutes * 60);
}
