/*
 * Tests a character through its whole life: walking, climbing, jumping, being hit, turning to
 * stone, dying and respawning, and then bots that steer the same character. Each test builds a
 * fixture with a ground and one character, writes to its input holder or calls its components, and
 * lets frames run before it looks. Many checks come in pairs, one shortly before an effect should
 * end and one shortly after, so changed durations show up here first. Bots replace the
 * hand-written input with a brain and a behaviour, and use another respawn component.
 */
#include "TestScene.h"
#include "characters/bots/WaypointNode.h"
#include "engine/cameras/FixedRig.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scenes/Scenes.h"
#include "games/base_stealing/ActorTransformLink.h"
#include "games/base_stealing/CustomTrussClimbing.h"
#include "games/base_stealing/Pilferix_CarpetMovement.h"
#include "games/base_stealing/PlayerRespawn.h"
#include "games/base_stealing/VehicleBreakApart.h"
#include "games/base_stealing/bots/AIRespawn.h"
#include "games/base_stealing/bots/AI_PointSteerBehaviour.h"
#include "games/base_stealing/creatures/Thief.h"
#include "games/base_stealing/creatures/YardCreature.h"
#include "games/base_stealing/weapons/HitReceiver.h"
#include "games/base_stealing/weapons/LastHitterRecorder.h"
#include "games/base_stealing/weapons/PlayerDebuff.h"
#include "games/base_stealing/weapons/SlapHittable.h"
#include "games/base_stealing/weapons/SlapLauncher.h"

namespace {

// A thief that does what the test asks for, with its feet at the origin.
template <class Respawn = PlayerRespawn>
struct Thief : TestScene {
  // Without a place he gets a plain ground, whose box is 1 high and centred at -0.5, so its top
  // lies at 0. With one, the scene has to be loaded before he is put into it. The 20 frames at the
  // end let him settle, so tests start from a character at rest.
  explicit Thief(Vec3 at = kZero, const std::string& place = "") {
    if (place.empty()) {
      Add<BoxCollider>("ground", {.at = {0, -0.5f, 0}, .scale = {80, 1, 80}});
    } else {
      // Loading needs frames to finish, and a failed load is reported here with its error instead
      // of as odd movement later.
      const auto load = Scenes::Load(place);
      Frames(3);
      EXPECT_TRUE(load->Done()) << load->Error();
    }
    object = &Make("thief", at);
    Frames(20);
  }
  // Static, so that tests can put a second character beside the first. It takes the respawn type
  // from the fixture, which is how bots get theirs.
  static Object& Make(const char* name, Vec3 at) {
    const Building building;
    Object& thief = AddThief(name, {.at = at});
    thief.With<PlinthBrain>();
    thief.With<ThiefStateSetup>();
    thief.With<PlayerDebuff>();
    auto& respawn = thief.With<Respawn>();
    // Nothing else in the fixture answers a death, so without this handler he would stay dead.
    respawn.m_characterDeathEvent.Add([](BaseRespawn& dead) { dead.Respawn(); });
    // Only the player's respawn is wired to carry him to his respawn position through this event;
    // the branch is dropped at compile time for other types.
    if constexpr (std::is_same_v<Respawn, PlayerRespawn>)
      respawn.m_playerRespawnEvent.Add(respawn, [&respawn] { respawn.TeleportTo(respawn.RespawnPosition()); });
    return thief;
  }
  template <class T>
  T& Get() const {
    return object->Get<T>();
  }
  template <class State>
  bool Is() const {
    return Get<PlinthStateController>().m_currentState == &Get<State>();
  }
  Vec3 At() const { return Get<CharacterMotor>().Position(); }
  PlinthInputHolder& Input() const { return *Get<PlinthBrain>().m_inputHolder; }
  // Looks before the first frame, so a condition that already holds costs no time. The last look
  // tells success from having run out of frames.
  template <class Condition>
  bool RunUntil(const Condition& holds, int frames = 300) {
    for (int i = 0; i < frames && !holds(); ++i) Frames();
    return holds();
  }
  // Goes in through SlapHittable, so shields, stone and death can refuse it just as they would a
  // real hit.
  void Hit(Vec3 direction = kForward, float seconds = 1) {
    Get<SlapHittable>().Hit({.m_hitDir = direction, .m_hitForce = 6, .m_stunTime = seconds});
  }

  Object* object;
};

TEST(Thief, WalksClimbsIsHitTurnsToStoneDiesAndComesBack) {
  Thief scene({10, 0, 7}, "playground");
  const auto& climbing = scene.Get<CustomTrussClimbing>();
  scene.Input().Move = kForward;
  // Walking forward alone has to start the climb; no other input is given.
  ASSERT_TRUE(scene.RunUntil([&] { return climbing.StateActive(); }));
  // Both parts are needed: high enough, and off the truss again. Then 0.2 s more of walking bring
  // him onto the ledge at height 5.
  ASSERT_TRUE(scene.RunUntil([&] { return scene.At().y > 4.9f && !climbing.StateActive(); }));
  scene.Run(0.2f);
  scene.Input().Move = kZero;
  EXPECT_NEAR(scene.At().y, 5, 0.1f);

  // Stunned for 1.3 s: after 1.2 s he must still be limp, after 1.5 s he stands and may use
  // weapons again.
  scene.Hit({0, 1, 0.2f}, 1.3f);
  EXPECT_FALSE(scene.Get<SlapHittable>().CanBeHit());
  EXPECT_FALSE(scene.Get<WeaponController>().m_canUse);
  scene.Run(1.2f);
  EXPECT_TRUE(scene.Get<Ragdoll>().Limp());
  scene.Run(0.3f);
  EXPECT_TRUE(scene.Is<NormalMovement>());
  EXPECT_TRUE(scene.Get<SlapHittable>().CanBeHit());
  EXPECT_TRUE(scene.Get<WeaponController>().m_canUse);

  scene.Get<PlayerDebuff>().ApplyDebuff(2, DebuffType::MEDUSA);
  const Vec3 before = scene.At();
  // The input is held the whole time. For 1.9 of the 2 s it must not move him at all, hence the
  // exact comparison; by 2.3 s he has walked on without a new press.
  scene.Input().Move = kRight;
  scene.Run(1.9f);
  EXPECT_EQ(scene.At(), before);
  EXPECT_TRUE(scene.Get<CharacterInfoHolder>().m_stoneSkin->Active());
  scene.Run(0.4f);
  EXPECT_GT(scene.At().x, before.x + 0.5f);
  scene.Input().Move = kZero;

  scene.Get<PlayerRespawn>().Die();
  EXPECT_TRUE(scene.Get<PlayerRespawn>().IsDead());
  // He is dead for somewhere between 0 and 1.2 s here. The move is asked for at 0.9 s, and had it
  // counted at once he would be well away from his starting place by the check.
  scene.Run(0.9f);
  scene.Input().Move = kRight;  // asked in vain
  scene.Run(0.3f);
  EXPECT_FALSE(scene.Get<PlayerRespawn>().IsDead());
  EXPECT_LT(FlatDistance(scene.At(), {10, 0, 7}), 0.2f);
  scene.Input().Move = -kForward;
  scene.Run(0.5f);
  EXPECT_LT(scene.At().z, 6);
}

// Whatever befalls it next, each ends as if it were alone.
TEST(Thief, OneMisfortuneAfterAnother) {
  Thief scene;
  auto& debuff = scene.Get<PlayerDebuff>();
  auto& respawn = scene.Get<PlayerRespawn>();
  // Proves that he is well by making him walk: at 6 a second, 0.7 s give about 4, and more than 2
  // is asked. It lets go of the input and waits at the end, so the next misfortune meets him at
  // rest.
  const auto isWell = [&](const char* after) {
    scene.Input().Move = kForward;
    const Vec3 before = scene.At();
    scene.Run(0.7f);
    EXPECT_GT(scene.At().z, before.z + 2) << after;
    EXPECT_TRUE(scene.Get<WeaponController>().m_canUse) << after;
    EXPECT_TRUE(scene.Get<SlapHittable>().CanBeHit()) << after;
    EXPECT_FALSE(scene.Get<CharacterMotor>().Capsule().IsTrigger()) << after;
    EXPECT_TRUE(scene.Get<CharacterInfoHolder>().m_skin->Active()) << after;
    scene.Input().Move = kZero;
    scene.Run(0.3f);
  };
  // The stun of 1 s and the stone, which starts at 0.3 s and takes 0.7 s, run out at almost the
  // same moment. Neither ending may undo or repeat the other's.
  scene.Hit();
  scene.Run(0.3f);
  debuff.ApplyDebuff(0.7f, DebuffType::MEDUSA);
  scene.Run(1.5f);
  isWell("turned to stone while he lay");

  // The other way round: a stone can't be knocked over, so the hit does nothing. He then dies with
  // about 1.3 s of stone left, and the 2.2 s outlast both.
  debuff.ApplyDebuff(1.7f, DebuffType::MEDUSA);
  scene.Hit();
  scene.Run(0.4f);
  EXPECT_FALSE(scene.Get<Ragdoll>().Limp());
  respawn.Die();
  scene.Run(2.2f);
  isWell("died as a stone");

  // The first stun would end 0.4 s after the death. At 0.7 s the motor must still stand, so
  // neither getting up nor the hit on the dead may set him going.
  scene.Hit(kForward, 0.6f);
  scene.Run(0.2f);
  respawn.Die();
  scene.Hit();
  scene.Run(0.7f);
  EXPECT_FALSE(scene.Get<CharacterMotor>().Running());
  scene.Run(1);
  isWell("died while he lay");

  // Off for longer than a respawn usually takes. Coming back must finish it, whatever was pending
  // when he was switched off.
  respawn.Die();
  scene.object->SetActive(false);
  scene.Run(1.5f);
  scene.object->SetActive(true);
  scene.Run(1.5f);
  isWell("was switched off while dead");

  // Here no time is given after switching on: the stone has to be gone at once, or the walk in
  // isWell falls short.
  debuff.ApplyDebuff(1, DebuffType::MEDUSA);
  scene.object->SetActive(false);
  scene.Run(1.5f);
  scene.object->SetActive(true);
  isWell("was switched off as a stone");
}

TEST(Thief, BeesTurnHimAboutAndKeepOthersAway) {
  Thief scene;
  auto& debuff = scene.Get<PlayerDebuff>();
  auto& view = Add<FixedRig>("view");
  // Set before the bees come, because this is the value that has to return when they leave.
  view.m_fieldOfView = 55;
  debuff.m_beeCam = view.With<BeeCameraFOV>();
  debuff.ApplyDebuff(1, DebuffType::BEES);
  EXPECT_EQ(view.m_fieldOfView, 85);
  // Refused while the bees are there. Had it been taken, he would stand still and never get below
  // -3.
  debuff.ApplyDebuff(9, DebuffType::MEDUSA);  // one at a time
  scene.Input().Move = kForward;
  scene.Run(0.9f);
  // Forward input carries him backwards under the bees. Once their second is over the same input
  // brings him forward again, from about -5 to beyond -1.
  EXPECT_LT(scene.At().z, -3);
  scene.Run(1.5f);
  EXPECT_GT(scene.At().z, -1);
  EXPECT_EQ(view.m_fieldOfView, 55);
}

TEST(Thief, DropsWhatHeCarriesWhenHeIsHit) {
  Thief scene;
  auto& status = scene.Get<CharacterStatus>();
  int changes = 0;
  // Counts changes of state, to show at the end that getting up raises no third one after STEALING
  // and NORMAL.
  status.OnPlayerStateChanged.Add([&](PlayerState) { ++changes; });
  auto& creature = Copy(AddYardCreature({.m_model = "cat"}, 0));
  creature.Settle(Add<BaseManager>("its home"), -1);
  scene.Get<BrainrotStealComponent>().BeginCarry(creature);
  EXPECT_EQ(status.State(), PlayerState::STEALING);
  EXPECT_FLOAT_EQ(scene.Get<NormalMovement>().m_currentSpeedMultiplier, 0.65f);
  // No frame runs between the hit and the next check: the load is dropped within the call. The
  // weapons stay barred for another reason, the stun, until he is up.
  scene.Hit();
  EXPECT_EQ(status.State(), PlayerState::NORMAL);
  EXPECT_FALSE(scene.Get<WeaponController>().m_canUse);  // he lies
  scene.Run(1.3f);
  EXPECT_TRUE(scene.Get<WeaponController>().m_canUse);
  EXPECT_FLOAT_EQ(scene.Get<NormalMovement>().m_currentSpeedMultiplier, 1);
  EXPECT_EQ(changes, 2);
}

TEST(Thief, IsSentHomeWithAHit) {
  Thief scene;
  auto& home = Add<BaseManager>("home", {.at = {-20, 0, 9}});
  auto& status = scene.Get<CharacterStatus>();
  status.m_base = home;
  status.m_onTeleportHitInfo = {.m_hitDir = kUp, .m_hitForce = 2, .m_stunTime = 0.5f};
  // The target is cleared by the teleport itself, before a frame has run.
  status.SetTargetBase(&home);
  status.TeleportToBase();
  EXPECT_EQ(status.TargetBase(), nullptr);
  // The hit that goes with the teleport stuns for 0.5 s, so he lies at 0.4 s and stands at 1.4 s,
  // within 1 of home.
  scene.Run(0.4f);
  EXPECT_TRUE(scene.Get<Ragdoll>().Limp());
  scene.Run(1);
  EXPECT_LT(FlatDistance(scene.At(), home.Position()), 1);
  EXPECT_TRUE(scene.Is<NormalMovement>());
}

TEST(Thief, ShieldsLastThreeSecondsFromTheLastOn) {
  Thief scene;
  auto& target = scene.Get<SlapHittable>();
  target.ActivateShield();
  scene.Run(2);
  // Renewed at 2 s, the shield lasts to 5 s. At 4.5 s the first one alone would be long gone, and
  // at 5.1 s both are.
  target.ActivateShield();
  scene.Run(2.5f);
  EXPECT_FALSE(target.CanBeHit());
  scene.Hit();
  EXPECT_TRUE(scene.Is<NormalMovement>());
  scene.Run(0.6f);
  EXPECT_TRUE(target.CanBeHit());
}

TEST(Thief, WhoLiesIsThrownAgain) {
  Thief scene;
  auto& reactor = scene.Get<SlapReactor>();
  // The last argument is the stun. The first slap would let him up at 2 s; the second comes at 1.7
  // s with 1.5 s of its own, so at 3.1 s he still lies and at 3.4 s he stands.
  EXPECT_TRUE(reactor.ReceiveSlap(kForward, 4, 1, 2));
  scene.Run(1.7f);
  const Vec3 lay = scene.At();
  EXPECT_TRUE(reactor.ReceiveSlap(kRight, 6, 2, 1.5f));
  scene.Run(1.4f);
  EXPECT_GT(scene.object->Position().x, lay.x + 1.5f);
  EXPECT_TRUE(scene.Get<Ragdoll>().Limp());
  scene.Run(0.3f);
  EXPECT_TRUE(scene.Is<NormalMovement>());
}

TEST(HitReceiver, HitsOthersTheWayItFaces) {
  Thief scene;
  Object& wielder = scene.Make("wielder", {0, 0, -1.5f});
  LastHitterRecorder& recorder = scene.object->With<LastHitterRecorder>();
  recorder.m_staysRegistered = false;
  scene.Get<SlapHittable>().m_childHittables.emplace_back(recorder);
  // Reaches from z -2.2 to 0.8 and so holds both characters. Only the actor set below keeps the
  // wielder from being hit by his own area. The turn of 90 degrees makes it face +x.
  auto& area = Add<BoxCollider>("area", {.at = {0, 1, -0.7f}, .turn = {0, 90, 0}, .scale = {3, 1, 3}});
  area.SetTrigger();
  area.With<HitReceiver>([&](HitReceiver& hits) {
    hits.m_hitboxStats = {.m_hitDir = kUp, .m_hitForce = 5, .m_stunTime = 1};
    hits.SetActor(wielder.Get<CharacterMotor>());
  });
  scene.Frames(3);
  EXPECT_TRUE(scene.Is<Pilferix_RagdollState>());
  EXPECT_FALSE(wielder.Get<Ragdoll>().Limp());
  // Facing and m_hitDir are added and brought to the length of the force: (1, 0, 0) and (0, 1, 0)
  // with 5 give about 3.54 along x and along y.
  EXPECT_LT(Distance(scene.Get<Pilferix_RagdollState>().m_launchForce, Vec3(1, 1, 0) * (5 / std::sqrt(2.0f))), 0.01f);
  EXPECT_EQ(recorder.m_lastHitter, &wielder.Get<CharacterStatus>());
  // A hit neither removes the recorder from the list nor enters it a second time.
  EXPECT_EQ(scene.Get<SlapHittable>().m_childHittables.size(), 1u);
}

TEST(SlapLauncher, SlapsEachOnceUntilItIsSwitchedOff) {
  Thief scene;
  Object& owner = scene.Make("owner", {0, 0, -1.5f});
  // Long enough that the slapped one stays inside it after his flight. A second slap could
  // therefore come only from forgetting who was already slapped.
  auto& area = Add<BoxCollider>("area", {.at = {0, 1, 0}, .scale = {9, 2, 40}});
  area.SetTrigger();
  int slaps = 0;
  area.With<SlapLauncher>([&](SlapLauncher& hand) {
    hand.m_slapForceInfo.m_stunTime = 0.7f;
    hand.m_characterActor = owner.Get<CharacterMotor>();
    hand.m_slapEvent.Add([&](SlapReactor&) { ++slaps; });
  });
  // Time for the 0.7 s stun to end while he is still in the area, with the owner in it too: still
  // one slap.
  scene.Run(1.5f);
  EXPECT_EQ(slaps, 1);
  EXPECT_TRUE(scene.Is<NormalMovement>());
  EXPECT_GT(scene.At().z, 2);
  EXPECT_EQ(scene.Get<NormalMovement>().m_ungroundedDeaccelerationMultiplier, 1);
  // Switching off clears the memory of who was slapped, so the same character counts as new
  // afterwards.
  area.object().SetActive(false);
  scene.Frames(2);
  area.object().SetActive(true);
  scene.Frames(3);
  EXPECT_EQ(slaps, 2);
  // With its owner gone the hand must do nothing, even after being switched off and on.
  owner.Destroy();
  area.object().SetActive(false);
  scene.Run(1);
  area.object().SetActive(true);
  scene.Frames(3);
  EXPECT_EQ(slaps, 2) << "nobody's hand";
}

// --- Walking ---

TEST(NormalMovement, RunsCrouchesAndIsSlowOnSomeGround) {
  // Crouching wins when run and crouch are both held. The ground and the volume around him
  // multiply: 6 * 0.5 * 0.7 = 2.1.
  const struct {
    const char* name;
    bool runs, crouches;
    float ground, around, speed;
  } cases[] = {{"walks", false, false, 1, 1, 6},
               {"runs", true, false, 1, 1, 9},
               {"crouches", true, true, 1, 1, 3},
               {"wades", false, false, 0.5f, 0.7f, 2.1f}};
  for (const auto& one : cases) {
    Thief scene;
    // Has to come before the volume is added, while the ground is the only BoxCollider put into
    // the scene by the fixture itself.
    FindInScene<BoxCollider>()->With<WalkingMaterial>().m_speed = one.ground;
    auto& volume = Add<BoxCollider>("volume", {.scale = {60, 5, 60}});
    volume.With<WalkingMaterial>().m_speed = one.around;
    volume.SetTrigger();
    scene.Get<NormalMovement>().m_canRun = true;
    scene.Get<NormalMovement>().RunHeld = one.runs;
    scene.Input().CrouchHeld = one.crouches;
    scene.Input().Move = kRight;
    scene.Run(1);
    EXPECT_NEAR(Length(scene.Get<CharacterMotor>().BaseVelocity()), one.speed, 0.05f) << one.name;
  }
}

TEST(NormalMovement, JumpsHigherAgainAndLower) {
  // Each height comes from a new scene, so no setting or leftover jump reaches the next. The
  // ground is at 0, so the highest y is the height of the jump.
  const auto height = [](const std::function<void(NormalMovement&)>& setup, int jumps, float held) {
    Thief scene;
    setup(scene.Get<NormalMovement>());
    scene.Frames(3);
    float highest = 0;
    for (int frame = 0; frame < 150; ++frame) {
      // Presses fall on frames 0, 20, 40 and so on; those after the first come while he may still
      // be in the air.
      if (frame % 20 == 0 && frame / 20 < jumps) scene.Input().JumpPressed = true;
      scene.Get<NormalMovement>().JumpHeld = static_cast<float>(frame) * Time::kFrame < held;
      scene.Frames();
      highest = std::max(highest, scene.At().y);
    }
    return highest;
  };
  // The plain jump is the measure for the rest. Presses in the air add nothing unless a jump is
  // left for them, and with one left a third and fourth press add nothing either.
  const float once = height([](auto&) {}, 1, 1);
  EXPECT_NEAR(once, 1.5f, 0.15f);
  EXPECT_NEAR(height([](auto&) {}, 3, 1), once, 0.05f);
  EXPECT_GT(height([](auto& moves) { moves.m_availableNotGroundedJumps = 1; }, 2, 1), 2 * once - 0.3f);
  const float twice = height([](auto& moves) { moves.m_availableNotGroundedJumps = 1; }, 2, 1);
  EXPECT_NEAR(height([](auto& moves) { moves.m_availableNotGroundedJumps = 1; }, 4, 1), twice, 0.05f);
  // Letting go after 0.05 s cuts the jump short; the same setting with the button held must not
  // change it.
  EXPECT_LT(height([](auto& moves) { moves.m_cancelJumpOnRelease = true; }, 1, 0.05f), once * 0.8f);
  EXPECT_NEAR(height([](auto& moves) { moves.m_cancelJumpOnRelease = true; }, 1, 1), once, 0.05f);
  // Half the gravity would double the height for the same take-off speed; 1.7 leaves room for
  // frames and other settings.
  EXPECT_GT(height([](auto& moves) { moves.m_gravityMul = 0.5f; }, 1, 1), once * 1.7f);
}

TEST(NormalMovement, ComesThroughAOneWayFloorAndDownAgain) {
  Thief scene;
  // Its top is at 1.15 + 0.15 = 1.3, just under the 1.5 of a plain jump, so he can land on it from
  // below.
  auto& floor = Add<BoxCollider>("floor", {.at = {0, 1.15f, 0}, .scale = {4, 0.3f, 4}});
  floor.object().SetTag(kOneWayFloor);
  scene.Input().JumpPressed = true;
  scene.Run(1);
  EXPECT_NEAR(scene.At().y, 1.3f, 0.02f);
  scene.Input().CrouchHeld = true;
  // Crouching has to be in effect before the jump is pressed, since the two together mean going
  // down.
  scene.Frames(3);
  scene.Input().JumpPressed = true;
  scene.Run(1);
  EXPECT_NEAR(scene.At().y, 0, 0.02f);
}

TEST(Thief, FliesACarpetOnTheLevelAndKeepsFacing) {
  Thief scene;
  scene.Get<Pilferix_CarpetMovement>().CanEnterCarpet = true;
  scene.Input().Move = kRight;
  scene.Run(1);
  EXPECT_EQ(scene.Get<CharacterInfoHolder>().m_animator->LayerWeight(1), 1);
  // Exactly the speed along x, with no pull of gravity mixed in.
  EXPECT_NEAR(scene.Get<CharacterMotor>().BaseVelocity().x, 5, 0.01f);
  scene.Input().Move = kZero;
  scene.Run(0.5f);
  // Letting go of the input must not turn him back to where he faced before.
  EXPECT_GT(scene.Get<CharacterMotor>().Forward().x, 0.9f);
  scene.Get<Pilferix_CarpetMovement>().CanEnterCarpet = false;
  scene.Frames(2);
  EXPECT_TRUE(scene.Is<NormalMovement>());
  EXPECT_EQ(scene.Get<CharacterInfoHolder>().m_animator->LayerWeight(1), 0);
}

// --- Bots ---

struct Bot : Thief<AIRespawn> {
  // Gives the character a path with a corner, from the origin to first and on to last, which leads
  // nowhere further. BotBrain runs the waypoint behaviour, and AIRespawn needs the same one to
  // send him on after a death.
  Bot() {
    const Building building;
    object->SetTag(kBotTag);
    first = &Add<WaypointNode>("first", {.at = {0, 0, 6}});
    last = &Add<WaypointNode>("last", {.at = {8, 0, 6}});
    first->CanMove = last->CanMove = true;
    first->AddNextWaypoint(*last);
    follows = &object->With<AI_WaypointBehaviour>();
    follows->m_currentWaypoint = *first;
    follows->m_onGoalReachedEvent.Add([this](AI_WaypointBehaviour&) { ++goals; });
    object->With<BotBrain>().m_currentState = *follows;
    Get<AIRespawn>().m_followAI = *follows;
  }
  WaypointNode *first, *last;
  AI_WaypointBehaviour* follows;
  // Raised by the behaviour's own event, so tests can wait for the first or second arrival.
  int goals = 0;
};

TEST(AIRespawn, ComesBackAtTheLastCheckpointWhichStaysWhereItIs) {
  Bot scene;
  // Lies across the way from first to last, from z 2 to 10, so the bot can't miss it.
  auto& checkpoint = Add<AI_CheckpointDetector>("checkpoint", {.at = {4, 1, 6}, .scale = {1, 1, 8}});
  checkpoint.m_wp = *scene.last;
  checkpoint.With<BoxCollider>().SetTrigger();
  ASSERT_TRUE(scene.RunUntil([&] { return scene.goals == 1; }, 600));
  auto& respawn = scene.Get<AIRespawn>();
  // He may come back a little beside the checkpoint, but the stored position must stay exact.
  // Repeating it would show a place that drifts with each death.
  for (int deaths = 0; deaths < 8; ++deaths) {
    respawn.Die();
    scene.Run(1.3f);
    ASSERT_FALSE(respawn.IsDead());
    EXPECT_LT(FlatDistance(scene.At(), checkpoint.Position()), 2.5f);
    EXPECT_EQ(respawn.RespawnPosition(), checkpoint.Position());
    EXPECT_FALSE(scene.Get<PlinthBrain>().Enabled());  // it takes a moment
  }
  // The checkpoint names last as its waypoint, so he reaches the goal again without going back to
  // first.
  ASSERT_TRUE(scene.RunUntil([&] { return scene.goals == 2; }, 600));
  respawn.ReviveAt({-5, 0, -5});
  EXPECT_EQ(respawn.RespawnPosition(), Vec3(-5, 0, -5));
}

TEST(AIRespawn, GoesOnAlsoIfItWasSwitchedOffMeanwhile) {
  Bot scene;
  scene.Get<AIRespawn>().Die();
  scene.Run(1.1f);
  // Catches the short while in which he lives but his brain is still off. Being switched off just
  // then must not leave it off for good.
  ASSERT_FALSE(scene.Get<AIRespawn>().IsDead() || scene.Get<PlinthBrain>().Enabled());
  scene.object->SetActive(false);
  scene.Frames();
  scene.object->SetActive(true);
  scene.Run(3);
  EXPECT_TRUE(scene.Get<PlinthBrain>().Enabled());
}

TEST(AI_WaypointBehaviour, HasArrivedAboveItsWaypoint) {
  Bot scene;
  // A waypoint 3 below him counts as reached once he is over it. One 2.5 above him doesn't, though
  // 4 s are plenty for the 6 to it.
  scene.last->transform().SetPosition({8, -3, 6});
  scene.first->transform().SetPosition({0, 2.5f, 6});  // but not below it
  scene.Run(4);
  EXPECT_EQ(scene.follows->m_currentWaypoint, scene.first);
  scene.first->transform().SetPosition({0, 0, 6});
  scene.follows->ResetBehaviour();
  EXPECT_TRUE(scene.RunUntil([&] { return scene.goals == 1; }, 600));
}

TEST(AI_PointSteerBehaviour, GoesWhereItIsSentAndJumpsOnce) {
  Thief scene;
  auto& steers = scene.object->With<AI_PointSteerBehaviour>();
  scene.object->With<BotBrain>([&](BotBrain& brain) { brain.m_currentState = steers; });
  scene.Frames(2);
  int jumps = 0;
  scene.Get<NormalMovement>().OnJumpPerformed.Add([&] { ++jumps; });
  // Straight up leaves no direction on the ground, which has to give zero and not a broken one.
  steers.SteerTowards(scene.At() + kUp * 5.0f);
  EXPECT_EQ(scene.Input().Move, kZero);
  steers.SteerTowards({-9, 0, 0});
  // Set once and kept for 1.5 s of frames: the request must be used up by the first jump.
  steers.JumpRequested = true;
  scene.Run(1.5f);
  EXPECT_LT(scene.At().x, -4);
  EXPECT_EQ(jumps, 1);
  steers.ClearInputs();
  scene.Run(0.5f);
  EXPECT_NEAR(Length(scene.Get<CharacterMotor>().BaseVelocity()), 0, 0.05f);
}

// --- What else hangs on a character ---

TEST(VehicleBreakApart, FallsToPiecesAndIsWholeAgain) {
  Thief scene;
  Object& wheel = [&]() -> Object& {
    const Building building;
    const Inside inside(*scene.object);
    Object& body = AddObject("vehicle");
    // Hangs the wheel below the body, so its local position can be compared before and after.
    const Inside vehicle(body);
    Object& part = AddObject("wheel", {.at = {0.5f, 1, 0}});
    // While whole, the wheel neither collides nor falls; the death turns it into a free body.
    part.With<BoxCollider>().Enable(false);
    part.With<Body>([](Body& heavy) { heavy.m_mass = 40; }).SetKinematic();
    auto& breaks = scene.object->With<VehicleBreakApart>();
    breaks.m_anim = body.With<Animator>();
    breaks.m_parts = {part.Get<Body>()};
    breaks.m_colliders = {part.Get<BoxCollider>()};
    return part;
  }();
  scene.Get<PlayerRespawn>().Die();
  // Looks while he is still dead; half a second later the respawn has put the wheel back to where
  // it was hung.
  scene.Run(0.8f);
  EXPECT_FALSE(wheel.Get<Body>().Kinematic());
  EXPECT_GT(Distance(wheel.transform().LocalPosition(), {0.5f, 1, 0}), 0.3f);
  scene.Run(0.5f);
  EXPECT_TRUE(wheel.Get<Body>().Kinematic());
  EXPECT_LT(Distance(wheel.transform().LocalPosition(), {0.5f, 1, 0}), 0.01f);
}

TEST(ActorTransformLink, LiesOnTheSlope) {
  Thief scene;
  Add<BoxCollider>("slope", {.at = {0, 0, 6}, .turn = {-25, 0, 0}, .scale = {9, 1, 9}});
  auto& link = Add<ActorTransformLink>("link");
  link.m_actor = scene.Get<CharacterMotor>();
  scene.Get<CharacterMotor>().SetPosition({0, 3, 6});
  scene.Run(1.5f);
  // The link's forward points into the ground. On the level it would be straight down, so a slope
  // of 25 degrees shows as an angle of 25.
  EXPECT_NEAR(Angle(link.transform().Forward(), -kUp), 25, 0.5f);
}

}  // namespace
