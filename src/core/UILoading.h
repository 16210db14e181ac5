#pragma once

#include "engine/interface/Image.h"
#include "engine/time/TweenHandle.h"

#include <functional>

// The cover behind which one scene takes the place of another.
class UILoading : public Component {
 public:
  static constexpr float loadingDuration = 3;

  Ref<Image> process;      // the bar
  Ref<Object> bgPlay;      // all that is seen
  Ref<Object> m_soundObj;  // for mini-games with sound of their own

  void Build();

  // Runs `onHalfway` when the bar is half full. While the cover shows, a second call is dropped.
  void ShowProgressCover(int miniGameId, std::function<void()> onHalfway, bool fadeOutAfter);
  void HideProgressCover();
  void FadeOut();
  bool Showing() const { return isCoverShowing; }

 protected:
  void Wake() override;

 private:
  bool isCoverShowing = false;
  bool bannerInLoading = true;
  TweenHandle progressTween, fadeTween;
};
