/*
 * Builds a tile from solid ground, a block to look at and a trigger with the keys, and signs it on
 * and off with the game manager and the tile renderer. SetColor keeps keys and block to one
 * palette. Showing and hiding switch the whole object, so a hidden tile no longer carries anybody.
 */
#include "games/colour_bridge/Bridge_Tile.h"

#include "engine/scenes/Scene.h"
#include "games/colour_bridge/Bridge_GameManager.h"
#include "games/colour_bridge/Bridge_TileRenderer.h"

namespace {
constexpr float kGap = 0.1f;  // between the keys of two tiles
constexpr float kThickness = 0.8f;
}  // namespace

void Bridge_Tile::Build(const Settings& settings) {
  auto& ground = With<BoxCollider>();
  ground.SetSize({settings.size, kThickness, settings.size});
  // Puts the top at the tile's own height: 0.8 thick and centred at -0.4, it reaches from -0.8 to
  // 0.
  ground.SetCentre({0, -kThickness / 2, 0});
  m_block = Add<MeshRenderer>("Block");
  // Only the picture has the gap: at size 5 the block is 4.9 wide, while the ground keeps the full
  // 5 and leaves no slit between neighbours.
  m_block->Show(
      Shapes::Box({settings.size - kGap, kThickness, settings.size - kGap}, 0.08f).Move({0, -kThickness / 2, 0}));
  auto& box = Add<PressableKeyField>("Keyboard").With<BoxCollider>();
  box.SetTrigger();
  box.SetSize({settings.size - kGap, 0.5f, settings.size - kGap});
  box.SetCentre({0, 0.25f, 0});
}

void Bridge_Tile::Wake() {
  if (Bridge_GameManager::Instance) Bridge_GameManager::Instance->RegisterTile(*this);
  if (Bridge_TileRenderer::Instance) Bridge_TileRenderer::Instance->RegisterTile(*this);
}

void Bridge_Tile::Destroyed() {
  KeyGroupRenderer::Destroyed();
  if (Bridge_GameManager::Instance) Bridge_GameManager::Instance->UnregisterTile(*this);
  if (Bridge_TileRenderer::Instance) Bridge_TileRenderer::Instance->UnregisterTile(*this);
}

void Bridge_Tile::SetColor(int palette) {
  ColorIndex = palette;
  for (PressableKeyField* field : object().FindAllBelow<PressableKeyField>(Search::All)) field->m_colorId = palette;
  PaintKeys();
  // The palette must be a valid index into m_colors; the block takes its first colour, darkened.
  if (KeyboardKeyManager::Instance)
    m_block->SetColour(KeyboardKeyManager::Instance->m_colors[static_cast<std::size_t>(palette)].front().Darker(0.25f));
}

void Bridge_Tile::Drop() {
  // Asked before Hide, which would make the answer no.
  if (IsVisible() && Bridge_TileRenderer::Instance) Bridge_TileRenderer::Instance->LetFall(*m_block);
  Hide();
}
