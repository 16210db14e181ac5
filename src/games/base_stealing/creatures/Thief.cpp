/*
 * Assembles a thief from a body, its movement states, weapons and the parts that handle theft and
 * hits, and sets the rules for changing between those states. The components are added first and
 * then wired to each other through CharacterInfoHolder and CharacterStatus. AddTransitions looks
 * up the lying and carpet states that AddThief has added.
 */
#include "games/base_stealing/creatures/Thief.h"

#include "characters/CharacterBody.h"
#include "games/base_stealing/CustomTrussClimbing.h"
#include "games/base_stealing/Pilferix_CarpetMovement.h"
#include "games/base_stealing/weapons/SlapHittable.h"
#include "games/base_stealing/weapons/SlapReactor.h"

void ThiefStateSetup::AddTransitions() {
  auto& lying = Get<Pilferix_RagdollState>();
  auto& carpet = Get<Pilferix_CarpetMovement>();
  // This only leads out of lying, once the ragdoll flag falls; no transition here leads into it.
  StateController->AddTransition(lying, *m_normalMovement, [&lying] { return !lying.IsRagdolled; });
  PlayerStateSetup::AddTransitions();
  // The two carpet rules test one flag and its opposite, so they can't both hold and flip the
  // state back and forth.
  StateController->AddTransition(*m_normalMovement, carpet, [&carpet] { return carpet.CanEnterCarpet; });
  StateController->AddTransition(carpet, *m_normalMovement, [&carpet] { return !carpet.CanEnterCarpet; });
}

Object& AddThief(std::string name, const CharacterSettings& settings, CharacterStatus& (*addStatus)(Object&)) {
  Object& thief = AddBody(std::move(name), settings);
  auto& figure = *thief.FindBelow<Figure>(Search::All);
  auto& walking = thief.With<NormalMovement>();
  TuneWalking(walking, settings.speed);
  thief.With<MaterialController>();
  thief.With<CustomTrussClimbing>();
  thief.With<Pilferix_CarpetMovement>();
  thief.With<Ragdoll>();
  thief.With<Pilferix_RagdollState>();
  auto& controller = thief.With<PlinthStateController>();
  controller.m_currentState = walking;

  auto& holder = thief.With<CharacterInfoHolder>();
  holder.m_animator = figure.Find<Animator>();
  holder.m_movement = walking;
  holder.m_characterActor = thief.Get<CharacterMotor>();
  holder.m_stateController = controller;
  holder.m_graphicObject = figure;
  holder.m_weaponPos = figure.Part("right hand").transform();
  holder.m_skin = figure.object();
  const Inside inside(thief);
  // A second figure of the same model, tinted grey and kept inactive, serves as the stone skin.
  auto& stone = Add<Figure>("Stone", {.model = settings.model});
  stone.Values().Set(Property::Flash, Colours::Grey.WithAlpha(0.75f));
  stone.object().SetActive(false);
  holder.m_stoneSkin = stone.object();

  thief.With<WeaponController>();
  thief.With<BrainrotStealComponent>().m_stealTransform = figure.Part("hat").transform();
  // The caller picks the type of status. It is added after the weapon controller and the steal
  // component because both are stored in it next.
  CharacterStatus& status = addStatus(thief);
  status.m_weaponController = thief.Get<WeaponController>();
  status.stealComponent = thief.Get<BrainrotStealComponent>();
  // A slap is passed on to the steal component, whose OnHit drops the loot.
  thief.With<SlapHittable>().m_childHittables = {*status.stealComponent};
  thief.With<SlapReactor>();
  return thief;
}
