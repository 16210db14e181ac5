#pragma once

#include "characters/Visitors.h"
#include "games/school_training/School_BaseInteract.h"

// A way back to a room: once it is paid for, the player can go there from the board at the start. The board is one
// without a room.
class School_Checkpoint : public School_BaseInteract {
 public:
  static constexpr int kBoard = -1;

  int index = kBoard;
  Ref<Transform> telePos;
  Ref<Visitors> m_room;  // offered only to who is there

  bool IsActivated() const { return m_activated; }
  void TeleportHere() const;

  bool CanShowPrompt() const override;

 protected:
  void Wake() override;
  void Use() override;

 private:
  static bool HasFlags();
  void ShowActivated();
  bool m_activated = false;
};
