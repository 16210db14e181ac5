/*
 * Has a hunter chase the player in several games and checks that it stands still and silent while
 * a popup is open, and comes on afterwards. Each Hunt supplies the game, the tutorial step and a
 * function that puts the player in danger. The test enters the game, calls that function, waits
 * until the hunter moves, and then opens and closes the menu.
 */
#include "core/home/SO_MiniGameData.h"
#include "core/lessons/TutorialProgress.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/escapes/EscapePlay.h"
#include "games/boss_base/SFB_BasePlate.h"
#include "games/boss_base/SFB_GameController.h"
#include "games/clown_escape/EC_ClownBot.h"
#include "games/lucky_block/Lucky_Events.h"
#include "games/lucky_block/Lucky_MapController.h"
#include "games/money_run/giants/G67_EnemyManager.h"
#include "games/school_escape/SchoolEscape_Manager.h"
#include "games/tower_climb/TowerBuilder.h"
#include "games/tower_climb/WaypointPath.h"
#include "ui/popups/BasePopup.h"

namespace {

// Has the player hunted, and says by whom.
struct Hunt {
  const char* game;
  // Needs the game to be loaded, as it looks up objects of the scene. The Transform it returns
  // belongs to the hunter and must outlive the test's last check.
  std::function<const Transform*()> begin;
  int taught = TutorialProgress::kFinished;
};

void PutAt(Vec3 at) { FindTagged(kPlayerTag)->Get<CharacterMotor>().SetPosition(at); }

const Hunt kHunts[] = {
    {"school_escape",
     [] {
       CourseHub::Instance->SetPlayerCheckpoint(SchoolEscape_Manager::Canteen);
       PutAt({0, 18.3f, 504});
       return &FindInScene<SchoolEscape_Manager>()->boss->transform();
     }},
    {"clown_escape",
     [] {
       CourseHub::Instance->SetPlayerCheckpoint(2);
       PutAt({0, 0, 86});
       return &FindInScene<EC_ClownBot>()->transform();
     }},
    {"tower_climb",
     [] {
       TowerWorm& worm = *FindInScene<TowerWorm>();
       PutAt(worm.DescendChain[2]->Position());
       return &worm.transform();
     }},
    {"money_run",
     [] {
       PutAt({2, 0, 30});
       G67_EnemyManager::Instance->SpawnTroll();
       return &FindInScene<G67_Enemy>()->transform();
     }},
    {"boss_base",
     [] {
       SFB_BossBase& house = *SFB_GameController::Instance->m_bases.front();
       const SFB_BasePlate& plate = *house.m_plates[2];
       // 1.2 units in front of the plate, in the direction it faces.
       PutAt(plate.Position() + plate.transform().Forward() * 1.2f);
       house.m_boss->ChaseTarget(0);
       return &house.m_boss->transform();
     }},
    {"lucky_block",
     [] {
       PutAt({-20, 0, 8});
       g_lucky->OnBlockHit.Raise(*FindTagged(kPlayerTag));
       return &Lucky_MapController::Instance->shamy->transform();
     },
     8},
};

class Readers : public EscapePlay, public testing::WithParamInterface<Hunt> {};

// Whoever has a popup before him can neither see nor run.
TEST_P(Readers, AreLeftAlone) {
  GamePrefs::CurrentMinigame = kMiniGames->FindByScene(GetParam().game)->id;
  // Set before entering, so the game begins at that step; a Hunt that names none counts as fully
  // taught.
  GamePrefs::SetTutorialStep(GetParam().taught);
  Enter(GetParam().game);
  // Leaves the player as the one to be hunted.
  for (Object* bot : FindAllTagged(kBotTag)) bot->SetActive(false);
  const Transform& hunter = *GetParam().begin();
  Vec3 at = hunter.Position();
  // Captures at by reference: once at is set anew below, the same check measures from the new
  // place.
  const auto moves = [&] { return Distance(hunter.Position(), at) > 1; };
  ASSERT_TRUE(Until(12, moves)) << Me().Position().x << " " << Me().Position().y << " " << Me().Position().z << " from "
                                << at.x << " " << at.y << " " << at.z;
  Do("tap Menu");
  ASSERT_TRUE(BasePopup::FindOpen());
  scene.Run(0.5f);
  // The hunter gets half a second to come to rest; from here it may move less than 0.1 units in 20
  // seconds.
  at = hunter.Position();
  scene.Run(20);
  EXPECT_LT(Distance(hunter.Position(), at), 0.1f);
  EXPECT_FALSE(IsDead());
  for (const AudioSource* source : hunter.object().FindAllBelow<AudioSource>())
    EXPECT_FALSE(source->Playing()) << source->Clip().Name();
  Do("tap Settings popup/Close");
  // Measured from where it stood during the pause, so it has to cover more than 1 unit after the
  // menu closes.
  EXPECT_TRUE(Until(5, moves)) << "and now it comes";
}
INSTANTIATE_TEST_SUITE_P(In, Readers, testing::ValuesIn(kHunts),
                         [](const auto& hunt) { return std::string(hunt.param.game); });

}  // namespace
