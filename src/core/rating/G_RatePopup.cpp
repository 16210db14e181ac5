/*
 * Builds a popup with a row of stars and acts on the star that is tapped. The last star launches
 * the store review and closes the popup; a lower one swaps the title for a feedback text and
 * leaves the popup open until the player taps Done or the backdrop. Both ways of closing run
 * through HidePopup, which switches the object off only after its animation.
 */
#include "core/rating/G_RatePopup.h"

#include "core/GameConstants.h"
#include "core/ScreenOrder.h"
#include "core/rating/RateManager.h"
#include "core/rating/ReviewFlow.h"
#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Sequence.h"
#include "ui/buttons/ButtonEffectLogic.h"

void G_RatePopup::Build() {
  canvas = With<Canvas>();
  canvas->SetOrder(ScreenOrder::Popups);
  canvasGroup = With<Group>();
  Image& back =
      Add<Image>("Backdrop", {.at = At::Fill(), .colour = Colours::Black.WithAlpha(0.6f), .catchesPointers = true});
  btnBackdrop = back.With<Button>();
  // The body catches pointers itself, so a tap beside the stars doesn't reach the backdrop button
  // and close the popup.
  Image& body = Add<Image>("Body", {.size = {620, 560},
                                    .colour = Colours::White,
                                    .box = {.round = 44, .depth = 12, .lipColour = Colours::Silver},
                                    .catchesPointers = true});
  container = body.rect();
  const Inside inside(body);
  titleObject =
      Add<Text>("Title",
                {.at = At::Top(70), .text = GameConstants::TextRateStars, .textSize = 54, .colour = Colours::Slate})
          .object();
  topPoint = Add<Image>("Top point", {.at = At::Top(125), .size = {0, 100}}).transform();
  starRow = Add<StarRow>("Stars");
  feedbackObj = Add<Text>("Feedback", {.at = {0, 20},
                                       .size = {540, 0},
                                       .text = GameConstants::TextRateFeedback,
                                       .textSize = 40,
                                       .colour = Colours::Slate,
                                       .wrap = true})
                    .object();
  // Active but shrunk to nothing, so that ShowFeedback only has to scale it up.
  feedbackObj->transform().SetLocalScale(0);
  auto& gray = Add<ButtonEffectLogic>("Gray", {.at = At::Bottom(50), .text = "Done", .colour = Colours::Silver});
  auto& green = Add<ButtonEffectLogic>("Green", {.at = At::Bottom(50), .text = "Done", .colour = Colours::Green});
  gray.SetInteractable(false);
  green.OnClick.Add(*this, [this] { HidePopup(); });
  green.object().SetActive(false);
  objSubmitGray = gray.object();
  objSubmitGreen = green.object();
}

void G_RatePopup::Begin() {
  btnBackdrop->OnClick.Add(*this, [this] { HidePopup(); });
  starRow->OnChosen.Add(*this, [this](int star) { OnStarClick(star); });
}

void G_RatePopup::TurnedOn() { RateManager::PopupShowing = true; }
void G_RatePopup::TurnedOff() { RateManager::PopupShowing = false; }

// Stars count from 0, so with five of them 4 goes to the review and 0 to 3 to the feedback. The
// row stays usable: who gives 2 first and then 4 still gets the review.
void G_RatePopup::OnStarClick(int value) {
  objSubmitGray->SetActive(false);
  objSubmitGreen->SetActive(true);
  if (value < StarRow::kStars - 1) return ShowFeedback();
  ReviewFlow::Launch();
  HidePopup();
}

void G_RatePopup::ShowFeedback() {
  // A second low rating changes the stars but doesn't play the animation again.
  if (std::exchange(feedbackShown, true)) return;
  titleObject->SetActive(false);
  feedbackSequence.Stop();
  feedbackSequence =
      Sequence(*this)
          .Then(Tween(starRow->transform()).MoveTo(topPoint->Position()).For(animDuration).Ease(Ease::Linear))
          .Then(Tween(feedbackObj->transform()).ScaleTo(1).For(animDuration));
}

void G_RatePopup::HidePopup() {
  // Backdrop and Done can both be tapped while the popup is leaving; the first tap counts.
  if (hideSequence.Running()) return;
  // The slide moves only the body, then the fade takes the backdrop along: 0.2 seconds each by
  // default.
  hideSequence = Sequence(*this)
                     .Then(Tween(*container).MoveToY(-slideDistance).For(animDuration).Ease(Ease::Linear))
                     .Then(Tween(*canvasGroup).FadeTo(0).From(1).For(animDuration))
                     .Then([this] { object().SetActive(false); });
}
