/*
 * Sets up a parked car with its trigger, its model and a sign on which the ride writes its
 * countdown.
 */
#include "props/escape/CarPark.h"

#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"

void CarPark::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  auto& doors = With<BoxCollider>();
  doors.SetSize({2, 2, 3.6f});
  // Half its height up, so the trigger reaches from the ground to 2 m, and 1.8 m to either end of
  // the car.
  doors.SetCentre({0, 1, 0});
  doors.SetTrigger();
  auto& car = With<ParkedCar>();
  car.m_startSeconds = settings.startSeconds;
  car.waypointWait = settings.waypoint;
  car.carModel = Add<Figure>("Car", {.model = "car"}).object();
  const Inside sign(Add<Billboard>("Sign", {.at = {0, 2.4f, 0}}));
  Add<WorldCanvas>("Countdown", {.turn = {0, 180, 0}, .size = {200, 160}},
                   [&car] { car.respawnText = Add<Text>({.textSize = 130, .colour = Colours::Yellow}); });
}
