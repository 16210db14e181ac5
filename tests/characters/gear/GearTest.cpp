/*
 * Puts gears on a character and checks what is worn, seen and changed by it. Wearer builds the
 * controller, Give makes a gear and attaches it without equipping it, and the tests then equip,
 * use and take off through the controller. Each change is written to a log that Took reads and
 * empties, so an expectation covers just what happened since the last one. The later tests look at
 * what single gears do to the walk, and at how they give it back.
 */
#include "characters/Actor.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/gear/ActionGear.h"
#include "characters/gear/CarpetGear.h"
#include "characters/gear/FlyingCarpetGear.h"
#include "characters/gear/GearTemplateRegistry.h"
#include "characters/gear/GravityCoilGear.h"
#include "characters/gear/Obby_DeathUnequip.h"
#include "characters/gear/PlainGear.h"
#include "characters/gear/SpeedCoilGear.h"
#include "characters/moving/DeadMovementState.h"

namespace {

constexpr auto kRight = PlinthSlotType::HAND_RIGHT, kHead = PlinthSlotType::HEAD, kBody = PlinthSlotType::BODY,
               kLeft = PlinthSlotType::HAND_LEFT;

// A character with a place for everything.
struct Wearer : Actor<> {
  explicit Wearer(const std::function<void(Object&)>& setup = nullptr) : Actor(setup) {
    const Inside inside(object);
    gears = Add<GearController>("gears");
    // Writes "+name " for putting on and "-name " for taking off, so one text shows both the
    // events and their order.
    gears->OnGearEquipState.Add(
        [this](GearBase& gear, bool worn) { log += (worn ? "+" : "-") + gear.object().Name() + " "; });
  }
  template <class Gear = PlainGear>
  Gear& Give(const std::string& name, PlinthSlotType slot = kRight, const char* part = "right hand") {
    const Inside inside(*gears);
    auto& gear = Add<Gear>(name, {.model = "speed-coil", .slot = slot, .bodypart = part, .at = {0, 0.1f, 0}});
    // The gear is attached before OnSetup runs, and is left unequipped: whoever wants it worn
    // calls Equip.
    gears->Attach(gear);
    gear.OnSetup();
    return gear;
  }
  std::string Took() { return std::exchange(log, ""); }

  Ref<GearController> gears;
  std::string log;
};

struct Tool : ActionGear {
  int uses = 0;
  void GearAction() override {
    // Counts every call that arrives here, even if the base does nothing. A use refused during the
    // cooldown must therefore be stopped before this call.
    ActionGear::GearAction();
    ++uses;
  }
};

TEST(Gear, IsSeenOnItsBodyPartWhileItIsWorn) {
  Wearer actor;
  auto& hat = actor.Give("hat", kHead, "hat");
  const Object& look = hat.m_equipGraphic->object();
  EXPECT_FALSE(look.Active());
  EXPECT_EQ(look.Parent()->Name(), "hat");
  EXPECT_EQ(look.transform().LocalPosition(), Vec3(0, 0.1f, 0));
  actor.gears->Equip(hat);
  EXPECT_TRUE(look.Active() && hat.IsEquipped());
  actor.gears->Unequip(kHead);
  EXPECT_FALSE(look.Active() || hat.IsEquipped());
}

TEST(Gear, OneASlotAndEachSlotByItself) {
  Wearer actor;
  auto& tool = actor.Give<Tool>("tool");
  auto& other = actor.Give<Tool>("other");
  auto& hat = actor.Give("hat", kHead, "hat");
  actor.gears->Equip(tool);
  actor.gears->Equip(other);
  actor.gears->Equip(hat);
  // The second tool is for the same hand and is turned away while the first is worn: neither
  // "-tool" nor "+other" appears. The hat has a slot of its own.
  EXPECT_EQ(actor.Took(), "+tool +hat ");
  actor.gears->Unequip(kHead);
  // The slot is empty by now, and taking off nothing raises no event.
  actor.gears->Unequip(kHead);
  EXPECT_EQ(actor.Took(), "-hat ");
  actor.gears->GearAction();
  EXPECT_EQ(tool.uses, 1) << "the hand is still armed";

  // Blocks both ways: what is worn stays on, and nothing new is put on.
  actor.gears->CanEquip = false;
  actor.gears->UnequipAll();
  actor.gears->Equip(hat);
  EXPECT_EQ(actor.Took(), "");
  actor.gears->CanEquip = true;
  actor.gears->UnequipAll();
  actor.gears->GearAction();
  EXPECT_EQ(tool.uses, 1) << "there is nothing in the hand";
}

TEST(Gear, CanBeChangedWhileItComesOff) {
  Wearer actor;
  auto& first = actor.Give<Tool>("first");
  auto& next = actor.Give<Tool>("next");
  actor.gears->Equip(first);
  first.OnEquipState.Add([&](bool worn) {
    // Equips from within the event of taking off. The slot has to be free before the event is
    // raised, or the next gear would be turned away, and must not be cleared after it, or the next
    // gear would be lost.
    if (!worn) actor.gears->Equip(next);
  });
  actor.gears->Unequip(kRight);
  EXPECT_EQ(actor.gears->GetGear(kRight), &next);
  actor.gears->GearAction();
  EXPECT_EQ(next.uses, 1);
}

TEST(Gear, ThatIsDestroyedLeavesNothingBehind) {
  Wearer actor;
  auto& coil = actor.Give<SpeedCoilGear>("coil", kLeft, "left hand");
  // A Ref turns false when its object is gone, so it can still be asked after the gear has been
  // destroyed; a plain reference could not.
  const Ref look = coil.m_equipGraphic;
  const float speed = actor.walking.MaxStableMoveSpeed;
  actor.gears->Equip(coil);
  EXPECT_GT(actor.walking.MaxStableMoveSpeed, speed);
  coil.object().Destroy();
  actor.Frames(2);
  // Nobody has called Unequip: destroying the gear alone must take back its speed and free the
  // slot for the next one.
  EXPECT_EQ(actor.walking.MaxStableMoveSpeed, speed);
  EXPECT_FALSE(look);
  auto& next = actor.Give("next", kLeft, "left hand");
  actor.gears->Equip(next);
  EXPECT_TRUE(next.IsEquipped());
}

TEST(ActionGear, RestsBetweenTwoUses) {
  Wearer actor;
  auto& tool = actor.Give<Tool>("tool");
  tool.m_cooldown = 0.35f;
  actor.gears->Equip(tool);
  for (int i = 0; i < 60; ++i) {  // a second
    actor.gears->GearAction();
    actor.Frames();
  }
  // Uses at about 0, 0.35 and 0.7 s fit into the second; the fourth would be due at 1.05 s.
  EXPECT_EQ(tool.uses, 3);
}

TEST(GravityCoil, MakesLightAndGivesBackTheWeight) {
  Wearer actor;
  AddSolid({0, -0.5f, 0}, {20, 1, 20});
  auto& coil = actor.Give<GravityCoilGear>("coil", kLeft, "left hand");
  const auto jump = [&actor] {
    // Time to settle on the floor, also after the jump before. The 150 frames that follow are 2.5
    // s, as a light jump lasts longer than a usual one.
    actor.Run(0.3f);
    actor.input.JumpPressed = true;
    float height = 0;
    for (int i = 0; i < 150; ++i) {
      actor.Frames();
      height = std::max(height, actor.At().y);
    }
    return height;
  };
  const float usual = jump();
  actor.gears->Equip(coil);
  // At the same take-off speed the height grows as gravity shrinks, so 2.5 times the height means
  // 30 / 2.5 = 12.
  EXPECT_NEAR(jump(), 2.5f * usual, 0.15f);
  // Set up again while it is worn, it must not take the light gravity for the usual one. Taking it
  // off then writes back the remembered -30, whatever stands there by now.
  coil.OnSetup();  // it joins the toolbar once more
  actor.walking.Gravity.y = -77;  // whoever writes it in the meantime
  actor.gears->Unequip(kLeft);
  EXPECT_EQ(actor.walking.Gravity.y, -30);
}

TEST(SpeedCoil, TakesBackWhatItHasAdded) {
  Wearer actor;
  auto& coil = actor.Give<SpeedCoilGear>("coil", kLeft, "left hand");
  const auto numbers = [&actor] {
    const auto& walks = actor.walking;
    return Vec4(walks.MaxStableMoveSpeed, walks.MaxAirMoveSpeed, walks.StableMovementSharpness,
                walks.AirAccelerationSpeed);
  };
  const Vec4 usual = numbers();
  actor.gears->Equip(coil);
  EXPECT_EQ(numbers(), usual + 5.0f);
  // Somebody else adds 2 to the two speeds while the coil is worn. The coil has to subtract its
  // own 5 instead of restoring old values, or these 2 would be lost.
  actor.walking.AddMoveSpeed(2);
  actor.gears->Unequip(kLeft);
  EXPECT_EQ(numbers(), usual + Vec4(2, 2, 0, 0));
}

TEST(Carpets, FlyWhileTheyAreWornAndComeOffWithDeath) {
  Wearer actor([](Object& object) {
    object.Get<PlinthStateController>().m_brain = object.With<PlinthPlayerBrain>();
    object.With<FlyingCarpetMovement>();
    object.With<CheckpointProgress>();
    object.With<Parkour_DeathEvent>();
  });
  AddSolid({0, -0.5f, 0}, {20, 1, 20});
  // Added here and not in the setup above, as gears is set only in the body of Wearer, after its
  // base has been given the setup.
  actor.object.With<Obby_DeathUnequip>([&](auto& comesOff) {
    comesOff.m_controller = actor.gears;
    comesOff.m_deathEvent = actor.object.Get<Parkour_DeathEvent>();
  });
  auto& carpet = actor.Give<FlyingCarpetGear>("carpet", kBody, "root");
  std::string buttons;
  FlyingCarpetGear::OnSetCarpetUI->Add([&](bool shown) { buttons += shown ? "on " : "off "; });
  actor.gears->Equip(carpet);
  actor.Run(0.2f);
  EXPECT_TRUE(actor.Is(actor.object.Get<FlyingCarpetMovement>()));
  actor.object.Get<Parkour_DeathEvent>().Kill();
  actor.Run(0.2f);
  EXPECT_TRUE(actor.Is(actor.object.Get<DeadMovementState>()));
  // One "on" and one "off": death takes the carpet off, and does so once.
  EXPECT_EQ(buttons, "on off ");
}

GEAR(test_hat) { return Add<PlainGear>("first hat", {.model = "speed-coil", .slot = kHead, .bodypart = "hat"}); }
GEAR(test_crown) { return Add<PlainGear>("crown", {.model = "speed-coil", .slot = kHead, .bodypart = "hat"}); }

TEST(GearTemplateRegistry, DressesABot) {
  Wearer actor;
  auto& registry = actor.gears->With<GearTemplateRegistry>([](auto& made) {
    // Three names, one of them twice, make two gears. Both are for the head, and the crown is the
    // one that ends up worn.
    made.m_gearTemplates = {"test_hat", "test_crown", "test_hat"};
  });
  actor.Frames();
  EXPECT_EQ(actor.gears->GetGear(kHead)->object().Name(), "crown");
  EXPECT_EQ(registry.object().FindAllBelow<PlainGear>().size(), 2u);
}

}  // namespace
