#pragma once

#include "engine/interface/Image.h"

// The common part of Column, Row and Grid: an element that lays out its children in their order. Hidden ones take no
// room. A side whose size is 0 grows with its contents.
class List : public Component, protected Arranger {
 public:
  struct Settings {
    At at;
    Vec2 size{0};
    float gap = 16;
    float padding = 0;
    Vec2 align{0.5f};  // where the children stand in what room is left: 0 left or bottom, 1 right or top
    int columns = 2;   // of a grid
    Colour colour = Colours::Clear;  // of a box behind them
    Box box;
  };
  void Build(const Settings& settings);
  Rect& rect() const { return Rect::Of(*this); }

 protected:
  List();
  List(const List& other);
};

class Column : public List {  // from top to bottom
  void Arrange() override;
};
class Row : public List {  // from left to right
  void Arrange() override;
};
class Grid : public List {  // row by row; all cells are as large as the largest child
  void Arrange() override;
};
