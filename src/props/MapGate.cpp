/*
 * Builds a door out of a solid frame, a sign above it and a trigger in front, all below one turned
 * object. The trigger carries the returned zone, which holds the popup with the maps and the
 * marker.
 */
#include "props/MapGate.h"

#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "ui/markers/GoalMarker.h"

TeleportPopupZone& AddMapGate(const MapGateSettings& settings) {
  const Inside inside(AddObject("Way to other maps", {.at = settings.at, .turn = {0, settings.yaw, 0}}));
  auto& body = Add<Figure>("Frame", {.model = settings.model, .scale = Vec3(settings.scale)}).With<BoxCollider>();
  body.SetSize({6, 6.4f, 1});
  body.SetCentre({0, 3.2f, 0});
  Add<WorldCanvas>("Sign", {.at = {0, 6.6f, 0.9f}, .turn = {0, 180, 0}, .size = {500, 100}},
                   [&] { Add<Text>({.text = settings.sign, .textSize = 80}); });
  // Reaches from 0.2 to 1.8 along z. At scale 1 the solid frame ends at 0.5, so whoever is stopped
  // by it already stands inside.
  auto& way = Add<BoxCollider>("Way", {.at = {0, 1.5f, 1}, .size = {4, 3, 1.6f}, .trigger = true});
  auto& zone = way.With<TeleportPopupZone>();
  zone.teleportPopup = settings.maps;
  zone.m_marker = AddObject("Marker", {.at = {0, 5.5f, 1}});
  TargetIndicator& marker = MarkGoal(*zone.m_marker, {.icon = "lock", .colour = Colours::Amber});
  // Beside the buttons of gifts and pets and that for a jump, and below the marker of a cup.
  marker.freeAtRight = 290;
  marker.freeAtTop = 570;
  // Hidden at first; the zone keeps the reference by which it can be shown.
  zone.m_marker->SetActive(false);
  return zone;
}
