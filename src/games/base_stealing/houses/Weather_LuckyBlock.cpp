/*
 * A block offers one weather at a time and starts that weather's machine once an advertisement is
 * watched. Prepare picks the weather and dresses the block in its colour and name. The sign leads
 * to AskForAd, whose callback starts the machine and then collects the block.
 */
#include "games/base_stealing/houses/Weather_LuckyBlock.h"

#include "core/AnalyticsLogger.h"
#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/physics/SphereCollider.h"
#include "games/base_stealing/creatures/BrainrotSpawnerManager.h"
#include "games/base_stealing/houses/GateBrainrot.h"
#include "games/base_stealing/houses/GetSign.h"
#include "games/base_stealing/houses/Weathers.h"
#include "games/base_stealing/popups/WatchAd.h"

void Weather_LuckyBlock::Build(const Settings&) {
  auto& near = With<SphereCollider>();
  near.SetRadius(3);
  near.SetTrigger();
  m_look = Add<Figure>("Block", {.model = "lucky-block", .scale = Vec3(0.8f)});
  Add<WorldCanvas>("Weather", {.at = {0, 1.5f, 0}, .size = {400, 80}}, [this] {
    nameText = Add<Text>({.text = " ", .textSize = 54});
  }).With<Billboard>();
  getIndicator = AddGetSign(2.4f, [this] { AskForAd(); });
}

void Weather_LuckyBlock::Prepare() {
  // The index starts at -1, so the first block brings weather 0, and 3 is followed by 0.
  SpawnIndex = (SpawnIndex + 1) % static_cast<int>(kWeathers.size());
  const Weather& weather = kWeathers[static_cast<std::size_t>(SpawnIndex)];
  m_look->SetColour(weather.colour);
  nameText->SetColour(weather.colour);
  nameText->SetDefaultTags(weather.tags);
  nameText->SetText(weather.name);
}

void Weather_LuckyBlock::AskForAd() {
  // The weather is kept from the moment of asking, since Prepare may change SpawnIndex meanwhile.
  WatchAd(*this, where::rw_brainrot_gold_lucky_block, [weather = SpawnIndex](Weather_LuckyBlock& self) {
    AnalyticsLogger::LogEvent(GameConstants::RewardedLuckyBlockEventName(),
                              {{GameConstants::ParamValueIndex, "weather_" + std::to_string(weather)}});
    // The machines have to be listed in the order of kWeathers, as one number picks both.
    BrainrotSpawnerManager::Instance->gateBrainrots.at(static_cast<std::size_t>(weather))->StartMachine(weather);
    self.Collect();
  });
}
