/*
 * Builds the leg with the traffic light: a road with kerbs, standing cars as cover, an arch with a
 * lamp, and the component that runs the game. One material goes to kerbs, lamp and controller
 * alike. The controller starts inactive and is activated through the checkpoint's enter relay, so
 * the course must already have its checkpoint when this leg is built.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/navigation/NavSurface.h"
#include "games/obby_course/CourseBuilder.h"
#include "games/obby_course/Obby_TrafficLight.h"

namespace {

constexpr float kStart = CourseBuilder::kEdge, kEnd = 37 - CourseBuilder::kEdge, kWidth = 8;
constexpr Vec3 kMiddle{0, 0, (kStart + kEnd) / 2};

void AddRoad(const MaterialRef& light) {
  Add<Platform>("Road", {.at = kMiddle, .size = {kWidth, 0.6f, kEnd - kStart}, .colour = Colours::Slate})
      .With<NavSurface>()
      .m_ignored = true;  // nobody strolls here
  const MeshRef line = Mesh::Make(Shapes::Plane({0.3f, 2}));
  // The first line lies 8 metres in, which leaves the start of the road free for the writing.
  for (float z = kStart + 8; z < kEnd; z += 4)
    Add<MeshRenderer>("Line", {.at = {0, 0.01f, z}}).Show(line).SetCastsShadow(false);
  for (const float side : {-1.0f, 1.0f}) {
    // Centred at 3.8 and 0.4 wide, each kerb covers 3.6 to 4 and ends flush with the road.
    auto& kerb = Add<BoxCollider>(
        "Kerb", {.at = kMiddle + Vec3(side * (kWidth / 2 - 0.2f), 0.3f, 0), .size = {0.4f, 0.6f, kEnd - kStart}});
    kerb.With<MeshRenderer>().Show(Shapes::Box(kerb.Size())).SetMaterial(light);
  }
  Add<WorldCanvas>("Rule", {.at = {0, 0.02f, kStart + 3}, .turn = {90, 0, 0}, .size = {700, 400}},
                   [] { Add<Text>({.text = "FREEZE\nON RED", .textSize = 110, .outline = 0}); });
}

void AddTrafficJam() {
  // Cars are 1.8 wide, so at x = 2.3 they cover 1.4 to 3.2. A lane of 2.8 metres stays free in the
  // middle, and the waypoints run along it.
  const struct {
    const char* model;
    float x, z;
  } stuck[] = {{"car", -2.3f, 12.5f}, {"van", 2.3f, 15}, {"car", 2.3f, 20}, {"car", -2.3f, 22}, {"van", -2.3f, 27}};
  for (const auto& one : stuck) {
    // The object sits on the ground and only the box is raised by half its height, so the model
    // inside needs no offset.
    auto& body = Add<BoxCollider>("Car", {.at = {one.x, 0, one.z}, .size = {1.8f, 1.8f, 3.4f}, .centre = {0, 0.9f, 0}});
    const Inside car(body);
    Add<Figure>(one.model, {.model = one.model}).With<ClipPlayer>().Use("drive");
  }
}

// Wider than the road, 12 against 8 metres, so nobody slips past at the kerb.
TriggerRelay& AddGate(const char* name, float z) {
  auto& box = Add<BoxCollider>(name, {.at = {0, 2, z}, .size = {12, 4, 1}, .trigger = true});
  return box.With<TriggerRelay>();
}

}  // namespace

void AddTrafficLane(CourseBuilder& course) {
  // Must stay a single material: a copy for the lamp or the kerbs would miss a change made through
  // the controller's reference.
  const MaterialRef light = Material::Make({.colour = Colours::Green, .glow = 1});
  AddRoad(light);
  AddTrafficJam();
  course.Via({0, 0, 12});
  course.Via({0, 0, 24});

  // Everything added after this counts from the arch, not from the start of the leg.
  const Inside arch(AddObject("Arch", {.at = {0, 0, kEnd - 0.5f}}));
  for (const float side : {-1.0f, 1.0f})
    Add<MeshRenderer>("Post", {.at = {side * 3.6f, 3, 0}}).Show(Shapes::Cylinder(0.25f, 6), Colours::Ink);
  Add<MeshRenderer>("Sign", {.at = {0, 6, 0}}).Show(Shapes::Box({8.4f, 2.6f, 0.6f}, 0.3f), Colours::Ink);
  Add<MeshRenderer>("Lamp", {.at = {0, 6, -0.3f}}).Show(Shapes::Sphere(1, 40)).SetMaterial(light);
  auto& dancer = Add<Figure>("Dancer", {.model = "cat", .at = {0, 7.3f, 0}, .turn = {0, 180, 0}, .scale = Vec3(1.8f)});
  dancer.With<ClipPlayer>().Use("dance");
  // Hidden from the start; the controller holds the object and can show it.
  dancer.object().SetActive(false);

  auto& traffic = Add<Obby_TrafficLight>("Traffic light");
  // Relative to the arch at kEnd - 0.5, this comes out at kStart + 1.5 on the road; the exit box
  // likewise lies at kEnd - 1.
  traffic.m_enterBox = AddGate("Enter box", kStart + 2 - kEnd);
  traffic.m_exitBox = AddGate("Exit box", -0.5f);
  traffic.m_light = light;
  traffic.m_speaker = Add<AudioSource>("Speaker", {});
  traffic.m_yellowLightBrainrot = dancer.object();
  traffic.m_checkpointManager = course.manager;
  traffic.m_checkpoint = course.checkpoint->transform();
  // Switched off only after its references are set, and before the checkpoint can wake it.
  traffic.object().SetActive(false);
  // Captures a Ref by value, since the local reference is gone when somebody reaches the
  // checkpoint.
  course.checkpoint->EnterRelay().TriggerAction.Add([traffic = Ref(traffic)] { traffic->Activate(); });
}
