#pragma once

#include "engine/interface/ProgressBar.h"
#include "games/base_stealing/popups/SO_RebirthData.h"
#include "ui/popups/BasePopup.h"

class BaseBrainrot;

// A creature that has to stand in the house.
class Rebirth_BrainrotItem : public Component {
 public:
  void Build();

  Ref<Text> nameItemText;
  Ref<Image> itemImage;
  Ref<Object> tick;

  void Init(int id);
  void SetOwned(bool owned);
};

// Tells what the next rebirth needs and gives, and lets it happen.
class RebirthPopup : public BasePopup {
 public:
  void Build();

  void Show() override;
  void Hide() override;
  void Refresh();  // what he has by now
  bool IsEligible() const;
  bool IsWorthALook() const;                // he can be reborn, or hasn't seen yet what he lacks besides the money
  const BaseBrainrot* FindMissing() const;  // on the belt: he has the money, but not this one

 protected:
  void Wake() override;

 private:
  void OfferNext();
  void OnRebornClicked();
  void OnAdWatched();
  void Rebirth();
  const Pilferix::Rebirth& Next() const;
  bool HasMoney() const;
  static bool IsFree();

  Ref<ButtonEffectLogic> buttonReborn, adsRebirth;
  std::array<Ref<Text>, 3> baseItemText;  // multiplier, money, door
  Ref<Object> newFloorItem, newSlotItem;
  std::vector<Ref<Rebirth_BrainrotItem>> m_items;
  Ref<ProgressBar> moneyBarFiller;
  int m_adsWatched = 0;
  bool m_knowsNeeds = false;  // he has looked since he has had the money
};

// Marks whom he lacks while the belt brings it: it rides for some seconds among many that look alike from afar.
class RebirthGoal : public Component {
 public:
  Ref<RebirthPopup> m_rebirth;
  Ref<Object> m_marker;

 protected:
  void Wake() override;
  void Frame() override;
};
