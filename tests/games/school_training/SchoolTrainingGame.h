/*
 * Enters the school, collects its controllers in references and moves the player about, for the
 * play tests and the rule tests alike. The references belong to the visit in which LookAround took
 * them, so it has to run after each entry and before whatever reads training or data. Put sets him
 * down at once, while GoTo makes him walk and rest on the way.
 */
#pragma once

#include "collections/Wallet.h"
#include "core/PlayTest.h"
#include "core/ads/WatchedAds.h"
#include "engine/animation/Animator.h"
#include "games/school_training/Course.h"
#include "games/school_training/School_CharacterTraining.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_GameController.h"
#include "games/school_training/School_HazardTrigger.h"
#include "games/school_training/School_StateMachineInitializer.h"
#include "games/school_training/School_TutorialController.h"
#include "ui/UIController.h"
#include "ui/markers/IndicatorController.h"

using namespace school_training;

// The school, and somebody who goes there with keys and fingers.
class SchoolGame : public VisitTest {
 protected:
  // The limit is set through the class, not on an instance, so one test's limit could slow the
  // next.
  ~SchoolGame() override { School_DataController::ForgetSpeedLimit(); }

  void Enter() {
    VisitTest::Enter("school_training");
    LookAround();
  }
  void LookAround() {
    player = School_StateMachineInitializer::Instance;
    training = School_CharacterTraining::Instance;
    data = School_DataController::Instance;
    game = School_GameController::Instance;
    wallet = FindInScene<Wallet>();
    ads = WatchedAds::Offer();
  }
  void Put(Vec3 at, float seconds = 0.3f) {
    Me().SetBaseVelocity(kZero);
    Me().SetPosition(at);
    scene.Run(seconds);
  }
  bool IsAtStart() const { return Distance(Me().Position(), kStart) < 1; }

  // Lets go now and then, when he is out of breath.
  void WalkOrRest(Vec3 to, float near = 0.6f) {
    // Two thresholds keep him from stuttering: with 1000 of energy he lets go below 1 and walks on
    // only from 500.
    m_rests = training->CurrentStamina() < (m_rests ? 0.5f * data->Energy() : 1);
    m_rests ? LetGo() : void(Walk(to, near));
  }
  bool GoTo(Vec3 to, float near = 0.8f, float seconds = 40) {
    // Walk aims at half the distance, so he doesn't stop just short of what counts as there.
    return Until(
        seconds, [&] { return FlatDistance(Me().Position(), to) < near; }, [&] { WalkOrRest(to, near / 2); });
  }
  // Taps the button over a thing beside him.
  void Use() {
    LetGo();
    scene.Run(0.5f);
    const auto& button = IndicatorController::Instance;
    ASSERT_TRUE(button->clickButtonIndicator->Followed()) << "nothing to use";
    Tap(Vec2(button->GetIndicatorTransform().object().rect()->Middle()));
    scene.Run(0.2f);
  }

  Ref<School_StateMachineInitializer> player;
  Ref<School_CharacterTraining> training;
  Ref<School_DataController> data;
  Ref<School_GameController> game;
  Ref<Wallet> wallet;
  Ref<WatchedAds> ads;

 private:
  bool m_rests = false;
};
