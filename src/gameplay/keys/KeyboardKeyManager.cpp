/*
 * Sets up what the keys of a scene share: mesh, letters, colours, player and sounds. Wake
 * publishes Instance, fills in what has been left unset and adds the ActiveKeyFieldList that steps
 * the fields. MakeKey and DrawLetters go together: the top of the key spans one cell of the 3 by 4
 * sheet, and a tiling per key moves it to a letter.
 */
#include "gameplay/keys/KeyboardKeyManager.h"

#include "characters/Character.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/drawing/Font.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "gameplay/keys/ActiveKeyFieldList.h"

namespace {

constexpr Colour kNeutral = Colours::Cloud;  // of fields for which there are no colours

// A stump with sloping sides, half of it below the ground, so that it never shows its foot. Its top has room for one of
// 3 x 4 letters.
MeshData MakeKey() {
  constexpr float kTop = 0.3f, kBottom = -0.36f, kTopHalf = 0.255f, kBottomHalf = 0.325f;
  const auto corner = [](int i, float half, float y) {
    const Vec2 at(i == 0 || i == 3 ? -half : half, i < 2 ? -half : half);
    return Vertex{.at = {at.x, y, at.y}};
  };
  MeshData key;
  for (int i = 0; i < 4; ++i) {
    const int next = (i + 1) % 4;
    Vertex corners[]{corner(i, kBottomHalf, kBottom), corner(next, kBottomHalf, kBottom), corner(next, kTopHalf, kTop),
                     corner(i, kTopHalf, kTop)};
    for (Vertex& vertex : corners) {
      vertex.normal = Normalized(Vec3(i == 1 ? 1 : i == 3 ? -1 : 0, 0.15f, i == 0 ? -1 : i == 2 ? 1 : 0));
      vertex.colour = Colour(Colours::White * (vertex.at.y > 0 ? 0.85f : 0.45f)).WithAlpha(1);
      // A point in the margin of a cell, where the sheet is white, so that no letter shows on the
      // sides.
      vertex.uv = Vec2(0.01f);
    }
    key.AddQuad(corners[3], corners[2], corners[1], corners[0]);
  }
  Vertex top[4];
  for (int i = 0; i < 4; ++i) {
    top[i] = corner(i, kTopHalf, kTop);
    top[i].normal = kUp;
    // From -0.255 to 0.255 becomes 0 to 1, then a third of the sheet one way and a quarter the
    // other.
    top[i].uv = (Vec2(top[i].at.x, top[i].at.z) / (2 * kTopHalf) + 0.5f) / Vec2(3, 4);
  }
  key.AddQuad(top[3], top[2], top[1], top[0]);
  return key;
}

TextureRef DrawLetters() {
  constexpr int kCell = 64;
  constexpr std::u32string_view kLetters = U"WOBLEYARDHI?";
  Picture sheet(3 * kCell, 4 * kCell, Colours::White);
  for (int i = 0; i < 12; ++i) {
    const Font& font = Font::Named("");
    const Coverage letter = font.Draw(font.Find(kLetters[static_cast<std::size_t>(i)]), kCell * 0.66f);
    // Cells are filled row by row: i = 7 goes to column 1 and row 2, whose corner is at 64, 128.
    // The letter is centred in its cell.
    const int left = i % 3 * kCell + (kCell - letter.width) / 2, top = i / 3 * kCell + (kCell - letter.height) / 2;
    for (int y = 0; y < letter.height; ++y)
      for (int x = 0; x < letter.width; ++x) {
        const float share = static_cast<float>(letter.shares[static_cast<std::size_t>(y * letter.width + x)]) / 255;
        sheet.At(left + x, top + y) = Colour(Lerp(Colours::White, Colours::Slate, share * 0.75f)).Packed();
      }
  }
  return std::make_shared<const Texture>(std::move(sheet));
}

}  // namespace

void KeyboardKeyManager::Wake() {
  Instance = *this;
  static const MeshRef key = Mesh::Make(MakeKey());
  static const MaterialRef letters = Material::Make({.texture = DrawLetters()});
  if (!m_mesh) m_mesh = key;
  if (!m_mat) m_mat = letters;
  // ColoursOf in KeyGroupRenderer divides by the number of palettes, so there must be one.
  if (m_colors.empty()) m_colors.push_back({kNeutral, kNeutral, kNeutral, kNeutral});
  if (Object* player = FindTagged(kPlayerTag); player && !m_player) m_player = player->transform();
  With<ActiveKeyFieldList>();
}

void KeyboardKeyManager::PlayKeySound() {
  // Calls within the cooldown are dropped, not put off: at 0.05 s, about 20 sounds a second at
  // most.
  if (Time::Now() < m_silentUntil) return;
  m_silentUntil = Time::Now() + m_soundCooldown;
  AudioManager::Play(m_keyboardSound.GetRandomClip());
}
