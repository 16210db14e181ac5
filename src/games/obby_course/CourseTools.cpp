/*
 * Equips the runner with tools: first the flying states and their fuel on the character, then the
 * toolbar and shop, and last the fuel bar and the component that takes gear off at death. The
 * character must already have its Parkour_DeathEvent, which is fetched here but not added.
 */
#include "games/obby_course/CourseTools.h"

#include "characters/KillableFlag.h"
#include "characters/gear/Obby_DeathUnequip.h"
#include "characters/moving/CarpetMovement.h"
#include "characters/moving/FlyingCarpetMovement.h"
#include "characters/player/PlayerRig.h"
#include "engine/models/Figure.h"
#include "gameplay/gear/FuelBarUI.h"
#include "props/GearStand.h"

namespace {

// Shared by the shop and the stand, so that both have the same tools.
const Asset<GearDataManager_SO> kGears("gears_obby_course");

const GearToolData kJetpackTool{.m_gearTemplate = "jetpack",
                                .m_icon = "model/jetpack",
                                .m_name = "Jetpack",
                                .m_content = "Seven seconds up in the air, each time you put it on"};

// Who flies far out into the haze finds no way back, and no sea below at last.
class LostInTheHaze : public Component {
 protected:
  void PhysicsStep() override {
    // Roughly the middle of the course: no leg begins more than about 102 m from it, so 250 leaves
    // much room around. Height counts in the distance too, so flying straight up also ends there.
    constexpr Vec3 kMiddle{20, 0, 47};
    constexpr float kFar = 250;
    if (Distance(Position(), kMiddle) > kFar) Get<Parkour_DeathEvent>().Kill();
  }
};

void LetFly(const PlayerRig& player) {
  Object& character = player.character;
  auto& carpet = character.With<FlyingCarpetMovement>();
  auto& skyCarpet = character.With<CarpetMovement>();
  skyCarpet.m_graphicComponent = character.FindBelow<Figure>(Search::All)->transform();
  skyCarpet.LevelPitch = player.view.m_pitch;
  auto& jetpack = character.With<JetpackState>();
  character.With<JetpackFuel>().rechargeRate = 0;  // else it would stutter on the ground
  character.With<LostInTheHaze>();
  // Flying has to be among the states that death deals with, like those the character came with.
  auto& killable = character.Get<KillableFlag>().m_killableStates;
  killable.insert(killable.end(), {carpet, skyCarpet, jetpack});
}

}  // namespace

Tools AddCourseTools(const PlayerRig& player, UIController& popups, MoneyController& coins) {
  // Comes first, as the fuel bar below needs the JetpackFuel that this adds.
  LetFly(player);
  const Tools tools =
      AddTools(popups, {.character = player.character, .gears = kGears, .forAds = {kJetpackTool}, .money = coins});
  const Inside inside(*tools.toolbar);
  Add<FuelBarUI>("Fuel", {.at = At::BottomLeft(56, 226), .fuel = player.character.Get<JetpackFuel>()})
      .object()
      .SetActive(false);
  auto& comesOff = player.character.With<Obby_DeathUnequip>();
  comesOff.m_controller = tools.gears;
  comesOff.m_deathEvent = player.character.Get<Parkour_DeathEvent>();
  return tools;
}

GearStand& AddToolStand(Vec3 at, float yaw) { return Add<GearStand>("Tool stand", {.at = at, .yaw = yaw, .gears = kGears}); }
