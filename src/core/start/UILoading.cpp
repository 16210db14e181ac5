/*
 * Covers the screen while something is exchanged behind it. ShowProgressCover fills the bar in two
 * tweens with the caller's work between them; the end of the second may start FadeOut, which leads
 * to HideProgressCover, and both can also be called directly. `isCoverShowing` ties them together:
 * it is set when the cover comes and cleared only in HideProgressCover.
 */
#include "core/start/UILoading.h"

#include "core/GameConstants.h"
#include "core/GlobalGameSettings.h"
#include "core/ads/AdRoom.h"
#include "core/ads/AdsManager.h"
#include "core/home/MiniGameLauncher.h"
#include "core/home/SO_MiniGameData.h"
#include "core/saves/GamePrefs.h"
#include "core/start/LoadingBar.h"
#include "engine/interface/Lists.h"
#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"
#include "ui/popups/Rays.h"

namespace {

constexpr float kIcon = 260, kMiddle = AdRoom::kMiddle + 100, kHill = 330;

}  // namespace

void UILoading::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Object& cover = AddObject("Cover");
  bgPlay = cover.With<Group>();
  Rect::Of(cover).Hang(At::Fill(), {});
  const Inside inside(cover);
  m_sky = Add<Image>("Sky", {.at = At::Fill(), .catchesPointers = true});
  Add<Rays>({.at = {0, kMiddle + kIcon / 4}});
  // A hill that is wider than the screen.
  m_ground = Add<Image>("Ground", {.at = {.y = kHill, .from = {0.5f, 0}, .to = {0.5f, 0}, .pivot = {0.5f, 1}},
                                   .size = {2400, 2400},
                                   .box = {.round = 1200}});
  Add<Column>("Game", {.at = {0, kMiddle}, .gap = 36}, [this] {
    m_icon = Add<Image>("Icon", {.size = Vec2(kIcon)});
    Tween(m_icon->transform()).ScaleTo(1.07f).For(0.5f).Ease(Ease::InOutSine).Repeat(kEndless, Cycle::ThereAndBack);
    m_name = Add<Text>("Name", {.size = {660, 110}, .textSize = 88, .outline = 8});
  });
  process = Add<LoadingBar>({.at = At::Bottom(190)}).Filling();
  m_soundObj = Add<Row>("Sound", {.at = At::Bottom(90), .gap = 14}, [] {
                 auto& sign = Add<Image>({.size = {56, 56}, .sprite = "sound"});
                 Tween(sign.transform()).ScaleTo(1.2f).For(0.4f).Repeat(kEndless, Cycle::ThereAndBack);
                 Add<Text>({.text = GameConstants::TextBetterWithSound, .textSize = 34});
               }).object();
  cover.SetActive(false);
}

// Taken at Wake, so a later change of the preference doesn't reach this cover.
void UILoading::Wake() { bannerInLoading = GamePrefs::IsBannerInLoadingOn(); }

void UILoading::ShowName(int miniGameId) {
  // An id without a game falls back to the home icon, the game's own name and default colours.
  const MiniGameData* game = kMiniGames->FindById(miniGameId);
  m_icon->SetSprite(game ? game->gameIcon : "home");
  m_name->SetText(game ? game->name : GameConstants::GameName);
  m_sky->SetColour(game ? game->sky : Colours::Sky);
  m_ground->SetColour(game ? game->ground : Colours::Grass);
}

void UILoading::ShowProgressCover(int miniGameId, std::function<void()> onHalfway, bool fadeOutAfter) {
  // The ad calls come before the check, so they are made even when the cover already shows and the
  // rest is dropped.
  AdsManager::ShowMRec();
  if (!bannerInLoading) AdsManager::HideBanner();
  // The `onHalfway` of a dropped call never runs; a caller that depends on it has to ask Showing()
  // first.
  if (std::exchange(isCoverShowing, true)) return;

  // The fade of the last hiding may still run, and would make the new cover transparent and switch
  // it off.
  fadeTween.Stop();
  bgPlay->SetAlpha(1);
  bgPlay->object().SetActive(true);
  ShowName(miniGameId);
  if (m_soundObj) m_soundObj->SetActive(GlobalGameSettings::MiniGameUsesSound(miniGameId));

  // Each half starts where the other ends: 0 to 0.5, then 0.5 to 1, in 1.5 seconds each.
  const auto fillTo = [this](float share) {
    return Tween(*process).FillTo(share).From(share - 0.5f).For(loadingHalfDuration).Ease(Ease::Linear);
  };
  progressTween.Stop();
  // The callbacks run after this call has returned, so they hold copies of its arguments.
  progressTween = fillTo(0.5f).OnDone([=, this] {
    if (onHalfway) onHalfway();
    progressTween = fillTo(1).OnDone([=, this] {
      // While the launcher is busy the cover stays, until FadeOut or HideProgressCover is called
      // from elsewhere.
      if (fadeOutAfter && isCoverShowing && !MiniGameLauncher::Busy()) FadeOut();
    });
  });
}

void UILoading::HideProgressCover() {
  if (!std::exchange(isCoverShowing, false)) return;
  AdsManager::HideMRec(true);
  progressTween.Complete();
  // After FadeOut the alpha is already 0, so this fade isn't seen and merely leads to the
  // switching off.
  fadeTween = Tween(*bgPlay).FadeTo(0).For(0.25f).OnDone([this] { bgPlay->object().SetActive(false); });
}

void UILoading::FadeOut() {
  fadeTween.Stop();
  fadeTween = Tween(*bgPlay).FadeTo(0).From(1).For(loadingHalfDuration).OnDone([this] { HideProgressCover(); });
}
