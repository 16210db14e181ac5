/*
 * Shows a picture as one quad in the object's own plane, or as a fan of slices when only part of
 * the ring is visible. Bounds and drawing both take their size from Extents, so they agree. Draw
 * gets the texture from TextureOf when it has none, which is also the case after SetSprite has
 * changed the picture.
 */
#include "engine/effects/SpriteRenderer.h"

#include "engine/graphics/DrawList.h"

#include <map>

void SpriteRenderer::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles(settings.turn);
  m_sprite = settings.sprite;
  m_height = settings.height;
  m_colour = settings.colour;
}

void SpriteRenderer::SetSprite(Sprite sprite) {
  if (sprite == m_sprite) return;
  m_sprite = sprite;
  m_texture = nullptr;
}

// A picture of 200 by 100 at height 3 gives (3, 1.5). One without height gives zero instead of a
// division by zero.
Vec2 SpriteRenderer::Extents() const {
  const Vec2 size = m_sprite.Size();
  return size.y > 0 ? size * (m_height / size.y / 2) : Vec2(0);
}

Bounds SpriteRenderer::WorldBounds() const {
  return Bounds{-Vec3(Extents(), 0), Vec3(Extents(), 0)}.Placed(transform().Matrix());
}

void SpriteRenderer::Draw(DrawList& list) const {
  if (!m_sprite || m_ring <= 0 || m_colour.a <= 0) return;
  if (!m_texture) m_texture = TextureOf(m_sprite);
  const Mat4& matrix = transform().Matrix();
  const Vec3 right = Vec3(matrix[0]) * Extents().x, up = Vec3(matrix[1]) * Extents().y, middle(matrix[3]);
  const uint32_t ink = m_colour.Ink();
  const auto corner = [&](Vec2 at) {  // -1 to 1 across the picture
    return LooseVertex{middle + right * at.x + up * at.y, {at.x * 0.5f + 0.5f, 0.5f - at.y * 0.5f}, ink};
  };
  if (m_ring >= 360) {
    auto quad = list.AddQuads(m_texture.get(), 1, middle);
    int i = 0;
    for (const Vec2 at : {Vec2(-1, -1), Vec2(-1, 1), Vec2(1, 1), Vec2(1, -1)}) quad[i++] = corner(at);
    return;
  }
  // Slices of an eighth around the middle, the last one as far as the ring goes.
  constexpr float kSlice = 45;
  // Dividing by the larger part pushes the point from the circle out to the square: 45 degrees
  // becomes (1, 1). Slices of 45 degrees therefore meet at the corners and never cut one off.
  const auto onEdge = [](float degrees) {
    const Vec2 way(std::sin(degrees * kRadians), std::cos(degrees * kRadians));
    return way / std::max(std::abs(way.x), std::abs(way.y));
  };
  // A ring of 100 degrees takes 3 slices, the last from 90 to 100.
  const int slices = static_cast<int>(std::ceil(m_ring / kSlice));
  auto quads = list.AddQuads(m_texture.get(), slices, middle);
  for (int i = 0; i < slices; ++i) {
    const float from = kSlice * static_cast<float>(i), to = std::min(from + kSlice, m_ring);
    quads[i * 4] = corner(Vec2(0));
    quads[i * 4 + 1] = corner(onEdge(from));
    // Repeating the corner folds the quad into a triangle.
    quads[i * 4 + 2] = quads[i * 4 + 3] = corner(onEdge(to));
  }
}

TextureRef TextureOf(Sprite sprite) {
  // The map holds weak pointers: a texture goes with its last user, and the next request draws it
  // again.
  static auto& textures = *new std::map<uint16_t, std::weak_ptr<const Texture>>;
  constexpr float kPixels = 160;  // high: sharp at a metre from the eye or two
  auto& known = textures[sprite.Index()];
  if (TextureRef texture = known.lock()) return texture;
  const Vec2 size = sprite.Size();
  const int width = std::max(1, static_cast<int>(kPixels * size.x / std::max(size.y, 1.0f)));
  auto texture = std::make_shared<const Texture>(sprite.Draw(width, static_cast<int>(kPixels)),
                                                 Texture::Settings{.edge = Texture::Edge::Clamp, .multiplied = true});
  known = texture;
  return texture;
}
