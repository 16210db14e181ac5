#pragma once

#include "gameplay/creatures/Brainrot_BaseSlot.h"
#include "ui/money/MoneyController.h"

class BrainrotCarrier;

// The plate before a slot of the player: who steps on it collects, and at its buttons he places, takes, sells and
// improves.
class Brainrot_PlayerPlate : public Component {
 public:
  static inline float m_pitch = 1;  // of the next collection: they rise

  Ref<Brainrot_BaseSlot> m_slot;
  Ref<MoneyController> m_cash;
  Ref<EventInteract> m_interact;
  bool autoAssign = false;  // takes what the player wears as soon as he comes
  Ref<Text> m_sellText;

  void Init();
  virtual void PlaceOrTake();
  virtual void Collect(Collider& other);
  void Sell();
  void Upgrade();
  void ShowUpgradeLabel(const PlinthBaseBrainrot& creature);
  bool CanEnter() const;
  void OnPlayerEnter();

 protected:
  void Wake() override { Init(); }
  void TriggerEntered(Collider& other) override;
  void TriggerLeft(Collider& other) override;

 private:
  Routine PointAtNext(const BrainrotCarrier& player);
  void Hop();
  void ShowButtons();  // anew, as what they can do has changed
  void ShowSold(int64_t price);

  bool m_autoAssignArmed = true;
  RoutineHandle m_pointing;
};
