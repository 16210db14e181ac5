/*
 * Sets a character's target house as it enters another's floor and takes it back as it leaves.
 */
#pragma once

#include "characters/Visitors.h"
#include "games/base_stealing/CharacterStatus.h"

// Tells characters in whose house they are. Their own doesn't count.
class BaseFloorTrigger : public Visitors {
 public:
  BaseFloorTrigger() { m_tags = {kPlayerTag, kBotTag}; }
  Ref<BaseManager> m_owningBase;

 protected:
  void Came(Collider& who) override {
    auto* status = who.Find<CharacterStatus>();
    if (status && !status->IsOwnBase(*m_owningBase)) status->SetTargetBase(m_owningBase.Get());
  }
  void Went(Collider& who) override {
    auto* status = who.Find<CharacterStatus>();
    // Only if it is still this one: another house may have been set before this exit is told.
    if (status && status->TargetBase() == m_owningBase.Get()) status->SetTargetBase(nullptr);
  }
};
