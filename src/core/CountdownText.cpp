/*
 * Runs the countdown as a routine that shows the time, waits a second and takes one off. The loop
 * counts in remainingSeconds itself, so AddSeconds changes a countdown under way.
 */
#include "core/CountdownText.h"

#include "engine/objects/Object.h"

#include <algorithm>

void CountdownText::StartCountdown(int seconds) {
  // Two routines would both take seconds from the same counter.
  StopRoutines();
  remainingSeconds = seconds;
  Start(CountDown());
}

Routine CountdownText::CountDown() {
  for (; remainingSeconds > 0; --remainingSeconds) {
    RefreshText(remainingSeconds);
    co_await Seconds(1);
  }
  // Starting from 0 or less gets here without a wait.
  OnCountdownComplete.Raise();
}

void CountdownText::AddSeconds(int delta) {
  if (!object().Active()) return;
  remainingSeconds = std::max(0, remainingSeconds + delta);
  RefreshText(remainingSeconds);
}

void CountdownText::AddExtraDisplay(Text& text) {
  if (std::ranges::find(m_extraDisplay, &text) == m_extraDisplay.end()) m_extraDisplay.emplace_back(text);
}

void CountdownText::RefreshText(int seconds) {
  // 125 seconds give 2 and 5, in the usual format 02:05.
  if (m_display) m_display->Format(m_format, seconds / 60, seconds % 60);
  for (const Ref<Text>& text : m_extraDisplay)
    if (text) text->Format(kFormat, seconds / 60, seconds % 60);
}
