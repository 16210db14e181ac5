/*
 * Builds a round pad and carries off who stays on it. Came starts the countdown and Went breaks it
 * off; if it runs out, Teleport gives the visitor a new spawn point and sends him there. The
 * countdown events are shared by all pads of the scene, so a listener needn't know which pad
 * raised them.
 */
#include "games/colour_bridge/Bridge_TeleportZone.h"

#include "engine/effects/Particles.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/time/Time.h"
#include "games/colour_bridge/BridgeGameAudioManager.h"
#include "games/colour_bridge/Bridge_GameManager.h"
#include "games/colour_bridge/Bridge_PlayerRespawn.h"
#include "games/colour_bridge/Bridge_ZoneManager.h"

void Bridge_TeleportZone::Build(const Settings& settings) {
  constexpr float kRadius = 1.4f, kHigh = 0.16f;
  transform().SetLocalPosition(settings.at);
  m_spawnPoint = settings.to;
  m_targetZoneId = settings.zone;
  With<MeshRenderer>().Show(Shapes::Cylinder(kRadius, kHigh).Move({0, kHigh / 2, 0}), Colours::Usable);
  auto& place = With<BoxCollider>();
  place.SetTrigger();
  place.SetSize({2 * kRadius, 2, 2 * kRadius});
  // Two metres high and centred at 1, the trigger starts at the ground and encloses who stands
  // there.
  place.SetCentre({0, 1, 0});
  Add<Particles>("Glitter", {.effect = "sparkle", .at = {0, 0.5f, 0}, .plays = true});
}

void Bridge_TeleportZone::Came(Collider& who) {
  // A pad has one countdown: whoever comes second starts it from 0, and for himself.
  m_countdown.Stop();
  m_countdown = Start(CountDown(who.object()));
}

void Bridge_TeleportZone::Went(Collider&) {
  // Once the countdown has run out it has raised the cancel itself, so leaving later raises
  // nothing.
  if (!m_countdown.Running()) return;
  m_countdown.Stop();
  OnCountdownCancel->Raise();
}

Routine Bridge_TeleportZone::CountDown(Ref<Object> who) {
  OnCountdownStart->Raise();
  for (float passed = 0; passed < m_delay;) {
    passed += Time::Delta();
    OnCountdownTick->Raise(std::min(passed / m_delay, 1.0f));
    co_await Frames(1);
  }
  OnCountdownCancel->Raise();  // nobody waits any more; what follows may switch this off
  // The visitor may have been destroyed during the wait.
  if (who) Teleport(*who);
}

void Bridge_TeleportZone::Teleport(Object& who) {
  if (!m_spawnPoint) return;
  auto& returns = who.Get<Bridge_PlayerRespawn>();
  // Must be set first, as GoToSpawnPoint goes where it says. The visitor has to carry a
  // Bridge_PlayerRespawn.
  returns.SetSpawnPoint(*m_spawnPoint);
  returns.GoToSpawnPoint();
  if (Bridge_ZoneManager::Instance) Bridge_ZoneManager::Instance->EnterZone(m_targetZoneId);
  const auto& game = Bridge_GameManager::Instance;
  if (game && game->m_teleportParticle) game->m_teleportParticle->PlayAt(m_spawnPoint->Position() + kUp);
  if (BridgeGameAudioManager::Instance) BridgeGameAudioManager::Instance->PlayTeleport();
}
