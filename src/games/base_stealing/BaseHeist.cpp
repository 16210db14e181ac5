/*
 * Puts the scene together and wires its parts to each other; the play itself runs in the
 * components that are added. The shared data and managers come first, then the screen, then house
 * after house with whoever lives there, and last the things that need the finished player, belt or
 * screen. The helpers hand on what later steps need: AddScreen the screens and the tutorial,
 * AddPlayerOf the player's rig. Inside and AsTemplate act on what is added while they are in
 * scope, so the braces and the order of lines matter.
 */
#include "characters/player/PlayerRig.h"
#include "core/sound/SceneMusicStarter.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/scenes/Scenes.h"
#include "games/base_stealing/BrainrotTutorialManager.h"
#include "games/base_stealing/Pilferix_AudioManager.h"
#include "games/base_stealing/Pilferix_SceneRegistry.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/PlayerRespawn.h"
#include "games/base_stealing/UIGamePlay.h"
#include "games/base_stealing/Yard.h"
#include "games/base_stealing/bots/HeistBot.h"
#include "games/base_stealing/creatures/Pilferix_BrainrotPool.h"
#include "games/base_stealing/creatures/Thief.h"
#include "games/base_stealing/creatures/YardCreature.h"
#include "games/base_stealing/houses/ButtonInteract.h"
#include "games/base_stealing/houses/ButtonUnlockDoor.h"
#include "games/base_stealing/houses/House.h"
#include "games/base_stealing/houses/YardExtras.h"
#include "games/base_stealing/popups/InventoryPopup.h"
#include "games/base_stealing/popups/RebirthPopup.h"
#include "games/base_stealing/popups/RenamePopup.h"
#include "games/base_stealing/weapons/PlayerDebuff.h"
#include "props/GameScreen.h"
#include "ui/UIController.h"
#include "ui/lessons/HintGesture.h"
#include "ui/markers/GoalMarker.h"

// Six houses on both sides of a belt that brings creatures: to buy, to keep behind a closed door, and to steal.

namespace {

constexpr float kGate = 11;  // metres from the belt

// One row for each house: side is the sign of x, z the place along the belt. The scene needs a row
// without a model, as it uses the player after the loop without a check.
constexpr struct {
  float side, z;
  Colour colour;
  const char* lives;             // none: the player
  const char* weapon = nullptr;  // that a bot has besides its slap hand
  bool rides = false;
} kHouses[] = {{-1, 0, Colours::Blue, nullptr},
               {1, 0, Colours::Pink, "cat"},
               {-1, -13, Colours::Purple, "robot", "ray", true},
               {1, -13, Colours::Lime, "frog", "lasso"},
               {-1, 13, Colours::Teal, "penguin"},
               {1, 13, Colours::Violet, "dino", "ray", true}};

void AddData() {
  auto& data = Add<Pilferix_DataManager>("Data");
  data.brainrotData = SO_BrainrotData::FromCatalogue();
  for (std::size_t i = 0; i < data.brainrotData.brainrots.size(); ++i) {
    // A reference, so that the template made below is stored in the data itself and not in a copy.
    Pilferix::Brainrot& kind = data.brainrotData.brainrots[i];
    kind.baseBrainrot = AddYardCreature(kind, static_cast<int>(i));
  }
  static const Asset<SO_RebirthData> kRebirths("base_stealing_rebirths");
  data.rebirthData = *kRebirths;
  data.BaseSkins = {{"Blue", Colours::Blue.Lighter(0.62f), Colours::Blue, Finish::None, true},
                    {"Candy", Colours::Pink.Lighter(0.4f), Colours::Mint},
                    {"Jungle", Colours::Grass, Colours::Wood},
                    {"Palace", Colours::Gold, Colours::Gold, Finish::Gold}};
  YardExtras::AddOffers(data);
}

// Makes a marker on the screen for something in the world, with a button of type Use as its
// picture.
template <class Use>
TargetIndicator& AddMarker(const char* name) {
  // Declared outside the block, because AsTemplate must end before the marker is added: the button
  // is a template, the marker a real object.
  Object* button = nullptr;
  {
    const AsTemplate later;
    button = &Add<Use>(name).object();
  }
  auto& marker = Add<TargetIndicator>(name);
  marker.enableStandardTracking = true;
  marker.showBoundaryBox = false;
  marker.label.enabled = false;
  marker.parentSize = {230, 130};
  marker.displayRange.min = -1;
  marker.freeAtLeft = marker.freeAtRight = 250;  // all around it are the screen's own buttons
  marker.freeAtTop = 340;
  marker.freeAtBottom = 375;
  marker.freeCorner = {320, 575};
  marker.objectPart = {.enabled = true, .raycastTarget = true, .onScreen = {.object = button}};
  // Hidden until somebody has something to point at.
  marker.object().SetActive(false);
  return marker;
}

// Adds the player and ties him to his house. The bee filter of his PlayerDebuff isn't set here, as
// the screen is not at hand; the scene does that at its end.
PlayerRig AddPlayerOf(BaseManager& house) {
  constexpr float kLooks = 90;  // across the belt
  // He starts at x = -3.4, between the belt and his house at x = -11. The steering below gets the
  // same yaw, so that both begin in one direction.
  Object& character = AddThief<Pilferix::Player>("Player", {.at = {-3.4f, 0, 0}, .yaw = kLooks});
  const PlayerRig rig = SteerByPlayer(character, kLooks);
  character.With<ThiefStateSetup>();
  auto& debuff = character.With<PlayerDebuff>();
  debuff.m_beeCam = rig.view.With<BeeCameraFOV>();
  character.With<PlayerRespawn>();
  character.Get<CharacterInfoHolder>().m_isPlayer = true;

  auto& player = character.Get<Pilferix::Player>();
  player.m_base = house;
  rig.returns.m_bringBack = [self = Ref(player)] { self->TeleportToBase(); };  // without his loot
  player.hittable = character.Get<SlapHittable>();
  player.waypointIndicator = AddMarker<ButtonInteract>("What to do");
  player.unlockDoorIndicator = AddMarker<ButtonUnlockDoor>("Door");
  // From here on, what is added belongs to the character and moves with him: his reach and the
  // effects of a purchase.
  const Inside inside(character);
  constexpr float kReach = 2.6f;
  auto& reach = Add<CapsuleCollider>("Reach");
  reach.SetTrigger();
  reach.SetCapsule(kReach, 2 * kReach, kUp);
  player.interactTriggerBox = reach.With<Visitors>();
  // The reach takes notice of creatures and doors only.
  player.interactTriggerBox->m_tags = {kBrainrotTag, kDoorTag};
  for (const char* effect : {"confetti", "starburst"})
    player.buySuccessParticle.emplace_back(Add<Particles>("Success", {.effect = effect, .at = {0, 1, 0}}));
  return rig;
}

// The common screen together with what only this scene has. The references must be given when it
// is made, in this order.
struct HeistScreen : GameScreen {
  Pilferix_UIController& screens;
  UITutorial& tutorial;
};

HeistScreen AddScreen() {
  auto& screens = Add<Pilferix_UIController>("Screens");
  const GameScreen screen = AddGameScreen({.hasMoney = false});
  const Inside inside(*screen.canvas);
  auto& filter = Add<Image>("Bees", {.at = At::Fill(), .colour = Colours::Amber.WithAlpha(0.25f)});
  // First among the canvas's children, so that the tint doesn't come after the buttons that are
  // there already.
  filter.object().MoveFirst();
  filter.object().SetActive(false);
  screens.m_beeFilter = filter.object();
  screens.uiGamePlay = Add<UIGamePlay>("Game");
  auto& tutorial = Add<UITutorial>("Tutorial");
  screens.inventoryPopup = screen.popups->AddPopup<InventoryPopup>();
  screens.renamePopup = screen.popups->AddPopup<RenamePopup>();
  // Goes before the lines below, which dereference screens.rebirthPopup.
  YardExtras::AddPopups(*screen.popups, screens);
  // Money alone tells nobody that he could be reborn.
  const Ref rebirth(static_cast<RebirthPopup&>(*screens.rebirthPopup));
  // The hint points at the rebirth button and depends on IsWorthALook. The lambda holds its own
  // Ref, since it outlives this function.
  Add<HintGesture>("Hints").m_rows = {
      {[rebirth] { return rebirth->IsWorthALook(); }, screens.uiGamePlay->buttonRebirth->transform()}};
  Add<RebirthGoal>("For the rebirth").m_rebirth = rebirth;
  return {screen, screens, tutorial};
}

// Adds a marked goal that is out of sight until it is turned on.
Ref<Transform> AddGoal(const char* name, Sprite icon) {
  Object& goal = AddObject(name);
  MarkGoal(goal, {.icon = icon});
  goal.SetActive(false);
  return goal.transform();
}

void AddTutorial(const HeistScreen& screen) {
  auto& tutorial = Add<BrainrotTutorialManager>("First steps");
  tutorial._uiTutorial = screen.tutorial;
  tutorial.tutorialLine = Add<GuideLine>("Guide");
  tutorial.tutorialLine->object().SetActive(false);
  tutorial.m_next = AddObject("Next corner").transform();
  // Both goals are added inside the next corner, and so move along with it.
  const Inside inside(tutorial.m_next->object());
  tutorial.indicatorLockDoor = AddGoal("Lock here", "lock");
  tutorial.indicatorCollectCash = AddGoal("Cash", "bill");
}

}  // namespace

SCENE(base_stealing) {
  PersistentAppRoot::Ensure();
  Add<SceneMusicStarter>("Music").m_music = "heist";
  AddNavigation({.agentRadius = 0.4f});
  AddData();
  Add<Pilferix_BrainrotPool>("Creatures");
  Add<Pilferix_AudioManager>("Sounds");
  AddGarden();
  BrainrotSpawnerManager& belt = AddYardBelt();
  auto& game = Add<Pilferix_GameManager>("Game");
  AddWeathers(game);
  AddRanking(game, {0, 8, 20});
  const HeistScreen screen = AddScreen();

  auto& registry = Add<Pilferix_SceneRegistry>("Registry");
  // Empty until the loop reaches the player's house, because AddPlayerOf needs that house.
  std::optional<PlayerRig> player;
  std::vector<Ref<Object>> riders;
  // The house comes first, since both the player and a bot are given theirs. House, status and
  // transform are appended once in each pass, so the same index in the three lists means the same
  // inhabitant.
  for (const auto& place : kHouses) {
    // A house with side 1 stands at x = 11 with yaw 90. Its bot starts at x = 8 with yaw -90, and
    // so looks towards the belt.
    BaseManager& house = AddHouse({.at = {place.side * kGate, 0, place.z},
                                   .yaw = place.side * 90,
                                   .colour = place.colour,
                                   .forPlayer = !place.lives});
    registry.m_bases.emplace_back(house);
    if (!place.lives) player.emplace(AddPlayerOf(house));
    // Each bot has the slap hand, and it comes first. The frog, for one, gets slap_hand and lasso;
    // the list goes unused for the player.
    std::vector<WeaponTemplate> weapons{"slap_hand"};
    if (place.weapon) weapons.emplace_back(place.weapon);
    Object& character =
        place.lives
            ? AddHeistBot(
                  {.model = place.lives, .at = {place.side * 8, 0, place.z}, .yaw = -place.side * 90, .speed = 5.5f},
                  house, weapons)
            : player->character;
    if (place.rides) riders.emplace_back(character);
    registry.characters.emplace_back(character.Get<CharacterStatus>());
    registry.m_players.emplace_back(character.transform());
  }
  // Six rows of four make 24 spots. None has an x between -3 and 3, which keeps the strip along
  // the belt free.
  for (const float z : {-14.0f, -8.0f, -3.0f, 3.0f, 8.0f, 14.0f})
    for (const float x : {-6.0f, -3.0f, 3.0f, 6.0f})
      registry.m_brainrotSpots.emplace_back(AddObject("Spot", {.at = {x, 0, z}}).transform());
  // After the loop, when the player and all riders are known.
  YardExtras::AddPlayerThings(player->character, riders);
  YardExtras::AddMachines(belt, screen.screens);
  YardExtras::AddPlaces();
  // Only here are both at hand: the debuff came with the player, the filter with the screen.
  player->character.Get<PlayerDebuff>().m_beeFilter = screen.screens.m_beeFilter;
  AddTutorial(screen);
}
