/*
 * Keeps the names behind tags and layers, which themselves hold only an index into a table shared
 * by the whole program. Tag names are added when first used; layers have 32 fixed places that
 * SetName renames.
 */
#include "engine/objects/Tag.h"

#include "engine/objects/Layer.h"
#include "engine/program/Log.h"

#include <algorithm>
#include <array>
#include <deque>

namespace {

// Tags are made by statics of many files, so their names must be there from the first use on.
std::deque<std::string>& TagNames() {
  // A deque, because appending leaves the references that Name() has handed out valid.
  static std::deque<std::string> names{""};
  return names;
}

std::array<std::string, 32>& LayerNames() {
  static std::array<std::string, 32> names{"default", "", "interface"};
  return names;
}

}  // namespace

Tag::Tag(std::string_view name) {
  auto& names = TagNames();
  const auto found = std::ranges::find(names, name);
  // For a new name this is the length before the append: with two names there, the third gets 2.
  m_index = static_cast<uint16_t>(found - names.begin());
  if (found == names.end()) names.emplace_back(name);
}

const std::string& Tag::Name() const { return TagNames()[m_index]; }

const std::string& Layer::Name() const { return LayerNames()[index]; }

void Layer::SetName(Layer layer, std::string name) { LayerNames()[layer.index] = std::move(name); }

Layer Layer::Named(std::string_view name) {
  const auto& names = LayerNames();
  const auto found = std::ranges::find(names, name);
  if (found != names.end()) return {static_cast<uint8_t>(found - names.begin())};
  Log::Warning("there is no layer '{}'", name);
  return kDefaultLayer;
}
