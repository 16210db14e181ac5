#pragma once

#include "engine/interface/Image.h"

// The common part of Column, Row and Grid: an element that lays out its children in their order, at once and always.
// Hidden ones take no room, stretched ones fill it. A side whose size is 0 grows with the contents.
class List : public Component, protected Arranger {
 public:
  struct Settings {
    At at;
    Vec2 size{0};
    float gap = 16;
    float padding = 0;
    Vec2 align{0.5f};  // where the children stand in the room that is left: 0 left or bottom, 1 right or top
    int columns = 0;   // of a grid; 0: as many as its width has room for
    Colour colour = Colours::Clear;  // of a box behind them
    Box box;
  };
  void Build(const Settings& settings);
  Rect& rect() const { return *object().rect(); }

  void SetGap(float gap);

 protected:
  List();
  List(const List& other);
  ~List() override { rect().DropArranger(this); }
  bool PlacesChildren() const override { return true; }
  void ArrangeAlong(int axis);  // 0 to the right, 1 downwards

  float m_gap = 16, m_padding = 0;
  Vec2 m_align{0.5f};
  int m_columns = 0;
  bool m_fits[2] = {true, true};  // whether the width and the height follow the contents
};

class Column : public List {  // from top to bottom
  void Arrange() override { ArrangeAlong(1); }
};

class Row : public List {  // from left to right
  void Arrange() override { ArrangeAlong(0); }
};

class Grid : public List {  // row by row, in cells as large as the largest child
  void Arrange() override;
};
