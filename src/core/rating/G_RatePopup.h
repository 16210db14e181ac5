#pragma once

#include "core/rating/StarRow.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Group.h"
#include "engine/time/TweenHandle.h"

// Asks for one to five stars. Only five lead on to the store: who gives less is asked what is wrong.
class G_RatePopup : public Component {
 public:
  Ref<Canvas> canvas;
  Ref<Group> canvasGroup;
  Ref<Rect> container;  // the popup's body
  Ref<Button> btnBackdrop;
  Ref<Object> titleObject;
  Ref<StarRow> starRow;
  Ref<Transform> topPoint;  // where the stars go to make room for the feedback
  Ref<Object> feedbackObj;
  Ref<Object> objSubmitGray, objSubmitGreen;
  float animDuration = 0.2f;
  float slideDistance = 852;

  void Build();
  void OnStarClick(int value);  // from 0
  void HidePopup();

 protected:
  void Begin() override;
  void TurnedOn() override;
  void TurnedOff() override;  // also when its scene ends

 private:
  void ShowFeedback();

  bool feedbackShown = false;
  TweenHandle hideSequence, feedbackSequence;
};
