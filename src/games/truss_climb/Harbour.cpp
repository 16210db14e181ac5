/*
 * Builds what the three maps share, a sea and a roped edge, and returns the three places that
 * differ in colours and scenery. AddHarbours adds the sea and the edge once and then hands the
 * same pier settings to every AddClimbPlace, so a change of kPier or kMiddle moves the ground, the
 * ropes and the fences together. The looks are plain data and have to be fitted to those numbers
 * by hand.
 */
#include "games/truss_climb/Harbour.h"

#include "characters/Layers.h"
#include "props/course/Sea.h"

namespace {

// Around kMiddle this reaches from -19 to 19 in x and from -30 to 18 in z. All the scenery below
// is listed outside of that but the two penguins of the ice port, so a larger pier could run into
// the nearest pieces.
constexpr Vec3 kPier{38, 1, 48};  // whoever walks off the top of the mast comes down on it
constexpr Vec3 kMiddle{0, 0, -6};
constexpr float kWater = -3;

// Ahead of him there is more room the farther it is: what shall be seen at the start stands there.
const ClimbLook kOldHarbour{.name = "Old harbour",
                            .picture = "model/truss_climb/harbour-crane",
                            .ground = Colour::Hex(0xC98F5E),
                            .sky = Colour::Hex(0x33739E),
                            .horizon = Colour::Hex(0xE4ECEA),
                            .scenery = {{"truss_climb/harbour-crane", {11, kWater, 29}, 155, 1.2f},
                                        {"truss_climb/pier-shed", {-11, -1, 25}, 15, 1.2f},
                                        {"truss_climb/pier-shed", {-25, -1, 4}, -60},
                                        {"truss_climb/pier-shed", {26, -1, -6}, 75, 1.1f},
                                        {"lighthouse", {-26, -2, 78}, 0, 2.6f},
                                        {"shipwreck", {52, -3, 48}, 30, 1.6f}}};

const ClimbLook kPalmBay{.name = "Palm bay",
                         .picture = "model/palm-tree",
                         .ground = Colour::Hex(0xF0D3A0),
                         .sky = Colour::Hex(0x2FA7B8),
                         .horizon = Colour::Hex(0xFFE9C9),
                         .scenery = {{"palm-tree", {-9, -1, 24}, 20, 4},
                                     {"palm-tree", {-15, -1, 30}, 140, 5},
                                     {"palm-tree", {13, -1, 26}, 70, 4.6f},
                                     {"palm-tree", {24, -1, -2}, 200, 3.8f},
                                     {"palm-tree", {-24, -1, -6}, 90, 4.4f},
                                     {"straw-hut", {9, -0.5f, 31}, 180, 2.2f},
                                     {"shipwreck", {-32, -3, 70}, -40, 2.4f}}};

const ClimbLook kIcePort{.name = "Ice port",
                         .picture = "model/pine-tree",
                         .ground = Colour::Hex(0xE6F2FA),
                         .sky = Colour::Hex(0x26386E),
                         .horizon = Colour::Hex(0x9FC6E8),
                         .scenery = {{"pine-tree", {-9, -1, 25}, 0, 3.4f},
                                     {"pine-tree", {-13, -1, 29}, 90, 4.4f},
                                     {"pine-tree", {12, -1, 26}, 30, 3.2f},
                                     {"pine-tree", {25, -1, 0}, 60, 4},
                                     {"truss_climb/pier-shed", {-25, -1, -4}, -75, 1.1f},
                                     {"penguin", {6.5f, 0, 14}, 200, 1.4f, true},
                                     {"penguin", {8.5f, 0, 15}, 170, 1, true},
                                     {"lighthouse", {24, -2, 78}, 0, 2.6f}}};

// Posts with a rope, and nobody gets past them.
void AddEdge() {
  // Made once and shown by all 28 posts, 6 on each short side and 8 on each long one.
  const MeshRef post = Mesh::Make(Shapes::Cylinder(0.3f, 1.3f, 0.08f, 10)), cap = Mesh::Make(Shapes::Sphere(0.38f, 10));
  for (int side = 0; side < 4; ++side) {
    const bool across = side % 2 == 0;
    // Each side is laid out as if it were the far one and then turned about kMiddle: the first is
    // 38 long and 24 away, the next, turned by 90 degrees, 48 long and 19 away.
    const float length = across ? kPier.x : kPier.z, away = (across ? kPier.z : kPier.x) / 2;
    const Inside edge(AddObject("Edge", {.at = kMiddle, .turn = {0, 90.0f * static_cast<float>(side), 0}}));
    // It reaches from -2 to 42 in height, far above the rope, which gets no collider of its own
    // here.
    auto& fence = Add<BoxCollider>("Fence", {.at = {0, 20, away}, .size = {length, 44, 1}});
    fence.object().SetLayer(kFenceLayer);
    Add<MeshRenderer>("Rope", {.at = {0, 0.85f, away - 0.4f}})
        .Show(Shapes::Box({length, 0.12f, 0.12f}, 0.02f), Colour::Hex(0xFFF1D6));
    const int posts = ToInt(length / 6);
    for (int i = 0; i < posts; ++i) {
      // Spread about the middle with half a gap left at each end: 6 posts on 38 metres stand 6.33
      // apart and the first is at -15.83, so no two sides put a post into the same corner.
      const float x =
          (static_cast<float>(i) + 0.5f - static_cast<float>(posts) / 2) * length / static_cast<float>(posts);
      Add<MeshRenderer>("Post", {.at = {x, 0.6f, away - 0.4f}}).Show(post, Colour::Hex(0x24418E));
      Add<MeshRenderer>("Cap", {.at = {x, 1.3f, away - 0.4f}}).Show(cap, Colours::White);
    }
  }
}

}  // namespace

std::vector<ClimbPlace> AddHarbours() {
  Add<Sea>(
      "Sea",
      {.height = kWater, .colour = Colour::Hex(0x2E8FB5), .foam = Colour::Hex(0x55B2CF), .width = 7000, .wave = 50});
  AddEdge();
  const Platform::Settings pier{.at = kMiddle, .size = kPier, .ground = Ground::Boards};
  return {AddClimbPlace(kOldHarbour, pier), AddClimbPlace(kPalmBay, pier), AddClimbPlace(kIcePort, pier)};
}
