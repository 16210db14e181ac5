/*
 * Stands a lever in a small solid box with a larger trigger around it, which the Switch is given
 * as its reach. Using the Switch restarts the pull clip with a sound, and its getting ready again
 * stops the clip.
 */
#include "props/course/Lever.h"

#include "core/sound/AudioManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"

void Lever::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  auto& figure = Add<Figure>("Lever", {.model = "shared/lever"});
  auto& pulled = figure.With<ClipPlayer>().Use("lever-pull", false);
  auto& solid = With<BoxCollider>();
  solid.SetSize({0.7f, 0.9f, 0.7f});
  solid.SetCentre({0, 0.45f, 0});

  // Being 3 high around 1.4, it runs from 0.1 below the ground to 2.9 above it.
  auto& reach = Add<BoxCollider>("Reach", {.at = {0, 1.4f, 0}, .size = {4, 3, 4}, .trigger = true});
  auto& lever = With<Switch>();
  lever._triggerBox = reach.With<TriggerRelay>();
  lever.indicatorTransform = reach.transform();
  lever._activeObject = settings.target;
  lever.actionName = settings.action;
  lever.OnUsed.Add(pulled, [pulled = Ref(pulled)] {
    pulled->Restart();
    AudioManager::Play("lever");
  });
  lever.OnReady.Add(pulled, &ClipPlayer::Stop);
}
