/*
 * Builds a boxing post that trains speed, and plays its nodding clip while somebody boxes it. The
 * clip calls PlayPar(), which shows the hit and plays the blow.
 */
#include "games/school_training/School_WoodenStake.h"

#include "core/sound/AudioManager.h"
#include "engine/animation/ClipEvents.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"

CALLED_BY_CLIPS(School_WoodenStake, PlayPar)

void School_WoodenStake::Build(const Settings& settings) {
  constexpr float kBefore = 1.05f;  // where who boxes stands
  School_BaseTraining::Build(settings, "Train speed");
  _disIndicator = 3;
  rsType = School_RsType::Speed;
  // He stands 1.05 before the post and is turned round to face it.
  trainingPos = AddObject("Stand", {.at = {0, 0, kBefore}, .turn = {0, 180, 0}}).transform();
  With<Figure>().Show("school_training/boxing-post");
  myAnim = With<ClipPlayer>();
  myAnim->Use("post-nod", false);
  auto& body = With<BoxCollider>();
  body.SetSize({0.8f, 2.2f, 0.8f});
  body.SetCentre({0, 1.1f, 0});
  parPunch = Add<Particles>("Punch", {.effect = "hit", .at = {0, 1.3f, 0.5f}, .scale = 0.7f});
  m_others = Add<AudioSource>("Blows", {.at = {0, 1.3f, 0}});
  // Reaches from 0.35 to 1.75 before the post, so the stand at 1.05 is in its middle.
  auto& place = Add<BoxCollider>("Place", {.at = {0, 1, kBefore}, .size = {1.6f, 2, 1.4f}, .trigger = true});
  machineTrigger = place.With<Visitors>();
}

void School_WoodenStake::PlayPar() {
  parPunch->Play();
  const SoundClip blow = "boxing-post";
  // The player's own blows are played without a place; those of others come from the post.
  if (IsPlayerTraining())
    AudioManager::Play(blow);
  else
    AudioManager::Play3DOnSource(*m_others, blow, false, 1, 4, 16);
}

void School_WoodenStake::Move(bool moves, int /*tier*/) { moves ? myAnim->Play() : myAnim->Stop(); }
