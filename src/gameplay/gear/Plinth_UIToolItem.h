#pragma once

#include "characters/gear/GearBase.h"
#include "engine/interface/Sprite.h"
#include "engine/time/TweenHandle.h"
#include "ui/buttons/ButtonEffectLogic.h"

class PlinthToolBar;

// A button of the toolbar: it puts its gear on and off. One that costs an advertisement lends it for a while.
class Plinth_UIToolItem : public Component {
 public:
  static constexpr float kUnlimited = -1;

  Event<> onClickAction;  // after each tap that did something
  Ref<Button> clickButton;
  Ref<Image> icon, m_selectedImage;
  Ref<Image> adsImage;  // while it costs an advertisement
  Ref<Image> cooldown;  // the rest of the time for which it is lent
  Ref<Text> capacityText;

  void Build();

  void Setup(Sprite picture, GearBase& gear, bool adLocked, float useSeconds);
  void Show() { object().SetActive(true); }
  void Hide() { object().SetActive(false); }
  void SetIcon(Sprite picture) { icon->SetSprite(picture); }
  void SetCapacityText(const std::string& text);  // empty: none
  void Toggle();
  void EndTrial();  // the gear is the player's now

  GearBase* Gear() const { return m_gear.Get(); }
  bool IsSelected() const { return m_selectedImage->Running(); }

 protected:
  void Wake() override;
  void Destroyed() override { m_lent.Stop(); }

 private:
  friend class PlinthToolBar;
  void OnClicked();
  void OnAdRewarded();
  void SetReady(bool ready);
  void Release();

  Ref<GearBase> m_gear;
  Ref<PlinthToolBar> m_toolbar;
  bool m_adLocked = false;
  bool m_ready = true;  // needs no advertisement now
  float m_useSeconds = kUnlimited;
  TweenHandle m_lent;
};
