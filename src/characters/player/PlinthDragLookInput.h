#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Control.h"

// An area of the screen that turns the view when it is dragged over, as fast as the player's settings say. Taps go to
// what lies behind it.
class PlinthDragLookInput : public Control, public DragReceiver {
 public:
  struct Settings {
    At at;
    Vec2 size{0};
  };
  void Build(const Settings& settings);

  float m_sensitivity = 1;  // times that of the settings
  bool LockedY = false;     // it turns, but doesn't look up and down
  Event<> OnDragEnded;

  float GetAxis(std::string_view name) const;  // "look x", "look y", or an axis of the keys

  void Dragged(const Touch& touch) override;
  void DragEnded(const Touch& /*touch*/) override {
    Rest();
    OnDragEnded.Raise();
  }

 protected:
  void Wake() override;
  void Frame() override;
  void TurnedOff() override { Rest(); }

 private:
  void Rest();

  Vec2 m_pending{0};
  Vec2 m_current{0};
  bool m_dragging = false;
};
