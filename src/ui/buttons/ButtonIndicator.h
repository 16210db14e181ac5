#pragma once

#include "engine/interface/Group.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

#include <functional>

// A button over something in the world, with the name of what it does, which slides out of it.
class ButtonIndicator : public Component {
 public:
  Ref<Group> canvasGroupDisplay;
  Ref<Rect> rectText;
  Ref<Text> nameText;
  Ref<Object> adsIcon;  // shown when it costs an advertisement
  Ref<Image> fill;      // for buttons that have to be held

  // What a press does, and whether it takes the button away at once.
  void Init(std::function<void()> onCompleted, bool offUi, Colour colourText);
  void SetName(std::string_view name) { nameText->SetText(name); }

  void PlayShow(bool showAdIcon);
  void PlayHide(const std::function<void()>& onHidden = nullptr);

  void Complete();  // the press; one that is on its way out takes none
  void ResetFill();

 protected:
  void Wake() override { m_textShownAt = rectText->AnchoredPosition(); }
  void TurnedOff() override;

 private:
  void Move(float alpha, Vec2 textAt, const std::function<void()>& onDone = nullptr);

  Vec2 m_textShownAt{0};
  bool m_hideAfterClick = false;
  bool m_usable = false;  // from the moment it appears until it begins to go
  TweenHandle m_fade, m_slide;
  std::function<void()> m_onCompleted;
};
