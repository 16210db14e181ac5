#pragma once

#include "characters/Visitors.h"
#include "engine/sound/AudioSource.h"
#include "games/prison_dig/Dig_BaseInteract.h"

// Keeps a door shut until it is opened itself, once and for all.
class Dig_Lock : public Dig_BaseInteract {
 public:
  bool opened = false;

  void Open();  // it drops

 protected:
  void OnInteract() override;
};

// A leaf that swings. Some open for an advertisement, and free ones may have a lock.
class Dig_DoorInteract : public Dig_BaseInteract {
 public:
  Ref<Transform> door;      // the leaf
  Vec3 localAngle{0};       // Euler angles of the open leaf
  Ref<Dig_Lock> lockItem;   // may be missing
  Ref<Collider> m_barrier;  // stops characters while it is shut

  bool IsOpen() const { return isOpen; }
  void OpenDoor();
  void CloseDoor();
  bool HelpsLearner() const override { return !isOpen && buyType != Kestrin_BuyType::Ads; }

 protected:
  void Wake() override;
  void TurnedOn() override;
  void OnInteract() override;

 private:
  void Toggle();
  void Swing(Vec3 angles);

  bool isOpen = false;
  Ref<AudioSource> m_voice;
};

// On a trigger around a free door: those who live here push it open, and it falls shut behind them. It stays open
// behind the player, whoever has opened it: he may have to run home.
class Dig_AITriggerDoor : public Visitors {
 public:
  Dig_AITriggerDoor() { m_tags = {kBotTag, kPlayerTag}; }

  Ref<Dig_DoorInteract> door;

 protected:
  void Came(Collider& who) override;
  void Went(Collider& who) override;

 private:
  Routine LetThrough();

  RoutineHandle m_letsThrough;
  bool m_opened = false;
};
