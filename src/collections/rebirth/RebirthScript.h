#pragma once

#include "collections/rebirth/RebirthComponent.h"
#include "collections/rebirth/RebirthCondition.h"
#include "engine/scenes/Scene.h"
#include "ui/buttons/AdButton.h"
#include "ui/popups/BasePopup.h"

// Lets the player begin anew, for a step that stays. He earns it, or pays with advertisements, which leave him all that
// he has. Its parts say what that means in a game:
//
//   auto& rebirth = popups.AddPopup<RebirthScript>();
//   rebirth.AddPart<SpeedRebirthRequirement>().OnSpeedSpent.Add(shop, &SpeedShop::ResetSpeedUpgrades);
//   rebirth.AddPart<RebirthMoneyPreview>().m_base = base;
class RebirthScript : public BasePopup {
 public:
  Event<> OnShow;
  Ref<ButtonEffectLogic> m_rebirthButton;
  Ref<ButtonEffectLogic> m_adRebirthButton;  // costs one advertisement; may be missing
  AdButton m_rebirthAdCount;                 // without that: each rebirth costs one more than the last
  Ref<Text> m_currentRebirthText, m_nextRebirthText;
  Ref<Text> m_price;                  // what he gives up
  bool Polling = true;                // the condition can also be met while this is open
  bool InitStatsOnBaseUICall = true;  // off: the game calls InitRebirthState when all that it changes is there
  bool SetRebirthText = true;

  static inline bool KeepRebirthStatsOnSkip = false;  // the one under way was paid with advertisements

  void Build();
  template <class Part>
  Part& AddPart() {
    const Inside inside(*m_parts);
    return Add<Part>(ComponentType::Of<Part>().name);
  }
  void CostOneAd();  // every rebirth

  void Init() override;
  void InitRebirthState();
  void Show() override;
  void Hide() override;

  bool CanRebirth() const { return m_rebirthCondition && m_rebirthCondition->IsMet(); }
  void RefreshCondition();
  void Rebirth();  // for advertisements
  int CurrentRebirth() const { return m_currentRebirth; }

 private:
  Routine Poll();
  void OnRebirthClicked();
  void WatchAd(void (RebirthScript::*watched)());
  void OnAdRebirthWatched();
  void OnAdCounted();
  void OnAdCounterFilled();
  void PerformRebirth();
  void ResetAdCounter();
  void ShowNumbers();

  Ref<Object> m_parts;
  std::vector<RebirthComponent*> m_rebirthComponents;  // they are below, and end with this
  RebirthCondition* m_rebirthCondition = nullptr;
  int m_currentRebirth = 0;
  RoutineHandle m_polling;
};
