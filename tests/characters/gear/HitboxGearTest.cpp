/*
 * Swings a slap hand at a victim in front of the character and checks whether he is hit, thrown
 * and back on his feet. Slapper builds both but leaves the hand off, so that a test can move the
 * victim away before PutOn. Hits are counted through the victim's own event.
 */
#include "characters/Actor.h"
#include "characters/Slappable.h"
#include "characters/gear/GearController.h"
#include "characters/gear/HitboxGear.h"
#include "characters/moving/DeathStateInitializer.h"

namespace {

// Somebody with a slap hand, and somebody before him.
struct Slapper : Actor<> {
  Slapper() {
    AddSolid({0, -0.5f, 0}, {60, 1, 60});
    const Building building;
    victim = &AddCharacter("victim", {.at = {0.3f, 0, 1.3f}});
    victim->SetLayer(kRunnerLayer);
    victim->With<PlinthBrain>();
    victim->With<Slappable>().OnAttemptSlapped.Add([this](Vec3) { ++slaps; });
    victim->With<Ragdoll>();
    victim->With<RagdollState>().RagdollDuration = 1;
    victim->With<DeathStateInitializer>();
    const Inside inside(object);
    gears = &Add<GearController>("gears");
    const Inside with(*gears);
    hand = &Add<HitboxGear>("hand", {.model = "slap-hand"});
  }
  // Attaches, sets up and equips in this order, then waits 0.3 s so that a swing starts from a
  // hand that is already worn.
  void PutOn() {
    Frames();
    gears->Attach(*hand);
    hand->OnSetup();
    gears->Equip(*hand);
    Run(0.3f);
  }
  Object* victim;
  GearController* gears;
  HitboxGear* hand;
  int slaps = 0;
};

TEST(HitboxGear, SendsWhomItsCharacterFacesFlying) {
  Slapper scene;
  scene.PutOn();
  EXPECT_EQ(scene.slaps, 0);
  scene.gears->GearAction();
  scene.Run(0.1f);
  EXPECT_EQ(scene.slaps, 1);
  EXPECT_TRUE(scene.victim->Get<Ragdoll>().Limp());
  EXPECT_LT(Length(scene.Velocity()), 0.1f);
  // Twice the RagdollDuration of 1 s, so he has flown from z 1.3 past 4 and is no longer limp.
  scene.Run(2);
  EXPECT_GT(scene.victim->Position().z, 4);
  EXPECT_FALSE(scene.victim->Get<Ragdoll>().Limp());
}

TEST(HitboxGear, ReachesNobodyAfterTheSwingOrInThePocket) {
  Slapper scene;
  scene.victim->Get<CharacterMotor>().SetPosition({0, 0, 9});
  scene.PutOn();
  scene.gears->GearAction();
  scene.Run(0.6f);
  // He steps into reach 0.6 s after the swing began, when it must no longer hit.
  scene.victim->Get<CharacterMotor>().SetPosition({0, 0, 1.2f});
  scene.Run(0.5f);
  EXPECT_EQ(scene.slaps, 0);

  scene.victim->Get<CharacterMotor>().SetPosition({0, 0, 9});
  scene.Run(0.1f);
  scene.gears->GearAction();
  // Taken off right after the swing began, so the rest of the swing must not reach him either.
  scene.gears->UnequipAll();
  scene.victim->Get<CharacterMotor>().SetPosition({0, 0, 1.2f});
  scene.Run(0.3f);
  EXPECT_EQ(scene.slaps, 0);
}

}  // namespace
