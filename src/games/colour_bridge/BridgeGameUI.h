#pragma once

#include "engine/interface/Group.h"
#include "engine/interface/Image.h"
#include "engine/interface/ProgressBar.h"
#include "engine/time/Ease.h"
#include "ui/popups/NoticePlate.h"

// What the player is told on the bridge: the colour that holds, and how long the others do.
class BridgeGameUI : public Component {
 public:
  static inline Ref<BridgeGameUI> Instance;

  Ref<Group> m_infoCanvasGroup;
  Ref<Image> m_colorSwatch;
  Ref<Text> m_colorNameText, m_countdownText;
  float m_animDuration = 0.3f;
  float m_hiddenY = 90, m_showY = -92;  // from the top edge
  Colour m_countdownSafeColor = Colours::White, m_countdownDangerColor = Colours::Red;
  float m_dangerThreshold = 0.3f;  // share of the countdown
  Ref<Object> m_teleportPanel;
  Ref<ProgressBar> m_teleportFillBar;

  void Build();
  void ShowTurn(Colour colour, const std::string& name);
  void HideInfo();
  void SetInfoVisible(bool visible);  // off: at once
  void UpdateCountdown(float left);
  void ShowTeleportPanel();
  void SetTeleportFill(float share) { m_teleportFillBar->SetValue(share); }
  void HideTeleportPanel() { m_teleportPanel->SetActive(false); }

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override;

 private:
  void Slide(float y, float alpha, Ease ease);

  static constexpr int kAdvised = 3;  // turns in which he is told what to do
  Ref<NoticePlate> m_advice;
  int m_advised = 0;
  float m_duration = 7;  // of the countdown, in seconds
  int m_seconds = 0;     // as shown
  TweenHandle m_slide, m_fade;
};
