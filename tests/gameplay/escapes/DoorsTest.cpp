/*
 * Opens and shuts a door by each of its openers: a handle, a lock that takes keys, a sensor and a
 * switch. Doorway builds the door and lets the test add its opener through a callback, while the
 * scene is still being set up. The opener notices whoever is in its trigger and calls on the door,
 * which moves its leaves and frees or closes the waypoint behind it. Since triggers need frames to
 * notice a change, the tests run a few before they look.
 */
#include "Escape.h"
#include "engine/interface/Canvas.h"
#include "gameplay/doors/DoorOpeners.h"
#include "gameplay/items/ItemBase.h"
#include "ui/markers/IndicatorController.h"

namespace {

BoxCollider& AddTrigger(const char* name, Vec3 at, float size = 2) {
  auto& box = Add<BoxCollider>(name, {.at = at});
  box.SetSize(Vec3(size));
  box.SetTrigger();
  return box;
}

// A leaf that turns and one that slides, with a waypoint behind them. What opens them, a test adds.
struct Doorway : Escape {
  explicit Doorway(const std::function<void(Doorway&)>& build = nullptr) {
    const Building building;
    door = Add<Door>("Door", {.at = {10, 0, 0}});
    // Turn and slide are added to how a leaf stands when shut: the first goes from 20 to 110
    // degrees, the second from z = 0 to -2.
    door->leaves = {{.part = AddObject("Leaf", {.turn = {0, 20, 0}}).transform(), .turn = {0, 90, 0}},
                    {.part = AddObject("Hatch", {.at = {3, 0, 0}}).transform(), .slide = {0, 0, -2}}};
    door->waypointWait = Add<WaypointNode>("Behind");
    // Set to true so that the first frame proves something: the shut door has to close the
    // waypoint itself.
    door->waypointWait->CanMove = true;
    if (build) build(*this);
  }
  float Leaf() const { return door->leaves[0].part->LocalEulerAngles().y; }
  float Hatch() const { return door->leaves[1].part->LocalPosition().z; }
  template <class Opener>
  Opener& AddOpener() {
    // The trigger sits on an object of its own and reaches the opener through the relay, so an
    // opener type needs a _triggerBox to be used here.
    auto& box = AddTrigger("Opener", {10, 0, 0});
    auto& relay = box.With<TriggerRelay>();
    auto& opener = Add<Opener>("Handle");
    opener._triggerBox = relay;
    return opener;
  }
  Ref<Door> door;
};

struct CountedKey : ItemBase {
  int used = 0;
  void Use() override { ++used; }
};

}  // namespace

TEST(Door, TurnsAndSlidesThereAndBackFromWhereverItIs) {
  Doorway scene;
  scene.Frames();
  EXPECT_FALSE(scene.door->waypointWait->CanMove);
  scene.door->OpenDoor();
  scene.Run(0.6f);
  EXPECT_NEAR(scene.Leaf(), 110, 0.1f);
  EXPECT_NEAR(scene.Hatch(), -2, 0.01f);
  EXPECT_TRUE(scene.door->waypointWait->CanMove);
  scene.door->CloseDoor();
  // Turns back twice in mid-movement. The leaves must still end exactly where they began, without
  // adding up the parts of the way.
  scene.Run(0.2f);
  scene.door->OpenDoor();
  scene.Run(0.1f);
  scene.door->CloseDoor();
  scene.Run(0.6f);
  EXPECT_NEAR(scene.Leaf(), 20, 0.1f);
  EXPECT_NEAR(scene.Hatch(), 0, 0.01f);
}

TEST(InteractDoor, OpensForWhoIsNearAndOnFoot) {
  Ref<InteractDoor> handle;
  Doorway scene([&handle](Doorway& doorway) {
    handle = doorway.AddOpener<InteractDoor>();
    handle->door = doorway.door;
  });
  scene.Frames(3);
  handle->Interact();
  // Each refusal is checked before the one call that succeeds, since the door stays open after it.
  EXPECT_FALSE(scene.door->isOpened) << "from afar";
  scene.Put({10, 0, 0});
  scene.who->Get<CarMovementState>().IsOnCar = true;
  handle->Interact();
  EXPECT_FALSE(scene.door->isOpened) << "out of a car";
  scene.who->Get<CarMovementState>().IsOnCar = false;
  handle->Interact();
  EXPECT_TRUE(scene.door->isOpened);
  scene.Frames(3);
  // He has not moved, but an opener that has done its work no longer counts him as inside.
  EXPECT_FALSE(handle->playerInside) << "it is done";
}

TEST(DoorLock, UsesUpWhatFits) {
  Doorway scene([](Doorway& doorway) { AddTrigger("Lock", {10, 0, 0}).With<DoorLock>().door = doorway.door; });
  const auto bring = [&scene](Tag tag) -> CountedKey& {
    // Each thing stays in the lock after its turn, so a later one is tried with the earlier ones
    // still there.
    auto& thing = AddTrigger("Thing", {10, 0, 0}, 0.4f);
    thing.object().SetTag(tag);
    auto& key = thing.With<CountedKey>();
    scene.Frames(3);
    return key;
  };
  EXPECT_EQ(bring(Tag("ladder")).used, 0);
  EXPECT_FALSE(scene.door->isOpened);
  EXPECT_EQ(bring(kHitTag).used, 1);
  EXPECT_TRUE(scene.door->isOpened);
  // It fits too, but the door is already open, so it must not be used up.
  EXPECT_EQ(bring(kHitTag).used, 0) << "the next key stays";
}

TEST(SwingDoor, ShutsAfterAWhileAndOpensAgain) {
  Doorway scene([](Doorway& doorway) { AddTrigger("Sensor", {10, 0, 0}).With<SwingDoor>().door = doorway.door; });
  // The second round shows that the sensor works again after it has shut the door.
  for (int i = 0; i < 2; ++i) {
    scene.Put({10, 0, 0});
    EXPECT_TRUE(scene.door->isOpened);
    scene.Put({0, 0, 0});
    // Open after 4.5 s and shut after 5.2 s, so the wait is about 5 s.
    scene.Run(4.5f);
    EXPECT_TRUE(scene.door->isOpened);
    scene.Run(0.7f);
    EXPECT_FALSE(scene.door->isOpened);
  }
}

TEST(SwingDoor, NeverShutsOnWhoStandsInIt) {
  Doorway scene([](Doorway& doorway) { AddTrigger("Sensor", {10, 0, 0}).With<SwingDoor>().door = doorway.door; });
  scene.Put({10, 0, 0});
  // Longer than the wait of about 5 s, which thus runs out while he is in the way. Once he goes,
  // the door shuts within 0.7 s and does not wait anew.
  scene.Run(7.3f);
  EXPECT_TRUE(scene.door->isOpened);
  scene.Put({0, 0, 0});
  scene.Run(0.7f);
  EXPECT_FALSE(scene.door->isOpened);
}

TEST(Switch, WorksOnceUntilItIsEnabled) {
  Ref<Switch> lever;
  Doorway scene([&lever](Doorway& doorway) {
    lever = doorway.AddOpener<Switch>();
    lever->_activeObject = doorway.door;
  });
  int used = 0;
  lever->OnUsed.Add([&used] { ++used; });
  scene.Put({10, 0, 0});
  lever->Interact();
  EXPECT_TRUE(scene.door->isOpened);
  scene.Frames(3);
  EXPECT_FALSE(lever->playerInside);
  // Enabling must find whoever is already inside, as nobody enters anew. It does not count as a
  // use, so used stays at 1.
  lever->EnableTrigger();
  scene.Frames(3);
  EXPECT_TRUE(lever->playerInside) << "he still stands there";
  EXPECT_EQ(used, 1);
}
