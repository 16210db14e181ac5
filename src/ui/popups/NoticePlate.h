#pragma once

#include "engine/interface/Lists.h"
#include "engine/interface/Text.h"

// A text on a dark plate, so that it can be read over anything. The plate is as wide as the text, which takes another
// line where it would reach the buttons at the screen's edges.
//
//   auto& zone = Add<NoticePlate>({.at = At::Top(212), .textSize = 32});
//   zone.Show("The beach", Colours::Yellow);
class NoticePlate : public Row {
 public:
  static inline std::vector<NoticePlate*> Shown;  // on the screen by now
  // What is written is read first: whatever else wants to stand there (its upper edge has its middle at the top) moves
  // down, maybe from one notice below the next. The new top, on this canvas.
  static float RoomBelow(const Transform& canvas, Vec2 top, Vec2 size, const Object* own = nullptr);
  // For a column of further notices, so far from the screen's upper edge or farther.
  static void FindRoom(Rect& column, float fromTop);

  struct Settings {
    At at;
    std::string text;
    Sprite icon;  // before the text; may be missing
    float textSize = 34;
  };
  void Build(const Settings& settings);

  Text& Label() const { return *m_label; }
  void Show(std::string_view text, Colour colour = Colours::White);
  void SetColour(Colour colour);  // of its text
  void Hide() { object().SetActive(false); }

 protected:
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  Ref<Text> m_label;
};
