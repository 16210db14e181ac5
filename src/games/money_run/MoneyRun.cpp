/*
 * Puts the scene of the money run together: managers first, then the bridge, the player, the other
 * runners, skin pads, scenery and giants, and the screen last. The order matters, since later
 * steps use what earlier ones return: the hero needs the bridge's course, and the runners and
 * scenery need the hero's character. At run time many of these components find each other through
 * their Instance.
 */
#include "games/money_run/MoneyRun.h"

#include "characters/FaceCamera.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "characters/moving/RagdollState.h"
#include "core/sound/SceneMusicStarter.h"
#include "engine/effects/Particles.h"
#include "engine/interface/Group.h"
#include "engine/models/Figure.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/CourseHub.h"
#include "games/money_run/G67_CameraShake.h"
#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/G67_ProgressSaver.h"
#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/bridge/BalconyView.h"
#include "games/money_run/bridge/Scenery.h"
#include "games/money_run/giants/G67_EnemyManager.h"
#include "games/money_run/giants/G67_EnemyPool.h"
#include "games/money_run/giants/Giants.h"
#include "games/money_run/runners/G67_CharacterController.h"
#include "games/money_run/runners/Runners.h"
#include "props/Shield.h"
#include "props/SkinOffers.h"
#include "props/course/RunGame.h"

// Over a bridge to a vault, out of which come giants on roller skates.

namespace {

// Turns a plain runner into the player's and ties him to the course. The rebirth comes along only
// to receive the confetti, which is made below his character.
PlayerRig AddHero(CheckpointManager& course, G67_Rebirth& rebirth) {
  const PlayerRig player = AddRunner({.at = money_run::kStart});
  Object& character = player.character;
  AddShield(character);
  character.With<ReturnNotifier>();
  character.With<FaceMotorVelocity>();
  character.With<FaceCamera>().m_cam = player.view;
  course.m_player = character.With<CheckpointProgress>();
  character.With<CheckpointTrigger>();
  character.With<Parkour_DeathEvent>().FallDeath = true;
  auto& health = character.With<G67_CharacterHeal>();
  health._checkpointManager = course;
  health._graphic = character.FindBelow<Figure>(Search::All)->object();
  character.Get<RagdollState>().RagdollDuration = 1;  // bots slap him often
  {
    // What is added while this lives goes below the character, so that the effects move with him.
    // The braces end it before the next components are added.
    const Inside inside(character);
    health.m_vanishes = Add<Particles>("Vanishes", {.effect = "vanish"});
    health._bloodPartical = AddBurst("Hurt", "stars", {0, 1.9f, 0});
    rebirth._Confetti1 = AddBurst("Confetti left", "confetti", {-1.5f, 0.5f, 0});
    rebirth._Confetti2 = AddBurst("Confetti right", "confetti", {1.5f, 0.5f, 0});
  }
  character.With<G67_CharacterController>();
  // Both belong on the view and not on the character: they fetch CameraRig and PlayerView from the
  // object that they sit on.
  player.view.With<G67_CameraShake>();
  player.view.With<BalconyView>();
  return player;
}

// More of them, smaller and higher up: giants appear where others have theirs.
void RaiseNotices(G67_NotifyManager& notices) {
  constexpr std::size_t kCount = 5;
  constexpr float kSize = 28, kFromTop = 104;
  // Needs at least one plate in the list, since front() of an empty vector is undefined; the
  // column is that plate's parent.
  Object& column = *notices._notifiesTop.front()->object().Parent();
  column.rect()->Hang(At::Top(kFromTop), {});
  for (const Ref<NoticePlate>& notice : notices._notifiesTop) notice->Label().SetTextSize(kSize);
  const Inside inside(column);
  // Fills up to five: three plates get two more, and five or more get none.
  while (notices._notifiesTop.size() < kCount) {
    // This reference points into the vector and holds only until the next emplace_back, so it
    // mustn't be kept beyond this round.
    auto& notice = notices._notifiesTop.emplace_back(Add<NoticePlate>({.textSize = kSize}));
    notice->With<Group>();
    notice->object().SetActive(false);
  }
}

}  // namespace

SCENE(money_run) {
  const GameScreen screen = AddGameScreen({.hasMoney = false});
  RaiseNotices(*screen.notices);
  Add<SceneMusicStarter>("Music").m_music = "vault";
  Object& game = AddObject("Game");
  game.With<G67_DollarsManager>();
  auto& rebirth = game.With<G67_Rebirth>();
  game.With<G67_EnemyManager>();
  // Loads a second after its start. By then AddHero has added the G67_CharacterHeal that takes the
  // stored health.
  game.With<G67_ProgressSaver>();

  const money_run::Bridge bridge = money_run::AddBridge();
  bridge.course->MaxAhead = 1;  // those who have fallen on the second map stay there
  bridge.course->With<CourseHub>();
  const PlayerRig player = AddHero(*bridge.course, rebirth);
  AddRunners(bridge, player.character);
  std::vector<OfferZone::Settings> skins;
  // The places in kSkins are relative to a map, so each map gets a full set: two maps and three
  // places would make six pads.
  for (const auto& map : bridge.maps)
    for (const auto& [at, yaw] : money_run::kSkins) skins.push_back({.at = map.at + at, .yaw = yaw});
  AddSkinPads(*screen.popups, skins);
  AddScenery(bridge, player.character);
  const Transform& giants = *bridge.world->m_maps.front().giants;
  AddGiants().transform().Place(giants.Position(), giants.Rotation());

  // Declared out here because it is made inside the canvas's scope and still needed after it.
  Ref<G67_ProgressBarUI> summonBar;
  {
    const Inside inside(*screen.canvas);
    summonBar = Add<G67_ProgressBarUI>("Calls a giant", {});
    summonBar->object().MoveFirst();
  }
  // One bar serves all the zones; it doesn't ask which of them has called.
  for (const auto& zone : bridge.summonZones) summonBar->Follow(*zone);
  // MoneyRun holds references, and most of these are locals of the scene. Whatever lives on after
  // this call has to copy what it needs.
  AddMoneyRunScreen({screen, player, bridge, *summonBar});
}
