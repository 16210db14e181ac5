#pragma once

#include "engine/objects/Object.h"

#include <utility>
#include <vector>

// Remembers how its object and all below it stand in their parents, and puts them back. Nothing may have come or gone
// meanwhile.
class PoseSaver : public Component {
 public:
  void Save() {
    m_saved.clear();
    object().ForEach(Search::All, [this](const Object& part) {
      m_saved.emplace_back(part.transform().LocalPosition(), part.transform().LocalRotation());
    });
  }
  void Restore() const {
    auto saved = m_saved.begin();
    object().ForEach(Search::All, [&](Object& part) {
      if (saved == m_saved.end()) return;
      part.transform().SetLocalPosition(saved->first);
      part.transform().SetLocalRotation(saved++->second);
    });
  }

 private:
  std::vector<std::pair<Vec3, Quat>> m_saved;
};
