/*
 * Lets the player choose stars in a form and appends the number to a file in the saves folder.
 * Launch hands its callback to the form, which calls it when it is turned off, whether stars were
 * sent or not.
 */
#include "core/services/ReviewService.h"

#include "core/GameConstants.h"
#include "core/rating/StarRow.h"
#include "core/services/EventFile.h"
#include "core/services/ServiceForm.h"
#include "engine/program/Folders.h"

namespace {

class ReviewForm : public ServiceForm {
 public:
  ReviewService::Done done;

  void Build() {
    AddDialog({.title = GameConstants::TextReview}, [this] {
      Add<Text>({.text = GameConstants::GameName, .textSize = 44, .colour = Colours::Slate});
      auto& stars = Add<StarRow>("Stars");
      auto& send = Add<ButtonEffectLogic>("Send", {.text = "Send", .colour = Colours::Green});
      // Off until a star is chosen, so that there is a choice to write when it is clicked.
      send.SetInteractable(false);
      stars.OnChosen.Add([&send](int) { send.SetInteractable(); });
      send.OnClick.Add([this, &stars] {
        // Chosen counts from 0: the fifth star is 4 and is written as 5.
        EventFile(Folders::Saves() / "reviews.jsonl")
            .Write("review", std::array{EventParameter{"stars", int64_t{stars.Chosen() + 1}}});
        Hide();
      });
    });
  }

 protected:
  void TurnedOff() override {
    ServiceForm::TurnedOff();
    // done is emptied before it is called, so turning off again can't report twice.
    if (done) std::exchange(done, nullptr)("");
  }
};

class OwnReviews : public ReviewService {
 public:
  void Request(Done done) override { done(""); }
  void Launch(Done done) override { ServiceForm::Open<ReviewForm>().done = std::move(done); }
};

}  // namespace

std::unique_ptr<ReviewService> ReviewService::Own() { return std::make_unique<OwnReviews>(); }
