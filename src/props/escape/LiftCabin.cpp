/*
 * Builds a lift out of its cabin, two leaves of a door, a calling lever and the boxes that keep
 * characters in. What stays in the shaft is added first, then what rides along inside the cabin.
 * The door's events switch the bars at the front, and a trigger tells the lift who is inside.
 */
#include "props/escape/LiftCabin.h"

#include "characters/Layers.h"
#include "engine/models/Figure.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/BoxCollider.h"
#include "props/course/Lever.h"

namespace {

constexpr float kWide = 3.2f, kHigh = 3.9f, kFloor = 0.2f;

BoxCollider& AddSide(const char* name, Vec3 at, Vec3 size) {
  auto& side = Add<BoxCollider>(name, {.at = at});
  side.SetSize(size);
  side.object().SetLayer(kFenceLayer);
  return side;
}

}  // namespace

void LiftCabin::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  With<NavSurface>().m_ignored = true;
  auto& lift = Add<Lift>("Cabin");
  m_lift = lift;
  lift.m_way = settings.way;
  lift.moveDuration = settings.seconds;
  lift.waypointWaitOn = settings.in;
  lift.waypointWaitBefore = settings.out;
  // Half the height up, on the front edge: {0, 1.95, 1.6}. The shaft's barriers and the cabin's
  // bars share it.
  const Vec3 front{0, kHigh / 2, kWide / 2}, door{kWide, kHigh, 0.2f};
  lift.limit = AddSide("Shaft", front, door).object();
  // The same barrier at the other end of the way: a way of {0, 6, 0} puts its middle at a height
  // of 7.95.
  lift.limitThere = AddSide("Shaft", settings.way + front, door).object();
  lift.switcher = Add<Lever>("Lever", {.at = {2.5f, 0, 2.4f}, .target = lift, .action = "Call"}).GetSwitch();

  // From here on things are added to the cabin and move with it; the barriers and the lever above
  // must stay behind.
  const Inside cabin(lift);
  const Figure& figure = Add<Figure>("Look", {.model = "shared/lift"});
  auto& ground = Add<BoxCollider>("Floor", {.at = {0, kFloor / 2, 0}});
  ground.SetSize({kWide, kFloor, kWide});
  for (const float side : {-kWide / 2, kWide / 2}) AddSide("Side", {side, kHigh / 2, 0}, {0.2f, kHigh, kWide});
  AddSide("Back", {0, kHigh / 2, -kWide / 2}, {kWide, kHigh, 0.2f});
  Object& bars = AddSide("Front", front, door).object();

  auto& doors = lift.With<Door>();
  doors.leaves = {{.part = figure.Part("left door").transform(), .slide = {-1.1f, 0, 0}},
                  {.part = figure.Part("right door").transform(), .slide = {1.1f, 0, 0}}};
  doors.m_seconds = 1;
  doors.m_shutSound = {};
  // The leaves are only a look; these bars are what blocks the doorway, so they go and come with
  // them.
  doors.OnOpened.Add(doors, [bars = Ref(bars)] { bars->SetActive(false); });
  doors.OnClosed.Add(doors, [bars = Ref(bars)] { bars->SetActive(true); });
  lift.m_door = doors;

  // Reaches from z -1.2 to 0.6, a metre short of the front at 1.6.
  auto& inside = Add<BoxCollider>("Inside", {.at = {0, 1.7f, -0.3f}});
  inside.SetSize({2.4f, 3, 1.8f});  // not who stands in the door
  inside.SetTrigger();
  lift.m_inside = inside.With<Visitors>();
  lift.m_inside->m_tags = {kPlayerTag, kBotTag};
}
