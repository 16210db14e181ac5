#pragma once

#include "TestScene.h"
#include "core/ConsentManager.h"
#include "core/GamePrefs.h"
#include "core/HomeUIController.h"
#include "core/InitGame.h"
#include "core/MiniGameLauncher.h"
#include "core/PersistentAppRoot.h"
#include "core/RateManager.h"
#include "core/ServicesBootstrap.h"
#include "core/services/AnalyticsService.h"
#include "engine/program/Device.h"
#include "engine/scenes/Scenes.h"

// Everything that is there in every scene, in a process that has just begun.
class AppTest : public testing::Test {
 protected:
  ~AppTest() override {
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
