#include "engine/graphics/Material.h"

#include "engine/program/Log.h"

#include <algorithm>

namespace {

std::vector<std::string>& Names() {
  static std::vector<std::string> names{"_Color", "_MainTex", "_MainTex_ST", "_UVIndex",
                                        "_Fade",  "_Flash",   "_Glow",       "_Fill"};
  return names;
}

}  // namespace

Property::Property(std::string_view name) {
  auto& names = Names();
  auto found = std::ranges::find(names, name);
  if (found == names.end()) found = names.emplace(found, name);
  m_index = static_cast<uint16_t>(found - names.begin());
}

const std::string& Property::Name() const { return Names()[m_index]; }

const MaterialValues::Value* MaterialValues::Get(Property property) const {
  for (const Value& value : m_values)
    if (value.property == property) return &value;
  return nullptr;
}

MaterialValues::Value& MaterialValues::At(Property property) {
  if (const Value* value = Get(property)) return const_cast<Value&>(*value);
  return m_values.emplace_back(Value{property, {}, {}, nullptr});
}

MaterialValues& MaterialValues::Set(Property property, Vec4 value) {
  At(property).vector = value;
  return *this;
}

MaterialValues& MaterialValues::Set(Property property, std::vector<Vec4> list) {
  At(property).list = std::move(list);
  return *this;
}

MaterialValues& MaterialValues::Set(Property property, TextureRef texture) {
  At(property).texture = std::move(texture);
  return *this;
}

void MaterialValues::Remove(Property property) {
  std::erase_if(m_values, [property](const Value& value) { return value.property == property; });
}

float MaterialValues::Float(Property property, float otherwise) const {
  const Value* value = Get(property);
  return value ? value->vector.x : otherwise;
}

Vec4 MaterialValues::Vector(Property property, Vec4 otherwise) const {
  const Value* value = Get(property);
  return value ? value->vector : otherwise;
}

const std::vector<Vec4>& MaterialValues::List(Property property) const {
  static const std::vector<Vec4> none;
  const Value* value = Get(property);
  return value ? value->list : none;
}

const TextureRef& MaterialValues::GetTexture(Property property) const {
  static const TextureRef none;
  const Value* value = Get(property);
  return value ? value->texture : none;
}

std::shared_ptr<Material> Material::Make(const Settings& settings) {
  auto material = std::make_shared<Material>();
  material->m_name = settings.name;
  material->scroll = settings.scroll;
  material->transparent = settings.transparent;
  material->shadow = settings.shadow;
  material->SetColour(settings.colour);
  if (settings.texture) material->SetTexture(settings.texture);
  if (settings.tiling != Vec2(1)) material->Set(Property::Tiling, Vec4(settings.tiling, 0, 0));
  if (settings.glow != 0) material->Set(Property::Glow, settings.glow);
  return material;
}

const std::shared_ptr<Material>& Material::Plain() {
  static const auto plain = Make({.name = "plain"});
  return plain;
}

Vec2 Material::TextureOffset() const {
  const Vec4 tiling = Vector(Property::Tiling, {1, 1, 0, 0});
  return {tiling.z, tiling.w};
}

void Material::SetTextureOffset(Vec2 offset) {
  const Vec4 tiling = Vector(Property::Tiling, {1, 1, 0, 0});
  Set(Property::Tiling, Vec4(tiling.x, tiling.y, offset));
}
