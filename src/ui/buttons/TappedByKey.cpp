#include "ui/buttons/TappedByKey.h"

#include "engine/interface/Rect.h"
#include "engine/interface/Touch.h"

void TappedByKey::Frame() {
  if (!Input::Pressed(m_key)) return;
  if (Input::ShowsKeyboard() && m_key != Key::Enter) return;  // he writes
  const Vec2 middle(object().rect()->Middle());
  std::vector<Object*> hits;
  Touches::HitsAt(middle, hits);
  if (hits.empty() || !hits.front()->IsUnder(object())) return;
  Input::PointerDown(Pointer::kKey, middle);
  Input::PointerUp(Pointer::kKey, middle);
}
