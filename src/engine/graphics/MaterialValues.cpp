/*
 * A small table of values by name, in which At keeps a single entry for each name.
 */
#include "engine/graphics/MaterialValues.h"

#include <algorithm>

const MaterialValues::Value* MaterialValues::Find(NameId name) const {
  const auto found = std::ranges::find(m_values, name, &Value::name);
  return found == m_values.end() ? nullptr : &*found;
}

// The reference holds only until another entry is added, which may move them all.
MaterialValues::Value& MaterialValues::At(NameId name) {
  if (const Value* value = Find(name)) return const_cast<Value&>(*value);
  return m_values.emplace_back(Value{name, {}, {}, nullptr});
}

MaterialValues& MaterialValues::Set(NameId name, Vec4 value) {
  // Changes only the vector; a list or texture under the same name stays.
  At(name).vector = value;
  return *this;
}

MaterialValues& MaterialValues::Set(NameId name, std::vector<Vec4> list) {
  At(name).list = std::move(list);
  return *this;
}

MaterialValues& MaterialValues::Set(NameId name, TextureRef texture) {
  At(name).texture = std::move(texture);
  return *this;
}

void MaterialValues::Remove(NameId name) {
  std::erase_if(m_values, [name](const Value& value) { return value.name == name; });
}

float MaterialValues::Float(NameId name, float otherwise) const { return Vector(name, Vec4(otherwise)).x; }

// An entry that holds only a texture or a list still counts as found and gives a zero vector, not
// the fallback.
Vec4 MaterialValues::Vector(NameId name, Vec4 otherwise) const {
  const Value* value = Find(name);
  return value ? value->vector : otherwise;
}

const std::vector<Vec4>& MaterialValues::List(NameId name) const {
  // Static, so that a reference to it can be returned.
  static const std::vector<Vec4> none;
  const Value* value = Find(name);
  return value ? value->list : none;
}

const TextureRef& MaterialValues::GetTexture(NameId name) const {
  static const TextureRef none;
  const Value* value = Find(name);
  return value ? value->texture : none;
}
