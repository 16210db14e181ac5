#pragma once

#include "core/MoneyGainEffect.h"
#include "engine/interface/ProgressBar.h"
#include "gameplay/screen/Kestrin_ProgressBar.h"
#include "games/prison_dig/screen/Dig_UiToolbar.h"
#include "ui/UIElement.h"

class Dig_BaseInteract;
class Dig_UIGame;

// The top of the screen, with the clock that makes the day: it tells all when a part of it begins. Who still learns
// reads there what to do, and lives in an endless morning.
class Dig_UITop : public Component {
 public:
  Ref<Text> timeOrTutorText, timeDate;

  void Build();
  void StartClock();
  int SecondsLeft() const { return secondsLeft; }

 private:
  void EnterPart(bool advance);
  void Tick();
  void ShowTime();
  void ShowDate();

  int secondsLeft = 0, partIndex = 0;
  TweenHandle m_clock;
};

// How deep he and his cellmates are. Who can't climb out any more gets a rope.
class Dig_ProgressBar : public Kestrin_ProgressBar {
 public:
  Ref<Dig_UIGame> m_screen;

  void Build();

 protected:
  void UpdateProgress(float progress) override;
};

// All that is on the screen while he plays: what he can do now, his energy, and what he owns.
class Dig_UIGame : public UIElement {
 public:
  Ref<MoneyController> moneyController;
  Ref<MoneyGainEffect> moneyAnim;
  Ref<Dig_UITop> uiTop;
  Ref<Dig_UiToolbar> uiToolbar;
  Ref<Dig_ProgressBar> m_depth;
  Ref<ButtonEffectLogic> buttonInteract, buttonCrouch, buttonRope;

  void Build();
  void Init() override;
  void Show() override {}
  void Hide() override {}

  void SetRopeButton(bool shown);
  void Crouch(bool crouches);

 private:
  void UpdateInteractButton(const Dig_ItemTool_SO* held, const Dig_BaseInteract* target);
  void ShowPriceMark(const Dig_BaseInteract* target);
  void UpdateEnergy(int energy, int most);
  void ToggleCrouch();
  void RopeRescue();
  void PointHand();  // at what the lesson is about
  void ShowReach();  // whether a swing would find earth

  Ref<Rect> rectQuest;  // where his quest stands
  Ref<Image> iconInteract;
  Ref<ProgressBar> fillEnergy;
  Ref<Text> currencyNeedInteractText;
  Ref<Object> iconAds, iconItemNeedInteract;
  bool crouched = false, crouchLocked = false;
  bool m_reaches = true, m_hasShovel = false;
  Ref<const Dig_BaseInteract> m_target;
};
