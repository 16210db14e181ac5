/*
 * Shows the climber's stamina as a bar and offers help once he is tired. Wake hides the bar until
 * the climb state reports a start, and from then on Frame feeds the fill, the colour and the
 * advice. Advise remembers its last inputs and acts when they change, so button, plate and hand
 * are not set anew in each frame.
 */
#include "gameplay/climbing/StaminaBar.h"

#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/saves/MiniGamePrefs.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {
const Gradient kLeft{{0, Colours::Red}, {0.35f, Colours::Amber}, {0.7f, Colours::Lime}};
}

void StaminaBar::Build(const Settings& settings) {
  constexpr Vec2 kSize{270, 44};
  m_climb = settings.climb;
  With<Image>().Build({.at = settings.at, .size = kSize, .colour = Colours::Ink.WithAlpha(0.7f), .box = {.round = 22}});
  m_staminaImage = Add<Image>("Stamina", {.at = At::Fill(7), .box = {.round = 15, .shine = 0.8f}});
  Add<Image>("Icon", {.at = At::Left(-26), .size = Vec2(68), .sprite = "muscle"});
  m_advice = Add<NoticePlate>("Advice", {.at = At::Top(-86), .text = "Hang still!", .textSize = 40});
  m_advice->Hide();
  const Inside screen(*object().Parent());
  constexpr float kRound = 124;
  m_refill = Add<ButtonEffectLogic>(
      "Strong arms",
      {.at = At::BottomRight(66, 530), .size = Vec2(kRound), .icon = "muscle", .colour = Colours::Purple});
  m_refill->Face()->SetBox({.round = kRound / 2, .depth = 8});
  const Inside button(*m_refill);
  Add<Image>("Ad", {.at = At::TopRight(-6, -6), .size = Vec2(44), .sprite = "film"});
}

void StaminaBar::Wake() {
  m_refill->object().SetActive(false);
  m_refill->OnClick.Add(
      *this, [this] { ShowRewardedFor(*m_climb, where::rw_stamina, &TiringClimbState::GrantUnlimitedStamina); });
  m_climb->OnStateChanged().Add(*this, [this](bool climbs) { object().SetActive(climbs); });
  object().SetActive(false);
}

void StaminaBar::Frame() {
  const float left = m_climb->Stamina();
  m_staminaImage->SetFill(left);
  // Once he is tired, Stamina() measures the rest instead, and cyan tells the two apart. With an
  // endless m_restTime the bar stays at 0.
  m_staminaImage->SetColour(m_climb->IsTired() ? Colours::Cyan : Colour(kLeft.At(left)));
  Advise(m_climb->IsTired(), !m_cupWaits);
}

void StaminaBar::Advise(bool tired, bool hasCup) {
  if (tired == m_tired && hasCup == m_hasCup) return;
  m_tired = tired;
  m_hasCup = hasCup;
  m_refill->object().SetActive(tired && Utils_UIController::on_off_reward_button());
  // Hanging still is advised just where a rest can end, which needs a finite m_restTime.
  const bool rests = tired && !hasCup && m_climb->m_restTime < kInfinity && MiniGamePrefs::IsFirstEggGuideDone();
  m_advice->object().SetActive(rests);
  // When he has the cup, rests is false, so the hand shows even if he is tired. TurnedOff passes
  // false twice, which ends here in hiding it.
  if ((tired || hasCup) && !rests && m_wayDown)
    TutorialHandPointer::AttachPointGesture(*m_wayDown);
  else
    TutorialHandPointer::HidePointGesture();
}
