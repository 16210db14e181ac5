/*
 * Keeps the status of whoever hit last; a hit that nobody owns leaves the earlier one in place.
 */
#pragma once

#include "games/base_stealing/CharacterStatus.h"

// Remembers who hit its character last.
class LastHitterRecorder : public HitToggle {
 public:
  Ref<CharacterStatus> m_lastHitter;

  void OnHit(const PlayerHitInfo& info) override {
    if (info.m_owningActor) m_lastHitter = info.m_owningActor->Find<CharacterStatus>();
  }
};
