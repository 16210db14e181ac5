/*
 * Lays out a wheel from the list of rewards, draws a field by chance and turns the wheel until
 * that field stands at the top. Stored spins and watched advertisements both lead to Spin(), which
 * settles and pays the prize before the wheel moves; the animation only ends in the celebration.
 * m_isSpinning keeps a second spin from starting and the popup from closing until the tween is
 * done. The number of spins lives in CollectionDataManager, so the label has to be refreshed after
 * each change.
 */
#include "collections/LuckySpin.h"

#include "collections/CollectionDataManager.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/UINotify.h"
#include "core/ads/AdsManager.h"
#include "core/ads/RewardButtonGate.h"
#include "core/home/MiniGameLauncher.h"
#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "engine/time/Tween.h"
#include "ui/DebugLog.h"

namespace {

constexpr float kSize = 500, kRim = 18, kPeg = 14;
constexpr int kSpinsInAPack = 10;
constexpr Colour kFields[] = {Colours::Purple, Colours::Blue};

}  // namespace

void LuckySpin::Build() {
  AddDialog({.title = "Lucky wheel", .colour = Colours::Magenta, .gap = 18}, [this] {
    Add<Image>("Rim", {.size = Vec2(kSize), .colour = Colours::Gold, .box = {.round = kSize / 2}}, [this] {
      m_spinPanel = Add<Rect>("Wheel", {.size = Vec2(kSize - 2 * kRim)}).transform();
      Add<Image>("Hub", {.size = {84, 84}, .colour = Colours::White, .box = {.round = 42, .depth = 8}});
      m_arrow = Add<Image>("Pointer",
                           {.at = {0, kSize / 2 + 10}, .size = {66, 66}, .sprite = "pin", .colour = Colours::Coral})
                    .With<LuckySpinPointer>();
    });
    m_amountLeftText = Add<Text>("Spins left", {.textSize = 34, .colour = Colours::Slate});
    Add<Row>({.gap = 20}, [this] {
      m_getMoreSpins = Add<ButtonEffectLogic>("More spins", {.size = {250, 104}, .text = "More"});
      m_spin = Add<ButtonEffectLogic>("Spin", {.size = {250, 104}, .text = "Spin", .colour = Colours::Green});
    });
    m_freeSpin = Add<ButtonEffectLogic>(
        "Free spin", {.size = {250, 88}, .text = "Free spin", .icon = "film", .colour = Colours::Purple});
    m_freeSpin->With<RewardButtonGate>();
  });
}

void LuckySpin::Init() {
  SetupWheel();
  ShowSpinsLeft();
  m_getMoreSpins->SetText(Format("+{0}  <icon=gem>{1}", kSpinsInAPack, m_gemCost));
  m_spin->OnClick.Add(*this, &LuckySpin::SpinWithStoredSpin);
  m_freeSpin->OnClick.Add(*this, &LuckySpin::SpinForAd);
  m_getMoreSpins->OnClick.Add(*this, &LuckySpin::BuySpins);
}

// The first field stands at the top, the others follow clockwise.
void LuckySpin::SetupWheel() {
  const Inside inside(m_spinPanel->object());
  const float size = m_spinPanel->object().rect()->Width();
  // FieldAngle() is in whole degrees, so numbers of fields that divide 360 fit exactly: 8 fields
  // give 45.
  const auto count = static_cast<float>(m_rewardData->size()), angle = static_cast<float>(FieldAngle());
  for (std::size_t i = 0; i < m_rewardData->size(); ++i) {
    auto& field = Add<Image>("Field", {.size = Vec2(size), .colour = kFields[i % 2], .box = {.round = size / 2}});
    field.SetFill(1 / count);
    field.SetFilling(Filling::Clockwise);
    // Turned back by half a field, so that its middle and not its edge points up: of 8 fields the
    // first is at 22.5 degrees, the second at -22.5.
    field.transform().SetLocalEulerAngles({0, 0, 180 / count - angle * static_cast<float>(i)});
  }
  // A loop of its own, so that icons and pegs are added after all the fields and aren't covered by
  // them.
  for (std::size_t i = 0; i < m_rewardData->size(); ++i) {
    const RewardInfo& reward = (*m_rewardData)[i];
    const float turn = -angle * static_cast<float>(i);
    Add<Rect>("Reward", {},
              [&] {
                Add<Image>("Icon", {.at = {0, size * 0.36f}, .size = {72, 72}, .sprite = reward.Icon()});
                auto& amount = Add<Text>("Amount", {.at = {0, size * 0.23f}, .textSize = 34});
                if (reward.m_type == RewardType::PET)
                  amount.SetText("New!");
                else
                  MoneyView::SetShortNumberText(static_cast<double>(reward.m_amount), amount, true);
              })
        .transform()
        .SetLocalEulerAngles({0, 0, turn});
    // Each peg sits on the edge half a field after its reward. They are added in the order in
    // which they reach the pointer, and LuckySpinPointer counts on that.
    Add<Rect>("Edge", {},
              [&] {
                m_arrow->m_tfs.emplace_back(
                    Add<Image>(
                        "Peg",
                        {.at = {0, size / 2}, .size = Vec2(kPeg), .colour = Colours::White, .box = {.round = kPeg / 2}})
                        .rect());
              })
        .transform()
        .SetLocalEulerAngles({0, 0, turn - angle / 2});
  }
}

void LuckySpin::ShowSpinsLeft() {
  const int spins = CollectionDataManager::GetSpinsLeft();
  m_amountLeftText->Format(spins == 1 ? "{0} spin left" : "{0} spins left", spins);
  // Grey is only a hint: the button can still be pressed and then answers with a notice.
  m_spin->SetColour(spins > 0 ? Colours::Green : Colours::Grey);
}

void LuckySpin::Hide() {
  if (!m_isSpinning) BasePopup::Hide();
}

void LuckySpin::SpinWithStoredSpin() {
  if (m_isSpinning) return;
  const int spins = CollectionDataManager::GetSpinsLeft();
  if (spins <= 0) return UINotify::Instance->ShowNotify("No spins left!");
  // Taken and kept before the wheel starts, so that leaving midway doesn't bring the spin back.
  CollectionDataManager::SetSpinsLeft(spins - 1);
  ShowSpinsLeft();
  Spin();
}

void LuckySpin::SpinForAd() {
  if (m_isSpinning) return;
  const auto spin = [self = Ref(*this)] {
    // Logged before the check, so it counts even if the wheel is gone by then.
    AnalyticsLogger::LogEvent("rw_free_spin",
                              {{GameConstants::ParamMinigameIndex, MiniGameLauncher::CurrentMiniGameId}});
    if (self) self->SpinWatched();
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), spin, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_free_spin);
}

// The player may have spun the wheel since he asked for the advertisement.
void LuckySpin::SpinWatched() {
  // A turning wheel can't start again, so the spin is stored for later.
  if (m_isSpinning)
    AddSpins(1);
  else
    Spin();
}

void LuckySpin::BuySpins() {
  if (!m_gemController->TrySpend(m_gemCost)) return;
  AddSpins(kSpinsInAPack);
  AudioManager::Play("purchase");
}

void LuckySpin::AddSpins(int count) {
  CollectionDataManager::SetSpinsLeft(CollectionDataManager::GetSpinsLeft() + count);
  ShowSpinsLeft();
}

// Goes down the list and takes off each chance until what is left fits. With chances of 50, 30 and
// 20, a draw of 60 misses the first field, leaves 10 and wins the second. A draw equal to the
// chance still wins, so 0 to 50 give the first field.
int LuckySpin::DrawField(const RewardItemData_SO& rewards) {
  int left = Random::Below(0, 100);
  for (std::size_t i = 0; i < rewards.size(); ++i) {
    if (rewards[i].m_chance >= left) return static_cast<int>(i);
    left -= rewards[i].m_chance;
  }
  // Reached if the chances add up to less than the draw; the first field takes what they leave
  // over.
  return 0;
}

void LuckySpin::Spin() {
  m_isSpinning = true;
  const int field = DrawField(*m_rewardData);
  const RewardInfo& reward = (*m_rewardData)[static_cast<std::size_t>(field)];
  m_rewardPopup->Pay(reward);  // whoever leaves while it turns has his prize
  AudioManager::PlayLuckySpinSound();
  m_arrow->Run();
  // Whole turns change nothing about where the wheel stops; the rest undoes the field's own place.
  // Field 2 of 8 stands 90 degrees clockwise, so with three turns the target is 1080 + 90 = 1170.
  const int target = 360 * Random::Between(3, 4) + FieldAngle() * field;
  DebugLog::Log(*this, "field {}, to {} degrees", field, target);
  Tween(*m_spinPanel)
      .EulerLocalTo({0, 0, static_cast<float>(target)})
      .For(Random::Between(4.0f, 5.0f))
      .Ease(Ease::InOutCubic)
      .OnDone([this, &reward] {
        m_isSpinning = false;
        m_arrow->Stop();
        m_rewardPopup->Celebrate(reward);
      });
}
