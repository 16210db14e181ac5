#include "engine/graphics/Material.h"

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

const std::shared_ptr<Material>& Material::Tiled() {
  static const auto tiled =
      Make({.texture = Textures::Checker(Colours::White, Colour(0.945f, 0.95f, 0.96f)), .name = "tiled"});
  return tiled;
}

Vec2 Material::TextureOffset() const {
  const Vec4 tiling = Vector(Property::Tiling, {1, 1, 0, 0});
  return {tiling.z, tiling.w};
}

void Material::SetTextureOffset(Vec2 offset) {
  const Vec4 tiling = Vector(Property::Tiling, {1, 1, 0, 0});
  Set(Property::Tiling, Vec4(tiling.x, tiling.y, offset));
}
