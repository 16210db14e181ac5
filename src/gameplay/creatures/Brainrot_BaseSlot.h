#pragma once

#include "gameplay/VisibilityNotifier.h"
#include "gameplay/creatures/BrainrotInteract.h"

// A place for one creature, which earns there.
class Brainrot_BaseSlot : public Component {
 public:
  Ref<Transform> pedestal;  // where it stands
  Vec3 angle{0};            // how it is turned there
  Vec3 upDir{0, 1, 0};      // where it hops
  Ref<Object> statGroup;    // what it has earned; shown while there is one
  Ref<Text> offlineProfitText, earnMoneyText;
  Ref<VisibilityNotifier> onVisibleCallBack;
  Ref<Transform> Plate;
  int slotID = 0;
  bool isEmpty = true;
  Ref<BrainrotInteract> BrainrotInteractComponent;  // who stands here
  float Multiplier = 1;
  int64_t _profit = 0;        // a second
  int64_t m_earned = 0;       // not collected yet
  int64_t m_offlineCash = 0;  // on top of that
  float m_earnTimer = 0;
  TweenHandle m_animSequence;  // its idle turning

  Event<Brainrot_BaseSlot&> OnSlotActivated, OnSlotDeactivated;  // somebody stands here; he still does, but leaves
  Event<> OnCollected;                                           // the plate has paid

  void Init(int id, BrainrotInteract* creature);  // at the start of a game
  void PlaceBrainrot(BrainrotInteract& creature);
  void TakeBrainrot(int user);
  void InteractByUser(int user);  // takes what is here, or sets down what he wears
  void Clear();

  PlinthBaseBrainrot* Creature() const;  // none: empty
  const CollectibleRarity_SO* GetRarity() const;
  int64_t GetPrice() const;
  int GetBrainrotId() const;

  void SetMultiplier(float multiplier);
  void RefreshProfit();
  void Tick(float seconds);
  void SetEarned(int64_t earned) { m_earned = earned; }
  void ClearOfflineCash();
  void SetStatGroupVisible(bool visible);
  void PlaceGraphic(Transform& graphic);

 protected:
  virtual void OnBrainrotPlaced(PlinthBaseBrainrot& /*creature*/) {}

 private:
  void Seat(BrainrotInteract& creature);
};
