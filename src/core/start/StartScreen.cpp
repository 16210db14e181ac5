#include "core/start/StartScreen.h"

#include "core/GameConstants.h"
#include "core/ScreenOrder.h"
#include "core/home/MiniGameLauncher.h"
#include "core/start/LoadingBar.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Lists.h"
#include "engine/interface/Text.h"
#include "engine/scenes/Scene.h"
#include "engine/scenes/Scenes.h"
#include "engine/time/Tween.h"

namespace {

constexpr Colour kLetters[] = {Colours::Yellow, Colours::Coral, Colours::Lime,
                               Colours::Cyan,   Colours::Pink,  Colours::Amber};

// Each letter is one of the gang: it has its own colour and can't stand still.
void AddWord(std::string_view word, int& letter) {
  Add<Row>(std::string(word), {.gap = -14}, [&] {
    for (const char sign : word) {
      auto& text = Add<Text>({.text = std::string(1, sign),
                              .textSize = 138,
                              .colour = kLetters[static_cast<std::size_t>(letter) % std::size(kLetters)],
                              .outline = 12});
      const float lean = letter % 2 ? 7 : -7;
      Tween(text.transform())
          .EulerLocalTo({0, 0, -lean})
          .From({0, 0, lean})
          .For(0.9f + 0.07f * static_cast<float>(letter % 4))
          .Ease(Ease::InOutSine)
          .Repeat(kEndless, Cycle::ThereAndBack);
      ++letter;
    }
  });
}

}  // namespace

void StartScreen::Build() {
  With<Canvas>().SetOrder(ScreenOrder::Cover);
  Add<Column>("Name", {.at = At::Top(110), .gap = -36}, [] {
    int letter = 0;
    for (const std::string_view word : Split(GameConstants::GameName, ' ')) AddWord(Upper(word), letter);
  });
  m_bar = Add<LoadingBar>({.at = At::Bottom(130)}).Filling();
}

Routine StartScreen::LoadHomeScene(std::function<bool()> mayShow) {
  const auto load = Scenes::LoadInBackground(MiniGameLauncher::kHomeScene);
  co_await Seconds(1);
  co_await Until(std::move(mayShow));
  load->Allow();
  co_await Until([&load] { return load->Done() || load->Failed(); });
  object().Destroy();
}
