/*
 * Puts a scene's tools for developers around its start. The tagged places, the figures on the
 * stage and the picture on the board are each added as data for the component that uses them.
 * Nothing is kept here: the scene owns it all once the function returns.
 */
#include "scenes/DeveloperCorner.h"

#include "characters/player/DebugTeleportMenu.h"
#include "core/sound/SceneMusicStarter.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "ui/ChildCycler.h"
#include "ui/DeveloperHelpers.h"
#include "ui/TextTagWrapper.h"

void AddDeveloperCorner(Object& tooLow) {
  // Only who comes in is of interest, not who leaves again.
  tooLow.With<CollisionLogger>().logTriggerExit = false;
  Add<SceneMusicStarter>("Music").m_music = "gameplay";

  const std::pair<const char*, Vec3> places[] = {
      {"Start", {0, 0, -2}}, {"Gaps", {0, 0, 4}}, {"Steps", {5, 0, 5}}, {"Slopes", {-5, 0, 5}}, {"Truss", {10, 0, 7}}};
  // The tag is what marks a place for the menu; a new pair in the list above needs nothing else.
  for (const auto& [name, at] : places) AddObject(name, {.at = at}).SetTag(DebugTeleportMenu::kPlace);
  Add<DebugTeleportMenu>("Places");

  auto& stage = Add<ChildCycler>("Stage", {.at = {-4, 0, 3}, .turn = {0, 160, 0}});
  {
    // Puts the figures under the stage, and ends with the block so that the board doesn't land
    // there too.
    const Inside inside(stage);
    for (const char* model : {"cat", "dino", "frog", "penguin", "bee"}) Add<Figure>(model, {.model = model});
  }
  auto& board = Add<WorldCanvas>("Board", {.at = {4, 1.6f, 4}, .size = {270, 320}}, [] {
    auto& picture = Add<Image>("First picture", {.at = At::Fill(0, 40, 0, 0), .colour = Colours::White});
    picture.With<DEV_SCREENSHOT>().rawImage = picture;
    Add<Text>(
        {.at = At::Top(), .text = TextTagWrapper::WrapByType("Say cheese!", TextEffectType::Shake), .textSize = 30});
  });
  // Comes after the board has been filled, since it works on the children there are.
  ScaleByRatio{.scaleRatio = 0.9f}.ScaleChildren(board.object());
}
