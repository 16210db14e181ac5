#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Component.h"

#include <cstdint>

// Trades a full purse for better pay: whoever begins anew has lost what he had bought, and earns more with each run.
// The next time costs more than twice as much, and the purse has room for it.
class G67_Rebirth : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static constexpr float kBetterPay = 0.25f, kDearer = 2.34f;
  static constexpr int64_t kFirstCost = 5000;

  static inline Ref<G67_Rebirth> Instance;

  int currentRebirths = 0;
  Ref<Object> _Confetti1, _Confetti2;  // shown for a moment; may be missing
  Event<> OnRebirthed;

  void Rebirth();

  int GetRebirthCount() const { return currentRebirths; }
  void SetRebirthCount(int count) { currentRebirths = count; }
  int64_t GetRebirthCost() const { return m_cost; }
  void SetRebirthCost(int64_t cost) { m_cost = cost; }
  float GetMultiplier() const { return m_multiplier; }  // of what a run pays
  float GetNextMultiplier() const { return m_multiplier + kBetterPay; }
  void SetMultiplier(float multiplier) { m_multiplier = multiplier; }

 protected:
  void Wake() override { Instance = *this; }

 private:
  void Celebrate(bool on);

  float m_multiplier = 1;
  int64_t m_cost = kFirstCost;
};
