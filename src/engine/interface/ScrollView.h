#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Lists.h"
#include "engine/interface/Touch.h"

// A window onto a list that may be longer than it. What is added inside of Content() scrolls.
class ScrollView : public Component, public DragReceiver {
 public:
  enum class Way : uint8_t { Vertical, Horizontal };
  struct Settings {
    At at;
    Vec2 size{0};
    Way way = Way::Vertical;
    float gap = 16;
    float padding = 0;
    int columns = 1;
  };
  void Build(const Settings& settings);
  Rect& rect() const { return Rect::Of(*this); }

  Object& Content() const { return *m_content; }
  // 1: its beginning (top or left), 0: its end. Right after filling it too.
  float Position() const;
  void SetPosition(float position);

  void DragBegan(const Touch& touch) override;
  void Dragged(const Touch& touch) override;
  void DragEnded(const Touch& touch) override;

 private:
  Ref<Object> m_content;
};
