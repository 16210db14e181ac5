/*
 * Has a player walk into collectibles and checks the album, the counter, the list and the popup
 * that follow from it, then the odds of the random draw. Visit replaces the scene and builds album
 * and interface anew, so calling it a second time shows what has been kept beyond the scene. The
 * Refs of the fixture are filled again by it and mean the newest scene.
 */
#include "characters/player/PlayerRig.h"
#include "collections/album/BrainrotListPopup.h"
#include "collections/album/CollectibleCounterText.h"
#include "collections/album/CollectibleManager.h"
#include "collections/album/CollectibleSpawner.h"
#include "collections/album/UnlockCollectiblePopup.h"
#include "core/AppTest.h"
#include "engine/interface/Canvas.h"
#include "engine/maths/Random.h"
#include "engine/motion/CharacterMotor.h"
#include "ui/UIController.h"

namespace {

class AlbumTest : public AppTest {
 protected:
  AlbumTest() {
    PersistentAppRoot::Ensure();
    scene.Frames();
    Visit();
  }
  void Visit() {
    Scene::Replace(std::make_unique<Scene>("game"));
    {
      const Building building;
      album = Add<CollectibleManager>("album");
      Add<Canvas>("screen", {}, [this] {
        count = Add<Text>("count", {});
        count->With<CollectibleCounterText>();
        auto& popups = Add<UIController>("popups");
        list = popups.AddPopup<BrainrotListPopup>();
        found = popups.AddPopup<UnlockCollectiblePopup>();
        found->m_indexImage = count->transform();
      });
    }
    scene.Frames();
  }

  Ref<CollectibleManager> album;
  Ref<BrainrotListPopup> list;
  Ref<UnlockCollectiblePopup> found;
  Ref<Text> count;
};

TEST_F(AlbumTest, WhatThePlayerFindsIsCelebratedCountedAndKept) {
  const std::string all = std::to_string(album->Total());
  Object& player = AddPlayer().character;
  auto& spawner = Add<CollectibleSpawner>("spawner");
  // Number 11 comes from a spawner and goes back to its pool when found; number 17 is placed by
  // hand and shows a tick instead.
  CollectiblePickup& pickup = spawner.Spawn(11, {0, 0, 30});
  const Ref<CollectiblePickup> placed = Add<CollectiblePickup>("placed", {.at = {0, 0, 60}, .id = 17});
  scene.Run(0.2f);
  EXPECT_EQ(count->GetText(), "0/" + all);
  EXPECT_EQ(list->Button(11).Shade(), Colours::Black);

  player.Get<CharacterMotor>().SetPosition({0, 0, 30});
  scene.Run(0.2f);
  EXPECT_TRUE(album->IsUnlocked(11));
  EXPECT_EQ(count->GetText(), "1/" + all);
  EXPECT_EQ(list->Button(11).Shade(), Colours::White);
  EXPECT_FALSE(pickup.object().Active()) << "it went back to its pool";
  EXPECT_TRUE(found->object().Active());
  found->Hide();
  // Hiding it again while it is already closing must do no harm. It is gone after the 1.3 s that
  // follow.
  found->Hide();
  scene.Run(1.3f);
  EXPECT_FALSE(found->object().Active());

  player.Get<CharacterMotor>().SetPosition({0, 0, 60});
  scene.Run(0.2f);
  EXPECT_TRUE(placed->m_tick->Active());
  Visit();
  EXPECT_EQ(count->GetText(), "2/" + all);
  EXPECT_EQ(list->Button(17).Shade(), Colours::White);
}

TEST_F(AlbumTest, LuckBringsRarerOnes) {
  Random::Seed(5);
  CollectibleDatas_SO three;
  for (const int weight : {70, 25, 5})
    three.m_rarityWeights.push_back({.m_weight = weight, .m_ids = {static_cast<int>(three.m_rarityWeights.size())}});
  album->m_collectibleData = &three;
  const auto draw = [this](float luck) {
    std::array<int, 3> came{};
    // A draw of -1 turns into a huge index here, and at throws instead of counting it somewhere
    // else.
    for (int i = 0; i < 10000; ++i) ++came.at(static_cast<std::size_t>(album->PickWeightedId(luck)));
    return came;
  };
  const auto usual = draw(1);
  // 70 of 100 in 10000 draws are 7000, with a usual spread of about 46, so 200 leaves ample room.
  // The seed makes the draws repeatable.
  EXPECT_NEAR(usual[0], 7000, 200);
  EXPECT_NEAR(usual[1], 2500, 200);
  // Without luck the commonest group alone is drawn; with twice the luck its share falls from 70 %
  // to under 38 %.
  EXPECT_EQ(draw(0)[0], 10000);
  EXPECT_LT(draw(2)[0], 3800);
  const CollectibleDatas_SO none;
  album->m_collectibleData = &none;
  EXPECT_EQ(album->PickWeightedId(), -1);
  // The album has pointed at tables that end with this test, so it gets the lasting one back.
  album->m_collectibleData = &CollectibleDatas_SO::Creatures();
}

}  // namespace
