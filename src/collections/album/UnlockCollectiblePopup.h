#pragma once

#include "gameplay/screen/MRecPopup.h"
#include "ui/popups/RewardStage.h"

// Celebrates what the player has found for his album. When he closes it, the picture flies there.
class UnlockCollectiblePopup : public MRecPopup {
 public:
  static inline Ref<UnlockCollectiblePopup> Instance;

  Ref<Transform> m_indexImage;  // the button of the album

  void Build();
  void Init() override;
  void ShowFor(int id);
  void Show() override;
  void Hide() override;

 private:
  void OnFlyDone();

  Ref<RewardStage> m_stage;
  Ref<Image> m_displaySprite;
  Ref<Text> m_name;
  Ref<ButtonEffectLogic> m_done;
  Vec3 m_spriteHome{0};
  TweenHandle m_flyTween;
};
