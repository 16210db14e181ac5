/*
 * Enlarges the background once, on waking, and keeps its proportions.
 */
#include "ui/SizeBgInit.h"

#include "engine/graphics/Screen.h"

void SizeBgInit::Wake() {
  const Vec2 picture = bg->Size(), reference = canvasScaler->Reference();
  const Vec2 screen(Screen::Width(), Screen::Height());
  Vec2 size = screen.y < screen.x ? Vec2(reference.x, picture.y * reference.x / picture.x)
                                  : Vec2(picture.x * reference.y / picture.y, reference.y);
  const float taller = (screen.y / screen.x) / (reference.y / reference.x);
  // Never below 1: a screen twice as tall in shape as the reference and one half as tall both
  // double the size.
  size *= std::max(taller, 1 / taller);
  bg->SetSize(size);
  bg->SetAnchoredPosition({0, (picture.y - size.y) * 0.5f});
}
