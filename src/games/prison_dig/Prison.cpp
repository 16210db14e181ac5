/*
 * Puts the prison together: first navigation, light and the trade popup, then the building with
 * its meadow, cells and guard.
 */
#include "games/prison_dig/Prison.h"

#include "engine/navigation/NavMesh.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/building/Dig_LightController.h"
#include "games/prison_dig/building/Dig_RoomManager.h"
#include "games/prison_dig/building/PrisonParts.h"
#include "games/prison_dig/inmates/Dig_Guard.h"
#include "games/prison_dig/screen/Dig_TradePopup.h"
#include "ui/UIController.h"

void AddPrison(Dig_GameManager& game) {
  using namespace prison;
  AddNavigation({.agentRadius = 0.6f});
  Add<Dig_LightController>("Light");
  game.popups->AddPopup<Dig_TradePopup>();
  // What is added from here on belongs to this object, so its places count from the hole.
  const Inside building(AddObject("Prison", {.at = kHole}));
  AddShell();
  AddCanteen();
  AddMeadow(game);
  Dig_RoomManager& rooms = AddCells();
  rooms.guard = AddGuard();
  AddCellmates(game);
}
