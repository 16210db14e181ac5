#pragma once

#include "core/ads/AdsManager.h"
#include "engine/interface/Image.h"
#include "engine/time/TweenHandle.h"
#include "ui/buttons/ButtonEffectLogic.h"

// A round button that lends the player something for an advertisement. What is left of it runs out on the button, also
// while that is out of sight. Another such loan says how long it lasts, what begins with it, and what ends, however
// that comes:
//
//   class LentSocks : public LentForAd {
//    public:
//     void Build() { AddButton({.icon = "speed"}); }
//
//    protected:
//     float Seconds() const override { return 60; }
//     void Begins() override { WalkingSpeed(*m_player).Add("socks", 3); }
//     void Ends() override { WalkingSpeed(*m_player).Remove("socks"); }
//   };
class LentForAd : public Component {
 public:
  where m_placement = where::rw_boost_speed;
  std::string m_event;  // that is logged; may be missing

  bool Runs() const { return m_left > 0; }
  float SecondsLeft() const { return m_left; }

 protected:
  struct Look {
    At at;
    Vec2 size{112};
    std::string text;
    Sprite icon;
    Colour colour = Colours::Purple, left = Colours::Yellow.WithAlpha(0.4f);
  };
  void AddButton(const Look& look);
  ButtonEffectLogic& Offer() const { return *m_offer; }
  Image& Left() const { return *m_fill; }
  Image& Film() const { return *m_film; }

  void Begin() override;
  void Destroyed() override;

  void Request();               // what the button does
  void Lend(float seconds);     // from now on, whatever is left
  void Prolong(float seconds);  // or begins with it

  virtual float Seconds() const = 0;
  virtual void Begins() {}
  virtual void Ends() {}
  virtual bool MayAsk() const { return !Runs(); }  // for an advertisement
  virtual void Watched();
  virtual void ShowLeft();

 private:
  void Run(float left, float total);

  Ref<ButtonEffectLogic> m_offer;
  Ref<Image> m_fill, m_film;
  float m_left = 0, m_total = 0;  // seconds
  TweenHandle m_runs;
};
