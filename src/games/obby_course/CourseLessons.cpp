#include "games/obby_course/CourseLessons.h"

#include "characters/player/TutorialSteps.h"
#include "collections/TakeGiftStep.h"
#include "core/lessons/TutorialRunner.h"
#include "gameplay/gear/GearLessons.h"
#include "games/obby_course/Obby_CourseManager.h"

namespace {

constexpr const char* kFirstTool = "gravity-coil";

// On the tutorial.
class RestsDuringTheRun : public Component {
 public:
  Ref<FlagCheckpoint> m_firstFlag;

 protected:
  void Wake() override {
    m_firstFlag->OnReached.Add(*this, [this] { Get<TutorialRunner>().Rest(); });
    Obby_CourseManager::OnPlayerTeleportToSpawn->Add(*this, [this] { Get<TutorialRunner>().Resume(); });
  }
};

}  // namespace

void AddLessons(const Rewards& rewards, const Tools& tools, GearStand& stand, FlagCheckpoint& firstFlag) {
  auto& tutorial = Add<TutorialRunner>("Tutorial");
  tutorial.With<RestsDuringTheRun>().m_firstFlag = firstFlag;
  tutorial.Then<TakeGiftStep>("Take it!", [&](TakeGiftStep& step) {
    step.m_gifts = rewards.gifts;
    step.m_opener = rewards.giftsButton;
  });
  tutorial.Then<GoToPlaceTutorialStep>("Go to the tools",
                                       [&](GoToPlaceTutorialStep& step) { step.m_place = stand.transform(); });
  tutorial.Then<BuyGearStep>("Buy the coil!", [&](BuyGearStep& step) {
    step.m_gearId = kFirstTool;
    step.m_stand = stand.Get<EventInteract>();
    step.m_shop = tools.shop;
  });
  tutorial.Then<WearGearStep>("Put it on!", [&](WearGearStep& step) {
    step.m_gearId = kFirstTool;
    step.m_toolbar = tools.toolbar;
    step.m_shop = tools.shop;
  });
}
