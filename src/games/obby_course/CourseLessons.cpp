/*
 * Puts a creature and an album board on the first island and strings six tutorial steps together:
 * take the gift, go to the tool stand, buy the coil, put it on, catch the creature, open the
 * album. A component beside the tutorial runner rests it at the first flag and resumes it when the
 * player is teleported to the start.
 */
#include "games/obby_course/CourseLessons.h"

#include "characters/player/OutOfTheWay.h"
#include "characters/player/TutorialSteps.h"
#include "collections/TakeGiftStep.h"
#include "collections/album/BrainrotListPopup.h"
#include "core/lessons/TutorialRunner.h"
#include "engine/interface/Group.h"
#include "gameplay/gear/GearLessons.h"
#include "games/obby_course/IObbyActivatable.h"
#include "games/obby_course/Obby_CourseManager.h"
#include "games/obby_course/Obby_TutorialSteps.h"
#include "props/Signboard.h"
#include "ui/UIController.h"

namespace {

// Buying and wearing share this id, or he would be told to put on a tool that he wasn't sent to
// buy.
constexpr const char* kFirstTool = "gravity-coil";

// On the tutorial.
class RestsDuringTheRun : public Component {
 public:
  // Has to be set before Wake, which dereferences it.
  Ref<FlagCheckpoint> m_firstFlag;

 protected:
  void Wake() override {
    // TriggerActionOf takes the flag's own trigger event if it has such a source, else its
    // interaction.
    TriggerActionOf(*m_firstFlag).Add(*this, [this] { Get<TutorialRunner>().Rest(); });
    Obby_CourseManager::OnPlayerTeleportToSpawn->Add(*this, [this] { Get<TutorialRunner>().Resume(); });
  }
};

// On the first island, where they stay.
CollectiblePickup& AddCreature() {
  // These are world coordinates. They land on the first island because its leg begins at the
  // origin and isn't turned; the album stands across from it, at x -2.6.
  auto& creature = Add<CollectiblePickup>("To find", {.at = {2.6f, 0, -0.5f}, .id = 0});
  creature.transform().SetLocalEulerAngles({0, 230, 0});  // it looks at who comes
  return creature;
}

EventInteract& AddAlbum() {
  auto& board = AddSignboard("Album", {-2.6f, 0, -0.4f}, -35, {110, 110},
                             [] { Add<Image>({.size = Vec2(90), .sprite = "book"}); });
  board.With<Group>();  // fades with it
  // The board hangs below the sign's root, and it is the root that gets the interaction.
  board.object().Parent()->With<OutOfTheWay>().m_radius = 0.7f;
  auto& album = board.object().Parent()->With<EventInteract>();
  album.nameIndicator = "Album";
  album._disIndicator = 2.6f;
  album.HideOnClick = false;
  album.InteractAction.Add(UIController::ShowElement<BrainrotListPopup>);
  return album;
}

}  // namespace

void AddLessons(const PlayerRig& player, const Rewards& rewards, const Tools& tools, GearStand& stand,
                FlagCheckpoint& firstFlag) {
  const Ref<CharacterMotor> motor = player.character.Get<CharacterMotor>();
  CollectiblePickup& creature = AddCreature();
  EventInteract& album = AddAlbum();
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
  tutorial.Then<Obby_CollectibleTutorialStep>("Catch it for your album!", [&](Obby_CollectibleTutorialStep& step) {
    step.m_data = creature;
    step.m_player = motor;
  });
  tutorial.Then<Obby_InteractTutorialStep>("Look into your album!", [&](Obby_InteractTutorialStep& step) {
    step.m_interactable = album;
    step.m_player = motor;
  });
}
