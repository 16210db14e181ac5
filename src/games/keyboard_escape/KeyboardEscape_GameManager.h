#pragma once

#include "characters/player/TutorialSteps.h"
#include "core/MoneyGainEffect.h"
#include "games/keyboard_escape/KB_AdminKeyboardEvent.h"
#include "games/keyboard_escape/KB_Room.h"
#include "games/keyboard_escape/KB_RoomCupTrigger.h"
#include "games/keyboard_escape/KB_RoomRespawnManager.h"

// The course of the game: which keys are there, what a cup does, and to which treadmill the lesson leads. Rooms and
// cups are below it.
class KeyboardEscape_GameManager : public Component, public ChildInitable {
 public:
  static inline Ref<KeyboardEscape_GameManager> Instance;

  std::vector<Ref<KB_Room>> m_rooms;  // the first is the base
  Ref<MoneyController> m_cups;
  Ref<MoneyGainEffect> m_cupGain;  // shows them come
  Ref<KB_RoomRespawnManager> m_respawn;
  std::vector<Ref<KB_RoomCupTrigger>> m_cupTriggers;
  Ref<KB_Treadmill> m_currentTreadmill, m_previousTreadmill, m_adminTreadmill;
  Ref<ReachTargetCondition> m_distance;
  Ref<GoToPlaceTutorialStep> m_tutor;
  Ref<KB_AdminKeyboardEvent> m_adminEvent;

  void Init() override;
  void ToggleKeyboard();  // all of it, for who wants to see the bare rooms; the first time it goes
  void SetRoomKeysEnabled(int room, bool enabled);  // with what is seen from there
  void TrySetTargetTreadmill(KB_Treadmill& treadmill);
  void RestorePreviousTreadmill();

 protected:
  void Begin() override;

 private:
  void OnRoomEntered(KB_RoomTrigger& trigger);
  void OnCupsGained(int cups);
  void OnAdminKeyboard(bool begins);
  void ResetDoubleCupTreadmills();
  void ShowTeleportNextRoomAd();
  void LeadTo(Ref<KB_Treadmill> treadmill);

  int m_prevRoomId = 0;
  bool m_nextKeyboardState = false;
};
