#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Group.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/interface/Touch.h"
#include "engine/sound/SoundClip.h"
#include "engine/time/TweenHandle.h"

// What a tap was worth.
struct TimingTapInfo {
  Colour m_color;
  const char* m_eval;
  SoundClip m_hitClip;
};

// A bar that fills and empties until the player taps anywhere, or presses a key: the fuller it is then, the better.
class KickBlock_TimingTapBar : public Component, public TouchReceiver {
 public:
  static constexpr float kPerfect = 0.95f;

  Event<float> OnTap;       // with how full it was
  float m_fillTime = 0.8f;  // seconds from empty to full
  bool IsPerfect = false;   // the last tap

  void Build();
  void Open();
  void Tap();
  void Pressed(const Touch& /*touch*/) override {
    if (IsSeen()) Tap();
  }
  bool Runs() const { return m_filling.Running(); }
  float Fill() const { return m_fillImage->Fill(); }

  static const std::vector<TimingTapInfo>& TimingResults();  // the worst first
  static int GradeOf(float fill);

 protected:
  void TurnedOff() override { m_whooshes.Stop(); }

 private:
  bool IsSeen() const;
  void ResetBar();
  void ShowGrade(const TimingTapInfo& grade);

  Ref<Image> m_fillImage, m_bgImage;
  Ref<Group> m_bar;
  Ref<Text> m_text, m_prompt;
  TweenHandle m_filling, m_colouring, m_whooshes;
  bool m_tapped = true;
  double m_openedAt = 0;
};
