/*
 * Drives a block along the belt and switches its indicator as visitors come and go.
 */
#include "games/base_stealing/houses/ConveyorBlock.h"

#include "gameplay/machines/GoodsBelt.h"

void ConveyorBlock::Wake() {
  auto& near = With<Visitors>();
  near.OnCame.Add(*this, [this](Collider&) { getIndicator->SetActive(true); });
  near.OnWent.Add(*this, [this](Collider&) { getIndicator->SetActive(false); });
}

void ConveyorBlock::TurnedOff() {
  getIndicator->SetActive(false);
  m_moveHandle.Stop();
}

void ConveyorBlock::MoveAlong(Vec3 end, Vec3 start) {
  constexpr float kSpeed = 2;
  // An earlier ride must end first, or its arrival would switch the block off midway.
  m_moveHandle.Stop();
  m_moveHandle = GoodsBelt::Ride(transform(), start, end, kSpeed, [this] { object().SetActive(false); });
}
