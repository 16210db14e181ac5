/*
 * Builds a board on posts with a canvas on its front, and on request a second canvas on its back.
 * ShowBehind copies the front canvas as it is at that moment. From then on SaysTheSame carries
 * over texts, sprites and their visibility in every late frame.
 */
#include "props/Signboard.h"

#include "engine/graphics/MeshRenderer.h"
#include "engine/interface/Lists.h"
#include "engine/interface/Text.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scenes/Scene.h"

namespace {

// On a copy of a canvas: says what the other one says.
class SaysTheSame : public Component {
 public:
  Ref<const WorldCanvas> m_front;

 protected:
  void LateFrame() override {
    Follow<Text>([](Text& mine, const Text& its) { mine.SetText(its.GetText()); });
    Follow<Image>([](Image& mine, const Image& its) { mine.SetSprite(its.GetSprite()); });
  }

 private:
  template <class T, class Take>
  void Follow(const Take& take) const {
    // Partners are matched by the order in which they are found, so both canvases need the same
    // structure. Surplus ones on either side are left alone.
    const auto mine = object().FindAllBelow<T>(Search::All), its = m_front->object().FindAllBelow<T>(Search::All);
    for (std::size_t i = 0; i < std::min(mine.size(), its.size()); ++i) {
      // Goes for objects with a text or an image; hiding a bare container on the front is not
      // carried over.
      mine[i]->object().SetActive(its[i]->object().ActiveSelf());
      take(*mine[i], *its[i]);
    }
  }
};

}  // namespace

WorldCanvas& AddSignboard(const char* name, Vec3 at, float yaw, Vec2 size, const std::function<void()>& contents) {
  constexpr float kUnit = 0.01f;
  // `size` is in canvas units: 400 by 200 makes 4 m by 2 m.
  const Vec2 metres = size * kUnit;
  auto& board = Add<MeshRenderer>(name, {.at = at + kUp * (0.9f + metres.y / 2), .turn = {0, yaw, 0}});
  board.Show(Shapes::Box({metres.x + 0.25f, metres.y + 0.25f, 0.16f}, 0.05f), Colours::Brown);
  board.With<BoxCollider>().SetSize({metres.x + 0.25f, metres.y + 0.25f, 0.3f});
  const Inside inside(board);
  Add<MeshRenderer>("Back", {.at = {0, 0, 0.08f}}).Show(Shapes::Box({metres.x, metres.y, 0.04f}, 0.01f), Colours::Navy);
  // A post reaches from 0.1 m above the panel's lower edge to 1.1 m below it. That edge is 0.9 m
  // above `at`, so the foot is sunk 0.2 m into the ground.
  for (const float side : {-0.4f, 0.4f})
    Add<MeshRenderer>("Post", {.at = {side * metres.x, -metres.y / 2 - 0.5f, 0.05f}})
        .Show(Shapes::Box({0.16f, 1.2f, 0.16f}, 0.03f), Colours::Brown);
  return Add<WorldCanvas>("Board", {.at = {0, 0, -0.1f}, .size = size, .unit = kUnit}, [&] {
    Add<Column>({.at = At::Fill(), .gap = 4, .padding = 10, .colour = Colours::Navy, .box = {.round = 20}}, contents);
  });
}

void ShowBehind(const WorldCanvas& front) {
  const Transform& there = front.transform();
  auto& back = Copy(front, CopyTo{.parent = front.object().Parent()});
  // The front's z of -0.1 becomes 0.13, while the painted back ends at 0.1.
  back.transform().SetLocalPosition(there.LocalPosition() * Vec3(1, 1, -1.3f));  // clear of the painted back
  back.transform().SetLocalEulerAngles({0, 180, 0});
  back.With<SaysTheSame>().m_front = front;
}
