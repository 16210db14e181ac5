/*
 * Runs a timing game: the fill swings between empty and full, and a tap freezes it, grades it,
 * shows the word and hands the fill to the listeners of OnTap. Open() has to come before each
 * round, since Tap() refuses while the fill isn't running and counts one tap per opening. The
 * fill, its colour and the whoosh run separately and stay in step because ResetBar() starts them
 * together.
 */
#include "games/kick_a_block/KickBlock_TimingTapBar.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "core/Vibration.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Sequence.h"
#include "engine/time/Time.h"
#include "ui/DebugLog.h"
#include "ui/buttons/TappedByKey.h"
#include "ui/popups/WarningFlash.h"

namespace {

constexpr Vec2 kBar{104, 620};
constexpr float kInset = 12;
constexpr Colour kEmpty = Colours::Sky, kFull = Colours::Yellow;
constexpr float kStays = 0.6f;          // seconds for which he sees where he has stopped it
constexpr float kWhooshBefore = 0.12f;  // seconds before the bar is full

void Whoosh() { AudioManager::Play("whoosh"); }

}  // namespace

// The order matters: a grade is an index into this list, and its length also sets how many marks
// the bar gets.
const std::vector<TimingTapInfo>& KickBlock_TimingTapBar::TimingResults() {
  static const std::vector<TimingTapInfo> results{{Colours::Silver, "Oops", "squeak"},
                                                  {Colours::Sky, "Weak", "punch-1"},
                                                  {Colours::Mint, "Good", "punch-2"},
                                                  {Colours::Lime, "Great", "punch-3"},
                                                  {Colours::Yellow, "PERFECT", "go"}};
  return results;
}

int KickBlock_TimingTapBar::GradeOf(float fill) {
  // Five results make the best grade 4, which only a fill of 0.95 or more reaches. Below that the
  // fill is spread over the others: 0.5 gives 2, "Good", while 0.94 gives 3.76 and is held at 3,
  // "Great".
  const int best = static_cast<int>(TimingResults().size()) - 1;
  return fill >= kPerfect ? best : std::min(ToInt(fill * static_cast<float>(best)), best - 1);
}

void KickBlock_TimingTapBar::Build() {
  Rect::Of(*this).Hang(At::Fill(0, 150, 0, 0), {});  // above it is the way home
  m_bgImage = With<Image>();
  m_bgImage->SetColour(Colours::Clear);  // it only takes the taps
  for (const Key key : {Key::Space, Key::Enter, Key::F}) With<TappedByKey>().m_key = key;
  const float range = kBar.y - 2 * kInset;
  m_bar = Add<Rect>("Whole bar", {.at = At::Fill()}).With<Group>();
  m_prompt = Add<Text>("Prompt", {.at = {-60, -300}, .text = "TAP!", .textSize = 96, .colour = Colours::Yellow});
  m_text = Add<Text>("Grade", {.at = {-70, 330}, .textSize = 100});
  m_text->object().SetActive(false);
  const Inside whole(*m_bar);
  Add<Image>("Frame", {.at = At::Right(70, 60),
                       .size = kBar,
                       .colour = Colours::Ink.WithAlpha(0.85f),
                       .box = {.round = kBar.x / 2, .rim = 6, .rimColour = Colours::White}});
  Add<Rect>("Range", {.at = At::Right(70 + kInset, 60), .size = {kBar.x - 2 * kInset, range}}, [&] {
    m_fillImage = Add<Image>("Fill", {.at = At::Fill(), .colour = kEmpty, .box = {.round = 30, .shine = 0.4f}});
    m_fillImage->SetFilling(Filling::BottomToTop);
    const int grades = static_cast<int>(TimingResults().size()) - 1;
    // The marks stand where fill * 4 is a whole number: at 149, 298 and 447 of the range of 596.
    // The ends get none.
    for (int i = 1; i < grades; ++i)
      Add<Image>("Mark", {.at = At::AcrossBottom(14, range * static_cast<float>(i) / static_cast<float>(grades)),
                          .size = {0, 4},
                          .colour = Colours::White.WithAlpha(0.5f)});
    Add<Image>("Perfect", {.at = At::AcrossTop(-26, -8),
                           .size = {0, range * (1 - kPerfect) + 12},
                           .colour = Colours::Gold,
                           .box = {.round = 16, .rim = 4}});
  });
  Add<Image>("Star", {.at = At::Right(84, 60 + kBar.y / 2 + 40), .size = Vec2(76), .sprite = "star"});
}

void KickBlock_TimingTapBar::Open() {
  m_tapped = false;
  m_openedAt = Time::Now();
  m_bgImage->CatchPointers();
  // The last tap has set a fade on the bar. It has to stop before the alpha is put back, or it
  // could take the bar away again.
  StopTweens(*m_bar);
  m_bar->SetAlpha(1);
  ResetBar();
  m_text->object().SetActive(false);
  m_prompt->object().SetActive(true);
  StopTweens(*m_prompt);
  Tween(m_prompt->transform()).ScaleTo(1.2f).From(1).For(0.6f).Repeat(kEndless, Cycle::ThereAndBack);
}

void KickBlock_TimingTapBar::ResetBar() {
  for (TweenHandle* running : {&m_filling, &m_colouring, &m_whooshes}) running->Stop();
  // Up and down takes 2 * 0.8 = 1.6 seconds, so there is one whoosh a round: the first after 0.68
  // seconds, the next after 2.28, each 0.12 before the bar is full. A new m_fillTime counts from
  // the next opening.
  m_whooshes = Every(2 * m_fillTime, Whoosh, m_fillTime - kWhooshBefore);
  m_filling =
      Tween(*m_fillImage).FillTo(1).From(0).For(m_fillTime).Ease(Ease::Linear).Repeat(kEndless, Cycle::ThereAndBack);
  m_colouring = Tween(*m_fillImage)
                    .ColourTo(kFull)
                    .From(kEmpty)
                    .For(m_fillTime)
                    .Ease(Ease::Linear)
                    .Repeat(kEndless, Cycle::ThereAndBack);
}

// Whoever taps twice on the button that opens it hasn't aimed yet.
bool KickBlock_TimingTapBar::IsSeen() const { return Time::Now() - m_openedAt > 0.4; }

void KickBlock_TimingTapBar::Tap() {
  if (!Runs()) return DebugLog::LogError(*this, "a tap before the bar was opened");
  // Sets the flag and tells what it was before, so a second tap in the same round gets no further.
  if (std::exchange(m_tapped, true)) return;
  // The bar still shows for 0.6 seconds and fades for another 0.3, but takes no more pointers
  // meanwhile.
  m_bgImage->CatchPointers(false);
  const float fill = m_fillImage->Fill();
  const int grade = GradeOf(fill);
  IsPerfect = fill >= kPerfect;
  if (IsPerfect) {
    Vibration::Vibrate(50);
    if (WarningFlash::Instance) WarningFlash::Instance->Flash(false);
    ParticleManager::PlayConfetti();
  }
  ShowGrade(TimingResults()[static_cast<std::size_t>(grade)]);
  // Paused and not put back, so that the bar goes on showing the level at which it was tapped.
  m_filling.Pause();
  m_colouring.Pause();
  m_whooshes.Stop();
  Tween(*m_bar).FadeTo(0).For(0.3f).Delay(kStays);
  // Raised last, so that listeners find IsPerfect set and the grade already on show.
  OnTap.Raise(fill);
}

void KickBlock_TimingTapBar::ShowGrade(const TimingTapInfo& grade) {
  StopTweens(*m_prompt);
  m_prompt->object().SetActive(false);
  m_text->object().SetActive(true);
  m_text->SetText(grade.m_eval);
  m_text->SetColour(grade.m_color);
  Tween(m_text->transform()).ScaleTo(1).From(0.1f).For(0.2f).Ease(Ease::OutBack);
  AudioManager::Play(grade.m_hitClip);
  std::string word = grade.m_eval;
  // The letters go through unsigned char because std::tolower is undefined for negative values.
  // "PERFECT" is logged as "perfect".
  std::ranges::transform(word, word.begin(),
                         [](unsigned char letter) { return static_cast<char>(std::tolower(letter)); });
  AnalyticsLogger::LogEvent(GameConstants::PlayerKickEventName(), {{GameConstants::ParamValueIndex, word}});
}
