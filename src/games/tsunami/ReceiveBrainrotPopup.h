#pragma once

#include "gameplay/creatures/BrainrotCarrier.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "ui/popups/BasePopup.h"
#include "ui/popups/RewardStage.h"

// Hands the player a creature as a present.
class ReceiveBrainrotPopup : public BasePopup {
 public:
  Ref<BrainrotCarrier> m_user;
  Ref<ButtonEffectLogic> m_acceptButton;

  void Build();
  void Init() override { m_acceptButton->OnClick.Add(*this, &ReceiveBrainrotPopup::Accept); }
  void SetData(const TsunamiBrainrot_Data& data);
  void ShowRandomReward();  // an uncommon one, after a moment, and when he has closed what is open by then
  void Accept();

 private:
  void ShowWhenFree();

  const TsunamiBrainrot_Data* m_currentData = nullptr;
  Ref<RewardStage> m_stage;
  Ref<Text> m_name;
};
