/*
 * Builds two kinds of pads that differ in the gameplay component put on them. AddPad gives both
 * their place, trigger and model and returns the player of the bounce clip; each Build then sets
 * the strength of its component and hooks the clip to that component's event.
 */
#include "props/course/SpringPad.h"

#include "core/sound/AudioManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/machines/BouncePad.h"
#include "gameplay/machines/JumpObject.h"

namespace {

// A flat pad with a trigger over it. Returns what makes it spring.
ClipPlayer& AddPad(Component& owner, const char* model, Vec3 at) {
  owner.transform().SetLocalPosition(at);
  auto& trigger = owner.With<BoxCollider>();
  trigger.SetSize({1.7f, 0.4f, 1.7f});
  // Half of the trigger's height, so that it stands on the pad's origin.
  trigger.SetCentre(kUp * 0.2f);
  trigger.SetTrigger();
  return Add<Figure>("Pad", {.model = model, .scale = {1, 0.5f, 1}}).With<ClipPlayer>().Use("spring-bounce", false);
}

}  // namespace

void SpringPad::Build(const Settings& settings) {
  auto& spring = AddPad(*this, "spring-pad", settings.at);
  auto& pad = With<BouncePad>();
  pad.m_launchForce = settings.speed;
  pad.OnBounced.Add(spring, &ClipPlayer::Restart);
}

void JumpPad::Build(const Settings& settings) {
  auto& spring = AddPad(*this, "jump-pad", settings.at);
  auto& pad = With<JumpObject>();
  pad.multipleAirSpeed = settings.factor;
  pad.OnLaunched.Add(spring, [spring = Ref(spring)] {
    spring->Restart();
    AudioManager::Play("whoosh");
  });
}
