/*
 * Builds the yard as a backdrop: hills, fence, trees, dancing figures and a slowly swaying camera.
 * OnGround ties it together, giving the height at which things stand on the big ball that AddHills
 * draws. AddYard places everything once; afterwards only the clips, the camera's tween and
 * ShowsOff go on. ShowsOff listens for new skins and wings on the hero and interrupts his dance
 * for a turn and a wave.
 */
#include "scenes/Yard.h"

#include "collections/clothes/Dressing.h"
#include "collections/clothes/PlayerSkinAssigner.h"
#include "collections/clothes/WingHolder.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/FixedRig.h"
#include "engine/models/Figure.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"

namespace {

constexpr float kRound = 60;  // the yard lies on top of a big ball

// The top of the ball is at y = 0 and the ground falls away from there: at x = 0, z = 6 it is
// about -0.3. The point must lie within kRound of the middle, or the root is of a negative number.
Vec3 OnGround(float x, float z) { return {x, std::sqrt(kRound * kRound - x * x - z * z) - kRound, z}; }

void AddHills() {
  const struct {
    Vec3 at, size;
    Colour colour;
  } hills[] = {{{0, -kRound, 0}, Vec3(2 * kRound), Colours::Grass},
               {{-15, -6, 40}, {26, 24, 20}, Colours::Green.Lighter(0.2f)},
               {{13, -7, 46}, {34, 30, 20}, Colours::Mint},
               {{-2, -8, 56}, {50, 32, 20}, Colours::Sky.Lighter(0.2f)}};
  for (const auto& hill : hills) {
    const int sides = hill.at.z > 0 ? 48 : 96;  // afar they look as round with fewer
    // The mesh has a diameter of 1, so the scale is the full size of the hill. For the ground it
    // is 2 * kRound, which has to agree with OnGround.
    Add<MeshRenderer>("Hill", {.at = hill.at, .scale = hill.size})
        .Show(Mesh::Make(Shapes::Sphere(0.5f, sides)), hill.colour)
        .SetCastsShadow(false);
  }
}

void AddFence() {
  const MeshRef pale = Mesh::Make(Shapes::Box({0.5f, 1.1f, 0.12f})),
                rail = Mesh::Make(Shapes::Box({0.85f, 0.14f, 0.08f}));
  for (int i = -12; i <= 12; ++i) {
    const Vec3 foot = OnGround(static_cast<float>(i) * 0.8f, 6);
    // The remainder keeps the sign of i, so the pales lean by -6 to 6 degrees: i = -11 gives -6, i
    // = 4 gives 3.
    Add<MeshRenderer>("Pale", {.at = foot + kUp * 0.5f, .turn = {0, 0, static_cast<float>(i % 3) * 3}}).Show(pale);
    for (const float height : {0.3f, 0.7f})
      Add<MeshRenderer>("Rail", {.at = foot + Vec3(0, height, 0.1f)}).Show(rail, Colours::Cloud);
  }
}

void AddTrees() {
  const struct {
    const char* model;
    float x, z, size;
  } trees[] = {{"tree", -4.6f, 9, 1.1f},   {"pine-tree", -7, 13, 1.3f}, {"tree", 4.4f, 10, 1},
               {"pine-tree", 2, 14, 1.2f}, {"pine-tree", -2.4f, 16, 1}, {"tree", 9, 12, 1.2f}};
  for (const auto& tree : trees)
    Add<Figure>(tree.model, {.model = tree.model, .at = OnGround(tree.x, tree.z), .scale = Vec3(tree.size)});
}

Figure& AddDancer(const char* model, Vec3 at) {
  // Both sides mirror each other: x = -1.15 gives 189.2 degrees, x = 1.15 gives 170.8.
  auto& dancer = Add<Figure>(model, {.model = model, .at = at, .turn = {0, 180 - at.x * 8, 0}});
  dancer.With<ClipPlayer>().Use("dance");
  return dancer;
}

// The player's own figure: he turns and waves when he has something new on.
class ShowsOff : public Component {
 protected:
  void Begin() override {
    m_rest = transform().LocalRotation();
    const auto changed = [this] { m_show = Start(Show()); };
    Get<PlayerSkinAssigner>().m_onSkinAssigned.Add(*this, changed);
    Get<WingHolder>().OnWingAssigned.Add(*this, changed);
  }

 private:
  Routine Show() {
    m_show.Stop();
    // A change may come in the middle of a turn. Without ending that tween and going back to
    // m_rest, the next full turn would start from a crooked angle and end there too.
    StopTweens(transform());
    transform().SetLocalRotation(m_rest);
    Get<ClipPlayer>().Use("wave");
    co_await Tween(transform()).Spin(kUp, 360).For(0.9f).Ease(Ease::InOutSine);
    co_await Seconds(1.4f);
    Get<ClipPlayer>().Use("dance");
  }

  Quat m_rest;
  RoutineHandle m_show;
};

// The gang that lives in the yard.
void AddDancers() {
  Object& hero = AddDancer("hero", OnGround(0, 0)).object();
  LetWearClothes(hero);
  // By the time it begins, ShowsOff needs a ClipPlayer, a PlayerSkinAssigner and a WingHolder to
  // be found from this object.
  hero.With<ShowsOff>();
  AddDancer("dino", OnGround(-1.15f, 1.3f));
  AddDancer("cat", OnGround(1.15f, 1.3f));
  AddDancer("robot", OnGround(-1.9f, 3));
  AddDancer("penguin", OnGround(1.9f, 3));
  const Vec3 top = OnGround(0, 3) + kUp;
  // The cylinder's centre is half its height below the top, so it stands on the ground and the
  // frog on it.
  Add<MeshRenderer>("Stage", {.at = top - kUp * 0.5f}).Show(Shapes::Cylinder(0.8f, 1), Colours::Orange);
  AddDancer("frog", top);
}

}  // namespace

void AddYard(const YardView& from) {
  AddHills();
  AddFence();
  AddTrees();
  AddDancers();
  Add<Camera>("Camera");
  auto& view = Add<FixedRig>("View", {.at = from.at, .turn = {from.pitch, 0, 0}});
  view.m_fieldOfView = 45;
  Tween(view.transform()).MoveBy({0.25f, 0, 0}).For(6).Ease(Ease::InOutSine).Repeat(kEndless, Cycle::ThereAndBack);
}
