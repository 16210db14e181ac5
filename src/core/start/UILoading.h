#pragma once

#include "engine/interface/Group.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/time/TweenHandle.h"

#include <functional>

// The cover behind which one scene takes the place of another.
class UILoading : public Component {
 public:
  static constexpr float loadingDuration = 3;
  static constexpr float loadingHalfDuration = loadingDuration / 2;

  Ref<Group> bgPlay;       // all that is seen
  Ref<Image> process;      // the bar
  Ref<Object> m_soundObj;  // for mini-games that are better with sound

  void Build();

  // Runs `onHalfway` when the bar is half full. While the cover shows, a second call is dropped.
  void ShowProgressCover(int miniGameId, std::function<void()> onHalfway, bool fadeOutAfter);
  void HideProgressCover();
  void FadeOut();
  bool Showing() const { return isCoverShowing; }

 protected:
  void Wake() override;

 private:
  void ShowName(int miniGameId);

  Ref<Image> m_sky, m_ground, m_icon;
  Ref<Text> m_name;
  bool isCoverShowing = false;
  bool bannerInLoading = true;
  TweenHandle progressTween, fadeTween;
};
