/*
 * Makes materials from settings, writing most values only where they differ from the default, and
 * keeps the shared plain and tiled ones for the whole run.
 */
#include "engine/graphics/Material.h"

#include <map>

std::shared_ptr<Material> Material::Make(const Settings& settings) {
  auto material = std::make_shared<Material>();
  material->m_name = settings.name;
  material->scroll = settings.scroll;
  material->transparent = settings.transparent;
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

const std::shared_ptr<Material>& Material::Tiled(Ground ground) {
  static std::map<Ground, std::shared_ptr<Material>> materials;
  // The first request for a ground leaves an empty entry here, which is then painted once.
  auto& material = materials[ground];
  if (!material) material = Make({.texture = PaintGround(ground), .name = "tiled"});
  return material;
}

Vec2 Material::TextureOffset() const {
  const Vec4 tiling = Vector(Property::Tiling, {1, 1, 0, 0});
  return {tiling.z, tiling.w};
}

void Material::SetTextureOffset(Vec2 offset) {
  // Set replaces all four numbers, so the repeats are read first; they are 1 where none were set.
  const Vec4 tiling = Vector(Property::Tiling, {1, 1, 0, 0});
  Set(Property::Tiling, Vec4(tiling.x, tiling.y, offset));
}
