/*
 * Builds a thing to find, with a trigger sphere, a wobbling model and a tick above it that starts
 * hidden, and reacts when a visitor comes in. Which model and tick it shows follows from its id,
 * looked up in the CollectibleManager. Coming into it unlocks that id in the album; if it was lent
 * by the CollectibleSpawner, it also goes back to the pool.
 */
#include "collections/album/CollectiblePickup.h"

#include "collections/album/CollectibleManager.h"
#include "collections/album/CollectibleSpawner.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Billboard.h"
#include "engine/interface/Image.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/physics/SphereCollider.h"

void CollectiblePickup::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  m_id = settings.id;
  auto& reach = With<SphereCollider>();
  reach.SetRadius(0.9f);
  reach.SetTrigger();
  m_renderer = Add<Figure>("Model", {.model = "creatures/soggy-sock", .scale = Vec3(0.7f)});
  m_renderer->With<ClipPlayer>().Use("wobble");
  m_tick = AddObject("Tick", {.at = {0, 1.4f, 0}});
  const ::Inside inside(*m_tick);
  Add<WorldCanvas>("Canvas", {.turn = {0, 180, 0}, .size = {60, 60}}, [] { Add<Image>({.sprite = "check"}); });
  m_tick->With<Billboard>();
  m_tick->SetActive(false);
}

void CollectiblePickup::SetCollectible(int id) {
  m_id = id;
  m_renderer->Show(CollectibleManager::Instance->At(id).m_sprite.ModelName());
  ShowTick(CollectibleManager::Instance->IsUnlocked(id));
}

void CollectiblePickup::Came(Collider& /*who*/) {
  CollectibleManager& album = *CollectibleManager::Instance;
  // Copied before the pickup goes back to the pool, so that the rest of the method doesn't depend
  // on the member after that.
  const int id = m_id;
  if (m_disableOnGet) CollectibleSpawner::Instance->Pool.Return(*this);
  // One that was found before still goes back to the pool above, but is neither logged nor
  // unlocked again.
  if (album.IsUnlocked(id)) return;
  AnalyticsLogger::LogEvent("collectible_found", {{GameConstants::ParamValueIndex, id}});
  album.Unlock(id);
  ShowTick(true);
}
