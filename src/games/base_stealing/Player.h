#pragma once

#include "characters/Visitors.h"
#include "games/base_stealing/CharacterStatus.h"
#include "games/base_stealing/weapons/SlapHittable.h"
#include "ui/markers/TargetIndicator.h"

inline const Tag kDoorTag("door");  // a trigger with a NoInteract at a closed door: the player can open it

namespace Pilferix {

// The player: what he can reach, what he earns, and his house in the saved game.
class Player : public CharacterStatus {
 public:
  static inline Ref<Player> Instance;

  Ref<Visitors> interactTriggerBox;          // what is within reach
  Ref<TargetIndicator> waypointIndicator;    // over the creature that he can use, with the button
  Ref<TargetIndicator> unlockDoorIndicator;  // over the door
  Ref<SlapHittable> hittable;
  std::vector<Ref<Particles>> buySuccessParticle;

  void Interact(bool isAds);  // with the nearest creature
  void UnlockNearestDoor();
  void AddMoney(int64_t amount);  // twice as much during a boost
  void Rebirth();
  void RaiseStolenAlarm();
  void PlayBuySuccess();
  void TeleportHomeByAd();

  BaseBrainrot* NearestBrainrot() const { return m_nearbyBrainrots.empty() ? nullptr : m_nearbyBrainrots[0].Get(); }

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;
  void LateFrame() override;

 private:
  void LookAround();
  bool CanUse(const BaseBrainrot& brainrot) const;
  void MoveMarkers();

  std::vector<Ref<BaseBrainrot>> m_nearbyBrainrots;
  Ref<NoInteract> m_nearbyDoor;
  float m_sinceLook = 0;
  bool m_alarmReady = true;
};

}  // namespace Pilferix
