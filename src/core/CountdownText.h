#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Text.h"

#include <string>
#include <vector>

// Counts whole seconds down, and shows them as minutes and seconds.
class CountdownText : public Component {
 public:
  static constexpr const char* kFormat = "{0:02}:{1:02}";

  Ref<Text> m_display;
  std::vector<Ref<Text>> m_extraDisplay;  // always in the usual format
  int remainingSeconds = 0;
  Event<> OnCountdownComplete;
  std::string m_format = kFormat;

  void StartCountdown(int seconds);
  void RestartCountdown() { StartCountdown(remainingSeconds); }
  void StopCountdown() { StopRoutines(); }
  void AddSeconds(int delta);  // nothing while inactive
  int GetRemainingSeconds() const { return remainingSeconds; }
  void AddExtraDisplay(Text& text);
  void RefreshText(int seconds);

 private:
  Routine CountDown();
};
