/*
 * Lays out a checkerboard of tiles, each with two box colliders: the platform's own, on which the
 * player stands, and a slightly smaller trigger that notices him. When he enters the trigger a
 * sound plays, and the event then goes on to FadePlatform.
 */
#include "games/school_training/School_Brick.h"

#include "characters/Character.h"
#include "core/sound/AudioManager.h"
#include "engine/navigation/NavSurface.h"
#include "props/course/Platform.h"

void School_Brick::Build(const Settings& settings) {
  With<Platform>().Build({.at = settings.at, .size = {kSize, 0.5f, kSize}, .colour = settings.colour});
  With<NavSurface>().m_ignored = true;
  // Fetched before the trigger is added, while the platform's box is the only one to find.
  m_mainCollider = Get<BoxCollider>();
  auto& feet = With<BoxCollider>();
  feet.SetSize({kSize - 0.3f, 0.5f, kSize - 0.3f});
  feet.SetTrigger();
  m_triggerCollider = feet;
}

void School_Brick::TriggerEntered(Collider& other) {
  if (GivesWayTo(other)) AudioManager::Play("tile-fades");
  FadePlatform::TriggerEntered(other);
}

bool School_Brick::GivesWayTo(const Collider& other) const { return other.HasTag(kPlayerTag); }

void School_BrickManager::Build(const Settings& settings) {
  // Tile and step differ by 0.5, so gaps stay open between tiles. Rows run towards negative x; the
  // odd ones begin with the second colour.
  for (int row = 0; row < settings.height; ++row)
    for (int column = 0; column < settings.width; ++column)
      Add<School_Brick>(
          "Tile", {.at = settings.at + kStep * Vec3(-row, 0, column), .colour = settings.colours[(row + column) % 2]});
}
