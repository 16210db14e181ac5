/*
 * Offers a sum of money on a moving block and pays it after an advertisement. Prepare rolls and
 * shows the sum, the sign's button leads to AskForAd, and its callback ends in Collect, which pays
 * m_value.
 */
#include "games/base_stealing/houses/Gold_LuckyBlock.h"

#include "core/AnalyticsLogger.h"
#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/maths/Random.h"
#include "engine/models/Figure.h"
#include "engine/physics/SphereCollider.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/houses/GetSign.h"
#include "games/base_stealing/popups/WatchAd.h"
#include "ui/GameUtils.h"

void Gold_LuckyBlock::Build(const Settings&) {
  auto& near = With<SphereCollider>();
  near.SetRadius(3);
  near.SetTrigger();
  Add<Figure>("Block", {.model = "lucky-block", .scale = Vec3(0.8f)}).Values().Set(Property::Finish, Finish::Gold);
  Add<WorldCanvas>("Worth", {.at = {0, 1.5f, 0}, .size = {400, 80}}, [this] {
    profitText = Add<Text>({.text = "$5000", .textSize = 60, .colour = Colours::Gold});
  }).With<Billboard>();
  getIndicator = AddGetSign(2.4f, [this] { AskForAd(); });
}

void Gold_LuckyBlock::Prepare() {
  constexpr int kAtLeast = 5000;
  // The fixed part is a floor: if TotalValue gives 0 for a poor house, the block still offers
  // 5000.
  m_value = Pilferix::Player::Instance->m_base->TotalValue(Random::Between(0.05f, 0.1f)) + kAtLeast;
  GameUtils::SetBrainrotValueText(m_value, *profitText, TypeTextDisplayBrainRot::Price);
}

void Gold_LuckyBlock::AskForAd() {
  // The sum is copied when the advertisement starts. Prepare may roll a new one before it ends,
  // and Collect would then pay that.
  WatchAd(*this, where::rw_brainrot_gold_lucky_block, [value = m_value](Gold_LuckyBlock& self) {
    AnalyticsLogger::LogEvent(GameConstants::RewardedLuckyBlockEventName(), {{GameConstants::ParamValueIndex, "gold"}});
    self.m_value = value;  // what was offered, wherever the block is by now
    self.Collect();
  });
}

void Gold_LuckyBlock::Collect() {
  // Both ways of collecting end here, so the payment belongs here and not in the callback.
  ConveyorBlock::Collect();
  Pilferix::Player::Instance->AddMoney(m_value);
  Pilferix::Player::Instance->PlayBuySuccess();
}
