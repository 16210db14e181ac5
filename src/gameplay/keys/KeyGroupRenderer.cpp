/*
 * Lays out the keys of all fields below this object in shared lists and draws them in patches.
 * Begin has the fields lay themselves, gives their keys consecutive numbers, fills m_matrix and
 * cuts the fields into patches without holes; PaintKeys then chooses the colours. DrawKeys goes
 * through the patches in view and draws them key by key or as one flat picture. Fields move their
 * keys through MoveKey, which changes m_matrix, so sinking shows near the eye but not in the flat
 * pictures.
 */
#include "gameplay/keys/KeyGroupRenderer.h"

#include "engine/graphics/DrawList.h"
#include "engine/maths/Random.h"

namespace {

constexpr int kPatch = 8;        // keys along a side, at most
constexpr float kNear = 14;      // metres from the eye within which each key is drawn
constexpr int kPixels = 8;       // of a key in the pictures from afar
constexpr float kPlate = 0.27f;  // how high they lie: just below the tops, for a scale of 1

// The same colour for the same key each time, and no pattern.
uint32_t Hash(uint32_t x) {
  x ^= x >> 16;
  x *= 0x7FEB352D;
  x ^= x >> 15;
  x *= 0x846CA68B;
  x ^= x >> 16;
  return x;
}

// Keys seen from above, with the dark between them; the first column is at the left, the first row at the bottom.
template <class ColourOf>
TextureRef PaintFromAfar(int columns, int rows, const ColourOf& colourOf) {
  Picture picture(columns * kPixels, rows * kPixels);
  for (int y = 0; y < picture.height; ++y)
    for (int x = 0; x < picture.width; ++x) {
      // Picture rows run downwards and key rows upwards: with 8 rows, y = 0 belongs to row 7.
      const Colour key = colourOf(x / kPixels, rows - 1 - y / kPixels);
      const bool gap = x % kPixels == 0 || y % kPixels == kPixels - 1;
      picture.At(x, y) = Colour(Vec4(Vec3(key) * (gap ? 0.6f : 1), 1)).Packed();
    }
  return std::make_shared<const Texture>(std::move(picture));
}

}  // namespace

void KeyGroupRenderer::Begin() {
  m_boxGroup.clear();
  m_totalCnt = 0;
  for (PressableKeyField* field : object().FindAllBelow<PressableKeyField>(Search::All)) {
    field->m_parentGroup = *this;
    // Numbers run on from field to field: after a first one of 12 keys, the next starts at 12. Lay
    // must come before the count is added, as it works it out.
    field->m_startId = m_totalCnt;
    field->Lay();
    m_totalCnt += field->m_totalCnt;
    m_boxGroup.emplace_back(*field);
  }
  // A zero matrix stands for a hole; AddPatches goes by it, so a field's matrices must be filled
  // first.
  m_matrix.assign(static_cast<std::size_t>(m_totalCnt), Mat4(0));
  m_patches.clear();
  m_bounds = {};
  for (std::size_t i = 0; i < m_boxGroup.size(); ++i) {
    const PressableKeyField& field = *m_boxGroup[i];
    for (int column = 0; column < field.Columns(); ++column)
      for (int row = 0; row < field.Rows(); ++row)
        if (const Vec3 centre = field.KeyCentre(column, row); !field.IsInHole(centre))
          m_matrix[static_cast<std::size_t>(field.KeyAt(column, row))] =
              Placement(centre, field.transform().Rotation(), Vec3(field.m_keyScale));
    AddPatches(static_cast<int>(i));
  }
  // Just the missing ones are added, so that keys keep their letters when Begin runs again.
  while (static_cast<int>(KeyTiles.size()) < m_totalCnt) {
    const int letter = Random::Below(0, 12);
    KeyTiles.emplace_back(1, 1, static_cast<float>(letter % 3) / 3, static_cast<float>((letter + 1) / 3) / 4);
  }
  PaintKeys();
}

void KeyGroupRenderer::TurnedOff() {
  Renderer::TurnedOff();
  for (const auto& field : m_boxGroup)
    if (field) field->Rest();
}

// Whole squares of keys, and smaller pieces around holes.
void KeyGroupRenderer::AddPatches(int index) {
  const PressableKeyField& field = *m_boxGroup[static_cast<std::size_t>(index)];
  std::vector<bool> done(static_cast<std::size_t>(field.m_totalCnt));
  const auto at = [&](int column, int row) { return static_cast<std::size_t>(column * field.Rows() + row); };
  const auto isFree = [&](int column, int row) {
    return !done[at(column, row)] && m_matrix[static_cast<std::size_t>(field.m_startId) + at(column, row)] != Mat4(0);
  };
  // Grows a patch from each key not yet covered: first along its column, then by whole columns of
  // the same height.
  for (int column = 0; column < field.Columns(); ++column)
    for (int row = 0; row < field.Rows(); ++row) {
      if (!isFree(column, row)) continue;
      Patch patch{{}, index, column, row, 1, 1};
      // Patches end at multiples of kPatch or at the edge of the field: in one of 20 columns, a
      // patch from column 5 stops before 8, and one from column 17 before 20.
      const int lastColumn = std::min((column / kPatch + 1) * kPatch, field.Columns());
      const int lastRow = std::min((row / kPatch + 1) * kPatch, field.Rows());
      while (row + patch.rows < lastRow && isFree(column, row + patch.rows)) ++patch.rows;
      const auto columnIsFree = [&](int next) {
        for (int i = 0; i < patch.rows; ++i)
          if (!isFree(next, row + i)) return false;
        return true;
      };
      while (column + patch.columns < lastColumn && columnIsFree(column + patch.columns)) ++patch.columns;
      for (int x = 0; x < patch.columns; ++x)
        for (int y = 0; y < patch.rows; ++y) {
          done[at(column + x, row + y)] = true;
          patch.bounds.Add(Bounds::Around(field.KeyCentre(column + x, row + y), Vec3(field.Pitch())));
        }
      m_bounds.Add(patch.bounds);
      m_patches.push_back(patch);
    }
}

const KeyColours& KeyGroupRenderer::ColoursOf(const PressableKeyField& field) const {
  const auto& palettes = KeyboardKeyManager::Instance->m_colors;
  // A number beyond the list starts again: with 3 palettes, 4 gives the second. The manager's Wake
  // sees to it that there is at least one.
  return palettes[static_cast<std::size_t>(field.m_colorId) % palettes.size()];
}

void KeyGroupRenderer::PaintKeys() {
  // The pictures hold the old colours, so they are dropped here and painted again when next
  // needed.
  m_fromAfar.assign(m_boxGroup.size(), nullptr);
  if (!KeyboardKeyManager::Instance) return;
  KeyColors.resize(static_cast<std::size_t>(m_totalCnt));
  for (const auto& field : m_boxGroup)
    for (int key = field->m_startId; key < field->m_startId + field->m_totalCnt; ++key)
      KeyColors[static_cast<std::size_t>(key)] =
          ColoursOf(*field)[Hash(static_cast<uint32_t>(key) ^ field->m_seed) & 3];
}

void KeyGroupRenderer::DrawKeys(DrawList& list) const {
  if (!KeyboardKeyManager::Instance) return;
  const View& view = list.GetView();
  for (const Patch& patch : m_patches) {
    if (!view.Sees(patch.bounds)) continue;
    // Measured to the nearest point of the patch, so that no part of it within kNear is drawn
    // flat.
    if (Distance(patch.bounds.Closest(view.position), view.position) < kNear)
      DrawNear(list, patch);
    else
      DrawFromAfar(list, patch);
  }
}

void KeyGroupRenderer::DrawNear(DrawList& list, const Patch& patch) const {
  const KeyboardKeyManager& manager = *KeyboardKeyManager::Instance;
  const PressableKeyField& field = *m_boxGroup[static_cast<std::size_t>(patch.field)];
  Look look(m_overrideMat ? *m_overrideMat : *manager.m_mat);
  for (int column = patch.column; column < patch.column + patch.columns; ++column)
    for (int row = patch.row; row < patch.row + patch.rows; ++row) {
      const auto key = static_cast<std::size_t>(field.KeyAt(column, row));
      look.colour = KeyColors[key];
      look.tiling = KeyTiles[key];
      list.Add(*manager.m_mesh, 0, look, m_matrix[key]);
    }
}

void KeyGroupRenderer::DrawFromAfar(DrawList& list, const Patch& patch) const {
  static const MeshRef plate = Mesh::Make(Shapes::Plane());
  static const TextureRef white = PaintFromAfar(kPatch, kPatch, [](int, int) { return Colours::White; });
  const PressableKeyField& field = *m_boxGroup[static_cast<std::size_t>(patch.field)];
  const KeyColours& colours = ColoursOf(field);
  // Where all four colours are alike, the shared white picture is tinted instead of painting one
  // for the field.
  const bool isPlain = std::ranges::all_of(colours, [&](Colour colour) { return colour == colours[0]; });
  TextureRef& painted = m_fromAfar[static_cast<std::size_t>(patch.field)];
  if (!painted)
    painted = isPlain ? white : PaintFromAfar(field.Columns(), field.Rows(), [&](int column, int row) {
      return KeyColors[static_cast<std::size_t>(field.KeyAt(column, row))];
    });

  const Vec2 all = isPlain ? Vec2(kPatch) : Vec2(field.Columns(), field.Rows());
  const Vec2 size(patch.columns, patch.rows), from(patch.column, patch.row);
  const Vec3 middle = (field.KeyCentre(patch.column, patch.row) +
                       field.KeyCentre(patch.column + patch.columns - 1, patch.row + patch.rows - 1)) /
                      2.0f;
  Look look(*Material::Plain());
  look.texture = painted.get();
  look.colour = isPlain ? colours[0] : Colours::White;
  // Scale, then offset, in the picture: in a painted field of 20 by 10 keys, an 8 by 8 patch from
  // column 8 and row 0 has 0.4, 0.8, 0.4 and 0. The white picture is 8 keys wide, so there the
  // same patch has an offset of 1 and the picture repeats.
  look.tiling = {size.x / all.x, size.y / all.y, from.x / all.x, from.y / all.y};
  list.Add(*plate, 0, look,
           Placement(middle + field.transform().Up() * (kPlate * field.m_keyScale), field.transform().Rotation(),
                     {size.x * field.Pitch(), 1, size.y * field.Pitch()}));
}
