#include "engine/interface/Sprite.h"

#include <deque>
#include <map>

namespace {

struct Known {
  std::deque<std::string> names{""};
  std::map<std::string, uint16_t, std::less<>> indices;
};

Known& TheKnown() {
  static Known known;  // sprites are also made by statics
  return known;
}

}  // namespace

Sprite::Sprite(std::string_view name) {
  if (name.empty()) return;
  Known& known = TheKnown();
  const auto found = known.indices.find(name);
  if (found != known.indices.end()) {
    m_index = found->second;
    return;
  }
  m_index = static_cast<uint16_t>(known.names.size());
  known.names.emplace_back(name);
  known.indices.emplace(name, m_index);
}

const std::string& Sprite::Name() const { return TheKnown().names[m_index]; }

Vec2 Sprite::Size() const { return Vec2(m_index ? 64 : 0); }
