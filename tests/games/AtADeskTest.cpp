/*
 * Plays the listed games with the keyboard and checks two keys: escape, which opens the settings
 * or closes the dialog in front, and E, which presses the button of the thing nearby. InEveryGame
 * enters each game and runs the given steps there, and CloseAll brings the screen back to a state
 * without popups between them.
 */
#include "core/PlayTest.h"
#include "core/SettingPopup.h"
#include "core/SystemPopups.h"
#include "core/home/SO_MiniGameData.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "gameplay/using/BaseInteract.h"
#include "gameplay/using/InteractObj.h"
#include "games/kick_a_block/KickPopup.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/tsunami/ReceiveBrainrotPopup.h"

namespace {

// Who plays at a desk, in one game after another.
class AtADesk : public VisitTest {
 protected:
  void InEveryGame(const std::function<void()>& play) {
    for (const MiniGameData& game : kMiniGames->miniGameList) {
      SCOPED_TRACE(game.sceneName);
      Enter(game.sceneName);
      scene.Run(2);
      play();
    }
  }
  // Closing one popup may bring up another, so it asks again until the one in front is no
  // BasePopup.
  static void CloseAll() {
    while (auto* popup = dynamic_cast<BasePopup*>(BasePopup::FindOpen())) popup->CloseImmediate();
  }
};

TEST_F(AtADesk, EscapeOpensTheMenuAndClosesEveryDialog) {
  InEveryGame([this] {
    CloseAll();
    Do("key escape");
    scene.Run(1);
    EXPECT_TRUE(HomeUIController::Instance->settingPopup->isShow);
    CloseAll();
    // Held as a Ref because the game runs on for seconds while the list is worked through.
    for (const Ref popup : FindAllInScene<BasePopup>(Search::All)) {
      // Some have to be answered.
      if (dynamic_cast<BlockingPopup*>(popup.Get()) || dynamic_cast<KickPopup*>(popup.Get())) continue;
      if (Dig_Player::Instance && dynamic_cast<Kestrin_RevivePopup*>(popup.Get())) continue;  // a no costs everything
      if (auto* present = dynamic_cast<ReceiveBrainrotPopup*>(popup.Get()))
        present->ShowRandomReward();
      else
        popup->Show();
      scene.Run(2);
      Do("key escape");
      scene.Run(0.5f);
      EXPECT_FALSE(popup->isShow) << popup->object().Name();
      CloseAll();
      scene.Run(0.3f);
    }
  });
}

// Whatever else is on the screen.
TEST_F(AtADesk, EUsesWhatIsNear) {
  int uses = 0;
  InEveryGame([this, &uses] {
    std::vector<Ref<Component>> things;
    for (auto* thing : FindAllInScene<BaseInteract>()) things.emplace_back(*thing);
    // The player has to stand at the trigger box, which needn't be where the object itself is.
    for (auto* thing : FindAllInScene<InteractObj>()) things.emplace_back(*thing->_triggerBox);
    const auto& buttons = *FindInScene<IndicatorController>();
    if (things.empty()) return;
    int taps = 0;
    buttons.buttonClickIndicator->Get<ButtonEffectLogic>().OnClick.Add([&taps] { ++taps; });
    for (std::size_t i = 0; i < things.size() && i < 40; ++i) {
      if (!things[i]) continue;
      CloseAll();
      Me().SetPosition(things[i]->Position() + Vec3(0, 0.2f, -1));
      scene.Run(0.7f);
      // Things that offer no button from this spot, or that open a popup by themselves, are
      // skipped.
      if (BasePopup::FindOpen() || !buttons.clickButtonIndicator->Followed()) continue;
      const int before = taps;
      Do("key e");
      EXPECT_EQ(taps, before + 1) << things[i]->object().Name();
      scene.Run(0.3f);
    }
    uses += taps;
  });
  // As so much may be skipped, the total proves that the key was really tried.
  EXPECT_GT(uses, 100);
}

}  // namespace
