#pragma once

#include "engine/animation/Animator.h"
#include "games/prison_dig/Dig_Assets.h"
#include "games/prison_dig/Dig_BaseInteract.h"
#include "games/prison_dig/inmates/Dig_SpeechBubble.h"

enum class Dig_AnimPrisoner { Idle, Walk, Sit, StandUp };

// A prisoner who trades. One buys all that the player has found; the others each offer one thing, which they hold in
// their hand.
class Dig_Prisoner : public Dig_BaseInteract {
 public:
  struct Settings {
    std::string model;
    std::string name;
    Vec3 at{0};
    float yaw = 0;
  };
  void Build(const Settings& settings);

  // Without more of its kind he only tells so, in place of a trade.
  void SetOffer(const Dig_ItemTool_SO& offer, std::string_view line, bool isForSale = true);
  const Dig_ItemTool_SO* GetOffer() const { return m_offer; }  // none: he buys

  void SetAnimState(Dig_AnimPrisoner state);
  bool WalkTo(Vec3 point, float seconds);  // false: somebody talks to him
  void Highlight() override;
  void Unhighlight() override;

 protected:
  void OnInteract() override;

 private:
  void BuyAll();

  std::string namePrisoner;
  AnimatorRef myAnim;
  Dig_ModelApplier m_goods;
  Ref<Dig_SpeechBubble> m_bubble;
  const Dig_ItemTool_SO* m_offer = nullptr;
  bool m_isForSale = false;
  bool isThanking = false;
  TweenHandle m_walk, m_thanks;
};
