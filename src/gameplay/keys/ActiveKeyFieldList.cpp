/*
 * Keeps a list of the fields that report themselves active and steps them once a frame.
 */
#include "gameplay/keys/ActiveKeyFieldList.h"

void ActiveKeyFieldList::Wake() {
  PressableKeyField::OnKeyboardActiveState->Add(*this, [this](PressableKeyField& field, bool active) {
    std::erase(m_activeBoxes, Ref(field));
    if (active) m_activeBoxes.emplace_back(field);
  });
}

void ActiveKeyFieldList::Frame() {
  // Backwards, as Step may take its own field off the list, which shifts just the entries already
  // stepped.
  for (std::size_t i = m_activeBoxes.size(); i-- > 0;)  // a field that has come to rest leaves the list
    if (m_activeBoxes[i])
      m_activeBoxes[i]->Step();
    else
      m_activeBoxes.erase(m_activeBoxes.begin() + static_cast<std::ptrdiff_t>(i));
}
