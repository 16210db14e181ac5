/*
 * Slaps characters and follows them through lying limp, getting up, dying and being moved,
 * switched off or destroyed. Slapped builds an actor with the states this takes and lets it settle
 * on the ground; a slap then goes through Slappable, and scene time carries it from the lying
 * state back to walking. Hand adds a neighbour whose hitbox does the slapping. The table test
 * instead forces a state, sets the conditions by hand and steps single frames to see which state
 * wins.
 */
#include "Actor.h"
#include "characters/ComponentRegistry.h"
#include "characters/HitboxTrigger.h"
#include "characters/ShieldComponent.h"
#include "characters/moving/DeathState.h"
#include "characters/moving/DeathStateInitializer.h"
#include "characters/moving/JetpackState.h"
#include "characters/moving/MotorEnableLogger.h"
#include "characters/player/SlapVibration.h"
#include "engine/models/Figure.h"
#include "engine/physics/TriggerRelay.h"

namespace {

// The components are added in the callback given to the base, so they exist by the time the
// reference members below look them up. The half second at the end lets the actor come to rest
// before a test slaps it.
struct Slapped : Actor<DeathStateInitializer> {
  Slapped()
      : Actor([](Object& made) {
          made.With<Slappable>();
          made.With<Ragdoll>();
          made.With<RagdollState>();
          made.With<JetpackState>();
        }) {
    AddSolid({0, -0.5f, 0}, {60, 1, 60});
    Run(0.5f);
  }
  // Takes the same way in as a real hit, so Slappable's listeners hear of it as well.
  void Slap(Vec3 force = {0, 1.2f, 5.9f}) { object.Get<Slappable>().TrySlap(force); }
  void Die(bool dead = true) { object.Get<KillableFlag>().IsDead = dead; }

  Ragdoll& ragdoll = object.Get<Ragdoll>();
  RagdollState& lying = object.Get<RagdollState>();
};

// Stands unslapped beside the actor, as a measure for poses and as the owner of a hitbox.
Object& AddBystander(Vec3 at) {
  const Building building;
  Object& made = AddCharacter("bystander", {.at = at});
  made.With<PlinthBrain>();
  return made;
}

// Of the parts, as seen by the figure.
float DifferenceOfPoses(const Object& a, const Object& b) {
  // The result is the largest distance between matching matrix columns, so a turned part counts as
  // well as a shifted one. The loop runs over the first pose and indexes the second, so both
  // figures need equally many parts.
  const auto first = a.FindBelow<Figure>()->Pose(), second = b.FindBelow<Figure>()->Pose();
  float most = 0;
  for (std::size_t i = 0; i < first.size(); ++i)
    for (int column = 0; column < 4; ++column)
      most = std::max(most, Length(Vec3(first[i][column] - second[i][column])));
  return most;
}

TEST(Slap, ThrowsACharacterThatGetsUpWhereItLies) {
  Slapped scene;
  const int objects = Lifecycle::LiveObjects();
  Object& twin = AddBystander({20, 0, 0});
  // Counted with the twin included, so that the later comparison shows only what lying down adds
  // and getting up takes away.
  const int withTwin = Lifecycle::LiveObjects();
  scene.Slap();
  // Lying ends about two seconds after the slap: at 1.9 s he is still limp, at 2.1 s he walks.
  scene.Run(1.9f);
  EXPECT_TRUE(scene.ragdoll.Limp());
  const Vec3 lay = scene.object.Position();
  EXPECT_GT(lay.z, 3);
  EXPECT_LT(lay.z, 8);
  EXPECT_NEAR(lay.y, 0, 0.15f);
  EXPECT_GT(DifferenceOfPoses(scene.object, twin), 1);

  scene.Run(0.2f);
  EXPECT_TRUE(scene.Is(scene.walking));
  // The state is already walking while the figure still blends out of the lying pose, so it must
  // not snap to the twin's.
  EXPECT_GT(DifferenceOfPoses(scene.object, twin), 0.5f);  // on its way up
  scene.Run(2);
  EXPECT_LT(Distance(scene.At(), lay), 0.4f);
  EXPECT_NEAR(scene.motor.Up().y, 1, 1e-3f);
  EXPECT_LT(DifferenceOfPoses(scene.object, twin), 0.4f);
  EXPECT_FALSE(scene.motor.Capsule().IsTrigger());
  EXPECT_EQ(Lifecycle::LiveObjects(), withTwin);
  EXPECT_GT(withTwin, objects);

  // Moving by input shows that control is back, not just the upright pose.
  scene.input.Move = kRight;
  scene.Run(1);
  EXPECT_GT(scene.At().x, lay.x + 3);
}

TEST(Slap, OneSlapAtATime) {
  Slapped scene;
  scene.Slap();
  // Had the second slap started the time anew, he would still lie at 2.2 s. The stored force must
  // remain the first one too.
  scene.Run(1.5f);
  scene.Slap({0, 1, -9});
  scene.Run(0.7f);
  EXPECT_TRUE(scene.Is(scene.walking));
  EXPECT_EQ(scene.lying.m_launchForce, Vec3(0, 1.2f, 5.9f));
}

TEST(Slap, WhoLiesCanDieAndComesBackOnHisFeet) {
  Slapped scene;
  scene.Slap();
  scene.Run(0.7f);
  scene.Die();
  scene.Frames(2);
  EXPECT_TRUE(scene.Is(scene.object.Get<DeathState>()));
  EXPECT_FALSE(scene.motor.Capsule().Running());  // nobody slaps the dead
  // Moved while dead, he must rise at the new place and not where the ragdoll lay.
  scene.motor.SetPosition({5, 0, -5});
  scene.Die(false);
  scene.Run(0.5f);
  EXPECT_TRUE(scene.Is(scene.walking));
  EXPECT_LT(Distance(scene.At(), {5, 0, -5}), 0.1f);
}

TEST(Slap, WhoLiesIsPutElsewhereWhole) {
  Slapped scene;
  scene.Slap();
  scene.Run(0.5f);
  // He is still limp here, so the body has to come along with the motor, or he would get up near
  // the old place.
  scene.motor.SetPosition({-20, 0.3f, 7});
  scene.Run(3);
  EXPECT_LT(FlatDistance(scene.At(), {-20, 0, 7}), 0.7f);
}

TEST(Slap, ClimbersFallOff) {
  Slapped scene;
  AddSolid({0, 3, 1.6f}, {1.2f, 6, 0.5f}).object().SetLayer(kTrussLayer);
  scene.input.Move = kForward;
  // Walking into the truss starts the climb; the slap must wait until he is well off the ground,
  // or there would be no fall to see.
  ASSERT_TRUE(scene.RunUntil([&] { return scene.At().y > 2; }));
  scene.Slap({0, 0, -4});
  scene.Run(1.5f);
  EXPECT_TRUE(scene.Is(scene.lying));
  EXPECT_LT(scene.At().y, 0.3f);
}

// The area below would otherwise hear of each limb, and the ground's edge would be no danger.
TEST(Slap, AnAreaNoticesWhoFallsIntoItOnce) {
  Slapped scene;
  auto& area = Add<BoxCollider>("area", {.at = {0, 1.1f, 4}, .scale = {9, 2, 2}});
  area.SetTrigger();
  int entered = 0;
  // Limbs are objects of their own, so comparing the object tells a limb's entry from the
  // character's.
  area.With<TriggerRelay>().OnEntered = [&](Collider& other) {
    ++entered;
    EXPECT_EQ(&other.object(), &scene.object);
  };
  scene.Slap();
  scene.Run(1.9f);
  EXPECT_EQ(entered, 1);
}

TEST(Slap, InMidAirHeFliesOn) {
  Slapped scene;
  // High enough that he is still in the air when the lying ends. He must then keep the speed of
  // his fall instead of starting from rest.
  scene.motor.SetPosition({0, 60, 0});
  scene.Slap();
  scene.Run(2.1f);
  ASSERT_TRUE(scene.Is(scene.walking));
  EXPECT_LT(scene.Velocity().y, -10);
}

TEST(Slap, WhoIsSwitchedOffOrEndsLeavesNothingBehind) {
  Slapped scene;
  const int objects = Lifecycle::LiveObjects();
  // Lying makes extra objects. Both switching off and destroying the character halfway must take
  // them away, which the counts check.
  scene.Slap();
  scene.Run(0.5f);
  EXPECT_GT(Lifecycle::LiveObjects(), objects);
  scene.object.SetActive(false);
  scene.Frames(2);
  EXPECT_EQ(Lifecycle::LiveObjects(), objects);
  scene.object.SetActive(true);
  scene.Run(0.2f);
  EXPECT_TRUE(scene.Is(scene.walking));
  EXPECT_TRUE(scene.motor.Running());
  scene.Slap();
  scene.Run(0.5f);
  scene.object.Destroy();
  scene.Run(0.5f);
  EXPECT_LT(Lifecycle::LiveObjects(), objects);
}

// What is urgent comes first, and nothing is forgotten.
TEST(DeathStateInitializer, KnowsWhatComesFirst) {
  // The values index the array of states below, so both must keep the same order.
  enum State { Walks, Climbs, Lies, Dead, Flies };
  const struct {
    const char* name;
    State from;
    bool dead, slapped, truss, fuel;
    State next, afterThat;
  } cases[] = {{"death before all", Walks, true, true, true, true, Dead, Dead},
               {"dies on the truss", Climbs, true, true, false, false, Dead, Dead},
               {"dies while he lies", Lies, true, false, false, true, Dead, Dead},
               {"comes back", Dead, false, false, false, false, Walks, Walks},
               {"comes back and was slapped", Dead, false, true, false, true, Walks, Lies},
               {"slap before truss and jetpack", Walks, false, true, true, true, Lies, Lies},
               {"has lain long enough", Lies, false, false, false, false, Walks, Walks},
               {"slapped off the truss", Climbs, false, true, false, true, Lies, Lies},
               {"truss before jetpack", Walks, false, false, true, true, Climbs, Climbs},
               {"takes off", Walks, false, false, false, true, Flies, Flies},
               {"a slap waits for the end of the flight", Flies, false, true, false, true, Flies, Flies},
               {"and comes with it", Flies, false, true, false, false, Walks, Lies},
               {"dies in flight", Flies, true, false, false, true, Dead, Dead}};
  // Each case gets a scene of its own, as a forced state would carry over into the next. One frame
  // must lead to next and a second to afterThat: whoever was slapped while dead first walks, then
  // lies.
  for (const auto& one : cases) {
    Slapped scene;
    auto& truss = AddSolid({0, 2, 0.65f}, {1.2f, 4, 0.5f});
    truss.object().SetLayer(kTrussLayer);
    auto& jetpack = scene.object.Get<JetpackState>();
    PlinthMovementState* const states[] = {&scene.walking, &scene.climbing, &scene.lying,
                                           &scene.object.Get<DeathState>(), &jetpack};
    // A flight needs fuel to begin with, so it is granted for the forced change; the case's own
    // value follows further down.
    jetpack.canJetpack = one.from == Flies;
    scene.climbing.SetCurrentTruss(&truss);
    scene.controller.ChangeState(*states[one.from]);
    // Conditions are set after the change of state, so that they hold whatever entering the state
    // did to them.
    scene.Die(one.dead);
    scene.lying.IsRagdolled = one.slapped;
    if (one.truss) scene.motor.SetBaseVelocity(kForward * 3.0f);
    // The reported point lies on the truss's near face: 0.65 - 0.25 = 0.4.
    if (one.truss) scene.walking.OnWallHitEvent.Raise({truss, -kForward, {0, 1, 0.4f}, false});
    jetpack.canJetpack = one.fuel;
    scene.Frames();
    EXPECT_TRUE(scene.Is(*states[one.next])) << one.name;
    scene.Frames();
    EXPECT_TRUE(scene.Is(*states[one.afterThat])) << one.name;
  }
}

// Whoever lies still costs nothing, also if that lasts.
TEST(Slap, WhoLiesStillIsntSimulated) {
  Slapped scene;
  // Longer than the whole test, so that getting up can't be what moves him.
  scene.lying.RagdollDuration = 100;
  scene.Slap();
  scene.Run(9);
  // The comma reads the matrix first and keeps only the version, so a change that this read
  // settles is already in the number compared later.
  const uint32_t version = (scene.object.transform().Matrix(), scene.object.transform().Version());
  scene.Run(3);
  EXPECT_EQ(scene.object.transform().Version(), version);
}

// Gives the actor a neighbour whose hitbox lies between the two and stays off until Swing.
struct Hand : Slapped {
  // In front of an owner who stands behind the actor and looks at it.
  Hand() {
    Object& slapper = AddBystander({0, 0, -1.2f});
    Object& area = AddObject("area", {.at = {0, 0.8f, -0.3f}});
    box = &area.With<BoxCollider>();
    box->SetTrigger();
    box->Enable(false);
    hand = &area.With<HitboxTrigger>();
    // The owner's capsule tells the hitbox whose facing gives the direction and who must not be
    // hit.
    hand->Owner = slapper.Get<CharacterMotor>().Capsule();
    hand->m_hitStrength = 10;
    // The owner can be slapped too; without this, the listener that fails on a slap to himself
    // could never fire.
    slapper.With<Slappable>();
    object.Get<Slappable>().OnAttemptSlapped.Add([this](Vec3 by) { force = by, ++slaps; });
    slapper.Get<Slappable>().OnAttemptSlapped.Add([](Vec3) { ADD_FAILURE() << "slapped himself"; });
  }
  // The box is on for 0.2 s and then off for as long, so that the next swing meets the victim
  // afresh.
  void Swing() {
    box->Enable();
    Run(0.2f);
    box->Enable(false);
    Run(0.2f);
  }
  BoxCollider* box;
  HitboxTrigger* hand;
  Vec3 force{0};
  int slaps = 0;
};

TEST(HitboxTrigger, SlapsWhomItMeetsTheWayItsOwnerFaces) {
  Hand scene;
  scene.object.SetLayer(kRunnerLayer);
  scene.Swing();
  EXPECT_EQ(scene.slaps, 1);
  // The direction is forward plus 0.2 up, brought to length 1 and multiplied by the strength: 1 /
  // sqrt(1.04) * 10 = 9.806, and a fifth of it is 1.961.
  EXPECT_LT(Distance(scene.force, {0, 1.961f, 9.806f}), 0.01f);
  EXPECT_TRUE(scene.ragdoll.Limp());
}

TEST(HitboxTrigger, SparesTheDeadAndTheShielded) {
  Hand scene;
  scene.Die();
  // Gives the death time to take effect before the swing.
  scene.Run(0.2f);
  scene.Swing();
  EXPECT_EQ(scene.slaps, 0);
  scene.Die(false);
  scene.Run(0.3f);

  Add<ShieldComponent>("shield").SetShield(true);
  // The shield stays up through both swings; the tag alone decides whether it covers the victim.
  scene.object.SetTag(kPlayerTag);
  scene.Swing();
  EXPECT_EQ(scene.slaps, 0);
  scene.object.SetTag(kBotTag);  // the shield is the player's
  scene.Swing();
  EXPECT_EQ(scene.slaps, 1);
}

TEST(SlapVibration, IsFeltAtEachSlap) {
  // A local class can't reach the automatic variables around it, so the sum is static and set to 0
  // before use.
  static int64_t felt;
  struct Phone : VibrationService {
    void Vibrate(int64_t milliseconds) override { felt += milliseconds; }
  };
  felt = 0;
  VibrationService::Use(std::make_unique<Phone>());
  Slapped scene;
  scene.object.With<SlapVibration>();
  scene.Slap();
  // No time has run since the slap, so the vibration must come from within the call.
  EXPECT_EQ(felt, 50);
  // Without this the phone would go on serving the tests that follow.
  VibrationService::Use(nullptr);
}

TEST(MotorEnableLogger, TellsDevelopersOfEachChange) {
  Slapped scene;
  scene.object.With<MotorEnableLogger>().Motor = scene.motor;
  DebugLog::Enabled = true;
  testing::internal::CaptureStderr();
  scene.Slap();
  scene.Run(3);
  const std::string log = testing::internal::GetCapturedStderr();
  DebugLog::Enabled = false;
  EXPECT_LT(log.find("is off now"), log.find("is on now"));
  // One line for switching off at the slap and one for switching on when he gets up; more would
  // mean that unchanged states are reported.
  EXPECT_EQ(std::ranges::count(log, '\n'), 2);
}

TEST(ComponentRegistry, KnowsThePlayerFirstAndForgetsWhoIsGone) {
  TestScene scene;
  const auto add = [](const char* name, Tag tag) -> Slappable& {
    Object& object = AddObject(name);
    object.SetTag(tag);
    object.With<BoxCollider>();
    return object.With<Slappable>();
  };
  // The bot is added first, so the player's place at the front comes from the tag, which is set
  // before the component is added.
  Slappable &bot = add("bot", kBotTag), &player = add("player", kPlayerTag);
  ASSERT_EQ(ComponentRegistry::Slappables().size(), 2u);
  EXPECT_EQ(ComponentRegistry::Slappables()[0], &player);
  bot.Register();
  EXPECT_EQ(ComponentRegistry::Slappables().size(), 2u);
  EXPECT_EQ(ComponentRegistry::FindSlappable(bot.Get<BoxCollider>()), &bot);
  player.object().Destroy();
  // The entry is checked after a frame, which lets the destruction take effect.
  scene.Frames();
  ASSERT_EQ(ComponentRegistry::Slappables().size(), 1u);

  // The flag is set in the callback, before the component wakes, or it would register at once. The
  // registry's own list brings it in later.
  Slappable& late = AddObject("late").With<Slappable>([](Slappable& one) { one.RegisterOnAwake = false; });
  late.m_collider = late.With<BoxCollider>();
  EXPECT_EQ(ComponentRegistry::FindSlappable(*late.m_collider), nullptr);
  AddObject("registry").With<ComponentRegistry>([&](ComponentRegistry& registry) { registry.m_initList = {late}; });
  EXPECT_EQ(ComponentRegistry::FindSlappable(*late.m_collider), &late);
}

}  // namespace
