/*
 * Lays out a text on a dark plate and keeps other things from covering it. A plate enters itself
 * in Shown when it is switched on and leaves when it is switched off, so the bare pointers there
 * stand for active plates. RoomBelow searches that list for a free place, and FindRoom applies the
 * result to a column.
 */
#include "ui/popups/NoticePlate.h"

#include "engine/scenes/Scene.h"

namespace {

// On the dark plate deep red can't be read.
Colour Readable(Colour colour) {
  // Green counts most for the eye and blue least. Pure red gets 0.3 and is lightened; yellow gets
  // 0.89 and stays.
  const float light = 0.3f * colour.r + 0.59f * colour.g + 0.11f * colour.b;
  return light < 0.45f ? colour.Lighter(0.4f) : colour;
}

}  // namespace

void NoticePlate::Build(const Settings& settings) {
  constexpr float kWidest = 440;
  Row::Build({.at = settings.at,
              .gap = settings.textSize * 0.3f,
              .padding = settings.textSize * 0.4f,
              .colour = Colours::Ink.WithAlpha(0.78f),
              .box = {.round = settings.textSize}});
  const Inside inside(*this);
  if (settings.icon) Add<Image>("Icon", {.size = Vec2(settings.textSize * 1.3f), .sprite = settings.icon});
  m_label = Add<Text>("Text", {.text = settings.text, .textSize = settings.textSize, .wrap = true, .widest = kWidest});
}

void NoticePlate::TurnedOn() { Shown.push_back(this); }

void NoticePlate::TurnedOff() { std::erase(Shown, this); }

float NoticePlate::RoomBelow(const Transform& canvas, Vec2 top, Vec2 size, const Object* own) {
  constexpr float kGap = 8;
  // A move may lead into a plate that was already checked, so the passes go on until one moves
  // nothing. Each move leads farther down, so this ends.
  for (bool moves = true; moves;) {
    moves = false;
    for (const NoticePlate* plate : Shown) {
      // A column that holds plates itself would otherwise be pushed away by its own.
      if (own && plate->object().IsUnder(*own)) continue;
      const Vec2 middle(canvas.ToLocal(plate->rect().Middle())), apart = (plate->rect().Size() + size) * 0.5f;
      if (std::abs(middle.x - top.x) > apart.x || std::abs(middle.y - top.y + size.y / 2) > apart.y) continue;
      // With its middle at 300 and a height of 40, a plate sends the top to 300 - 20 - 8 = 272.
      top.y = middle.y - plate->rect().Height() / 2 - kGap;
      moves = true;
    }
  }
  return top.y;
}

void NoticePlate::FindRoom(Rect& column, float fromTop) {
  const Rect& screen = *column.Parent();
  const float edge = screen.Max().y;
  // The search counts from the canvas's origin, the anchored place from the upper edge: with the
  // edge at 500 and 120 from the top it starts at 380, and if that is free the column gets -120.
  column.SetAnchoredY(RoomBelow(screen.transform(), {0, edge - fromTop}, column.Size(), &column.object()) - edge);
}

void NoticePlate::Show(std::string_view text, Colour colour) {
  m_label->SetText(text);
  SetColour(colour);
  object().SetActive(true);
}

void NoticePlate::SetColour(Colour colour) { m_label->SetColour(Readable(colour)); }
