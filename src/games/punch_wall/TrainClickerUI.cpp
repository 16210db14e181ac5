/*
 * Builds the training bar and sets the pace of the repetitions. Taps, the space key and auto
 * clicking all end in TryRep, which does one repetition if m_ready is set and clears it; Frame
 * sets it again after an interval that shrinks as the multiplier grows. Taps raise the multiplier
 * and FallOff lowers it, while auto clicking takes it from ClickSpeed. Repetitions also fill the
 * super bar, and a full one starts a boost, during which m_boosted keeps the others from touching
 * the multiplier.
 */
#include "games/punch_wall/TrainClickerUI.h"

#include "characters/player/PlayerView.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/sound/AudioManager.h"
#include "engine/input/Input.h"
#include "engine/interface/Tweens.h"
#include "engine/maths/Random.h"
#include "engine/time/Time.h"
#include "games/punch_wall/PunchModeStateInitializer.h"
#include "games/punch_wall/PunchWallManager.h"
#include "games/punch_wall/TrainingMachine.h"
#include "ui/popups/BasePopup.h"

namespace {

constexpr float kNearlyAsUsual = 1.1f;  // below, it no longer slows down
constexpr float kHolds = 0.5f;          // seconds after each tap in which it doesn't, either
constexpr float kTapGains = 0.2f, kFallOffLoses = 0.3f, kRepFills = 0.05f;
constexpr Vec2 kBar{300, 52};

}  // namespace

void TrainClickerUI::Build() {
  Rect::Of(*this).Hang(At::Fill(0, 150, 0, 0), {});  // above it is the way home
  With<TouchArea>();
  // The width for x1, so that at kBoost the bar is 284 wide and leaves 8 free at either end.
  m_defaultWidth = (kBar.x - 16) / kBoost;
  m_hintAnim =
      Add<Text>("Hint", {.at = At::Bottom(330), .text = "TAP!", .textSize = 92, .colour = Colours::Yellow}).transform();
  Add<Image>(
      "Speed",
      {.at = At::Top(104, -48), .size = kBar, .colour = Colours::Ink.WithAlpha(0.85f), .box = {.round = 26, .rim = 5}},
      [this] {
        const At from = At::Left(8);
        m_effectImage =
            Add<Image>("Glow", {.at = from, .size = {0, 36}, .colour = Colours::White, .box = {.round = 18}});
        m_trainBarImage = Add<Image>(
            "Bar", {.at = from, .size = {0, 36}, .colour = Colours::Pink, .box = {.round = 18, .shine = 0.4f}});
        m_multiplierText = Add<Text>({.textSize = 38});
      });
  Add<Image>(
      "Super",
      {.at = At::Top(68, -48), .size = {kBar.x, 26}, .colour = Colours::Ink.WithAlpha(0.85f), .box = {.round = 13}},
      [this] {
        m_superFillImage = Add<Image>("Fill", {.at = At::Fill(5), .colour = Colours::Yellow, .box = {.round = 8}});
        m_superFillImage->SetFill(0);
      });
  // Thumbs that rest where they steered and jumped tap to train: no button stands there.
  m_auto =
      Add<ButtonEffectLogic>("Auto", {.at = At::BottomRight(28, 596), .size = {170, 104}, .colour = Colours::Blue});
  {
    const Inside button(*m_auto->Face());
    m_autoGraphic = m_auto->With<OnOffToggle>();
    m_autoGraphic->m_offObj = Add<Text>({.text = "Auto", .textSize = 42}).object();
    m_autoGraphic->m_onObj = Add<Text>({.text = "Auto", .textSize = 42, .colour = Colours::Lime}).object();
    m_autoAdImage = Add<Image>("Ad", {.at = At::TopRight(-8, -12), .size = Vec2(44), .sprite = "film"}).object();
  }
  m_auto3x = Add<ButtonEffectLogic>(
      "Three times",
      {.at = At::Top(172, -48), .size = {150, 92}, .text = "x3", .icon = "film", .colour = Colours::Green});
  m_camButton = Add<ButtonEffectLogic>(
      "Look round", {.at = At::BottomRight(28, 454), .size = {104, 104}, .icon = "eye", .colour = Colours::White});
}

void TrainClickerUI::Wake() {
  m_auto->OnClick.Add(*this, &TrainClickerUI::OnAutoPressed);
  m_auto3x->OnClick.Add(*this, &TrainClickerUI::OnTripleSpeedPressed);
  m_camButton->OnClick.Add([] {
    if (PlayerView::Instance) PlayerView::Instance->SwingTo(PlayerView::Instance->m_yaw + 180);
  });
}

void TrainClickerUI::TurnedOn() {
  ShowHint(true);
  // Cleared before AutoClickingChanged, which leaves the multiplier alone during a boost and so
  // would keep an old one.
  m_boosted = false;
  m_keysRest = true;
  m_superFillImage->SetFill(0);
  // Set directly, because SetAutoClicking does nothing when the value stays the same, and the
  // button, the x3 offer and the speed must be brought up to date in any case.
  AutoClicking = false;
  AutoClickingChanged();
  m_auto->object().SetActive(m_autoGranted || Utils_UIController::on_off_reward_button());
}

void TrainClickerUI::TurnedOff() {
  m_boost.Stop();
  ShowHint(false);
}

void TrainClickerUI::ShowHint(bool shown) {
  // Without this, showing the hint twice would leave two endless tweens on it.
  StopTweens(*m_hintAnim);
  m_hintAnim->object().SetActive(shown);
  if (shown) Tween(*m_hintAnim).ScaleTo(1.2f).From(1).For(0.45f).Repeat(kEndless, Cycle::ThereAndBack);
}

// --- How fast ---

void TrainClickerUI::SetMultiplier(float multiplier, bool clamp) {
  // StartBoost passes false so that kFastest doesn't hold it back. For the others the lower limit
  // of 1 also keeps the division in Frame away from 0.
  m_currentMultiplier = clamp ? std::clamp(multiplier, 1.0f, kFastest) : multiplier;
  const float width = m_currentMultiplier * m_defaultWidth;
  m_trainBarImage->rect().SetWidth(width);
  m_effectImage->rect().SetWidth(width);
  m_multiplierText->Format("x{:.1f}", m_currentMultiplier);
  m_trainingState->SetTrainingSpeed(m_currentMultiplier);
}

void TrainClickerUI::Frame() {
  const float dt = Time::Delta();
  // An open popup holds back the keys alone: auto clicking and the falling off below go on.
  if (dt > 0 && !BasePopup::FindOpen()) {
    if (WalksOff()) return m_trainingScript->Get<PunchModeStateInitializer>().StopTraining();
    if (Input::Pressed(Key::Space)) OnTap();
  }
  if (AutoClicking)
    TryRep();
  else if (m_fallsOff && !m_boosted)
    FallOff(dt);
  if (m_ready) return;
  const float interval = m_baseMaxCooldown / m_currentMultiplier;
  if ((m_sinceRep += dt) <= interval) return;
  m_sinceRep -= interval;
  m_ready = true;
  m_trainingScript->HighlightCurrentPart();
}

// With keys, as there is no stick meanwhile; those that he came with don't count.
bool TrainClickerUI::WalksOff() {
  const bool steers = Input::RawAxis("Horizontal") != 0 || Input::RawAxis("Vertical") != 0;
  // Stays true as long as the keys held on arrival are down, and turns false once all are
  // released. From then on the next press counts as walking off.
  m_keysRest &= steers;
  return steers && !m_keysRest;
}

void TrainClickerUI::FallOff(float dt) {
  // OnTap sets the time to -0.5, so after a tap at x1 the first loss comes after 0.5 + 0.3 = 0.8
  // seconds. From x1.2 that would give 0.9, which SetMultiplier raises to 1, and as this is below
  // 1.1 the falling stops.
  if ((m_falloff += dt) <= m_falloffDuration) return;
  m_falloff -= m_falloffDuration;
  SetMultiplier(m_currentMultiplier - kFallOffLoses);
  if (m_currentMultiplier >= kNearlyAsUsual) return;
  m_falloff = 0;
  m_fallsOff = false;
}

void TrainClickerUI::OnTap() {
  if (AutoClicking) return;
  // Judged by the multiplier before this tap adds to it: slow tappers get 0.3 seconds between
  // losses, fast ones 0.1.
  m_falloffDuration = m_currentMultiplier < kNearlyAsUsual ? 0.3f : 0.1f;
  m_falloff = -kHolds;
  ShowHint(false);
  m_effectAnim.Stop();
  m_effectAnim = Tween(*m_effectImage).FadeTo(0).From(1).For(0.3f);
  if (!m_boosted) SetMultiplier(m_currentMultiplier + kTapGains);
  m_fallsOff = true;
  // A tap that comes before m_ready does no repetition, but has raised the speed all the same.
  TryRep();
}

void TrainClickerUI::TryRep() {
  if (!m_ready) return;
  m_ready = false;
  m_sinceRep = 0;
  if (!m_boosted) {
    // About twenty repetitions fill the bar. During a boost nothing is added, as the tween in
    // StartBoost is emptying the same image.
    m_superFillImage->SetFill(m_superFillImage->Fill() + kRepFills);
    if (m_superFillImage->Fill() >= 1) StartBoost();
  }
  const int part = PunchWallManager::Instance->CurrentBodypartId;
  m_trainingState->PlayTrainAction();
  AudioManager::PlayWithPitch(SoundClip(std::string("machine-") + TrainingMachine::kNames.at(part)),
                              Random::Between(0.9f, 1.1f));
  m_trainingScript->TrainBodyPart(part);
}

void TrainClickerUI::StartBoost() {
  m_boosted = true;
  m_boost.Stop();
  SetMultiplier(kBoost, false);
  // The bar serves as the clock of the boost and empties evenly over kBoostSeconds. Auto clicking
  // or triple speed switched meanwhile left the multiplier alone, so it is taken from ClickSpeed
  // at the end.
  m_boost = Tween(*m_superFillImage).FillTo(0).From(1).For(kBoostSeconds).Ease(Ease::Linear).OnDone([this] {
    m_boosted = false;
    SetMultiplier(ClickSpeed());
  });
}

// --- By itself ---

void TrainClickerUI::SetAutoClicking(bool on) {
  if (std::exchange(AutoClicking, on) != on) AutoClickingChanged();
}

void TrainClickerUI::AutoClickingChanged() {
  m_autoGraphic->SetOn(AutoClicking);
  m_fallsOff = !AutoClicking;
  ShowTripleButton();
  if (!m_boosted) SetMultiplier(ClickSpeed());
}

void TrainClickerUI::SetAutoGranted(bool granted) {
  m_autoGranted = granted;
  m_autoAdImage->SetActive(!granted);
  // A grant starts the clicking at once, but not while the bar is hidden; the end of the grant
  // stops it.
  SetAutoClicking(granted && object().Active());
}

void TrainClickerUI::OnAutoPressed() {
  if (m_autoGranted) return SetAutoClicking(!AutoClicking);
  ShowRewardedFor(*this, where::rw_x2_tranining, [](TrainClickerUI& bar) {
    bar.SetAutoGranted(true);
    // An earlier timer still running would otherwise end the new grant before its time.
    bar.m_autoTimer.Stop();
    bar.m_autoTimer = bar.After(kLentSeconds, [&bar] { bar.SetAutoGranted(false); });
  });
}

void TrainClickerUI::SetTripleSpeed(bool on) {
  m_tripleSpeed = on;
  ShowTripleButton();
  // By hand the speed comes from the taps, so a change of triple speed matters here just for auto
  // clicking.
  if (!m_boosted && AutoClicking) SetMultiplier(ClickSpeed());
}

void TrainClickerUI::OnTripleSpeedPressed() {
  ShowRewardedFor(*this, where::rw_x2_tranining, [](TrainClickerUI& bar) {
    bar.SetTripleSpeed(true);
    bar.m_tripleTimer.Stop();
    bar.m_tripleTimer = bar.After(kLentSeconds, [&bar] { bar.SetTripleSpeed(false); });
  });
}

void TrainClickerUI::ShowTripleButton() {
  // Depends on both flags, which is why AutoClickingChanged and SetTripleSpeed each call it.
  m_auto3x->object().SetActive(AutoClicking && !m_tripleSpeed && Utils_UIController::on_off_reward_button());
}
