#pragma once

#include "engine/events/PerScene.h"
#include "gameplay/using/AdPurchasableZone.h"
#include "gameplay/using/EventInteract.h"
#include "games/keyboard_escape/KB_Treadmill.h"

// The cup at the end of a room: who gets to it has it, and is home again.
class KB_RoomCupTrigger : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    int room = 1;
    int cups = 1;
    Vec3 twice{0};  // where the pad is that pays twice as much
  };
  void Build(const Settings& settings);

  static inline PerScene<Event<int>> OnTriggerEnterAction;  // with the cups

  int m_roomId = 1;
  int m_cupGetAmount = 1;
  Ref<AdPurchasableZone> m_adZone;
  Ref<Text> m_text, m_x2Text;
  Ref<Transform> m_cupDisplay, m_cupX2Display;
  Ref<KB_Treadmill> m_treadmillx2;     // beside it; may be missing
  Ref<EventInteract> m_eventInteract;  // leads past the next room; may be missing

 protected:
  void Wake() override;
  void Begin() override;
  void TriggerEntered(Collider& other) override;

 private:
  void Pay(const std::string& event, int cups) const;
};
