#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "gameplay/keys/KeyGroupRenderer.h"

// One of the bridge's tiles: a small keyboard of a single colour on a block of the same. Whoever stands on it when it
// is hidden falls.
class Bridge_Tile : public KeyGroupRenderer {
 public:
  struct Settings {
    float size = 5;  // metres from tile to tile
  };
  void Build(const Settings& settings);

  int ColorIndex = 0;
  void SetColor(int palette);

  bool IsVisible() const { return object().ActiveSelf(); }
  void Show() { object().SetActive(true); }
  void Hide() { object().SetActive(false); }
  void Drop();  // hides it, and lets its picture fall

  void Draw(DrawList&) const override {}  // the bridge draws all tiles

 protected:
  void Wake() override;
  void Destroyed() override;

 private:
  Ref<MeshRenderer> m_block;
};
