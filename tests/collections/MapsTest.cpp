#include "collections/CollectionDataManager.h"
#include "collections/zones/MapPopup.h"
#include "core/PersistentAppRoot.h"
#include "core/PlayTest.h"
#include "engine/interface/Canvas.h"
#include "ui/UIController.h"

namespace {

class Maps : public VisitTest {
 protected:
  void Visit() {
    PersistentAppRoot::Ensure();
    Scene::Replace(std::make_unique<Scene>("game"));
    const Building building;
    cups = Add<MoneyController>("cups");
    maps = Add<MapController>("maps");
    for (const auto& [name, price] : {std::pair{"Meadow", 0}, {"Moon", 7}, {"Mars", 30}})
      maps->m_maps.push_back(
          {.m_locationName = name, .m_cupsRequired = price, .m_locationGameObject = AddObject(name)});
    Add<Canvas>("screen", {}, [this] {
      popup = Add<UIController>("popups").AddPopup<MapPopup>();
      popup->mapController = maps;
      popup->cupMoney = cups;
    });
  }
  std::string Shown() const {
    std::string shown;
    for (const TeleportLocation& map : maps->m_maps)
      if (map.m_locationGameObject->Active()) shown += map.m_locationName;
    return shown;
  }
  void Choose(const std::string& map) {
    if (!popup->isShow) popup->Show();
    scene.Run(0.6f);
    Do("tap " + map);
    scene.Run(0.6f);
  }

  Ref<MoneyController> cups;
  Ref<MapController> maps;
  Ref<MapPopup> popup;
};

TEST_F(Maps, AreOpenedWithCupsAndThereAgainInTheNextVisit) {
  Visit();
  scene.Frames(2);
  EXPECT_EQ(Shown(), "Meadow");
  cups->AddMoney(6);
  Choose("Moon");
  EXPECT_EQ(cups->m_totalMoney, 6);
  EXPECT_FALSE(CollectionDataManager::IsLocationUnlocked(1));
  cups->AddMoney(3);
  EXPECT_TRUE(popup->CanOpenOne());
  Choose("Moon");
  EXPECT_EQ(cups->m_totalMoney, 2);
  EXPECT_EQ(Shown(), "Meadow") << "opened, but he is still here";
  EXPECT_FALSE(popup->CanOpenOne());
  Choose("Moon");
  EXPECT_EQ(Shown(), "Moon");
  EXPECT_FALSE(popup->isShow);

  Visit();
  scene.Frames(2);
  EXPECT_EQ(Shown(), "Moon");
  Choose("Meadow");
  Choose("Moon");  // he has paid already
  EXPECT_EQ(Shown(), "Moon");

  CollectionDataManager::SetCurrentLocation(3);  // of a version that had more
  Visit();
  scene.Frames(2);
  EXPECT_EQ(Shown(), "Meadow");
}

}  // namespace
