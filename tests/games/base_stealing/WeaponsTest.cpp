/*
 * Tests the weapons in the hands of one character against another, and what they leave behind. The
 * fixture builds both with the same parts; a weapon is attached from the pool, equipped and used
 * through the WeaponController. Most checks end with one common look at whether speed, gravity,
 * locks and hit state are back to normal. The longer tests bring in what can interrupt a weapon:
 * switching, death, stone, and being switched off.
 */
#include "TestScene.h"
#include "engine/maths/Random.h"
#include "engine/physics/BoxCollider.h"
#include "games/base_stealing/Pilferix_CarpetMovement.h"
#include "games/base_stealing/Pilferix_EffectManager.h"
#include "games/base_stealing/Pilferix_SceneRegistry.h"
#include "games/base_stealing/PlayerRespawn.h"
#include "games/base_stealing/creatures/Thief.h"
#include "games/base_stealing/weapons/BombProjectile.h"
#include "games/base_stealing/weapons/LastHitterRecorder.h"
#include "games/base_stealing/weapons/PlayerDebuff.h"
#include "games/base_stealing/weapons/SlapAction.h"
#include "games/base_stealing/weapons/SlapHittable.h"
#include "games/base_stealing/weapons/TrapHitbox.h"
#include "games/base_stealing/weapons/WeaponPool.h"
#include "games/base_stealing/weapons/WebSlinger_WP.h"

namespace {

// Somebody with weapons, and somebody else before him.
struct Fight : TestScene {
  // The victim stands 1.4 in front, near enough for a slap without moving anybody. The registry
  // has to know both.
  Fight() {
    const Building building;
    Add<BoxCollider>("ground", {.at = {0, -0.5f, 0}, .scale = {80, 1, 80}});
    Add<Pilferix_EffectManager>("effects", {});
    auto& registry = Add<Pilferix_SceneRegistry>("registry");
    fighter = &Make("fighter", {0, 0, 0});
    victim = &Make("victim", {0, 0, 1.4f});
    registry.m_players = {fighter->transform(), victim->transform()};
  }
  static Object& Make(const char* name, Vec3 at) {
    Object& thief = AddThief(name, {.at = at});
    thief.With<PlinthBrain>();
    thief.With<ThiefStateSetup>();
    thief.With<PlayerDebuff>();
    thief.With<PlayerRespawn>().m_characterDeathEvent.Add([](BaseRespawn& dead) { dead.Respawn(); });
    thief.With<LastHitterRecorder>();
    // Passes the hits he takes on to the recorder, where tests read who struck last.
    thief.Get<SlapHittable>().m_childHittables.emplace_back(thief.Get<LastHitterRecorder>());
    return thief;
  }
  // The character must not hold this weapon yet, since AttachWeapon then gives null. While
  // switching is locked the weapon is attached but doesn't come to hand.
  BaseWeapon& Give(const char* name, Object& to) const {
    BaseWeapon* weapon = WeaponPool::AttachWeapon(name, to.Get<WeaponController>());
    to.Get<WeaponController>().Equip(weapon);
    return *weapon;
  }
  static bool Lies(const Object& who) { return who.Get<Pilferix_RagdollState>().StateActive(); }
  static bool IsStone(const Object& who) { return who.Get<CharacterInfoHolder>().m_stoneSkin->Active(); }
  template <class Condition>
  bool RunUntil(const Condition& holds, float seconds) {
    for (float t = 0; t < seconds && !holds(); t += Time::kFrame) Frames();
    return holds();
  }
  // Put away whatever changes him before calling this: a coil or a carpet in hand alters the very
  // values compared here.
  static void ExpectWell(const Object& who, const std::string& after) {
    const auto& movement = who.Get<NormalMovement>();
    EXPECT_NEAR(movement.m_currentSpeedMultiplier, 1, 1e-4f) << after;
    EXPECT_NEAR(movement.m_accelerationMultiplier, 1, 1e-4f) << after;
    EXPECT_NEAR(movement.m_gravityMul, 1, 1e-4f) << after;
    EXPECT_FALSE(who.Get<Pilferix_CarpetMovement>().CanEnterCarpet) << after;
    EXPECT_TRUE(who.Get<WeaponController>().m_canUse) << after;
    EXPECT_TRUE(who.Get<WeaponController>().CanSwitch()) << after;
    EXPECT_TRUE(who.Get<SlapHittable>().CanBeHit()) << after;
  }

  Object* fighter;
  Object* victim;
};

enum class Fate { Stands, Lies, Stone };

TEST(Weapons, DoWhatTheyShouldToEverybody) {
  const struct {
    const char* weapon;
    Fate fate;       // of whoever isn't protected
    // Close to the reach of the long ones, while the bomb is used from next to him so that it can
    // be handed over.
    float distance;  // from which it is used
    float seconds;   // until it works at the latest
  } weapons[] = {{"slap_hand", Fate::Lies, 1.4f, 0.3f},   {"hammer", Fate::Lies, 2.3f, 0.9f},
                 {"ray", Fate::Lies, 13.7f, 0.1f},        {"lasso", Fate::Lies, 9.3f, 0.1f},
                 {"stone_mask", Fate::Stone, 5.6f, 0.1f}, {"bomb", Fate::Lies, 1.0f, 10.6f}};
  enum Kind { kBot, kPlayer, kShielded, kStone };
  const char* kinds[] = {"bot", "player", "shielded", "stone"};
  for (const auto& one : weapons)
    for (const Kind kind : {kBot, kPlayer, kShielded, kStone}) {
      const std::string which = std::string(one.weapon) + " against " + kinds[kind];
      Fight scene;
      scene.victim->Get<CharacterMotor>().SetPosition({0, 0, one.distance});
      scene.victim->Get<CharacterInfoHolder>().m_isPlayer = kind == kPlayer;
      scene.Frames(10);
      // Twelve seconds outlast even the bomb's 10.6, so he is a stone at the moment of the blow.
      if (kind == kStone) scene.victim->Get<PlayerDebuff>().ApplyDebuff(12, DebuffType::MEDUSA);
      scene.Give(one.weapon, *scene.fighter);
      if (kind == kShielded) scene.victim->Get<SlapHittable>().ActivateShield();
      scene.fighter->Get<WeaponController>().WeaponAction();
      bool fell = false, stone = false;
      for (float t = 0; t < one.seconds; t += Time::kFrame) {
        // A shield lasts three seconds, so against the bomb it has to be renewed until the end.
        if (kind == kShielded && t > 2) scene.victim->Get<SlapHittable>().ActivateShield();
        scene.Frames();
        // Gathered over the frames, because the effect may have come and gone before the last one.
        fell |= Fight::Lies(*scene.victim);
        stone |= Fight::IsStone(*scene.victim);
      }
      // The shielded one shows nothing. The stone shows only the stone he already was, and must
      // not fall.
      const bool helpless = kind == kBot || kind == kPlayer;
      EXPECT_EQ(fell, helpless && one.fate == Fate::Lies) << which;
      EXPECT_EQ(stone, kind == kStone || (helpless && one.fate == Fate::Stone)) << which;
      EXPECT_FALSE(Fight::IsStone(*scene.fighter)) << which;
      // Longer than the 12 s of stone, so that he too is back to normal.
      scene.Run(13);
      Fight::ExpectWell(*scene.victim, which);
    }
}

TEST(Weapons, TellWhoHit) {
  for (const char* weapon : {"slap_hand", "ray", "lasso"}) {
    Fight scene;
    scene.Frames(5);
    scene.Give(weapon, *scene.fighter);
    scene.fighter->Get<WeaponController>().WeaponAction();
    scene.Run(0.3f);
    EXPECT_EQ(scene.victim->Get<LastHitterRecorder>().m_lastHitter, &scene.fighter->Get<CharacterStatus>()) << weapon;
    // He starts at 1.4. The lasso draws him nearer, while the other two throw him beyond 1.6.
    const bool away = scene.victim->Position().z > 1.6f;
    EXPECT_EQ(away, weapon != std::string("lasso")) << weapon;
  }
}

TEST(Weapons, CoolDownAlsoInTheBag) {
  Fight scene;
  auto& controller = scene.fighter->Get<WeaponController>();
  BaseWeapon& hammer = scene.Give("hammer", *scene.fighter);
  // Shortened or lengthened to 2 s for easy sums: 0.5 s after use 1 - 0.5 / 2 = 0.75 is left.
  hammer.m_cooldown = 2;
  controller.WeaponAction();
  EXPECT_EQ(controller.GetCooldownFraction(), 1);
  scene.Run(0.5f);
  EXPECT_NEAR(controller.GetCooldownFraction(), 0.75f, 0.02f);
  scene.Give("slap_hand", *scene.fighter);
  EXPECT_FALSE(controller.IsWeaponCoolingDown());
  // The hammer goes on cooling while the other weapon is in hand: not ready after 1.4 s, ready
  // after 2.1 s.
  scene.Run(0.9f);
  EXPECT_FALSE(hammer.IsReady());
  scene.Run(0.7f);
  EXPECT_TRUE(hammer.IsReady());
  EXPECT_FALSE(Fight::Lies(*scene.victim));  // it was put away before it came down
}

TEST(WeaponController, HoldsOneOfEachAndKeepsItWhileLocked) {
  Fight scene;
  auto& controller = scene.fighter->Get<WeaponController>();
  BaseWeapon& coil = scene.Give("speed_coil", *scene.fighter);
  EXPECT_EQ(WeaponPool::AttachWeapon("speed_coil", controller), nullptr);
  // Locks are counted. Two of them need two releases, so after the single one below the coil is
  // still kept.
  controller.SetSwitchLock(false);
  controller.SetSwitchLock(false);
  // Attached in spite of the lock, but not taken in hand; it waits for the swap further down.
  scene.Give("carpet", *scene.fighter);
  controller.SetSwitchLock(true);
  controller.Equip(nullptr);
  EXPECT_EQ(controller.CurrentWeapon(), &coil);
  controller.DropCurrentWeapon();  // that always works
  EXPECT_EQ(controller.CurrentWeapon(), nullptr);
  EXPECT_FALSE(controller.HasWeapon("speed_coil"));
  controller.SetSwitchLock(true);
  // Goes from the empty hand to the carpet, and from the last weapon to the empty hand again.
  controller.SwapWeapon();
  EXPECT_EQ(controller.CurrentWeapon()->m_weaponName, "carpet");
  controller.SwapWeapon();
  EXPECT_EQ(controller.CurrentWeapon(), nullptr);
  Fight::ExpectWell(*scene.fighter, "all put away");
}

TEST(WeaponPool, GivesTheSameOneAgainAndAsNew) {
  Fight scene;
  auto& controller = scene.fighter->Get<WeaponController>();
  BaseWeapon& bomb = scene.Give("bomb", *scene.fighter);
  controller.DropCurrentWeapon();
  WeaponPool::ReturnWeapon(bomb);
  // Returned twice on purpose. If the pool held it twice, victim and fighter would be given the
  // same bomb.
  WeaponPool::ReturnWeapon(bomb);
  EXPECT_EQ(&scene.Give("bomb", *scene.victim), &bomb);
  EXPECT_NE(&scene.Give("bomb", *scene.fighter), &bomb);
}

TEST(Trap, HoldsTheFirstWhoComesButNotItsOwner) {
  Fight scene;
  // Out of the way, so that the trap first meets its owner alone.
  scene.victim->Get<CharacterMotor>().SetPosition({0, 0, 9});
  scene.Frames(5);
  auto& controller = scene.fighter->Get<WeaponController>();
  int dropped = 0;
  controller.OnWeaponDropped.Add([&](BaseWeapon&) { ++dropped; });
  scene.Give("trap", *scene.fighter);
  controller.WeaponAction();
  EXPECT_FALSE(controller.HasWeapon("trap"));
  EXPECT_EQ(dropped, 1);
  auto* trap = FindInScene<TrapHitbox>();
  ASSERT_TRUE(trap);
  EXPECT_NEAR(trap->Position().y, 0.1f, 0.05f);
  scene.fighter->Get<CharacterMotor>().SetPosition(trap->Position());
  scene.Run(0.2f);
  EXPECT_FALSE(trap->IsTrapped());
  // Moved off first, so that whoever springs the trap is certainly the victim.
  scene.fighter->Get<CharacterMotor>().SetPosition({5, 0, 0});
  // The trap destroys itself later; the plain pointer must not be used after that, and this one
  // tells when it has happened.
  const Ref<TrapHitbox> sprung = trap;
  scene.victim->Get<CharacterMotor>().SetPosition(trap->Position());
  scene.Run(0.2f);
  EXPECT_TRUE(trap->IsTrapped());
  EXPECT_TRUE(Fight::Lies(*scene.victim));
  // Still lying 2.7 s after he stepped in, and within 1 of the trap. At 3.3 s the trap is gone and
  // he is up.
  scene.Run(2.5f);
  EXPECT_LT(FlatDistance(scene.victim->Position(), sprung->Position()), 1);
  scene.Run(0.6f);
  EXPECT_FALSE(sprung);
  EXPECT_FALSE(Fight::Lies(*scene.victim));
}

TEST(Bomb, GoesFromHandToHandAndBlowsUpInTheLast) {
  Fight scene;
  scene.victim->Get<CharacterMotor>().SetPosition({0, 0, 5});
  scene.Frames(5);
  auto& first = scene.fighter->Get<WeaponController>();
  auto& second = scene.victim->Get<WeaponController>();
  scene.Give("speed_coil", *scene.victim);
  // The bomb has to find its way to him even though he can't switch weapons.
  second.SetSwitchLock(false);  // he has no hand free
  scene.Give("bomb", *scene.fighter);
  first.WeaponAction();
  // Nobody is near enough for those 6.3 s, and the holder can't switch to be rid of it.
  scene.Run(6.3f);
  EXPECT_FALSE(first.CanSwitch());
  scene.victim->Get<CharacterMotor>().SetPosition({0, 0, 0.8f});
  scene.Run(0.5f);
  EXPECT_TRUE(second.HasWeapon("bomb"));
  EXPECT_FALSE(first.HasWeapon("bomb"));
  EXPECT_TRUE(first.CanSwitch());
  // The fuse goes on through the handing over: 6.3 + 0.5 + 2.7 = 9.5 s and still nothing, then by
  // 10.1 s it has gone off. The first holder, though close by, isn't thrown.
  scene.Run(2.7f);
  EXPECT_FALSE(Fight::Lies(*scene.victim));
  scene.Run(0.6f);
  EXPECT_TRUE(Fight::Lies(*scene.victim));
  EXPECT_FALSE(Fight::Lies(*scene.fighter));
  EXPECT_FALSE(second.HasWeapon("bomb"));
  // Takes back the lock this test set, or the last look would find him unable to switch.
  second.SetSwitchLock(true);
  scene.Run(4);
  Fight::ExpectWell(*scene.victim, "the bomb");
  Fight::ExpectWell(*scene.fighter, "the bomb");
}

TEST(Bomb, GoesOutWithWhoeverHoldsIt) {
  Fight scene;
  // Leaves nobody to hand the bomb to, so it is surely with the fighter when he is switched off.
  scene.victim->SetActive(false);
  scene.Give("bomb", *scene.fighter);
  scene.fighter->Get<WeaponController>().WeaponAction();
  scene.Run(3);
  scene.fighter->SetActive(false);
  scene.Run(0.5f);
  scene.fighter->SetActive(true);
  scene.Run(0.2f);
  EXPECT_FALSE(scene.fighter->Get<WeaponController>().HasWeapon("bomb"));
  Fight::ExpectWell(*scene.fighter, "switched off with a bomb");
}

TEST(Lasso, PullsInUntilItTears) {
  Fight scene;
  scene.victim->Get<CharacterMotor>().SetPosition({0, 0, 9});
  scene.Frames(5);
  // The cast holds because the pool makes a WebSlinger_WP for this name.
  auto& lasso = static_cast<WebSlinger_WP&>(scene.Give("lasso", *scene.fighter));
  scene.fighter->Get<WeaponController>().WeaponAction();
  EXPECT_TRUE(lasso.IsAttached());
  scene.Run(1.5f);
  EXPECT_TRUE(lasso.IsAttached());
  EXPECT_LT(scene.victim->Position().z, 4.5f);
  // Put between the two while the pull goes on; blocked by it, the rope has to let go within 0.6
  // s.
  Add<BoxCollider>("wall", {.at = {0, 1.5f, 1.7f}, .scale = {9, 3, 0.5f}});
  EXPECT_TRUE(scene.RunUntil([&] { return !lasso.IsAttached(); }, 0.6f));
  scene.Run(1.5f);
  Fight::ExpectWell(*scene.victim, "the lasso");
}

// Whatever befalls him, in whatever order: in the end he is as he was.
TEST(Weapons, LeaveNothingBehind) {
  Fight scene;
  // A fixed seed makes a failure come again with the same order of events.
  Random::Seed(71);
  scene.Frames();  // both begin
  auto& controller = scene.fighter->Get<WeaponController>();
  auto& hittable = scene.fighter->Get<SlapHittable>();
  const char* names[] = {"speed_coil", "gravity_coil", "carpet", "hammer", "bomb", "lasso", "stone_mask", "trap"};
  for (int i = 0; i < 400; ++i) {
    // The upper bound isn't reached, so 0 to 7 fit the eight names and 0 to 8 the cases below.
    const char* name = names[Random::Below(0, 8)];
    switch (Random::Below(0, 9)) {
      case 0: WeaponPool::AttachWeapon(name, controller); break;
      case 1:
      case 2:
        // Has two chances in nine, so that weapons are in hand often enough; it does nothing if he
        // hasn't got the one drawn.
        if (BaseWeapon* weapon = controller.FindWeapon(name)) controller.Equip(weapon);
        break;
      case 3: controller.Equip(nullptr); break;
      case 4: controller.WeaponAction(); break;
      case 5: hittable.Hit({.m_hitDir = {0.3f, 1, 0}, .m_hitForce = 3, .m_stunTime = 0.7f}); break;
      case 6: scene.fighter->Get<PlayerDebuff>().ApplyDebuff(0.9f, DebuffType::MEDUSA); break;
      case 7: scene.fighter->Get<PlayerRespawn>().Die(); break;
      case 8: scene.fighter->SetActive(!scene.fighter->Active()); break;
    }
    // Mostly shorter than the stun of 0.7 s and the stone of 0.9 s, so one thing often falls into
    // the middle of another.
    scene.Run(Random::Between(0.02f, 0.6f));
  }
  // The last toss may have left him switched off. The 15 s then outlast a bomb lit at the very
  // end, and the empty hand removes what a coil or carpet does.
  scene.fighter->SetActive(true);
  scene.Run(15);
  controller.Equip(nullptr);
  scene.Run(1);
  Fight::ExpectWell(*scene.fighter, "all of it");
}

// Counts how often its ability really starts, as opposed to how often the key is pressed.
struct LoudGlove : SlapGloveItem {
  int m_uses = 0;
  void OnActivated() override { ++m_uses; }
};

TEST(SlapAction, GlovesChangeItAndNeedTheirTime) {
  Fight scene;
  auto& slaps = AddSlapping(*scene.fighter);
  // Watches the first glove, which has to be gone once another is put on.
  const Ref<SlapGloveItem> plain = slaps.Glove();
  auto& loud = Add<LoudGlove>("loud");
  loud.m_abilityName = "loud";
  loud.m_hitbox.m_statusOverride.m_stunTime = 4;
  loud.m_hitbox.m_cooldownOverride = 1.3f;
  loud.m_cooldown = 2;
  loud.gloveParticle = "sparkle";
  loud.m_colour = Colours::Coral;
  slaps.EquipGlove(loud);
  scene.Frames();
  EXPECT_EQ(scene.fighter->FindBelow<Outline>()->m_colour, Colours::Coral);
  EXPECT_FALSE(plain);
  EXPECT_TRUE(slaps.IsGloveEquipped(loud));
  EXPECT_NEAR(slaps.GetCycleTime(), 1.5f, 0.01f);
  // Presses come at 0, 0.75, 1.5 and 2.25 s. With a cooldown of 2 s only the first and the last
  // count.
  for (int presses = 0; presses < 4; ++presses) {
    Input::KeyDown(Key::G);
    scene.Run(0.3f);
    Input::KeyUp(Key::G);
    scene.Run(0.45f);
  }
  EXPECT_EQ(loud.m_uses, 2);
  slaps.Slap();
  // Close to 3 s after the slap he still lies, because the glove's own stun is 4 s.
  scene.Run(2.8f);
  EXPECT_TRUE(Fight::Lies(*scene.victim));
}

// Not even in the longest flight.
TEST(Carpet, StaysInTheYard) {
  Fight scene;
  scene.Give("carpet", *scene.fighter);
  auto& input = *scene.fighter->Get<PlinthBrain>().m_inputHolder;
  scene.Frames(3);
  // Nearly straight up, with LookUp at a right angle to it: 1 * 0.3 - 0.3 * 1 = 0. At 5 a second,
  // 8 s would take him to about 38, so staying below 15 needs a limit.
  input.LookForward = Normalized(Vec3(0, 1, 0.3f));
  input.LookUp = Normalized(Vec3(0, 0.3f, -1));
  input.Move = kForward;
  scene.Run(8);
  EXPECT_GT(scene.fighter->Position().y, 5);
  EXPECT_LT(scene.fighter->Position().y, 15);
}

TEST(SlapAction, SlapsWithAKeyAndRobsThieves) {
  Fight scene;
  scene.Frames(5);
  auto& slaps = AddSlapping(*scene.fighter);
  // The first slap has to be wasted on the shield, yet it still costs its time.
  scene.victim->Get<SlapHittable>().ActivateShield();
  Input::KeyDown(Key::F);
  scene.Run(0.9f);
  Input::KeyUp(Key::F);
  EXPECT_FALSE(Fight::Lies(*scene.victim));
  // Taken off early, well before its three seconds are over, so that the second slap meets him
  // bare.
  scene.victim->Get<SlapHittable>().LoseShield();
  EXPECT_TRUE(slaps.CanSlap());
  Input::KeyDown(Key::F);
  scene.Run(0.2f);
  EXPECT_FALSE(slaps.CanSlap());
  EXPECT_TRUE(Fight::Lies(*scene.victim));
  EXPECT_FALSE(scene.victim->Get<WeaponController>().m_canUse);
  EXPECT_EQ(scene.victim->Get<LastHitterRecorder>().m_lastHitter, &scene.fighter->Get<CharacterStatus>());
  scene.Run(3);
  Fight::ExpectWell(*scene.victim, "a slap");
  // The same flag that bars weapons also bars the slap.
  scene.fighter->Get<WeaponController>().m_canUse = false;  // with loot on his head
  EXPECT_FALSE(slaps.CanSlap());
}

}  // namespace
