/*
 * Builds an obstacle course: lanes of gaps, steps and slopes lead away in z from a flat start
 * area, each at its own x, beside a truss and two moving blocks. Apart from the truss, the solid
 * pieces go through AddBlock, which gives the mesh a collider of the same size. Once the scene is
 * built, Ferry keeps moving its block, and the wide trigger below the course sends a fallen player
 * back to the start.
 */
#include "characters/player/PlayerRig.h"
#include "engine/models/Figure.h"
#include "engine/motion/Mover.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/TriggerRelay.h"
#include "engine/scenes/Scenes.h"
#include "engine/time/Time.h"
#include "scenes/DeveloperCorner.h"

namespace {

MeshRenderer& AddBlock(Vec3 at, Vec3 size, Colour colour, Vec3 turn = kZero) {
  auto& block = Add<MeshRenderer>("Block", {.at = at, .turn = turn});
  block.Show(Shapes::Box(size).WrapTexture(4), colour).SetMaterial(Material::Tiled());
  block.With<BoxCollider>().SetSize(size);
  return block;
}

// Its top is at the given height.
MeshRenderer& AddPad(Vec3 top, Vec2 size, Colour colour) {
  // The block is 1 thick, so its centre lies 0.5 below the wanted top.
  return AddBlock(top - kUp * 0.5f, {size.x, 1, size.y}, colour);
}

void AddTruss(Vec3 foot, int height) {
  for (int i = 0; i < height; ++i) Add<Figure>("Rungs", {.model = "truss", .at = foot + kUp * static_cast<float>(i)});
  // One box covers all the rungs: with the foot at y = 0 and a height of 5, it is centred at 2.5
  // and spans 0 to 5.
  auto& truss = Add<BoxCollider>("Truss", {.at = foot + kUp * (0.5f * static_cast<float>(height)),
                                           .size = {1.2f, static_cast<float>(height), 0.5f}});
  truss.object().SetLayer(kTrussLayer);
}

class Ferry : public Component, public MoverController {
 public:
  Vec3 m_way{0};

  void UpdateMovement(Vec3& position, Quat&, float dt) override {
    m_time += dt;
    // The share of m_way goes from 0 to 1 and back as m_time goes from 0 over pi to 2 pi: a round
    // trip of about 6.3 seconds, slowest at both ends. Since m_way is read on each update, it can
    // still be set after the component was added.
    position = m_start + m_way * (0.5f - 0.5f * std::cos(m_time));
  }

 protected:
  void Wake() override {
    m_start = Position();
    With<Mover>().SetController(this);
  }

 private:
  Vec3 m_start{0};
  float m_time = 0;
};

// Each lane starts at z = 6 and leads away from the start.
void AddGaps(float x) {
  float z = 6;
  for (const float gap : {2.5f, 3.5f, 4.2f, 4.5f}) {
    AddPad({x, 0, z + 1.5f}, {3, 3}, Colours::Sky);
    // z is the near edge of the next pad: 6, 11.5, 18, 25.2, and 32.7 for the gold one.
    z += 3 + gap;
  }
  AddPad({x, 0, z + 1.5f}, {3, 3}, Colours::Gold);
}

void AddSteps(float x) {
  for (int i = 0; i < 10; ++i) {
    const float height = 0.3f * static_cast<float>(i + 1);
    AddBlock({x, height / 2, 8 + 0.5f * static_cast<float>(i)}, {3, height, 0.5f},
             i % 2 ? Colours::Cloud : Colours::Silver);
  }
  // The tenth step is 3 high and ends at z = 12.75, just where this pad begins.
  AddPad({x, 3, 14.75f}, {3, 4}, Colours::Mint);
  for (const float height : {0.8f, 1.2f, 1.6f})
    AddBlock({x - 1 + height, height / 2, 24 + 6 * height}, {3, height, 2}, Colours::Violet);
}

void AddSlopes(float x) {
  float z = 7;
  for (const float angle : {20.0f, 35.0f, 50.0f, 70.0f}) {
    // The slope is 3 long, measured along its face. At 20 degrees that gives a run of 2.82 and a
    // rise of 1.03, so its pad starts at z = 9.82, and 4 units stay free behind the pad.
    const float run = 3 * std::cos(angle * kRadians), rise = 3 * std::sin(angle * kRadians);
    AddBlock({x, rise / 2 - 0.25f, z + run / 2}, {3, 0.5f, 3}, Colours::Grass, {-angle, 0, 0});
    AddPad({x, rise, z + run + 1}, {3, 2}, Colours::Forest);
    z += run + 6;
  }
}

}  // namespace

SCENE(playground) {
  const PlayerRig player = AddPlayer({.at = {0, 0, -2}});
  AddPad(kZero, {60, 12}, Colours::Sand);
  AddPad({0, -3, 26}, {60, 46}, Colours::Grass);
  auto& tooLow = Add<BoxCollider>("Too low", {.at = {0, -3, 26}, .scale = {400, 1, 400}, .trigger = true});
  // The rig is captured by value because the local variable is gone by the time somebody falls.
  tooLow.With<TriggerRelay>().OnEntered = [player](Collider&) { player.Teleport({0, 0, -2}, 0); };

  AddDeveloperCorner(tooLow.object());

  AddGaps(0);
  AddPad({5, 0, 16}, {4, 24}, Colours::Sand);
  AddSteps(5);
  AddPad({-5, 0, 18}, {4, 26}, Colours::Sand);
  AddSlopes(-5);

  AddPad({10, 0, 10}, {4, 8}, Colours::Sand);
  AddTruss({10, 0, 10}, 5);
  // The near edge, z = 10.25, meets the back of the truss, and both end at height 5.
  AddPad({10, 5, 12.25f}, {4, 4}, Colours::Coral);
  AddBlock({15, 3.1f, 0}, {6, 0.4f, 6}, Colours::Coral);  // no room to jump high

  AddBlock({-10, -0.25f, 9}, {3, 0.5f, 3}, Colours::Moving).With<Ferry>().m_way = {0, 0, 10};
  AddBlock({-14, -0.25f, 9}, {3, 0.5f, 3}, Colours::Moving).With<Ferry>().m_way = {0, 5, 0};
}
