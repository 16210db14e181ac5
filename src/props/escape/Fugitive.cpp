/*
 * Makes the player of an escape: a usual player rig, to which come states for first person,
 * jetpack and car, then what turns him and tracks his checkpoints, and at last what fans, jumps
 * and items need. Other builders look these components up on the character, so he has to be made
 * before the screen, the course's flags and the gun.
 */
#include "props/escape/Fugitive.h"

#include "characters/CharacterBody.h"
#include "characters/FaceCamera.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "characters/player/EscapeStateSetup.h"
#include "engine/models/Figure.h"
#include "gameplay/chases/CameraSystem.h"
#include "gameplay/items/InventoryManager.h"
#include "gameplay/machines/BigFanReceive.h"
#include "gameplay/machines/JumpForceReceive.h"

PlayerRig AddFugitive(const CharacterSettings& settings) {
  const Building building;
  const PlayerRig player = AddPlayer<EscapeStateSetup>(settings);
  Object& character = player.character;
  Figure& figure = *character.FindBelow<Figure>(Search::All);

  auto& eyes = character.With<FirstPersonState>();
  auto& jetpack = character.With<JetpackState>();
  auto& car = character.With<CarMovementState>();
  TuneWalking(car, 14);
  car.m_sound = "car";
  character.With<CarDeathState>();
  auto& killable = character.Get<KillableFlag>().m_killableStates;
  // Appended, so that the states already in the list stay.
  killable.insert(killable.end(), {eyes, jetpack, car});

  character.With<ReturnNotifier>();  // before what moves him
  character.With<FaceMotorVelocity>();
  character.With<FaceCamera>().m_cam = player.view;
  character.With<CameraSystem>();
  character.With<CheckpointProgress>();
  character.With<CheckpointTrigger>();
  character.With<Parkour_DeathEvent>().FallDeath = true;

  character.With<BigFanReceive>();
  character.With<JumpForceReceive>();
  // Takes the hand of the figure itself, so what he holds moves with it.
  character.With<PlayerHolder>().handPoint = figure.Part("right hand").transform();

  const Inside inside(character);
  car.carModel = Add<Figure>("Car", {.model = "car"}).object();
  // Hidden at first, as he sets out on foot.
  car.carModel->SetActive(false);
  return player;
}
