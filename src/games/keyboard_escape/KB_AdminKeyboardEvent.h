#pragma once

#include "characters/bots/ScriptedBotMover.h"
#include "core/CountdownText.h"
#include "gameplay/using/AdBoard.h"

// Now and then a golden keyboard comes for two minutes, with the best treadmill of all, and bots run there.
class KB_AdminKeyboardEvent : public Component {
 public:
  static constexpr int kSkips = 180, kLasts = 120, kThenIn = 300;  // seconds

  Ref<AdBoard> m_boardEvent;  // shortens the wait
  Ref<CountdownText> m_countdownScript;
  Ref<Object> m_adminKeyboard;
  Ref<Object> m_now;  // in place of the clock
  Ref<ScriptedBotMover> m_botControl;
  Event<bool> OnAdminKB;  // it begins, or ends

  void StartEvent();
  void EndEvent();
  bool IsRunning() const { return m_runs; }

 protected:
  void Begin() override;

 private:
  void Show(bool runs);
  bool m_runs = false;
};
