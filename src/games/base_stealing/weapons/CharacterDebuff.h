#pragma once

#include "games/base_stealing/CharacterInfoHolder.h"
#include "games/base_stealing/CharacterStatus.h"
#include "games/base_stealing/weapons/DebuffTarget.h"

#include <optional>

// What has befallen a character for a while: one thing at a time, and another has to wait.
class CharacterDebuff : public Component, public DebuffTarget {
 public:
  Ref<Object> m_beeEffect;

  void ApplyDebuff(float duration, DebuffType type) override;
  void EndDebuff();

 protected:
  void Wake() override;
  virtual void SetDebuffActive(bool on, DebuffType type);

 private:
  std::optional<DebuffType> m_running;
};
