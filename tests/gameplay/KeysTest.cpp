/*
 * Checks floors made of keys that sink under a player and rise again, are missing over pits and
 * holes, and are drawn or switched on by distance. The fixture builds one hall and a bare player,
 * whom Stand puts at a place before running the scene; the tests then read the field's active keys
 * and the key matrices. The last two tests need no player: they lay keyboards over meshes and
 * check the boxes that come out.
 */
#include "TestScene.h"
#include "characters/Character.h"
#include "engine/graphics/DrawList.h"
#include "gameplay/keys/ActiveKeyFieldList.h"
#include "gameplay/keys/KeyboardClusterGenerator.h"
#include "gameplay/keys/KeyboardKeyManager.h"
#include "gameplay/keys/KeyboardSurfaceGenerator.h"
#include "gameplay/keys/SpatialActivationGrid.h"
#include "props/course/KeyFloor.h"
#include "props/course/Platform.h"

namespace {

// A hall of keys with a pit, and a player who goes where the test puts him.
class Keys : public testing::Test {
 protected:
  Keys() {
    Build();
    scene.Frames();
  }
  void Build() {
    const Building building;
    player = AddObject("player").transform();
    player->object().SetTag(kPlayerTag);
    auto& body = player->object().With<BoxCollider>();
    body.SetSize({0.6f, 1.6f, 0.6f});
    // Half the height of 1.6, so the transform sits at his feet and y = 0 means standing on the
    // hall's floor.
    body.SetCentre({0, 0.8f, 0});
    manager = Add<KeyboardKeyManager>("keys");
    manager->m_colors = {{Colours::Pink, Colours::Mint, Colours::Sky, Colours::Violet},
                         {Colours::Mint, Colours::Mint, Colours::Mint, Colours::Mint}};
    // The size is centred on the position and the pit is given relative to it: the hall spans x
    // -1.75 to 7.95 and z -4.65 to 19.25, the pit x -1.75 to 3.5 and z 9.3 to 12.6.
    hall = Add<KeyFloor>("hall", {.at = {3.1f, 0, 7.3f}, .size = {9.7f, 23.9f}, .pits = {{{-4.85f, 2}, {0.4f, 5.3f}}}});
  }
  void Stand(Vec3 at, float seconds = 0.5f) {
    player->SetPosition(at);
    scene.Run(seconds);
  }
  PressableKeyField& Field(const KeyFloor& floor) const { return *floor.m_keys->m_boxGroup.front(); }
  float Sunk(const KeyFloor& floor) const {  // how deep the deepest one is
    float lowest = kInfinity, highest = -kInfinity;
    for (const Mat4& key : floor.m_keys->m_matrix) {
      // A zero matrix stands for a key that is not there; counted in, its height of 0 would spoil
      // the result.
      if (key == Mat4(0)) continue;
      lowest = std::min(lowest, key[3].y);
      highest = std::max(highest, key[3].y);
    }
    // Measured against the highest key, so it works for a floor at whatever height, as long as one
    // key is at rest.
    return highest - lowest;
  }

  TestScene scene;
  Ref<Transform> player;
  Ref<KeyboardKeyManager> manager;
  Ref<KeyFloor> hall;
};

TEST_F(Keys, SinkUnderThePlayerAndComeBack) {
  EXPECT_EQ(Field(*hall).Columns(), 15);
  EXPECT_EQ(Field(*hall).Rows(), 39);
  Stand({3.1f, 0, 0.2f});
  EXPECT_NEAR(Sunk(*hall), 0.4f, 0.01f);
  const int held = Field(*hall).ActiveKeys();
  EXPECT_GE(held, 1);
  EXPECT_LE(held, 4);
  scene.Run(1);
  EXPECT_EQ(Field(*hall).ActiveKeys(), held) << "who stands still presses nothing new";

  // 90 steps of 0.02 s: x swings 4 to either side of the middle while z goes from -4 to 13.8. New
  // keys are pressed before old ones are up, which drives the count to its limit, where it must
  // stop.
  for (int i = 0; i < 90; ++i) {  // a zigzag across the hall, faster than they rise
    Stand({3.1f + 4 * std::sin(static_cast<float>(i) * 0.3f), 0, -4 + static_cast<float>(i) * 0.2f}, 0.02f);
    EXPECT_LE(Field(*hall).ActiveKeys(), PressableKeyField::kMostActive);
  }
  EXPECT_EQ(Field(*hall).ActiveKeys(), PressableKeyField::kMostActive);
  Stand({3.1f, 2, 0.2f}, 3);  // he jumps off them
  EXPECT_EQ(Field(*hall).ActiveKeys(), 0);
  EXPECT_EQ(Sunk(*hall), 0);
  EXPECT_TRUE(manager->Get<ActiveKeyFieldList>().m_activeBoxes.empty()) << "a field at rest costs nothing";
}

TEST_F(Keys, AreNotThereOverPits) {
  const PressableKeyField& field = Field(*hall);
  const auto holes = std::ranges::count(hall->m_keys->m_matrix, Mat4(0));
  // Whole keys go missing, so their area meets the pit's 17.3 only roughly along its edges.
  EXPECT_NEAR(static_cast<float>(holes) * field.Pitch() * field.Pitch(), 5.25f * 3.3f, 2.5f);
  Stand({-0.2f, 0, 10.9f});
  EXPECT_EQ(field.ActiveKeys(), 0);
  Stand({6, 0, 10.9f});
  EXPECT_GT(field.ActiveKeys(), 0) << "beside it";
}

TEST_F(Keys, HolesCountWhereTheyAre) {
  Ref<PressableKeyField> field;
  {
    const Building building;
    field = Add<KeyFloor>("far", {.at = {0, 0, 60}, .size = {10, 10}})
                .m_keys->object()
                .FindBelow<PressableKeyField>(Search::All);
    const Inside inside(*field);
    Add<BoxCollider>("hole", {.at = {-3, 0, -2}, .size = {1, 2, 1}});
    // Scaled to 2 by 2 and turned by 45 degrees about (3, 62), its corner reaches x = 4.41, so 4.3
    // is inside. The point (3.9, 62.9) lies 1.27 out along the normal of a side that is 1 away:
    // outside, though an unturned square would hold it.
    Add<BoxCollider>("hole", {.at = {3, 0, 2}, .turn = {0, 45, 0}, .scale = {2, 1, 2}, .size = {1, 2, 1}});
  }
  scene.Frames();
  EXPECT_TRUE(field->IsInHole({-3.4f, 0.2f, 58.4f}));
  EXPECT_TRUE(field->IsInHole({4.3f, 0.2f, 62})) << "the corner of the one that is turned and larger";
  EXPECT_FALSE(field->IsInHole({3.9f, 0.2f, 62.9f}));
  EXPECT_FALSE(field->IsInHole({0, 0.2f, 60}));
}

TEST_F(Keys, ThatVanishUnderHimForgetHim) {
  const struct {
    const char* what;
    void (*vanish)(KeyFloor&, bool there);
  } ways[] = {{"the floor drops", [](KeyFloor& floor, bool there) { floor.object().SetActive(there); }},
              {"its keys are switched off", [](KeyFloor& floor, bool there) { floor.m_keys->Enable(there); }}};
  for (const auto& way : ways) {
    Stand({3.1f, 0, 0.2f});
    ASSERT_GT(Field(*hall).ActiveKeys(), 0);
    way.vanish(*hall, false);
    scene.Run(0.1f);
    EXPECT_EQ(Field(*hall).ActiveKeys(), 0) << way.what;
    // He leaves while the keys are gone, so what was pressed before must not show as pressed when
    // they return.
    Stand({40, 0, 0.2f}, 0.1f);
    way.vanish(*hall, true);
    scene.Run(0.3f);
    EXPECT_EQ(Field(*hall).ActiveKeys(), 0) << way.what << ", and comes back without him";
    EXPECT_EQ(Sunk(*hall), 0) << way.what;
  }
}

TEST_F(Keys, TooNarrowFieldsAreOff) {
  const KeyFloor& narrow = Add<KeyFloor>("narrow", {.at = {30, 0, 0}, .size = {0.6f, 8}});
  Stand({30, 0, 0});
  // The field is still made and listed, but disabled, and the renderer counts no keys although he
  // stands right there.
  EXPECT_FALSE(Field(narrow).Enabled());
  EXPECT_EQ(narrow.m_keys->m_totalCnt, 0);
}

TEST_F(Keys, AreDrawnOneByOneOnlyNearTheEye) {
  const auto count = [this](Vec3 eye, float yaw) {
    const View view({.position = eye, .rotation = Euler({20, yaw, 0})});
    DrawList list;
    list.Begin(view);
    hall->m_keys->DrawKeys(list);
    list.Finish();
    return list.Instances().size();
  };
  // The hall has 15 x 39 = 585 places. The far eye is some 35 m before its near edge, and fewer
  // than 25 instances must do for what it sees.
  const std::size_t near = count({3.1f, 3, -2}, 0), far = count({3.1f, 3, -40}, 0);
  EXPECT_GT(near, 150u);
  EXPECT_GT(far, 5u);
  EXPECT_LT(far, 25u);
  EXPECT_EQ(count({3.1f, 3, -40}, 180), 0u) << "nothing behind the eye";
}

TEST_F(Keys, OnlyThoseNearThePlayerAreThereInATower) {
  std::vector<Ref<KeyGroupRenderer>> storeys;
  Ref<SpatialActivationGrid> grid;
  {
    const Building building;
    const Inside tower(AddObject("tower", {.at = {100, 0, 0}}));
    for (int i = 0; i < 6; ++i)
      storeys.push_back(Add<KeyFloor>("storey", {.at = {0, static_cast<float>(i) * 4.5f, 0}, .size = {9, 9}}).m_keys);
    grid = Add<SpatialActivationGrid>("grid", {.at = {-8, -1, -8}});
    grid->cellSize = {8, 4.5f, 8};
    grid->m_x = grid->m_z = 2;
    grid->m_y = 6;
    grid->m_parentTransform = storeys.front()->object().Parent();
    grid->playerTransform = player;
  }
  const auto on = [&storeys] {
    std::string text;
    for (const auto& storey : storeys) text += storey->Enabled() ? '1' : '0';
    return text;
  };
  // Layers are 4.5 high and start at -1, so each holds one storey, and the player's layer is on
  // with its neighbours. At 11.4 he is in layer 2, as 12.4 / 4.5 = 2.75, which gives storeys 1 to
  // 3. Heights beyond the tower count as its last or first layer: 500 gives 4 and 5, -70 gives 0
  // and 1.
  const struct {
    float height;
    const char* expected;
  } cases[] = {{0, "110000"}, {11.4f, "011100"}, {500, "000011"}, {-70, "110000"}};
  for (const auto& it : cases) {
    Stand({100, it.height, 0}, 0.7f);
    EXPECT_EQ(on(), it.expected) << "at " << it.height;
  }
  // The first swap switches the storeys off at once; after the second they follow the player
  // again.
  grid->TriggerSwap();
  EXPECT_EQ(on(), "000000");
  grid->TriggerSwap();
  Stand({100, 11.4f, 0}, 0.7f);
  EXPECT_EQ(on(), "011100");
}

// --- Laying them ---

Vec3 SizeOf(const KeyboardGenerator& generator, std::size_t index) {
  return generator.Generated().at(index)->FindBelow<BoxCollider>(Search::All)->Size();
}

TEST(KeyboardGenerators, CoverWhatIsFlat) {
  TestScene scene;
  const Building building;
  auto& floors = AddObject("floors", {.at = {5, 1, 0}, .turn = {0, 30, 0}});
  auto& generator = Add<KeyboardSurfaceGenerator>("generator");
  {
    const Inside inside(floors);
    Add<MeshRenderer>("slab", {.at = {1, 0, 2}}).Show(Shapes::Box({7.1f, 1, 3.3f}, 0));
    // Of the four meshes the slab alone is to get keys: this one slopes by 20 degrees, the next
    // has the excluded tag, and the crate sits under a decoration.
    Add<MeshRenderer>("ramp", {.turn = {20, 0, 0}}).Show(Shapes::Box({4, 1, 4}, 0));
    Add<MeshRenderer>("marked", {.at = {9, 0, 0}})
        .Show(Shapes::Box({2, 1, 2}, 0))
        .object()
        .SetTag(generator.m_excludedTag);
    const Inside decoration(AddObject("Decoration of the hall"));
    Add<MeshRenderer>("crate", {.at = {9, 0, 9}}).Show(Shapes::Box({2, 1, 2}, 0));
  }
  generator.m_parents.emplace_back(floors);
  for (int i = 0; i < 2; ++i) {  // again: in place of the earlier ones
    generator.GenerateByParents();
    ASSERT_EQ(generator.Generated().size(), 1u);
    EXPECT_NEAR(Distance(SizeOf(generator, 0), {7.1f, 0.5f, 3.3f}), 0, 1e-3f);
  }
  const auto& box = generator.Generated().front()->Get<BoxCollider>();
  // Measured in the turned parent's own axes: half the slab's height, a gap of 0.01 and half the
  // key box's height of 0.5 make y = 0.76.
  EXPECT_NEAR(Distance(box.Centre(), {1, 0.5f + 0.01f + 0.25f, 2}), 0, 1e-3f);
}

TEST(KeyboardGenerators, GiveEachSlopeItsOwn) {
  TestScene scene;
  const Building building;
  auto& generator = Add<KeyboardClusterGenerator>("generator");
  // Longer than both slopes, which measure 10 and 8, so that one box can cover each. Both tilt by
  // 30 degrees, to opposite sides, hence the same upward part of 0.866; the plane at 80 degrees
  // gets none.
  generator.maxBoxSize = 12;
  MeshData roof = Shapes::Plane({1.2f, 10}).Turn({0, 0, 30}).Move({-3, 0, 0});
  roof.Add(Shapes::Plane({1.2f, 8}).Turn({0, 0, -30}).Move({3, 0, 0}));
  roof.Add(Shapes::Plane({5, 5}).Turn({0, 0, 80}));  // a wall
  generator.targetSurface = Add<MeshRenderer>("roof").Show(roof);
  generator.Generate();
  ASSERT_EQ(generator.Generated().size(), 2u);
  for (const auto& keyboard : generator.Generated())
    EXPECT_NEAR(keyboard->transform().Up().y, std::cos(30 * kRadians), 1e-3f);
  EXPECT_GT(SizeOf(generator, 0).z, 10);
  EXPECT_LT(SizeOf(generator, 1).z, 9);
}

}  // namespace
