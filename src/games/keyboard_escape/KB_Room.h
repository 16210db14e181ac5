#pragma once

#include "gameplay/keys/KB_RoomTrigger.h"
#include "gameplay/keys/KeyGroupRenderer.h"

// A room of the keyboard, and which of its neighbours can be seen from it.
class KB_Room : public Component {
 public:
  Ref<KB_RoomTrigger> m_safeRoomColl;
  std::vector<Ref<KeyGroupRenderer>> m_boxGroups;
  int m_rangeUp = 1, m_rangeDown = -1;
  Ref<PressableKeyField> m_safeZoneBox;  // further keys, where nobody hunts; may be missing

  void EnableKeys(bool enabled) const {
    for (const auto& keys : m_boxGroups) keys->Enable(enabled);
  }

 protected:
  void Wake() override {
    if (m_safeZoneBox && !m_boxGroups.empty()) m_safeZoneBox->object().SetParent(&m_boxGroups.front()->object());
  }
};
