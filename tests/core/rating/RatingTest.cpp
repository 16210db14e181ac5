/*
 * Checks when the rating popups lead to a store review, which FiveStarStore stands in for by
 * counting launches and answering at once. PopupShowing is followed alongside, as it must fall
 * once a popup has closed.
 */
#include "core/AppTest.h"
#include "core/rating/G_RatePopup.h"
#include "core/rating/RatePopup.h"
#include "core/services/ReviewService.h"

namespace {

class FiveStarStore : public ReviewService {
 public:
  void Request(Done done) override { done(""); }
  void Launch(Done done) override {
    ++reviews;
    done("");
  }
  // Static, because the instance is handed over to ReviewService; the fixture sets it back to 0
  // for each test.
  static inline int reviews;
};

class RatingTest : public AppTest {
 protected:
  RatingTest() {
    ReviewService::Use(std::make_unique<FiveStarStore>());
    FiveStarStore::reviews = 0;
    PersistentAppRoot::Ensure();
  }
  ~RatingTest() override { ReviewService::Use(nullptr); }
};

TEST_F(RatingTest, AYesLeadsToTheStoreOnce) {
  RateManager::Instance->SpawnRatePopup();
  scene.Run(0.5f);
  EXPECT_TRUE(RateManager::PopupShowing);
  auto& popup = *RateManager::Instance->canvasTrans->FindBelow<RatePopup>();
  popup.buttonYes->OnClick.Raise();
  // A second press before the popup has closed must not ask the store again.
  popup.buttonYes->OnClick.Raise();
  EXPECT_EQ(FiveStarStore::reviews, 1);
  scene.Run(0.5f);
  EXPECT_FALSE(RateManager::PopupShowing);
}

TEST_F(RatingTest, OnlyFiveStarsLeadToTheStore) {
  auto& popup = Add<G_RatePopup>("stars");
  scene.Frames();
  // Choose counts from 0: 2 is the third star, 4 the fifth.
  popup.starRow->Choose(2);
  scene.Run(0.5f);
  EXPECT_EQ(popup.feedbackObj->transform().LocalScale().x, 1);
  EXPECT_TRUE(popup.objSubmitGreen->Active());
  EXPECT_EQ(FiveStarStore::reviews, 0);
  popup.starRow->Choose(4);
  EXPECT_EQ(FiveStarStore::reviews, 1);
  EXPECT_TRUE(RateManager::PopupShowing);
  scene.Run(0.5f);
  EXPECT_FALSE(popup.object().Active());
  EXPECT_FALSE(RateManager::PopupShowing);
}

}  // namespace
