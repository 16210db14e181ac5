/*
 * Creates the one object that holds the program's lasting parts and keeps it across scenes. Ensure
 * can be called from each scene, as it adds a root only while Instance is empty.
 */
#include "core/start/PersistentAppRoot.h"

#include "core/AnalyticsTracker.h"
#include "core/GlobalGameSettings.h"
#include "core/LocalNotificationScheduler.h"
#include "core/Utils_UIController.h"
#include "core/ads/AdsManager.h"
#include "core/consent/ConsentManager.h"
#include "core/home/HomeUIController.h"
#include "core/home/MiniGameLauncher.h"
#include "core/rating/RateManager.h"
#include "core/sound/AudioManager.h"
#include "core/start/ServicesBootstrap.h"
#include "engine/scenes/Scene.h"

void PersistentAppRoot::Ensure() {
  if (!Instance) Add<PersistentAppRoot>("App");
}

void PersistentAppRoot::Build() {
  Add<GlobalGameSettings>("Player settings");
  Add<AudioManager>("Audio");
  Add<ServicesBootstrap>("Services").With<AnalyticsTracker>();
  Add<ConsentManager>("Consent");
  Add<LocalNotificationScheduler>("Reminders");
  Add<AdsManager>("Ads");
  Add<MiniGameLauncher>("Launcher");
  Add<HomeUIController>("Interface");
  Add<RateManager>("Rating");
  Add<Utils_UIController>("Warnings");
}

void PersistentAppRoot::Wake() {
  // Returns before Instance is touched, so the first root stays the valid one.
  if (Instance) return object().Destroy();
  Instance = *this;
  object().KeepAcrossScenes();
}

RoutineHandle PersistentAppRoot::StartRoutine(Routine routine) {
  // Without a root the routine never starts, and the caller gets an empty handle.
  return Instance ? Instance->Start(std::move(routine)) : RoutineHandle();
}
