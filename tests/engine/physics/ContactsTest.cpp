/*
 * Puts two colliders into a small scene, changes one of them and checks which trigger and contact
 * hooks reach the objects on both sides. A Witness sits on each box made here and appends every
 * hook it receives to a string. The tests run the scene for a moment after a change and then
 * compare the strings. Reading a string empties it, so a comparison covers only what came since
 * the last one.
 */
#include "TestScene.h"
#include "engine/objects/Layer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"
#include "engine/physics/TriggerRelay.h"

namespace {

// Writes down what its object is told.
class Witness : public Component {
 public:
  // One "verb name;" entry per hook in order of arrival, so a hook that is absent, doubled or out
  // of order makes a different string.
  std::string m_heard;
  // Runs inside the hook, after the entry is written, which lets a test change colliders while
  // hooks are still being handed out.
  std::function<void()> m_onEntered;

  std::string Take() { return std::exchange(m_heard, ""); }

 protected:
  void TriggerEntered(Collider& other) override {
    m_heard += "enter " + other.object().Name() + ";";
    if (m_onEntered) m_onEntered();
  }
  void TriggerLeft(Collider& other) override { m_heard += "leave " + other.object().Name() + ";"; }
  void ContactBegan(Collider& other) override { m_heard += "begin " + other.object().Name() + ";"; }
  void ContactEnded(Collider& other) override { m_heard += "end " + other.object().Name() + ";"; }
};

// The Witness goes onto the object before the collider, so it is there for the first contact.
Collider& AddBox(std::string name, Vec3 at, bool trigger) {
  Object& object = AddObject(std::move(name), {.at = at});
  object.With<Witness>();
  return object.With<BoxCollider>([&](BoxCollider& box) { box.SetTrigger(trigger); });
}

std::string Heard(Collider& collider) { return collider.Get<Witness>().Take(); }

// Far beyond the reach of a box at the origin. A zone that is put here meets a visitor that
// already waits here.
constexpr Vec3 kAway{50, 0, 0};

void Put(Collider& collider, Vec3 at) { collider.transform().SetPosition(at); }

// No step of the scene runs in between, so physics has to notice the restart although the collider
// is on both before and after.
void Restart(Collider& collider) {
  collider.Enable(false);
  collider.Enable();
}

// One row of the table: how the pair starts, what is done to it and what each side must hear
// afterwards.
struct Event {
  const char* name;
  bool trigger;  // the visitor of the zone is one too
  bool inside;   // at first
  void (*happens)(Collider& zone, Collider& visitor);
  // An empty string demands silence. Null skips the comparison, as that Witness is destroyed
  // together with its object.
  const char* zoneHears;
  const char* visitorHears;
};

TEST(Contacts, TellWhoMustKnow) {
  // When two colliders part by moving or by a change of layer, both hear it. When a solid visitor
  // is switched off or removed, only the zone hears "leave". When the zone itself is switched off,
  // neither does, which is why restarting the zone gives a second "enter" with no "leave" before
  // it.
  const Event events[] = {
      {"moved in", false, false, [](auto&, auto& v) { Put(v, kZero); }, "enter visitor;", "enter zone;"},
      {"moved out", false, true, [](auto&, auto& v) { Put(v, kAway); }, "leave visitor;", "leave zone;"},
      {"the zone comes", false, false, [](auto& z, auto&) { Put(z, kAway); }, "enter visitor;", "enter zone;"},
      {"the zone goes", false, true, [](auto& z, auto&) { Put(z, kAway); }, "leave visitor;", "leave zone;"},
      {"two triggers", true, false, [](auto&, auto& v) { Put(v, kZero); }, "enter visitor;", "enter zone;"},
      {"disabled", false, true, [](auto&, auto& v) { v.Enable(false); }, "leave visitor;", ""},
      {"deactivated", false, true, [](auto&, auto& v) { v.object().SetActive(false); }, "leave visitor;", ""},
      {"destroyed", false, true, [](auto&, auto& v) { v.object().Destroy(); }, "leave visitor;", nullptr},
      {"collider removed", false, true, [](auto&, auto& v) { v.Remove(); }, "leave visitor;", ""},
      {"zone disabled", false, true, [](auto& z, auto&) { z.Enable(false); }, "", ""},
      {"zone deactivated", false, true, [](auto& z, auto&) { z.object().SetActive(false); }, "", ""},
      {"zone destroyed", false, true, [](auto& z, auto&) { z.object().Destroy(); }, nullptr, ""},
      {"a trigger inside is disabled", true, true, [](auto&, auto& v) { v.Enable(false); }, "", ""},
      {"off and on again", false, true, [](auto&, auto& v) { Restart(v); }, "leave visitor;enter visitor;",
       "enter zone;"},
      {"zone off and on again", false, true, [](auto& z, auto&) { Restart(z); }, "enter visitor;", "enter zone;"},
      {"becomes a trigger", false, true, [](auto&, auto& v) { v.SetTrigger(); }, "", ""},
      {"the zone becomes solid", false, true, [](auto& z, auto&) { z.SetTrigger(false); }, "", ""},
      {"another layer", false, true, [](auto&, auto& v) { v.object().SetLayer({9}); }, "leave visitor;", "leave zone;"},
      {"nothing", false, true, [](auto&, auto&) {}, "", ""},
  };
  for (const Event& event : events) {
    SCOPED_TRACE(event.name);
    TestScene scene;
    // Only the row "another layer" depends on this. It is set again for each row because rules
    // belong to the scene, and each row has a new one.
    Physics::NeverTouch({9}, kDefaultLayer);
    Collider& zone = AddBox("zone", kZero, true);
    Collider& visitor = AddBox("visitor", event.inside ? kZero : kAway, event.trigger);
    // Lets a visitor that starts inside be announced. The two checks below also empty the strings,
    // so the event is judged on its own.
    scene.Run(0.1f);
    EXPECT_EQ(Heard(zone), event.inside ? "enter visitor;" : "");
    EXPECT_EQ(Heard(visitor), event.inside ? "enter zone;" : "");
    // Fetched before the event, because "collider removed" takes away the collider through which
    // the Witness would be looked up, while the Witness itself lives on.
    const Ref zoneWitness(zone.Get<Witness>()), visitorWitness(visitor.Get<Witness>());
    event.happens(zone, visitor);
    scene.Run(0.1f);
    if (event.zoneHears) {
      EXPECT_EQ(zoneWitness->Take(), event.zoneHears);
    }
    if (event.visitorHears) {
      EXPECT_EQ(visitorWitness->Take(), event.visitorHears);
    }
  }
}

TEST(Contacts, RulesForLayersBelongToTheirScene) {
  TestScene scene;
  const auto canTouch = [&scene] {
    // The step lets a scene passed to Replace take over before the rules are asked.
    scene.Run(0.05f);
    return Physics::CanTouch({9}, {10}) && Physics::CanTouch({10}, {9});
  };
  auto next = std::make_unique<Scene>("next");
  // The rule is made while the next scene is being built, so it has to be kept with that scene and
  // not with the running one.
  Scene::Build(*next, [] { Physics::NeverTouch({9}, {10}); });
  EXPECT_TRUE(canTouch()) << "it only waits";
  Scene::Replace(std::move(next));
  EXPECT_FALSE(canTouch());
  // A scene built without rules lets the layers touch again, so nothing is carried over from the
  // one before.
  Scene::Replace(std::make_unique<Scene>("another"));
  EXPECT_TRUE(canTouch());
}

TEST(Contacts, AHookMaySwitchOffItsOwn) {
  TestScene scene;
  Collider& pickup = AddBox("pickup", kZero, true);
  // Both boxes lie in the pickup at the same step. Disabling it in the first hook must hold back
  // the second "enter", which would otherwise already be due.
  pickup.Get<Witness>().m_onEntered = [&] { pickup.Enable(false); };
  AddBox("first", kZero, false);
  AddBox("second", kZero, false);
  scene.Run(0.1f);
  EXPECT_EQ(Heard(pickup), "enter first;") << "only one can have it";
}

TEST(Contacts, SolidsBeginAndEndToTouch) {
  TestScene scene;
  Collider& tile = AddBox("tile", kZero, false);
  // Boxes are one unit high, so this leaves a gap of 1.01 - 1 = 0.01, which still counts as
  // touching.
  Collider& crate = AddBox("crate", {0, 1.01f, 0}, false);
  scene.Run(0.1f);
  EXPECT_EQ(Heard(tile), "") << "what never moved has always been there";
  // A slide to the side keeps the gap at 0.01. The contact is old, but it is announced now because
  // one of the two has moved.
  crate.transform().Move({0.1f, 0, 0});
  scene.Run(0.1f);
  EXPECT_EQ(Heard(tile), "begin crate;");
  // The gap grows to 1.01, and the contact ends for both.
  crate.transform().Move({0, 1, 0});
  scene.Run(0.1f);
  EXPECT_EQ(Heard(tile), "end crate;");
  EXPECT_EQ(Heard(crate), "begin tile;end tile;");
}

TEST(Contacts, TheRelayHandsThemOn) {
  TestScene scene;
  TriggerRelay& relay = Add<TriggerRelay>("zone");
  relay.With<SphereCollider>([](SphereCollider& ball) { ball.SetTrigger(); });
  std::string heard;
  relay.OnEntered = [&](Collider&) { heard += "replaced"; };
  // Assigning again replaces the first handler, so "replaced" must not turn up in the result.
  relay.OnEntered = [&](Collider& other) { heard += "in " + other.object().Name(); };
  relay.OnLeft = [&](Collider&) { heard += ", out"; };
  Collider& crate = AddBox("crate", kZero, false);
  scene.Run(0.1f);
  crate.transform().Move(kAway);
  scene.Run(0.1f);
  EXPECT_EQ(heard, "in crate, out");
}

}  // namespace
