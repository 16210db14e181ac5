#include "engine/interface/Image.h"

void Image::Build(const Settings& settings) {
  m_sprite = settings.sprite;
  m_box = settings.box;
  SetColour(settings.colour);
  CatchPointers(settings.catchesPointers);
  const Vec2 own = m_sprite.Size();
  rect().Hang(settings.at, {settings.size.x ? settings.size.x : own.x, settings.size.y ? settings.size.y : own.y});
}

void Image::SetSprite(Sprite sprite) {
  if (sprite == m_sprite) return;
  m_sprite = sprite;
  Changed();
}

void Image::SetTexture(TextureRef texture) {
  m_texture = std::move(texture);
  Changed();
}

void Image::SetBox(const Box& box) {
  m_box = box;
  Changed();
}

void Image::SetFill(float fill) {
  if (fill == m_fill) return;
  m_fill = fill;
  Changed();
}

void Image::SetFilling(Filling filling) {
  m_filling = filling;
  Changed();
}

void Image::FitInto(Vec2 box, float scale) {
  const Vec2 own = m_texture ? Vec2(m_texture->Width(), m_texture->Height()) : m_sprite.Size();
  if (own.x > 0 && own.y > 0) rect().SetSize(own * (std::min(box.x / own.x, box.y / own.y) * scale));
}

void Image::Paint(Painter& /*painter*/) {}
