#pragma once

#include "games/base_stealing/houses/GateAdZone.h"
#include "ui/popups/BasePopup.h"

// Offers what a weather machine's pad does, without the way there.
class MachineItem : public Component {
 public:
  void Build();

  void Init(GateAdZone& zone);
  Ref<ButtonEffectLogic> buttonReward;

 private:
  void OnAdRewarded();
  void RefreshAdsText();

  Ref<Text> m_name;
  Ref<GateAdZone> _gateAdZone;
};

// All weather machines of the yard.
class LuckyPopup : public BasePopup {
 public:
  void Build();

  void AddMachine(GateAdZone& zone);

 private:
  Ref<Column> m_list;
};
