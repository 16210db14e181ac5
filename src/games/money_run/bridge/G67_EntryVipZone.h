#pragma once

#include "characters/Visitors.h"
#include "games/money_run/screen/G67_ADsPopup.h"

// The gallery for very important runners, and a strip before its door: whoever comes is offered a way in. The giants
// wait meanwhile. Behind him, the door closes.
class G67_EntryVipZone : public Visitors {
 public:
  static constexpr float kClosesAfter = 0.5f;  // seconds

  static inline Ref<G67_EntryVipZone> Instance;

  Ref<Object> m_barrier;         // stops him, and says why
  Ref<Collider> m_keepsBotsOut;  // always: they would be locked in. The player passes through it
  Ref<G67_ADsPopup> _ADsPopup;

  void OpenVipZone();
  bool IsOpen() const { return !m_barrier->ActiveSelf(); }

 protected:
  void Wake() override { Instance = *this; }
  void Came(Collider& who) override;
  void Went(Collider& who) override;

 private:
  TweenHandle m_closing;
};
