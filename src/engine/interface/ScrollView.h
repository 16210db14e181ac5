#pragma once

#include "engine/interface/Lists.h"
#include "engine/interface/Touch.h"

// A window onto a list that may be longer than it. Fingers drag it, and a mouse's wheel turns it:
//
//   Add<ScrollView>({.at = At::Fill(), .columns = 2}, [&] { ... });
class ScrollView : public Component, public DragReceiver, public TouchReceiver {
 public:
  enum class Way : uint8_t { Down, Right };
  struct Settings {
    At at;
    Vec2 size{0};
    Way way = Way::Down;
    float gap = 16;
    float padding = 16;
    int columns = 1;  // 0: as many as there is room for
    float after = 0;  // empty room that it scrolls to behind its last elements
  };
  ScrollView();
  void Build(const Settings& settings);
  Rect& rect() const { return *object().rect(); }

  List& Contents() const { return *m_list; }

  // 1 at the beginning, 0 at the end. It can be set as soon as the list is filled.
  float Position() const;
  void SetPosition(float position);

  bool Follows(const Touch& touch) const override;
  void DragBegan(const Touch& touch) override;
  void Dragged(const Touch& touch) override;
  void DragEnded(const Touch& touch) override;
  void Pressed(const Touch& touch) override;

 protected:
  void Frame() override;
  void TurnedOff() override { Stop(); }

 private:
  float Room() const;  // how far it can scroll
  float Offset() const;
  Vec2 WayOf(const Touch& touch) const;  // along it, and across
  bool HasMore(float way) const;
  void SetOffset(float offset);
  void Stop() { m_speed = m_ahead = 0; }
  void FollowWheel();

  Ref<List> m_list;
  Ref<Object> m_brake;  // over a list that glides: who touches it there wants it to stop, and nothing else
  int m_axis = 1;
  float m_after = 0;
  float m_speed = 0;  // units a second
  float m_ahead = 0;  // that the wheel has asked for
  double m_scrolledAt = -1e9;
  bool m_held = false;
  bool m_moving = false;
};
