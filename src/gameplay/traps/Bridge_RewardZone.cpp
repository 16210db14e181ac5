/*
 * Builds a pad with a label above it, pays when somebody comes, and turns the label into a
 * countdown until the timer of ComesBack ends the wait. Build has to come before Begin, which
 * writes the amount into the label made there.
 */
#include "gameplay/traps/Bridge_RewardZone.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "ui/GameUtils.h"

void Bridge_RewardZone::Build(const Settings& settings) {
  m_pays = settings.pays;
  reward_zone = settings.name;
  m_amount = settings.amount;
  With<Figure>().Build({.model = "shared/reward-pad", .at = settings.at});
  auto& pad = With<BoxCollider>();
  pad.SetCentre({0, 0.8f, 0});
  pad.SetSize({2.2f, 1.6f, 2.2f});
  pad.SetTrigger();
  auto& board = Add<WorldCanvas>("Amount", {.at = {0, 2.4f, 0}, .size = {260, 90}}, [this] {
    m_label = Add<Text>({.at = At::Fill(), .textSize = 64, .colour = Colours::Gold});
  });
  board.With<Billboard>().m_way = Billboard::Way::Upright;
}

void Bridge_RewardZone::ShowAmount() {
  m_label->Format("<icon=coin> {0}", GameUtils::FormatShortNumber(m_amount, true));
}

// Its ring stays: one sees where the coins will be again.
void Bridge_RewardZone::SetVisible(bool visible) {
  // Unlike the base version this leaves all else on, such as the label, which has to show the
  // countdown meanwhile.
  Get<Figure>().Part("coins").transform().SetLocalScale(visible ? 1 : 0);
  Get<BoxCollider>().Enable(visible);
}

void Bridge_RewardZone::Came(Collider&) {
  if (IsUsed()) return;
  m_pays->AddMoney(m_amount);
  AnalyticsLogger::LogEvent(GameConstants::EventTakeReward(), {{GameConstants::ParamZoneIndex, reward_zone}});
  ParticleManager::PlayConfetti();
  UseUp();
}

void Bridge_RewardZone::Frame() {
  if (!IsUsed()) return;
  // Rounded up, so 179.2 seconds left read as 3:00, and 0:00 doesn't appear before the time is
  // over.
  const int seconds = static_cast<int>(std::ceil(Remaining()));
  // The exchange stores the new second and returns the old one, so the text is formatted once a
  // second and not in each frame.
  if (std::exchange(m_shown, seconds) != seconds) m_label->Format("{0}:{1:02}", seconds / 60, seconds % 60);
}

void Bridge_RewardZone::ComeBack() {
  ComesBack::ComeBack();
  // Comes after the base has cleared the used state; from then on Frame no longer writes a
  // countdown over the amount.
  ShowAmount();
}
