/*
 * Puts a player beside usable things on the x axis, lets the scene run, and reads which name the
 * indicator button offers and how often things were used. The fixture holds scene, camera, buttons
 * and player, and things made by AddThing report into one shared counter. A test moves the player,
 * reads the offer, then taps, presses a key or completes the button directly, with some running
 * between so that the button can come or go. Later tests go by trigger boxes instead of distance.
 */
#include "TestScene.h"
#include "characters/Character.h"
#include "characters/KillableFlag.h"
#include "engine/cameras/Camera.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/using/EventInteract.h"
#include "gameplay/using/InteractObj.h"
#include "gameplay/using/ProximityAnchor.h"
#include "ui/markers/IndicatorController.h"
#include "ui/popups/BasePopup.h"

namespace {

class Interact : public testing::Test {
 protected:
  // The label is the given name, so Offered() tells which thing holds the button, while uses of
  // different things add up in m_used.
  EventInteract& AddThing(const char* name, float x) {
    auto& thing = Add<EventInteract>(name, {.at = {x, 0, 0}});
    thing.nameIndicator = name;
    thing.InteractAction.Add([this] { ++m_used; });
    return thing;
  }
  void Walk(float x) {
    m_player.transform().SetPosition({x, 0, 0});
    m_scene.Run(0.5f);  // until the button has come or gone
  }
  // The name on the button, if there is one.
  std::string Offered() const {
    const auto& button = *m_buttons.buttonClickIndicator;
    // A button may be gone by being shrunk to nothing or by being fully transparent; either reads
    // as no offer.
    const bool hidden = button.transform().Scale().x == 0 || button.canvasGroupDisplay->Alpha() == 0;
    return hidden ? "" : button.nameText->GetText();
  }
  void Tap() {
    // Taken once, so that the release lands where the press did even if the button moves in the
    // frame between them.
    const Vec2 at(m_buttons.GetIndicatorTransform().Position());
    Input::PointerDown(1, at);
    m_scene.Frames();
    Input::PointerUp(1, at);
    m_scene.Run(0.5f);
  }

  // Declared first, so that it exists before the initialisers below add their objects, and is
  // destroyed after them.
  TestScene m_scene;
  Camera& m_camera = Add<Camera>("Camera", {.at = {0, 0, -10}});
  IndicatorController& m_buttons = Add<IndicatorController>("Buttons");
  ProximityAnchor& m_player = Add<ProximityAnchor>("Player", {.at = {-50, 0, 0}});
  int m_used = 0;
};

}  // namespace

TEST_F(Interact, ThePlayerUsesWhatIsNear) {
  EventInteract& door = AddThing("Open", 0);
  door._disIndicator = 3;
  // 3.5 away is beyond the range of 3; exactly 3 away, in the next step, already counts as near.
  Walk(-3.5f);
  EXPECT_EQ(Offered(), "");
  Walk(-3);
  EXPECT_EQ(Offered(), "Open");
  Tap();
  EXPECT_EQ(m_used, 1);
  EXPECT_EQ(Offered(), "");

  door.canInteract = false;
  door.OnEnterRange();  // shows it anew
  m_scene.Run(0.5f);
  Tap();
  EXPECT_EQ(m_used, 1);
  EXPECT_EQ(Offered(), "Open");

  door.CheckCanEnter = [] { return false; };
  m_scene.Run(0.5f);
  EXPECT_EQ(Offered(), "");
}

TEST_F(Interact, AKeyUsesItWhileTheViewTurns) {
  AddThing("Open", 0)._disIndicator = 3;
  Walk(-2);
  // The yaw goes from -12 to 12 degrees in steps of 4, so the door shifts on the screen from frame
  // to frame. The key goes down in the middle frame and is not released: one press, one use.
  for (int frame = -3; frame <= 3; ++frame) {
    m_camera.transform().SetEulerAngles({0, 4.0f * static_cast<float>(frame), 0});
    if (frame == 0) Input::KeyDown(Key::E);
    m_scene.Frames();
  }
  EXPECT_EQ(m_used, 1);
}

TEST_F(Interact, AButtonThatHasNoThingYetTakesNoTaps) {
  m_buttons.clickButtonIndicator->transform().SetPosition({-100, 0, 0});  // it waits at the edge
  m_scene.Frames(2);
  EXPECT_FALSE(Touches::OverInterface(Vec2(m_buttons.buttonClickIndicator->canvasGroupDisplay->rect().Middle())));
}

TEST_F(Interact, TheButtonOutlivesItsThings) {
  // With a range of 2, the player at 1.5 reaches both the first and the second; at 3 he is 3 away
  // from the first and the third, so the second alone is left.
  Ref<EventInteract> first = AddThing("First", 0), second = AddThing("Second", 3), third = AddThing("Third", 6);
  for (const auto& thing : {first, second, third}) thing->_disIndicator = 2;
  Walk(0);
  EXPECT_EQ(Offered(), "First");
  Walk(1.5f);  // near both
  EXPECT_EQ(Offered(), "Second");
  Walk(3);  // away from the first, whose button it no longer is
  EXPECT_EQ(Offered(), "Second");
  second->object().Destroy();
  m_scene.Run(0.5f);
  EXPECT_EQ(Offered(), "");
  Walk(6);
  EXPECT_EQ(Offered(), "Third");
  third->object().SetActive(false);
  m_scene.Run(0.5f);
  EXPECT_EQ(Offered(), "");
  third->object().SetActive(true);
  m_scene.Run(0.5f);
  EXPECT_EQ(Offered(), "Third");
}

TEST_F(Interact, AFreeButtonGoesToTheNearestThingInReach) {
  AddThing("Door", 0);
  const Ref<EventInteract> key = AddThing("Key", 3.3f);
  AddThing("Chest", -4.1f);
  Walk(0);
  EXPECT_EQ(Offered(), "Chest") << "the last that he has reached";
  Tap();
  EXPECT_EQ(Offered(), "Door");
  // The key is now 1.4 away and the door 1.9, yet the door keeps the button it has. This tap uses
  // the door, and the freed button then goes to the key.
  Walk(1.9f);
  Tap();
  EXPECT_EQ(Offered(), "Key");
  key->object().Destroy();
  m_scene.Run(0.5f);
  EXPECT_EQ(Offered(), "") << "the others are used";
  EXPECT_EQ(m_used, 2);
}

TEST_F(Interact, TheDeadUseNothing) {
  EventInteract& shop = AddThing("Shop", 0);
  auto& life = m_player.With<KillableFlag>();
  Walk(0);
  life.IsDead = true;
  // The button has had no frame in which to go, so the use itself has to refuse a dead player.
  shop.Interact();  // tapped in the same frame
  m_scene.Run(0.5f);
  EXPECT_EQ(Offered(), "");
  EXPECT_EQ(m_used, 0);
  life.IsDead = false;
  m_scene.Run(0.5f);
  EXPECT_EQ(Offered(), "Shop");
}

TEST_F(Interact, NobodyIsOfferedAnythingOnceThePlayerIsGone) {
  for (const float x : {-1.3f, 0.4f, 1.7f}) AddThing("Pull", x);
  Walk(0);
  m_player.object().SetActive(false);
  m_scene.Run(0.5f);
  EXPECT_EQ(Offered(), "");
  m_player.object().SetActive(true);
  m_scene.Run(0.5f);
  ASSERT_EQ(Offered(), "Pull");
  m_player.object().Destroy();
  // The three things are still near the spot, but with no player there the freed button must not
  // pass on to the next.
  Tap();  // which frees the button for the others
  m_scene.Run(0.5f);
  EXPECT_EQ(Offered(), "");
}

TEST_F(Interact, AButtonOnItsWayOutTakesNoTaps) {
  AddThing("Buy", 0);
  ButtonClickIndicator* button = nullptr;
  // Each round makes three calls of Complete and wants one use: at once, 0.1 s later, and after he
  // has left. The same thing serves both rounds, so going away and coming back must make it usable
  // again.
  for (const bool switchedOff : {false, true}) {
    Walk(0);
    button = m_buttons.buttonClickIndicator.Get();
    m_used = 0;
    button->Complete();
    m_scene.Run(0.1f);
    button->Complete();  // a double tap
    if (switchedOff) {
      button->object().SetActive(false);  // with the screen that it is on
      m_scene.Run(1);
      button->object().SetActive(true);
      EXPECT_EQ(Offered(), "");
    }
    Walk(-50);
    button->Complete();
    EXPECT_EQ(m_used, 1);
  }
  Walk(0);
  button->canvasGroupDisplay->Remove();
  button->object().Destroy();
  m_scene.Run(0.1f);
}

TEST_F(Interact, AThingCanOfferMore) {
  EventInteract& plate = AddThing("Plate", 0);
  EventInteract& door = AddThing("Open", 20);
  int sold = 0;
  plate.OnEnterAction.Add([&] {
    plate.UpdateText = false;
    // The first label goes to the main button and the second to sub button 0, whose completion
    // runs the callback given below.
    m_buttons.SetIndicatorLabels(0, 3, {{"Take", "Sell", "Upgrade"}});
    m_buttons.ShowSubIndicator([&] { ++sold; }, false, false, 0);
  });
  Walk(0);
  EXPECT_EQ(Offered(), "Take");
  ButtonClickIndicator& option = *m_buttons.m_subButtonClickIndicators[0];
  EXPECT_EQ(option.nameText->GetText(), "Sell");
  option.Complete();
  EXPECT_EQ(sold, 1);

  door.m_hasAds = true;
  door.countAds = 3;
  door.curAds = 1;
  Walk(20);
  EXPECT_EQ(Offered(), "Open 1/3");
  EXPECT_TRUE(m_buttons.buttonClickIndicator->adsIcon->Active());
  // The plate's extra option must not stay beside the door's button once he has moved on.
  EXPECT_FALSE(option.object().Active());
}

TEST_F(Interact, ATriggerOffersItsThingToWhoIsInside) {
  BoxCollider& box = Add<BoxCollider>("Trigger", {.at = {7, 0, 0}, .scale = {3, 3, 3}});
  box.SetTrigger();
  InteractObj& ladder =
      AddObject("Ladder").With<InteractObj>([&](InteractObj& it) { it._triggerBox = box.With<TriggerRelay>(); });
  Add<BoxCollider>("Bot", {.at = {7, 0, 0}});
  m_player.With<BoxCollider>();
  m_scene.Run(0.5f);
  EXPECT_EQ(Offered(), "");
  m_player.object().SetTag(kPlayerTag);
  Walk(7);
  EXPECT_EQ(Offered(), "Use");
  Tap();
  EXPECT_EQ(Offered(), "");
  EXPECT_TRUE(ladder.playerInside);

  // Whatever is switched off, the button goes; the player may have left before it comes back.
  const std::pair<const char*, std::function<void(bool)>> switches[] = {
      {"the trigger", [&](bool on) { box.Enable(on); }},
      {"the thing", [&](bool on) { ladder.object().SetActive(on); }},
      {"the player", [&](bool on) { m_player.object().SetActive(on); }}};
  // Six rounds: three switches, and for each he stays or leaves while it is off. Going out and in
  // first gives a fresh entry, since the ladder has been used or switched before.
  for (const auto& [what, turn] : switches) {
    for (const bool leaves : {false, true}) {
      SCOPED_TRACE(what);
      Walk(-50);
      Walk(7);
      EXPECT_EQ(Offered(), "Use");
      turn(false);
      m_scene.Run(0.5f);
      EXPECT_EQ(Offered(), "");
      EXPECT_FALSE(ladder.playerInside);
      if (leaves) Walk(-50);
      turn(true);
      m_scene.Run(0.5f);
      EXPECT_EQ(Offered(), leaves ? "" : "Use");
    }
  }
}

namespace {

class Question : public BasePopup {
 public:
  Question() {
    const Inside inside(*this);
    main = Add<Group>("Body");
  }
};

class Gate : public InteractObj {
 public:
  Ref<Question> question;
  bool m_asks = true;
  void Interact() override {
    if (m_asks) question->Show();
    InteractObj::Interact();
  }
};

}  // namespace

TEST_F(Interact, WhoClosesAPopupToThinkMayOpenItAgain) {
  Ref<Question> question;
  Ref<Gate> gate;
  {
    const Building building;
    question = Add<Question>("Question");
    question->object().SetActive(false);
    auto& box = Add<BoxCollider>("Gate", {.at = {7, 0, 0}, .scale = {3, 3, 3}});
    box.SetTrigger();
    gate = box.With<Gate>();
    gate->_triggerBox = box.With<TriggerRelay>();
    gate->question = question;
  }
  m_player.With<BoxCollider>();
  m_player.object().SetTag(kPlayerTag);
  Walk(7);
  // He does not leave the trigger between the rounds: hiding the popup must bring the offer back,
  // or he would have to step out and in to ask again.
  for (int times = 0; times < 2; ++times) {
    ASSERT_EQ(Offered(), "Use");
    Tap();
    ASSERT_TRUE(question->isShow);
    EXPECT_EQ(Offered(), "");
    question->Hide();
    m_scene.Run(0.5f);
  }
  gate->m_asks = false;  // it opens at last
  Tap();
  EXPECT_EQ(Offered(), "");
}
