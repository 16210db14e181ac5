/*
 * A slap sets the time of the next one, plays the swing and starts a routine that switches the hit
 * areas on and off again. The glove that is worn decides the timing, the force and the size of
 * these areas, and gives its colour to the hand and the outlines. The player's kind starts slaps
 * from the keyboard, and AddSlapping puts all the parts together on a character.
 */
#include "games/base_stealing/weapons/SlapAction.h"

#include "core/sound/AudioManager.h"
#include "engine/input/Input.h"
#include "engine/physics/BoxCollider.h"
#include "engine/time/Time.h"
#include "games/base_stealing/CharacterInfoHolder.h"
#include "games/base_stealing/weapons/WeaponController.h"
#include "ui/popups/BasePopup.h"

bool SlapAction::CanSlap() const {
  return Time::Now() >= m_canHitFrom && Get<WeaponController>().m_canUse;  // else he lies, or has his hands full
}

void SlapAction::Slap() {
  if (!CanSlap()) return;
  // The cooldown counts from the end of the swing: with 0.6 and 0.2 seconds, a slap at 10 allows
  // the next at 10.8. So no two routines run the areas at once.
  m_canHitFrom = Time::Now() + GetCycleTime();
  Get<CharacterInfoHolder>().PlayAnimation("swing");
  Start(SlapRoutine());
}

Routine SlapAction::SlapRoutine() {
  constexpr float kStep = 0.05f;  // the areas notice whom they touch
  OpenHitboxes(true);
  co_await Seconds(kStep);
  // Asked while the areas are still on, because a SlapLauncher forgets whom it has hit as soon as
  // it is turned off.
  Reached(std::ranges::any_of(m_hitBox, [](const auto& hand) { return !hand->m_actors.empty(); }));
  // What is left of the swing, 0.15 of 0.2 seconds. A glove's duration has to be longer than
  // kStep.
  co_await Seconds(m_hitDuration - kStep);
  OpenHitboxes(false);
}

void SlapAction::OpenHitboxes(bool open) {
  for (const auto& hand : m_hitBox)
    if (hand) hand->object().SetActive(open);
}

void SlapAction::EquipGlove(SlapGloveItem& glove) {
  // The old glove hears of it while it still exists, and is then destroyed with its object. So the
  // new one must be another glove, on another object.
  if (m_currentGA) {
    m_currentGA->OnUnequipped();
    m_currentGA->object().Destroy();
  }
  m_currentGA = glove;
  const GloveHitboxOverride& reach = glove.m_hitbox;
  m_cooldowm = reach.m_cooldownOverride;
  m_hitDuration = reach.m_activeHitboxDurationOverride;
  for (const auto& hand : m_hitBox) {
    hand->m_slapForceInfo = reach.m_statusOverride;
    hand->Get<BoxCollider>().SetSize(reach.m_sizeOffset);
    hand->Get<BoxCollider>().SetCentre(reach.m_posOffset);
  }
  for (const auto& outline : outlinables) outline->m_colour = glove.m_colour;
  // The old glove's effect goes even if the new one has none.
  if (m_rightGloveParticle) m_rightGloveParticle->object().Destroy();
  if (!m_gloveRenderer) return;
  m_gloveRenderer->SetColour(glove.m_colour);
  if (glove.gloveParticle.empty()) return;
  const Building building;
  const Inside hand(*m_gloveRenderer);
  m_rightGloveParticle = Add<Particles>("Shine", {.effect = glove.gloveParticle, .scale = 0.4f, .plays = true});
}

bool SlapAction::IsGloveEquipped(const SlapGloveItem& glove) const {
  // Compared by name, so another glove of the same name counts as worn.
  return m_currentGA && m_currentGA->m_abilityName == glove.m_abilityName;
}

// --- The player ---

void PlayerSlapAction::Frame() {
  if (BasePopup::FindOpen()) return;  // below which no finger reaches the buttons either
  if (Input::Pressed(Key::F)) Slap();
  if (Input::Pressed(Key::G) && Glove()) Glove()->Activate();
}

// Whoever is hit makes a sound of his own.
void PlayerSlapAction::Reached(bool anybody) {
  if (!anybody) AudioManager::PlaySwingSound();
}

PlayerSlapAction& AddSlapping(Object& character) {
  const Building building;
  const Inside inside(character);
  auto& area = Add<BoxCollider>("Slap area", {.trigger = true});
  auto& hand = area.With<SlapLauncher>();
  // Without an owner the launcher slaps nobody.
  hand.m_characterActor = character.Get<CharacterMotor>();
  area.object().SetActive(false);

  auto& action = character.With<PlayerSlapAction>();
  action.m_hitBox = {hand};
  auto& glove = Add<SlapGloveItem>("Glove");
  glove.m_abilityName = "plain";
  glove.m_colour = Colours::Violet;
  Figure& figure = *character.Get<CharacterInfoHolder>().m_graphicObject;
  auto& outline = figure.With<Outline>();
  outline.m_pixels = 2;
  action.outlinables = {outline};
  const Inside fist(figure.Part("left hand"));
  auto& look = Add<MeshRenderer>("Glove", {.at = {0, -0.03f, 0}});
  look.Show(Shapes::Sphere(0.12f, 10));
  action.m_gloveRenderer = look;
  // Comes last, as it writes the glove's size, force and colour into the area, the outline and the
  // hand's renderer, which must be in place by then.
  action.EquipGlove(glove);
  return action;
}
