#include "games/money_run/MoneyRun.h"

#include "characters/FaceCamera.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "core/SceneMusicStarter.h"
#include "engine/graphics/Surroundings.h"
#include "engine/models/Figure.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/CourseHub.h"
#include "games/money_run/G67_CameraShake.h"
#include "games/money_run/G67_CharacterController.h"
#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/G67_EnemyManager.h"
#include "games/money_run/G67_EnemyPool.h"
#include "games/money_run/G67_ProgressSaver.h"
#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/Giants.h"
#include "props/RunGame.h"
#include "props/Shield.h"

// Over a bridge to a vault, out of which come giants on roller skates.

namespace {

void AddSky() {
  const Colour horizon = Colour::Hex(0xFFF8EA);
  Add<Atmosphere>("Morning", {.sky = {.top = Colour::Hex(0x2F66F0), .horizon = horizon, .bottom = horizon},
                              .fog = horizon,
                              .fogDensity = 0.003f,
                              .farthest = 420});
}

PlayerRig AddHero(CheckpointManager& course) {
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
  character.With<G67_CharacterController>();
  player.view.With<G67_CameraShake>();
  return player;
}

}  // namespace

SCENE(money_run) {
  const GameScreen screen = AddGameScreen();
  AddSky();
  Add<SceneMusicStarter>("Music").m_music = "vault";
  Object& game = AddObject("Game");
  game.With<G67_DollarsManager>();
  game.With<G67_Rebirth>();
  game.With<G67_EnemyManager>();
  game.With<G67_ProgressSaver>();

  const money_run::Bridge bridge = money_run::AddBridge();
  bridge.course->MaxAhead = 1;  // those who have fallen on the second map stay there
  bridge.course->With<CourseHub>();
  AddHero(*bridge.course);
  const Transform& giants = *bridge.world->m_maps.front().giants;
  AddGiants().transform().Place(giants.Position(), giants.Rotation());

  Ref<G67_ProgressBarUI> summonBar;
  {
    const Inside inside(*screen.canvas);
    summonBar = Add<G67_ProgressBarUI>("Calls a giant", {});
    summonBar->object().MoveFirst();
  }
  for (const auto& zone : bridge.summonZones) summonBar->Follow(*zone);
}
