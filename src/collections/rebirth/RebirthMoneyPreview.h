#pragma once

#include "collections/rebirth/RebirthComponent.h"
#include "engine/interface/Text.h"
#include "gameplay/creatures/Brainrot_BaseManager.h"

// Each rebirth makes everything that the player earns worth more. Shows by how much, now and after the next.
class RebirthMoneyPreview : public Component, public RebirthComponent {
 public:
  float m_rebirthRatio = 0.5f;       // more each time
  Ref<Brainrot_BaseManager> m_base;  // the player's; may be missing
  Event<float> OnMultiplier;         // for whatever else pays him
  Ref<Text> m_beforeMoney, m_afterMoney;
  bool HasBeforeMoney = true;

  void Build() { Build("coin"); }

  void Refresh(int rebirth) override;
  void ApplyRebirth(int /*rebirth*/) override {}
  void SetupForRebirth(int rebirth) override;
  float Multiplier() const { return m_currentMoneyMultiplier; }

 protected:
  void Build(Sprite earned);  // what there is more of

 private:
  float m_currentMoneyMultiplier = 1;
};
