#pragma once

#include "collections/Wallet.h"
#include "gameplay/Kestrin_StateMachineInitializer.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "gameplay/screen/ShieldButton.h"
#include "ui/UIController.h"

// The yard's player. Once dead, he is asked whether he wants to go on where he fell; else he comes back at his door.
class YardPlayer : public Kestrin_StateMachineInitializer {
 public:
  Ref<Kestrin_RevivePopup> m_popup;
  Ref<ShieldButton> m_shield;  // holds for a moment when he goes on
  Ref<Transform> m_home;

  void Dead(Callback onRespawn, bool offerRevive) override;  // always offers it
  void RespawnAfterDeclinedRevive(Callback then = nullptr) override;
  void ReviveInPlace(Callback then = nullptr) override;
};

// A place beside the yard where one climbs, dies, opens a lock, and is led and paid for it.
struct TrainingRoom {
  Vec3 at{0};
  YardPlayer& player;
  Canvas& screen;
  UIController& popups;
  Wallet& wallet;
};
void AddTrainingRoom(const TrainingRoom& room);
