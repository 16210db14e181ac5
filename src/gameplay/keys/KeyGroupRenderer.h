#pragma once

#include "engine/graphics/Renderer.h"
#include "gameplay/keys/KeyboardKeyManager.h"
#include "gameplay/keys/PressableKeyField.h"

// Draws the keys of all fields below it: near the eye one by one, farther away as flat patches that look like them.
// Switched off, it shows none, and none can be pressed.
class KeyGroupRenderer : public Renderer {
 public:
  std::vector<Ref<PressableKeyField>> m_boxGroup;  // in the order of their keys
  int m_totalCnt = 0;                              // keys; each of these lists has as many
  std::vector<Mat4> m_matrix;                      // all zero in holes
  std::vector<Colour> KeyColors;
  std::vector<Vec4> KeyTiles;  // which letter each one has
  MaterialRef m_overrideMat;   // none: that of all keys

  void MoveKey(int key, Vec3 place) { m_matrix[static_cast<std::size_t>(key)][3] = Vec4(place, 1); }
  void PaintKeys();  // again, when its fields have taken other colours

  Bounds WorldBounds() const override { return m_bounds; }
  void Draw(DrawList& list) const override { DrawKeys(list); }
  void DrawKeys(DrawList& list) const;

 protected:
  void Begin() override;
  void TurnedOff() override;

 private:
  struct Patch {  // of keys without a hole
    Bounds bounds;
    int field, column, row, columns, rows;
  };
  const KeyColours& ColoursOf(const PressableKeyField& field) const;
  void AddPatches(int field);
  void DrawNear(DrawList& list, const Patch& patch) const;
  void DrawFromAfar(DrawList& list, const Patch& patch) const;

  Bounds m_bounds;
  std::vector<Patch> m_patches;
  mutable std::vector<TextureRef> m_fromAfar;  // of each field, painted when it is first seen
};
