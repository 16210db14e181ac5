#pragma once

#include "gameplay/Kestrin_StateMachineInitializer.h"

class Kestrin_RevivePopup;

// Who was caught is asked whether he goes on. Else he begins anew, in his cell, on the first day.
class Dig_StateMachineInitializer : public Kestrin_StateMachineInitializer {
 public:
  static inline Ref<Dig_StateMachineInitializer> Instance;

  Ref<Kestrin_RevivePopup> revivalPopup;

  void Dead(Callback onRespawn = nullptr, bool offerRevive = false) override;
  void RespawnWithoutRevive(Callback then = nullptr) override;
  void RespawnAfterDeclinedRevive(Callback then = nullptr) override;
  void ReviveInPlace(Callback then = nullptr) override;

  static void ReturnToCell();  // from wherever he is

 protected:
  void Wake() override;
};
