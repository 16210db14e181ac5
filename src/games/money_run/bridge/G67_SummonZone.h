#pragma once

#include "characters/Visitors.h"

// Where the player calls a giant himself, once that is free again. Whoever counts the minutes until then tells it so.
class G67_SummonZone : public Visitors {
 public:
  Event<bool> OnPlayerInSummonZone;  // he came, or went

  void SetReady(bool ready) {
    m_ready = ready;
    if (!Inside().empty()) OnPlayerInSummonZone.Raise(ready);  // he has waited there
  }
  bool IsReady() const { return m_ready; }

 protected:
  void Came(Collider&) override {
    if (m_ready) OnPlayerInSummonZone.Raise(true);
  }
  void Went(Collider&) override {
    if (m_ready) OnPlayerInSummonZone.Raise(false);
  }

 private:
  bool m_ready = false;
};
