#pragma once

#include "engine/effects/SpriteRenderer.h"
#include "engine/interface/ProgressBar.h"
#include "ui/Brainrot_Mutation.h"

// Over a block that the player strikes: what it is, and what it still holds. Lent by the pool, to which it goes back by
// itself.
class Lucky_UIWorldPlinth : public Component {
 public:
  void Build();

  void Show(Vec3 at, const std::string& title);
  void SetHp(int from, int to, int most, bool animated);
  void Hide();     // shrinks away
  void Release();  // at once

 private:
  void ShowHp(int hp, int most);

  Ref<Transform> render;
  Ref<Text> titleText;
  Ref<ProgressBar> bar;
  TweenHandle hpTween;
};

// Over a block that an event has marked.
class Lucky_UIEvent : public Component {
 public:
  void Build();

  void Show(Vec3 at, Brainrot_EventAdminType type);
  void Release();

 private:
  Ref<SpriteRenderer> icon;
};
