#pragma once

#include "collections/RewardInfo.h"
#include "ui/buttons/ButtonEffectLogic.h"

// One gift of the row: it waits for its time, can be taken, and then has been.
class RewardItemSlot : public Component {
 public:
  Event<int> OnRewardClicked;  // with its number
  Ref<ButtonEffectLogic> m_button;
  Ref<Image> m_rewardImage, m_tickImage;
  Ref<Text> m_amountText, m_countdownText;

  void Build();
  void Setup(const RewardInfo& reward, int id);
  void SetCountdown(int seconds);
  void SetClaimable();
  void MarkReceived();

  bool CanClick() const { return m_canClick; }
  bool Received() const { return m_received; }

 private:
  void OnClick();

  int m_id = 0;
  bool m_canClick = false, m_received = false;
};
