#pragma once

#include "games/punch_wall/PunchWallController.h"
#include "ui/popups/BasePopup.h"

// Strong enough everywhere, he ascends: training is worth more from then on, asks for more, and he gets a new skin.
class AscendPopup : public BasePopup {
 public:
  Ref<PunchWallController> m_punchWallScript;

  void Build();
  void Show() override;
  void Refresh();
  void Ascend();  // whether he is strong enough or not

 private:
  void OnAscendPressed();
  void OnSkipPressed();  // for an advertisement

  std::array<Ref<Image>, AscendDataManager::kBodyparts> m_bodypartFills;
  std::array<Ref<Text>, AscendDataManager::kBodyparts> m_bodypartTxts;
  Ref<Text> m_level, m_multi, m_skinName;
  Ref<Image> m_previewSkinImage;
  Ref<Object> m_unMaxedInfo, m_maxedInfo;
  Ref<ButtonEffectLogic> m_ascendButton, m_skipButton;
};
