/*
 * Shows the skins, wings, pets and eggs, each collection on one wall that fits the view. A scene
 * tells Wall how many things will come; Wall then sets up camera, backdrop and shelves, and Next
 * gives out the places. The things come from the collections' own lists, so a new skin or pet
 * shows up by itself.
 */
#include "collections/clothes/WingHolder.h"
#include "collections/items/EggsData.h"
#include "collections/items/PetItem.h"
#include "collections/items/SkinShopData.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/FixedRig.h"
#include "engine/scenes/Scenes.h"

#include <fmt/format.h>

// All that players collect, to be judged by eye.

namespace {

constexpr Vec2 kCell{1.7f, 2.15f};

// A shelf wall that is seen whole; the first thing stands at its top left.
class Wall {
 public:
  // Ten things in 4 columns need 3 rows, rounded up, so the wall is 6.8 wide and 6.45 high. The
  // first stands at x -2.55 and y 4.3: half a cell in from the left, and on the top shelf.
  Wall(int count, int columns, float scale = 1) : m_columns(columns), m_scale(scale) {
    constexpr float kFieldOfView = 30, kSpare = 1.04f;
    const int rows = (count + columns - 1) / columns;
    const Vec2 size = kCell * Vec2(columns, rows) * scale;
    m_top = size.y - kCell.y * scale;
    m_left = -size.x / 2 + kCell.x * scale / 2;
    // Height that an upright 9:16 screen must see to hold the whole width too: 6.8 wide needs
    // 12.09, more than the 6.45 of the rows, and with the spare 12.57.
    const float height = std::max(size.y, size.x * 16 / 9) * kSpare;
    Add<Camera>("Camera");
    // Half the height over the tangent of half the angle: 12.57 high at 30 degrees is seen whole
    // from about 23.5 away.
    const float away = height / 2 / std::tan(kFieldOfView / 2 * kRadians);
    Add<FixedRig>("View", {.at = {0, size.y / 2, -away}}).m_fieldOfView = kFieldOfView;
    Add<MeshRenderer>("Wall", {.at = {0, size.y / 2, 1.1f}})
        .Show(Shapes::Box({size.x + 8, height + 8, 0.2f}), Colours::Sky)
        .SetCastsShadow(false);
    for (int row = 0; row < rows; ++row)
      Add<MeshRenderer>("Shelf", {.at = {0, static_cast<float>(row) * kCell.y * scale - 0.05f, 0}})
          .Show(Shapes::Box({size.x, 0.1f, 1.6f}), Colours::White)
          .SetCastsShadow(false);
  }

  // Goes along a row, then down to the next. More calls than the count given to the constructor
  // would land below the lowest shelf.
  Vec3 Next() {
    const int column = m_count % m_columns, row = m_count / m_columns;
    ++m_count;
    return {m_left + static_cast<float>(column) * kCell.x * m_scale,
            m_top - static_cast<float>(row) * kCell.y * m_scale, 0};
  }

 private:
  int m_columns;
  float m_scale, m_top = 0, m_left = 0;
  int m_count = 0;
};

Figure& AddSkin(const SkinShopData& skin, Vec3 at, float yaw) {
  auto& figure = Add<Figure>(skin.m_itemName, {.model = skin.Model(), .at = at, .turn = {0, yaw, 0}});
  figure.With<ClipPlayer>().Use("idle");
  return figure;
}

void AddSkins(float yaw) {
  Wall wall(static_cast<int>(kSkins->size()), 4);
  for (const SkinShopData& skin : *kSkins) AddSkin(skin, wall.Next(), yaw);
}

// Puts on one pair after another, two seconds each.
class TriesWings : public Component {
 protected:
  void Begin() override {
    // The remainder starts the list again after its last pair. WingHolder is looked up on the same
    // object, so it must be there.
    Every(
        2, [this] { Get<WingHolder>().Wear(&(*kWings)[m_next++ % kWings->size()]); }, 0);
  }

 private:
  std::size_t m_next = 0;
};

}  // namespace

SCENE(gallery_skins) { AddSkins(170); }
// 190 degrees from the turn above, so the backs are seen.
SCENE(gallery_skins_behind) { AddSkins(-20); }

SCENE(gallery_wings) {
  Wall wall(static_cast<int>(kSkins->size()), 4);
  for (const SkinShopData& skin : *kSkins) {
    Figure& figure = AddSkin(skin, wall.Next(), -14);
    // Its place is already taken, so a skin that is passed over still stands on the wall.
    if (skin.m_wingAvailable) continue;
    figure.With<WingHolder>();
    figure.With<TriesWings>();
  }
}

SCENE(gallery_pets) {
  const char* eggs[] = {"meadow", "kitchen", "night", "lava", "star"};
  // Pets and eggs share the wall, so both must be counted before the first is placed.
  Wall wall(static_cast<int>(kPets->size() + std::size(eggs)), 5, 0.58f);
  for (const PetItem& pet : *kPets)
    Add<Figure>(pet.m_itemName, {.model = pet.Model(), .at = wall.Next(), .turn = {0, 165, 0}});
  for (const char* egg : eggs)
    Add<Figure>(egg, {.model = fmt::format("eggs/{}", egg), .at = wall.Next(), .turn = {0, 170, 0}});
}
