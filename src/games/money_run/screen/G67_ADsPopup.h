#pragma once

#include "gameplay/screen/MRecPopup.h"

// Offers something for advertisements. While it is open, the giants may stand still; closed, they go on.
class G67_ADsPopup : public MRecPopup {
 public:
  Ref<Text> countText;  // of the advertisements that were watched; empty where one is enough
  Ref<ButtonEffectLogic> buttonReward;

  void Build();
  void Hide() override;

  struct Offer {
    const char* title;
    Sprite picture;
    const char* about;
    const char* accept;  // on the button
  };
  void SetOffer(const Offer& offer, std::function<void()> accept);
  void SetAbout(std::string_view text) { m_about->SetText(text); }
  void SetAdCount(int watched, int required);

 private:
  Ref<Image> m_picture;
  Ref<Text> m_about;
};
