/*
 * Tries out props that stand alone: movers along a path, crumbling tiles, closing walls, tweens,
 * markers, offers paid for by advertisements, and the inventory. Tests without a character use a
 * bare scene, the others an Actor that carries the components in question. In most advertisement
 * tests WatchedAds takes the requests and lists them in asked, so it is offered before a button or
 * zone can ask; AdLoans goes through the app's own start-up and closes the advertisement itself.
 */
#include "characters/Actor.h"
#include "core/AppTest.h"
#include "core/ads/WatchedAds.h"
#include "engine/interface/Canvas.h"
#include "gameplay/WorldProps.h"
#include "gameplay/items/InventoryManager.h"
#include "gameplay/items/ItemRollButton.h"
#include "gameplay/machines/BreakablePlatform.h"
#include "gameplay/machines/CatmullRomPath.h"
#include "gameplay/machines/ClosingWalls.h"
#include "gameplay/machines/RotatingBlock.h"
#include "gameplay/screen/AdSpeedBoostButton.h"
#include "gameplay/screen/CooldownButton.h"
#include "gameplay/screen/OffscreenIndicatorTarget.h"
#include "gameplay/screen/ShieldButton.h"
#include "gameplay/using/AdPurchasableZone.h"

TEST(CatmullRomPath, ArrivesWhenItShould) {
  TestScene scene;
  auto& mover = Add<SpinAnimator>("mover");
  int arrived = 0;
  // A point that comes twice is passed without a halt; 13 metres at 6.5.
  const std::vector<Vec3> way{{0, 0, 0}, {5, 0, 0}, {5, 0, 0}, {5, 0, 8}};
  CatmullRomPath::MoveAlongPath(mover.transform(), way,
                                {.speed = 6.5f, .facing = 0.01f, .onComplete = [&arrived] { ++arrived; }});
  // 6.5 m on: five along x and 1.5 along z, and by now facing along z. The whole way is done after
  // 2 s.
  scene.Run(1);
  EXPECT_LT(Distance(mover.Position(), {5, 0, 1.5f}), 0.15f);
  EXPECT_GT(mover.transform().Forward().z, 0.99f);
  scene.Run(1.1f);
  EXPECT_LT(Distance(mover.Position(), {5, 0, 8}), 1e-3f);
  EXPECT_EQ(arrived, 1);

  const float smooth = CatmullRomPath::SplineLength(way, 10);
  EXPECT_GT(smooth, 13);
  // At a third of the curve's length per second one way takes 3 s, so it is near the end after
  // three and near the start after six.
  CatmullRomPath::MoveAlongPath(mover.transform(), way, {.speed = smooth / 3, .smooth = true, .loop = true});
  scene.Run(3);
  EXPECT_LT(Distance(mover.Position(), {5, 0, 8}), 0.3f);
  scene.Run(3);
  EXPECT_LT(Distance(mover.Position(), kZero), 0.3f);
  // A single point gives no way to go, so no running tween comes back.
  EXPECT_FALSE(CatmullRomPath::MoveAlongPath(mover.transform(), {kZero}, {}).Running());
}

TEST(BreakablePlatform, CrumblesAndIsBackOnTime) {
  Actor actor([](Object& object) { object.With<TaggedCollisionNotifier>(); });
  Add<BreakablePlatform>("tiles");
  BoxCollider& tile = AddSolid({0, -0.5f, 0}, {3, 1, 3});
  tile.object().SetTag(kBreakableTag);
  const auto size = [&tile] { return tile.transform().LocalScale().x; };
  actor.Run(0.9f);
  EXPECT_EQ(size(), 3);
  actor.Run(1.8f);  // gone 2.5 s after the touch
  EXPECT_LT(size(), 0.01f);
  actor.Run(0.6f);
  EXPECT_LT(actor.At().y, -1);  // although he stood above its very middle
  actor.motor.SetPosition({0, 0.1f, 0});
  actor.motor.SetBaseVelocity(kZero);
  // Without this he would fall while the tile is away, and would not be standing there when it
  // returns. Switched on again, he sets off the second break.
  actor.motor.Enable(false);
  actor.Run(4.5f);
  EXPECT_EQ(size(), 3);
  actor.motor.Enable();
  actor.Run(2.8f);  // breaks again
  EXPECT_LT(size(), 0.01f);
}

TEST(BreakablePlatform, IsAsLargeAsBeforeAfterTwoHaveTouchedIt) {
  Actor actor([](Object& object) { object.With<TaggedCollisionNotifier>(); });
  Add<BreakablePlatform>("tiles");
  BoxCollider& tile = AddSolid({0, -0.5f, 0}, {3, 1, 3});
  tile.object().SetTag(kBreakableTag);
  AddSolid({20, -0.5f, 0}, {3, 1, 3});
  Object* second = nullptr;
  {
    const Building building;
    second = &AddCharacter("second", {.at = {20, 0, 0}});
    second->With<PlinthBrain>();
    second->With<PlayerStateSwitcher>();
    second->With<TaggedCollisionNotifier>();
  }
  actor.Run(1.6f);
  // He arrives while the tile is already crumbling from the first touch. The size to go back to
  // must be the one before that, not what it measured at the second touch.
  second->Get<CharacterMotor>().SetPosition({0.4f, 0, 0});
  actor.Run(8);
  EXPECT_EQ(tile.transform().LocalScale(), Vec3(3, 1, 3));
}

TEST(ClosingWalls, KeepTheirPlaceWhenTheyAreSwitched) {
  TestScene scene;
  auto& walls = Add<ClosingWalls>("walls");
  walls.leftWall = AddSolid({-7, 0, 0}, {1, 1, 1}).transform();
  walls.rightWall = AddSolid({7, 0, 0}, {1, 1, 1}).transform();
  scene.Run(2.02f);
  EXPECT_NEAR(walls.leftWall->Position().x, -2, 0.3f);
  scene.Run(0.8f);
  // In mid-stroke: switching off must put the walls back at exactly 7 from the middle, so that the
  // next rounds start from the same place.
  walls.object().SetActive(false);
  scene.Run(1);
  EXPECT_EQ(walls.leftWall->Position().x, -7);
  walls.object().SetActive(true);
  scene.Run(5.05f);  // two rounds and back
  EXPECT_NEAR(walls.rightWall->Position().x, 7, 0.3f);
}

TEST(TweenPlayers, PlayWhenTheirObjectIsThere) {
  TestScene scene;
  auto& step = AddObject("step").With<LocalPositionSequencePlayer>([](auto& player) {
    player.PlayOnEnable = true;
    player.SetLoop = true;
    player.LoopType = Cycle::ThereAndBack;
    // Two steps of 1 s each, so the far end is reached after 2 s and the start again after 4.
    player.m_setting = {{.to = {0, 2, 0}, .duration = 1, .ease = Ease::Linear},
                        {.to = {3, 2, 0}, .duration = 1, .ease = Ease::Linear}};
  });
  scene.Run(2);
  EXPECT_LT(Distance(step.Position(), {3, 2, 0}), 0.1f);
  scene.Run(2);
  EXPECT_LT(Length(step.Position()), 0.1f);

  auto& block = AddObject("block").With<RotatingBlock>([](RotatingBlock& made) {
    made.m_rotateTransform = made.transform();
    made.m_rotate = made.With<EulerAnglesTweenPlayer>();
    made.m_rotate->m_setting = {.to = {0, 300, 0}, .cycles = kEndless};
  });
  block.StartRotate();
  scene.Run(0.4f);
  EXPECT_LT(block.transform().Forward().z, 0.9f);
  // Stopping must also undo the turn: the direction is compared exactly with the one it had
  // before.
  block.StopRotate();
  scene.Run(0.4f);
  EXPECT_EQ(block.transform().Forward(), kForward);
}

TEST(WorldProps, DoTheirSmallThings) {
  TestScene scene;
  Add<Camera>("camera", {.at = {3, 5, 0}});
  const auto& label = Add<FaceMainCamera>("label");
  const auto& spinner = AddObject("spinner").With<SpinAnimator>([](auto& spin) {
    spin.m_rotateX = spin.m_rotateZ = true;  // the first one counts
    // A quarter turn in the 1 s below, about x alone: forward comes to point down while right
    // stays as it was.
    spin.m_timeDuration = 4;
  });
  scene.Run(1);
  // The camera is 3 to the right and 5 up, yet the label faces level to the right: height does not
  // count.
  EXPECT_LT(Distance(label.transform().Forward(), kRight), 1e-3f);
  EXPECT_LT(Distance(spinner.transform().Forward(), -kUp), 0.05f);
  EXPECT_LT(Distance(spinner.transform().Right(), kRight), 1e-3f);

  Add<Canvas>("markers").object().SetTag(kMarkerCanvas);
  auto& marker = AddObject("goal", {.at = {-40, 5, 0}}).With<OffscreenIndicatorTarget>([](auto& made) {
    made.enableStandardTracking = true;
    made.objectPart = {.enabled = true, .onScreen = {.hide = true}, .offScreen = {.sprite = "arrow"}};
  });
  scene.Frames(2);
  const Object* arrow = marker.GetIndicatorObject();
  ASSERT_TRUE(arrow);
  marker.transform().SetPosition({3, 5, 10});  // in view
  // In view the marker is set to hide, but its object has to be kept and not made anew when the
  // target goes in and out.
  scene.Frames(2);
  EXPECT_EQ(marker.GetIndicatorObject(), arrow);
}

// --- For advertisements ---

TEST(AdOffers, GiveWhatWasWatchedForAndTakeItBack) {
  Actor actor([](Object& object) { object.With<ShieldComponent>(); });
  AddSolid({0, -0.5f, 0}, {40, 1, 40});
  WatchedAds& ads = WatchedAds::Offer();
  Ref<ShieldButton> shield;
  Ref<AdSpeedBoostButton> boost;
  {
    const Building building;
    Add<Canvas>("screen", {}, [&] {
      shield = Add<ShieldButton>("Shield");
      boost = Add<AdSpeedBoostButton>("Boost");
    });
    // The boost has to act on the very movement settings whose speed is compared below.
    boost->m_addSpeed.m_normalMovement = actor.walking;
  }
  actor.Run(1.1f);
  const float speed = actor.walking.MaxStableMoveSpeed;

  shield->shieldButton->OnClick.Raise();
  actor.Run(1.5f);
  shield->shieldButton->OnClick.Raise();  // it holds still
  boost->m_button->OnClick.Raise();
  // One for the shield and one for the boost; the click on a shield that still holds asks for
  // nothing.
  EXPECT_EQ(ads.asked.size(), 2u);
  shield->StartDefaultCountdown();  // he has died meanwhile
  EXPECT_EQ(shield->shieldCountdownText->GetText(), "29");
  EXPECT_EQ(actor.walking.MaxStableMoveSpeed, speed + 5);
  actor.walking.MaxStableMoveSpeed += 1.3f;  // somebody else's
  actor.Run(30.1f);
  EXPECT_FALSE(ShieldComponent::isShield);
  // The boost takes off the 5 it has added and does not put back a remembered speed, or the 1.3
  // from elsewhere would be lost.
  EXPECT_NEAR(actor.walking.MaxStableMoveSpeed, speed + 1.3f, 1e-4f);

  boost->m_button->OnClick.Raise();
  // The end of the boost will not come for a destroyed button, so destroying it has to give the
  // speed back.
  boost->object().Destroy();  // in the middle of it
  actor.Frames();
  EXPECT_NEAR(actor.walking.MaxStableMoveSpeed, speed + 1.3f, 1e-4f);
}

class AdLoans : public AppTest {};

TEST_F(AdLoans, AreOfferedAgainWhenTheyAreOver) {
  PersistentAppRoot::Ensure();
  ConsentManager::Initialized = InitGame::InitAds = true;
  scene.Run(3);
  auto& button = Add<CooldownButton>("loan");
  button.m_time = 10;
  int starts = 0, ends = 0;
  button.OnStart.Add([&] { ++starts; });
  button.OnEnd.Add([&] { ++ends; });
  scene.Frames();
  // Returns whether the click paused the game, which shows that an advertisement plays. It then
  // waits 5.5 s and presses the close button by its name; when nothing plays none is found, so it
  // also serves for a refused click.
  const auto watch = [&] {
    button.m_button->OnClick.Raise();
    const bool plays = Time::Paused();
    scene.Run(5.5f);
    for (Button* close : FindAllInScene<Button>())
      if (close->object().Name() == "Close advertisement") close->OnClick.Raise();
    scene.Frames(2);
    return plays;
  };
  EXPECT_TRUE(watch());
  EXPECT_EQ(starts, 1);
  EXPECT_FALSE(watch()) << "not while he has it";
  EXPECT_EQ(ends, 0);
  // The refused click has already taken 5.5 s of the 10; with these five the loan is over.
  scene.Run(5);
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(button.m_fill->Fill(), 0);
  EXPECT_TRUE(watch());
  EXPECT_EQ(starts, 2);
}

TEST(AdPurchasableZone, AsksOnlyWhoStays) {
  Actor actor([](Object& object) { object.SetTag(kPlayerTag); });
  AddSolid({0, -0.5f, 0}, {40, 1, 40});
  WatchedAds& ads = WatchedAds::Offer();
  auto& zone = Add<AdPurchasableZone>("zone", {.at = {5, 0, 0}});
  int unlocked = 0;
  zone.OnUnlock.Add([&unlocked] { ++unlocked; });
  zone.Init(2);
  // Steps into the zone, stays, then steps out for 1.2 s so that the next stay is a new entry. 0.7
  // s is too short to be asked, 1.2 s is enough.
  const auto stay = [&actor](float seconds) {
    actor.motor.SetPosition({5, 0, 0});
    actor.Run(seconds);
    actor.motor.SetPosition({-5, 0, 0});
    actor.Run(1.2f);
  };
  stay(0.7f);
  EXPECT_EQ(ads.asked.size(), 0u);
  stay(1.2f);
  EXPECT_EQ(zone.m_adText->GetText(), "1/2");
  stay(1.2f);
  EXPECT_EQ(unlocked, 1);
  EXPECT_EQ(zone.m_adText->GetText(), "0/2");

  auto& popup = Add<BasePopup>("popup");
  popup.main = popup.With<Group>();
  popup.Show();
  // Even 5 s inside ask for nothing while a popup is open; asked stays at the two from before.
  stay(5);
  EXPECT_EQ(ads.asked.size(), 2u) << "he was reading";
  actor.motor.SetPosition({5, 0, 0});
  actor.Run(0.5f);
  popup.CloseImmediate();
  actor.Run(1.2f);
  EXPECT_EQ(zone.m_adText->GetText(), "1/2");
  // Sets the count back, so two more advertisements are needed below, and stay(0) takes him out of
  // the zone first.
  zone.Init(2);
  stay(0);

  // The zone is destroyed from inside its own event; the earlier listener must still have counted
  // this second unlock.
  zone.OnUnlock.Add([&zone] { zone.object().Destroy(); });
  stay(1.2f);
  stay(1.2f);
  EXPECT_EQ(unlocked, 2);
}

// --- Items ---

namespace {

class Ladder : public ItemBase {
 public:
  // Does nothing, so the ladder is simply a second thing for the hand beside the key.
  void Use() override {}
};

const Asset<ItemDatabase> kItems("yard_items");

}  // namespace

TEST(Inventory, HoldsOneThingAndAnyNumberOfBuffs) {
  Actor actor([](Object& object) { object.With<PlayerHolder>(); });
  WatchedAds::Offer();
  PlayerHolder::Instance->handPoint = actor.object.transform();
  Ref<InventoryManager> bag;
  Ref<ItemRollButton> roll;
  {
    const Building building;
    bag = Add<InventoryManager>("bag");
    bag->itemDatabase = kItems;
    {
      const AsTemplate kept;
      // The key in this map is the name that AddItem is given below.
      bag->m_templates["Key"] = Add<ItemKey>("Key");
      bag->m_templates["Ladder"] = Add<Ladder>("Ladder");
      bag->m_templates["Spring shoes"] = Add<G4_ItemJumpHigh>("Shoes");
      bag->m_templates["Fast socks"] = Add<G4_ItemSpeed>("Socks");
    }
    Add<Canvas>("screen", {}, [&] {
      bag->ui = Add<InventoryUI>("Bag");
      roll = Add<ItemRollButton>("Roll");
      roll->itemDatabase = kItems;
    });
  }
  actor.Frames();
  // Lists the active slots in order and marks the highlighted ones with "!": "Key Ladder! " means
  // that both are in the bag and the ladder is in hand.
  const auto held = [&bag] {
    std::string names;
    for (const auto& slot : bag->ui->Slots())
      if (slot->object().Active()) names += slot->GetItem()->itemName + (slot->highlight->Enabled() ? "! " : " ");
    return names;
  };
  const float jump = actor.walking.JumpUpSpeed, speed = actor.walking.MaxStableMoveSpeed;

  bag->AddItem("Key");
  bag->AddItem("Ladder");
  EXPECT_EQ(held(), "Key Ladder! ");
  // Clicking the highlighted slot puts the ladder away but leaves it in the bag.
  bag->ui->Slots()[1]->btn->OnClick.Raise();
  EXPECT_EQ(held(), "Key Ladder ");
  bag->AddItem("Spring shoes");
  bag->AddItem("Fast socks");
  EXPECT_GT(actor.walking.JumpUpSpeed, jump + 1);
  actor.walking.MaxStableMoveSpeed += 2.3f;
  // Slot 2 is the spring shoes, which came before the socks. Their jump must go without touching
  // the other buff.
  bag->ui->Slots()[2]->btn->OnClick.Raise();  // in another order than they came
  EXPECT_NEAR(actor.walking.JumpUpSpeed, jump, 1e-4f);
  roll->button->OnClick.Raise();  // both are held already
  EXPECT_EQ(held(), "Key Ladder Spring shoes Fast socks! ");

  const auto middle = [&bag](std::size_t slot) { return bag->ui->Slots()[slot]->btn->rect().Middle().x; };
  // Half the distance between two neighbouring slots, measured before the bag is filled up. With
  // nine slots the outer centres must stay at least 0.4 of that from the screen's edges.
  const float width = Canvas::ScreenSize().x, slot = (middle(1) - middle(0)) / 2;
  std::vector<const ItemInfo*> many(9, &kItems->items.front());
  bag->ui->Rebuild(many);
  actor.Frames();
  EXPECT_GT(middle(0), 0.4f * slot);
  EXPECT_LT(middle(8), width - 0.4f * slot) << "a full bag keeps within the screen";

  // The key survives clearing, while ladder and buffs go. The socks take back their own speed and
  // leave the 2.3 added from elsewhere.
  bag->ClearAll();
  EXPECT_EQ(held(), "Key ");
  EXPECT_NEAR(actor.walking.MaxStableMoveSpeed, speed + 2.3f, 1e-4f);
  actor.Run(8.1f);
  roll->button->OnClick.Raise();
  EXPECT_NE(held(), "Key ");
  bag->ClearAll();
  bag->UseItem(kItems->items.front());
  // The first item in the database is the key; using it from the hand is what takes it out of the
  // bag.
  bag->InHand()->Use();
  EXPECT_EQ(held(), "");
}

TEST(Inventory, HoldsOneKeyAtATime) {
  Actor actor([](Object& object) {
    object.With<PlayerHolder>().handPoint = object.transform();
    object.SetTag(kPlayerTag);
  });
  AddSolid({0, -0.5f, 0}, {40, 1, 40});
  Ref<InventoryManager> bag;
  std::vector<Ref<KeyPickup>> keys;
  {
    const Building building;
    bag = Add<InventoryManager>("bag");
    bag->itemDatabase = kItems;
    {
      const AsTemplate kept;
      bag->m_templates["Key"] = Add<ItemKey>("Key");
    }
    for (const float x : {5.0f, 9.0f}) {
      auto& box = Add<BoxCollider>("key", {.at = {x, 0, 0}});
      // The boxes are 2 wide and 4 apart, so he is inside one pickup at a time.
      box.SetSize(Vec3(2));
      box.SetTrigger();
      auto& key = box.With<KeyPickup>();
      key._triggerBox = box.With<TriggerRelay>();
      keys.emplace_back(key);
    }
  }
  actor.Frames(2);
  const auto at = [&](float x) {
    actor.motor.SetPosition({x, 0, 0});
    actor.Run(0.2f);
  };
  at(5);
  EXPECT_TRUE(keys[0]->playerInside);
  keys[0]->Interact();
  EXPECT_TRUE(bag->Has(kItems->items.front()));
  EXPECT_TRUE(bag->InHand());
  at(9);
  keys[1]->Interact();
  // Refused, because he already has a key: the pickup stays where it is and can be taken once the
  // first is used.
  EXPECT_TRUE(keys[1]->object().Active());
  bag->InHand()->Use();
  EXPECT_FALSE(bag->Has(kItems->items.front()));
  EXPECT_FALSE(bag->InHand());
  keys[1]->Interact();
  EXPECT_TRUE(bag->InHand());
  actor.object.Destroy();  // with what he holds
  actor.Frames(2);
  // The second key was still in the bag, but there is no longer a hand to put it in, so this must
  // leave nothing held.
  bag->UseItem(kItems->items.front());
  EXPECT_FALSE(bag->InHand());
}
