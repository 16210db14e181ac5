#pragma once

#include "gameplay/lessons/Kestrin_TutorialController.h"
#include "games/money_run/screen/G67_ShopDollarUI.h"

// Leads to the shop, wherever else he goes.
class G67_Direction : public Kestrin_Direction {
 public:
  Ref<Transform> _Shop;
  void ResolveTarget() override { m_target = _Shop; }
};

// The first minute: over some banknotes to the shop, and one of each there. A tap counts, whether he could pay or not.
class G67_TutorialSteps : public Kestrin_TutorialController {
 public:
  enum { GoShop, UpgradeSpeed, UpgradeHeal, UpgradeDollarReward };

  static inline Ref<G67_TutorialSteps> Instance;

  Ref<G67_ShopDollarUI> m_shop;
  std::vector<Ref<Object>> m_notes;  // there for as long as he learns; they don't come back

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override;
  void Frame() override;
  void OnTutorialCompleted() override;
  void FinishTutorial() override;
  int StoredProgress() const override;
  void StoreProgress(int progress) const override;

 private:
  bool m_pointsOut = false;  // he has all, and the shop is still open
};
