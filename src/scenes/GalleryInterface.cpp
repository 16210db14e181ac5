/*
 * Shows the widgets, a popup and the icons on three boards. Each board is a function that fills
 * whatever canvas it is called in, and kBoards lists them. AddInterfaceGallery hangs them in the
 * world side by side, while the scenes at the end put one at a time on a screen canvas. So a
 * change to a board is seen in both.
 */
#include "scenes/GalleryInterface.h"

#include "core/SettingPopup.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/ProgressBar.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Slider.h"
#include "engine/interface/TextField.h"
#include "engine/interface/Toggle.h"
#include "engine/interface/Tweens.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/program/Folders.h"
#include "engine/scenes/Scenes.h"
#include "ui/money/PriceButton.h"
#include "ui/popups/NoticePlate.h"
#include "ui/popups/RewardStage.h"

#include <set>

namespace {

// The white card on which each group of widgets lies; shared, so that the groups look alike.
const List::Settings kCard{.at = At::Across(),
                           .gap = 18,
                           .padding = 24,
                           .colour = Colours::White,
                           .box = {.round = 32, .depth = 8, .lipColour = Colours::Silver}};

void AddTexts() {
  Add<Column>(kCard, [] {
    Add<Text>({.text = "Bold and friendly", .textSize = 56, .colour = Colours::Yellow});
    // Tries wrapping, colours and an icon in one text. The "<3" is there to see that a bracket
    // which opens no tag stays as it is.
    Add<Text>({.at = At::Across(),
               .text =
                   "A longer text <color=blue>wraps</color> at the edge of its box, shows <color=red>colours</color> "
                   "and <icon=coin> icons, and leaves <3 alone.",
               .textSize = 30,
               .colour = Colours::Ink,
               .wrap = true});
    // One text for each moving effect, side by side to compare them.
    Add<Row>({.gap = 28}, [] {
      Add<Text>({.text = "<wave>Wave</wave>", .textSize = 44, .colour = Colours::Cyan});
      Add<Text>({.text = "<shake>Shake</shake>", .textSize = 44, .colour = Colours::Orange});
      Add<Text>({.text = "<rainbow>Rainbow</rainbow>", .textSize = 44});
    });
    Add<Text>({.text = "I write myself, again and again...", .textSize = 28, .colour = Colours::Slate}).TypeOut(12);
  });
}

void AddButtons() {
  Add<Column>(kCard, [] {
    Add<Row>({}, [] {
      Add<ButtonEffectLogic>({.text = "Play", .icon = "play", .colour = Colours::Green});
      // A purse of its own, so the board doesn't depend on the player's money: with 300 in it, the
      // price of 250 can be paid and that of 350 can't.
      auto& rich = Add<MoneyController>("Rich");
      rich.m_totalMoney = 300;
      Add<PriceButton>({.size = {180, 96}}).Ask(250, rich);
      Add<PriceButton>({.size = {180, 96}}).Ask(350, rich);
    });
    Add<Row>({}, [] {
      Add<ButtonEffectLogic>({.icon = "home"});
      Add<ButtonEffectLogic>({.icon = "settings", .colour = Colours::Purple});
      Add<ButtonEffectLogic>({.icon = "close", .colour = Colours::Red});
      // Here for the look of a button that can't be pressed.
      Add<ButtonEffectLogic>({.text = "Not now"}).SetInteractable(false);
    });
    // As wide as the card and still too narrow for its text, to see how the button copes.
    Add<ButtonEffectLogic>({.at = At::Across(),
                            .text = "A text that is far too long is written smaller",
                            .icon = "film",
                            .colour = Colours::Magenta});
  });
}

// A bar that fills itself, for as long as it is there.
Image& AddFilling(const Image::Settings& settings, Filling filling) {
  Image& image = Add<Image>(settings);
  image.SetFilling(filling);
  // Runs from empty to full in three seconds and back again, without end, so each amount of
  // filling can be seen.
  Tween(image).FillTo(1).From(0).For(3).Repeat(kEndless, Cycle::ThereAndBack);
  return image;
}

void AddControls() {
  Add<Column>(kCard, [] {
    Add<Row>({.at = At::Across(), .gap = 24}, [] {
      Add<Toggle>({.on = true});
      Add<Slider>({.at = At::Across(), .value = 0.6f});
    });
    Add<TextField>({.at = At::Across(), .hint = "Your name"});
    Add<ProgressBar>({.at = At::Across(), .value = 0.7f, .colour = Colours::Orange, .text = "70 / 100"});
    // The same movement in three directions and on three shapes: a long bar, a round disc and a
    // sprite.
    Add<Row>({.gap = 24}, [] {
      AddFilling({.size = {260, 44}, .colour = Colours::Green, .box = {.round = 22, .shine = 0.8f}},
                 Filling::LeftToRight);
      AddFilling({.size = {96, 96}, .colour = Colours::Orange, .box = {.round = 48}}, Filling::Clockwise);
      AddFilling({.size = {96, 96}, .sprite = "star"}, Filling::BottomToTop);
    });
  });
}

void AddRewards() {
  Add<Column>(kCard, [] {
    Add<RewardStage>({.prize = "model/creatures/soggy-sock", .colour = Colours::Purple});
    Add<NoticePlate>({.text = "A plate for whatever the game has to say, over anything", .icon = "hand"});
  });
}

void AddWidgets() {
  // The backdrop comes first, so that the list lies over it.
  Add<Image>({.at = At::Fill(), .colour = Colours::Sky});
  Add<ScrollView>({.at = At::Fill(), .gap = 20, .padding = 28}, [] {
    AddTexts();
    AddButtons();
    AddRewards();
    AddControls();
  });
}

void AddIcons() {
  Add<Image>({.at = At::Fill(), .colour = Colours::Blue});
  // Sets, because a folder is listed in no particular order: the icons come sorted by name and
  // keep their places from run to run.
  std::set<std::string> signs, games;
  // Reads the folder itself, so a new icon appears without a change here. A folder that can't be
  // opened throws.
  for (const auto& file : std::filesystem::directory_iterator(Folders::Assets() / "icons")) {
    if (!file.is_regular_file()) continue;  // a folder of pictures for the world
    // The name without its ending is also the name of the sprite: "game_car.png" becomes
    // "game_car" and goes with the games, "home.png" becomes "home" and goes with the signs.
    const std::string name = file.path().stem();
    if (file.is_regular_file()) (name.starts_with("game_") ? games : signs).insert(name);
  }
  // Refers to the two sets of this function, so it has to run before AddIcons returns.
  Add<ScrollView>({.at = At::Fill(), .gap = 24, .padding = 24}, [&] {
    Add<Grid>({.at = At::Across(), .gap = 20}, [&] {
      for (const std::string& name : signs) Add<Image>({.size = {64, 64}, .sprite = name});
    });
    // The games' pictures are shown nearly twice as large as the signs, in a grid of their own.
    Add<Grid>({.at = At::Across(), .gap = 12}, [&] {
      for (const std::string& name : games) Add<Image>({.size = {122, 122}, .sprite = name});
    });
  });
}

void AddPopup() {
  Add<Image>({.at = At::Fill(), .colour = Colours::Grass});
  Add<SettingPopup>("Settings");
}

// The scenes at the end choose by position, so a board put in between shifts those after it.
constexpr struct {
  const char* name;
  void (*add)();
} kBoards[] = {{"Widgets", AddWidgets}, {"Popup", AddPopup}, {"Icons", AddIcons}};

void AddBoard(int index) { Add<Canvas>({}, kBoards[index].add); }

}  // namespace

// A board of 720 by 1200 at 1/120 is 6 wide and 10 high, so steps of 6.2 leave a gap of 0.2. The
// step equals the width of a cabinet, and the big gallery keeps three such places free before the
// creatures: a fourth board would stand among them.
void AddInterfaceGallery(Vec3 at) {
  for (const auto& board : kBoards) {
    auto& canvas =
        Add<WorldCanvas>(board.name, {.at = at + kUp * 5.0f, .size = {720, 1200}, .unit = 1 / 120.0f}, board.add);
    // Without this, what is scrolled out of a list would show above and below the board.
    canvas.rect().ClipContents();
    at += kRight * 6.2f;
  }
}

// The number is the board's position in kBoards.
SCENE(gallery_widgets) { AddBoard(0); }
SCENE(gallery_popup) { AddBoard(1); }
SCENE(gallery_icons) { AddBoard(2); }
