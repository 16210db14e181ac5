/*
 * Fills a screen column with one button for each object tagged as a place. Build makes the column
 * and has to come before Begin, which looks for the places once; those that appear later get no
 * button.
 */
#include "characters/player/DebugTeleportMenu.h"

#include "characters/player/PlayerSpawnReset.h"
#include "engine/interface/Canvas.h"
#include "engine/scenes/Scene.h"
#include "ui/buttons/ButtonEffectLogic.h"

void DebugTeleportMenu::Build() {
  Add<Canvas>("Teleport", {},
              [this] { m_spawnParent = Add<Column>("Places", {.at = At::TopLeft(16, 16), .gap = 10}).object(); });
}

void DebugTeleportMenu::Begin() {
  const Inside inside(*m_spawnParent);
  for (Object* place : FindAllTagged(kPlace)) {
    const auto teleport = [place = Ref(*place)] {
      PlayerSpawnReset::Instance->TeleportPlayer(place->transform(), true);
    };
    Add<ButtonEffectLogic>({.size = {190, 60}, .text = place->Name(), .click = teleport});
  }
}
