/*
 * Checks the parts of a course that are neither player nor pursuer: what a death does to the item
 * in hand, how a bot waits at a closed waypoint, traps that move or show their parts in turn, and
 * the swapping of tags. The scenes are wired by hand, with fields set and objects linked before
 * the first frame. Most checks then compare places or states at chosen moments with values worked
 * out from those fields.
 */
#include "Escape.h"
#include "characters/Actor.h"
#include "characters/bots/BotBrainSetup.h"
#include "characters/bots/RouteStates.h"
#include "gameplay/ObjectTagSwapper.h"
#include "gameplay/items/InventoryManager.h"
#include "gameplay/machines/PartCycle.h"

TEST(CourseHub, ADeathPutsAwayWhatHeHolds) {
  Escape scene;
  {
    const Building building;
    scene.course->With<CourseHub>();
    auto& bag = Add<InventoryManager>("Bag");
    bag.itemDatabase = Asset<ItemDatabase>("yard_items");
    // Declared after the bag, so only the key is added while it is in force.
    const AsTemplate kept;
    bag.m_templates["Key"] = Add<ItemKey>("Key");
  }
  scene.Frames(2);
  InventoryManager& bag = *InventoryManager::Instance;
  bag.AddItem("Key");
  ASSERT_TRUE(bag.InHand());
  scene.Kill();
  // The death empties the hand but not the bag: the item is put away, not lost.
  EXPECT_FALSE(bag.InHand());
  EXPECT_TRUE(bag.Has(bag.itemDatabase->items.front())) << "a key is kept";
}

// --- Bots on a route ---

TEST(RouteBot, WaitsNearWhatIsClosedAndGoesOn) {
  Ref<WaypointNode> door;
  Ref<RouteFollowState> follows;
  Actor actor([&](Object& object) {
    // The floor is 8 m wide with its top at y = 0, so a bot that strays past x = 4 or -4 falls and
    // shows up in lowest.
    AddSolid({0, -0.5f, 0}, {8, 1, 40});  // with an edge on both sides
    AddSolid({0, 1, 11}, {8, 2, 0.4f});
    auto& start = Add<WaypointNode>("start", {.at = {0, 0, 6}});
    door = Add<WaypointNode>("door", {.at = {0, 0, 8}});
    auto& end = Add<WaypointNode>("end", {.at = {0, 0, -8}});
    start.AddNextWaypoint(*door);
    door->AddNextWaypoint(end);
    // The door is left out, so it is closed until SetCanMove opens it, and the route from start to
    // end leads through it.
    start.CanMove = end.CanMove = true;
    auto& brain = object.With<BotBrain>();
    follows = object.With<RouteFollowState>();
    follows->m_currentWaypoint = start;
    auto& waits = object.With<RouteWaitState>();
    waits.m_follow = follows;
    brain.m_currentState = follows;
    auto& setup = object.With<BotBrainSetup>();
    setup.StateController = brain;
    setup.m_followWps = follows;
    setup.m_wanderAround = waits;
  });
  actor.Run(3);
  float farthest = 0, lowest = 0, walked = 0;
  // The step of the loop also runs the scene, so each pass measures one new frame.
  for (int i = 0; i < 1800; ++i, actor.Frames()) {
    farthest = std::max(farthest, FlatDistance(actor.At(), {0, 0, 6}));
    lowest = std::min(lowest, actor.At().y);
    walked += Length(Flat(actor.Velocity())) * Time::kFrame;
  }
  // Standing still would also satisfy the two limits below; the distance walked rules that out.
  EXPECT_GT(walked, 10);
  EXPECT_LT(farthest, 6);
  EXPECT_GT(lowest, -0.1f) << "he keeps off the edges";
  door->SetCanMove(true);
  // The second wait begins only if the first runs out, which gives the bot twice the time to reach
  // the end at z = -8.
  EXPECT_TRUE(actor.RunUntil([&] { return actor.At().z < -6.5f; }) ||
              actor.RunUntil([&] { return actor.At().z < -6.5f; }));
}

// --- Traps ---

TEST(PartCycle, MovesPartAfterPartAndBeginsAnewInPlace) {
  TestScene scene;
  Ref<PartCycle> saws;
  {
    const Building building;
    saws = Add<PartCycle>("Saws");
    for (const float x : {0.0f, 3.0f}) saws->m_parts.emplace_back(AddObject("Saw", {.at = {x, 0, 0}}).transform());
    saws->m_way = {0, 0, -4};
    saws->m_apart = 0.25f;
    saws->m_rests = 1.5f;
    saws->m_clip = "saw";
  }
  const auto z = [&saws](int part) { return saws->m_parts[static_cast<std::size_t>(part)]->LocalPosition().z; };
  scene.Run(0.5f);
  // A part needs 1 s for its 4 m: after 0.5 s the first is at -2, and the second, which starts
  // 0.25 s later, at -1.
  EXPECT_NEAR(z(0), -2, 0.1f);
  EXPECT_NEAR(z(1), -1, 0.1f);
  for (const AudioSource* voice : FindAllInScene<AudioSource>()) EXPECT_TRUE(voice->Playing()) << "each is heard";
  saws->object().SetActive(false);
  // Switching off puts the parts back at once, so the next round starts from their own places.
  EXPECT_EQ(z(0), 0);
  saws->object().SetActive(true);
  scene.Run(1);
  EXPECT_NEAR(z(0), -4, 0.1f);
  // Two parts 0.25 s apart and a rest of 1.5 s make a round of 2 s. After 3 s the first saw is 1 s
  // into its second round, at the far end again.
  scene.Run(2);  // it has begun anew 2 s after the first time
  EXPECT_NEAR(z(0), -4, 0.15f);
}

TEST(PartCycle, ShowsOneFlameAtATimeAndEndsWithoutAny) {
  TestScene scene;
  Ref<PartCycle> flames;
  {
    const Building building;
    // A cycle without parts must get through the same run unharmed.
    Add<PartCycle>("None");
    flames = Add<PartCycle>("Flames");
    for (int i = 0; i < 3; ++i) flames->m_parts.emplace_back(AddObject("Flame").transform());
    flames->m_appears = true;
    flames->m_seconds = flames->m_apart = 1.5f;
  }
  std::string seen;
  for (int i = 0; i < 4; ++i) {
    // Looks in the middle of each turn of 1.5 s, away from the changes: at 0.75, 2.25, 3.75 and
    // 5.25 s, the last being the first flame's second turn.
    scene.Run(0.75f);
    for (const auto& flame : flames->m_parts) seen += flame->object().Active() ? '1' : '0';
    seen += ' ';
    scene.Run(0.75f);
  }
  EXPECT_EQ(seen, "100 010 001 100 ");
}

TEST(ObjectTagSwapper, TurnsOneKindIntoAnother) {
  TestScene scene;
  const Tag jam("jam"), cake("cake"), cream("cream");
  auto& swapper = Add<ObjectTagSwapper>("swapper");
  swapper.m_from = jam;
  swapper.m_to = cake;
  for (const Tag tag : {jam, cream}) {
    Object& thing = AddObject("thing");
    thing.SetTag(tag);
    swapper.m_objects.emplace_back(thing);
  }
  // An empty entry must be passed over.
  swapper.m_objects.emplace_back(nullptr);
  swapper.Swap();
  EXPECT_TRUE(swapper.m_objects[0]->HasTag(cake));
  EXPECT_TRUE(swapper.m_objects[1]->HasTag(cream));
}
