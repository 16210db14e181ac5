/*
 * Lets two kinds of pursuers loose on the player of an Escape and checks when they set out, catch,
 * let go and return. Hunt adds a ChaserBot with a close-up camera; Room adds a RoomGuard whose
 * targets come from the visitors of a tent. Both build their navigation before they add the bot.
 * The tests then step time in short runs, and the limits on either side of an event pin down when
 * it happens.
 */
#include "Escape.h"
#include "engine/cameras/Camera.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"
#include "gameplay/chases/ChaserBot.h"
#include "gameplay/chases/RoomGuard.h"
#include "ui/popups/BasePopup.h"

namespace {

template <class Bot>
Bot& AddBot(Vec3 at) {
  auto& agent = Add<NavAgent>("Chaser", {.at = at});
  return agent.With<Bot>();
}

struct Hunt : Escape {
  explicit Hunt(Vec3 at = {0, 0, 12}) {
    const Building building;
    AddNavigation({.agentRadius = 0.5f});
    bot = AddBot<ChaserBot>(at);
    bot->player = who;
    bot->camAttack = AddCloseUp({0, 2, 4}, bot->transform());
  }

  // Tells whether the usual camera is on, not whether the bot sees anybody: a close-up runs from
  // the catch until he is let go.
  bool SeesHim() const { return !CameraSystem::Instance->IsCloseUp(); }
  Ref<ChaserBot> bot;
};

}  // namespace

TEST(ChaserBot, CatchesShowsAndKills) {
  Hunt scene;
  int closeUps = 0;
  // Adds 1 when a close-up begins and 0 when it ends, so the count at the end is that of the
  // close-ups begun.
  CameraSystem::Instance->OnCloseUp.Add([&closeUps](bool begins) { closeUps += begins; });
  ASSERT_TRUE(scene.Until(5, [&] { return !scene.SeesHim(); }));
  EXPECT_LE(Distance(scene.bot->Position(), scene.At()), 2);
  // The key stays down to the end of the test. While he is held it must not move him; later the
  // same key shows that he is free again.
  Input::KeyDown(Key::D);  // he is held
  scene.Run(0.9f);
  EXPECT_FALSE(scene.IsDead());
  EXPECT_LT(Length(scene.At()), 1);
  // Alive after 0.9 s and dead after 1.1 s: the kill comes about a second after the catch.
  scene.Run(0.2f);
  EXPECT_TRUE(scene.IsDead());
  scene.Run(2);
  EXPECT_TRUE(scene.SeesHim()) << "though checkpoint 0 sends nobody home";
  EXPECT_FALSE(scene.IsDead());
  scene.Run(1);
  EXPECT_EQ(scene.bot->State(), BotChaseState::Attack);
  EXPECT_GT(Length(scene.At()), 1) << "he can move again";
  EXPECT_EQ(closeUps, 1);
}

// It catches him before a wall, in a corner, and in a corridor.
TEST(ChaserBot, IsSeenAsItCatchesWhateverStandsAround) {
  // Each vector is one room and each point the middle of a wall. With x = 0 the wall runs across,
  // behind him; otherwise it runs along z at his side.
  const std::vector<std::vector<Vec3>> rooms = {
      {}, {{0, 1.5f, -1}}, {{0, 1.5f, -1}, {1, 1.5f, 0}}, {{-1, 1.5f, 0}, {1, 1.5f, 0}}};
  for (std::size_t room = 0; room < rooms.size(); ++room) {
    SCOPED_TRACE(room);
    Hunt scene({0, 0, 5});
    for (const Vec3& wall : rooms[room])
      Add<BoxCollider>("Wall", {.at = wall, .size = wall.x == 0 ? Vec3(8, 3, 0.3f) : Vec3(0.3f, 3, 8)});
    ASSERT_TRUE(scene.Until(5, [&] { return !scene.SeesHim(); }));
    scene.Run(0.5f);
    const Vec3 eye = Camera::Main()->Position(), face = scene.bot->Position() + kUp;
    // Nothing may stand between the bot's face and the camera, which must also keep more than 1 m
    // away and have the face in front of it.
    EXPECT_FALSE(Physics::Linecast(face, eye, kDefaultLayer));
    EXPECT_GT(Distance(eye, face), 1);
    EXPECT_GT(Camera::Main()->WorldToViewport(face).z, 0);
  }
}

TEST(ChaserBot, GoesHomeWhenHeComesBackToItsCheckpoints) {
  // Pairs of a checkpoint and whether the bot goes home: 1 and 7 send it back to chase from its
  // first place, 2 and 9 leave it where it is.
  for (const auto& [checkpoint, goesHome] : {std::pair(1, true), {2, false}, {7, true}, {9, false}}) {
    Hunt scene({20, 0, 0});
    scene.Frames();
    scene.course->SetPlayerCheckpoint(checkpoint);
    scene.Put({8, 0, 0});
    ASSERT_TRUE(scene.Until(8, [&] { return scene.IsDead(); }));
    // Just long enough for him to be back, and short enough that a bot sent home is still within 1
    // m of its place.
    scene.Run(2.1f);
    EXPECT_EQ(scene.bot->State() == BotChaseState::Chase, goesHome) << checkpoint;
    EXPECT_EQ(Distance(scene.bot->Position(), {20, 0, 0}) < 1, goesHome);
  }
}

TEST(ChaserBot, LetsWhoIsBackLookAround) {
  Hunt scene;
  scene.Frames();
  scene.course->SetPlayerCheckpoint(1);
  scene.Run(0.1f);
  scene.Put({4, 0, 0});
  ASSERT_TRUE(scene.Until(6, [&] { return scene.IsDead(); }));
  ASSERT_TRUE(scene.Until(4, [&] { return !scene.IsDead(); }));
  // Without a key pressed he is left alone for the full 12 s. Half a second of walking ends that,
  // and the bot gets him within 6 s.
  EXPECT_FALSE(scene.Until(12, [&] { return scene.IsDead(); })) << "he reads slowly";
  Input::KeyDown(Key::D);
  scene.Run(0.5f);
  Input::KeyUp(Key::D);
  EXPECT_TRUE(scene.Until(6, [&] { return scene.IsDead(); }));
}

TEST(ChaserBot, IsAsFastAsItIsToldOnTheWay) {
  Hunt scene;
  scene.Run(0.5f);
  scene.bot->m_speed = 0;
  // Gives the bot a moment to come to rest before its place is noted; after that it may drift by
  // no more than 1 cm.
  scene.Run(0.1f);
  const float left = scene.bot->Position().z;
  scene.Run(2);
  EXPECT_NEAR(scene.bot->Position().z, left, 0.01f);
  scene.bot->m_speed = 20;
  // At a speed of 20 it could cover 16 m in 0.8 s, more than the 12 m it began with, so the new
  // speed must count without a new chase.
  EXPECT_TRUE(scene.Until(0.8f, [&] { return !scene.SeesHim(); }));
}

TEST(ChaserBot, GetsWhoStandsOnAChair) {
  Hunt scene;
  // The top lies at 0.45 + 0.9 / 2 = 0.9 m, so he is set down just above it at 1 m.
  auto& table = Add<BoxCollider>("Table", {.at = {0, 0.45f, 0}});
  table.SetSize({1.2f, 0.9f, 1.2f});
  scene.Put({0, 1, 0});
  EXPECT_TRUE(scene.Until(6, [&] { return scene.IsDead(); }));
}

// He is taken away while it holds him, or it is gone itself: nobody dies, and he is seen again.
TEST(ChaserBot, LetsGoOfWhoIsTakenAway) {
  for (const bool skips : {true, false}) {
    Hunt scene;
    ASSERT_TRUE(scene.Until(5, [&] { return !scene.SeesHim(); }));
    // Still short of the kill. The 1.5 s that follow go well past the moment at which it would
    // have come.
    scene.Run(0.4f);
    skips ? scene.course->SetPlayerCheckpoint(3) : scene.bot->object().SetActive(false);
    scene.Run(1.5f);
    EXPECT_FALSE(scene.IsDead());
    EXPECT_TRUE(scene.SeesHim());
  }
}

TEST(ChaserBot, LeavesTheDeadAlone) {
  Hunt scene;
  scene.Run(0.2f);
  scene.Kill();
  scene.Run(1.9f);
  EXPECT_TRUE(scene.SeesHim());
  EXPECT_GT(scene.bot->Position().z, 9);
}

// --- Guards ---

namespace {

struct Room : Escape {
  explicit Room(bool inside = false) {
    const Building building;
    AddNavigation({.agentRadius = 0.5f});
    // Spans x from 12 to 28 and z from -8 to 8. The guard's post at x = 26 is inside, he is inside
    // at x = 14 and outside at x = 5 or 0.
    auto& tent = Add<BoxCollider>("Tent", {.at = {20, 2, 0}});
    tent.SetSize({16, 4, 16});
    tent.SetTrigger();
    guard = AddBot<RoomGuard>({26, 0, 0});
    guard->transform().SetEulerAngles({0, 130, 0});
    guard->room = tent.With<Visitors>();
    guard->room->m_tags = {kPlayerTag, kBotTag};
    // The first frame puts him at his checkpoint, so moving that one makes him a visitor from the
    // start.
    if (inside) course->Checkpoints.front()->transform().SetPosition({14, 0, 4});
  }
  float FromPost() const { return Distance(guard->Position(), {26, 0, 0}); }
  Ref<RoomGuard> guard;
};

}  // namespace

TEST(RoomGuard, IsAfterWhoIsInsideAndThenBackAsHeStood) {
  Room scene;
  scene.Run(1);
  EXPECT_LT(scene.FromPost(), 0.1f);
  scene.Put({14, 0, 5});
  scene.Run(1.5f);
  EXPECT_GT(scene.FromPost(), 4);
  scene.Put({5, 0, 0});
  scene.Run(0.5f);
  scene.Put({14, 0, 5});  // back before he is home
  scene.Run(0.5f);
  // He left and came back while the guard was on its way home, and it must take him up again from
  // there.
  EXPECT_EQ(scene.guard->Target(), scene.who.Get());
  scene.Kill();
  scene.Run(6);
  EXPECT_FALSE(scene.guard->Target());
  EXPECT_LT(scene.FromPost(), 0.2f);
  EXPECT_NEAR(scene.guard->transform().EulerAngles().y, 130, 0.5f);
}

TEST(RoomGuard, TakesThemInTheOrderInWhichTheyCame) {
  Room scene(true);
  scene.Run(0.5f);
  EXPECT_EQ(scene.guard->Target(), scene.who.Get()) << "he was there from the start";
  // From the post the bot is about 8.5 m away and he is 12.6 m, so a guard that went for the
  // nearest would change its target here.
  Object& bot = AddObject("bot", {.at = {20, 0, 6}});
  bot.SetTag(kBotTag);
  bot.With<SphereCollider>();
  scene.Frames(3);
  EXPECT_EQ(scene.guard->Target(), scene.who.Get());
  scene.Put({0, 0, 0});
  EXPECT_EQ(scene.guard->Target(), &bot);
  // A visitor that is destroyed must drop out like one that walks out, or the guard would keep a
  // target that is gone.
  bot.Destroy();
  scene.Frames(3);
  EXPECT_FALSE(scene.guard->Target());
}

TEST(RoomGuard, WaitsWhileAPopupIsOpen) {
  Room scene;
  auto& sheet = Add<UIPanel>("Sheet");
  sheet.Show();
  BasePopup::Announce(sheet);
  scene.Put({14, 0, 5});
  scene.Run(3);
  EXPECT_LT(scene.FromPost(), 0.5f);
  sheet.Hide();
  scene.Run(1.5f);
  EXPECT_GT(scene.FromPost(), 4);
}

TEST(RoomGuard, IsAsFastAsItIsToldOnTheWay) {
  Room scene;
  scene.Put({14, 0, 5});
  scene.Run(0.3f);
  scene.guard->m_speed = 0;
  scene.Run(0.2f);
  const float gone = scene.FromPost();
  scene.Run(1);
  EXPECT_NEAR(scene.FromPost(), gone, 0.01f);
  scene.guard->m_speed = 20;
  // Half a second at 20 allows for 10 m, so 5 m more than before leaves room for speeding up.
  scene.Run(0.5f);
  EXPECT_GT(scene.FromPost(), gone + 5);
}

TEST(RoomGuard, AtHomeWaitsForTheNextToCome) {
  Room scene;
  scene.Put({14, 0, 5});
  scene.Run(1);
  // Sent home, the guard must not start again for a visitor it already had. Only going out and
  // coming in anew counts, which is why he is put outside first below; Put runs frames both times,
  // so the trigger notices each step.
  scene.guard->WarpHome();
  scene.Run(1);
  EXPECT_LT(scene.FromPost(), 0.1f) << "though he is still there";
  scene.Put({0, 0, 0});
  scene.Put({14, 0, 5});
  scene.Run(1);
  EXPECT_GT(scene.FromPost(), 1);
}
