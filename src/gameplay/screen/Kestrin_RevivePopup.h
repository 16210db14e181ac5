#pragma once

#include "engine/events/PerScene.h"
#include "gameplay/screen/MRecPopup.h"

#include <functional>

// Asks who has died whether he wants to go on where he fell, for an advertisement. Says no by itself when its time is
// up.
class Kestrin_RevivePopup : public MRecPopup {
 public:
  using Action = std::function<void()>;

  Ref<Image> fillerImage;
  Ref<Text> timerText;
  Ref<ButtonEffectLogic> buttonRevive, buttonNoThanks;
  int m_ogTimer = 5;       // seconds
  int m_displayTimer = 5;  // so many numbers; with fewer than there are seconds, the first ones stay longer
  int m_lastNumber = 1;    // before its time is up
  static inline PerScene<std::function<int()>> CurrentRoomNumber;  // where it happened, for those who read the events

  void Build();
  void Init() override;
  void Show() override;
  void Hide() override;

  void ShowWithCallbacks(Action revive, Action decline);
  void SetCallbacks(Action revive, Action decline);

  // How long each number is shown, the last one first.
  static std::vector<float> StepSeconds(int numbers, int seconds);

 private:
  Routine CountDown();
  void OnReviveClicked();
  void OnReviveRewarded();
  void Decline();

  Action m_revive, m_decline;
  RoutineHandle m_countdown;
};
