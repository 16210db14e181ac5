/*
 * Gives each test a scene and, when it ends, puts the process-wide flags, preferences and services
 * back to how a fresh start finds them, so that the order of tests doesn't matter.
 */
#pragma once

#include "TestScene.h"
#include "core/consent/ConsentManager.h"
#include "core/home/HomeUIController.h"
#include "core/home/MiniGameLauncher.h"
#include "core/rating/RateManager.h"
#include "core/saves/GamePrefs.h"
#include "core/services/AnalyticsService.h"
#include "core/start/InitGame.h"
#include "core/start/PersistentAppRoot.h"
#include "core/start/ServicesBootstrap.h"
#include "engine/program/Device.h"
#include "engine/scenes/Scenes.h"

// Everything that is there in every scene, in a process that has just begun.
class AppTest : public testing::Test {
 protected:
  ~AppTest() override {
    // Lasting objects outlive a change of scene. They are cleared in the body of the destructor,
    // while the scene member still exists.
    Scene::Lasting().Clear();
    GamePrefs::CurrentMinigame = 0;
    MiniGameLauncher::CurrentMiniGameId = -1;
    InitGame::LoadCompleted = InitGame::InitAds = InitGame::config_loaded = InitGame::on_off_rate = false;
    ConsentManager::Initialized = ConsentManager::RequireCmp = ConsentManager::Pause = false;
    ServicesBootstrap::initialized = false;
    AnalyticsService::Use(nullptr);
  }

  static const std::string& SceneName() { return Scene::Current().Name(); }

  TestScene scene;
};
