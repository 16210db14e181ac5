#pragma once

#include "collections/rebirth/RebirthComponent.h"
#include "collections/rebirth/RebirthCondition.h"
#include "engine/interface/ProgressBar.h"

// How much the player has of what he needs, on a bar. A form of it says what that is.
class RebirthRequirement : public Component, public RebirthCondition, public RebirthComponent {
 public:
  Ref<ProgressBar> m_bar;

  void Build();

  bool IsMet() override { return Have() >= m_required; }
  void RefreshProgress() override;
  void Refresh(int /*rebirth*/) override { RefreshProgress(); }
  void SetupForRebirth(int rebirth) override { m_required = Need(rebirth); }
  double Required() const { return m_required; }

 protected:
  virtual double Have() const = 0;
  virtual double Need(int rebirth) const = 0;
  virtual void Write(Text& text) const;  // both numbers

 private:
  double m_required = 0;
};
