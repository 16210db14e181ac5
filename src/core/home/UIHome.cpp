/*
 * Lays out the home screen and fills it with a card for each entry of the catalogue. Build makes
 * the widgets and one template card; Begin copies the template and gives each copy its game
 * through Init. A tap goes from OnClicked to the loading cover, under which LaunchGame hides the
 * screen and hands scene name and id to MiniGameLauncher. HomeUIController keeps the scroll
 * position for the next home screen.
 */
#include "core/home/UIHome.h"

#include "core/GameConstants.h"
#include "core/ads/AdRoom.h"
#include "core/home/HomeUIController.h"
#include "core/home/MiniGameLauncher.h"
#include "core/home/SO_MiniGameData.h"
#include "core/sound/AudioManager.h"
#include "core/start/Logo.h"
#include "engine/graphics/Surroundings.h"
#include "engine/program/Log.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Date.h"

#include <random>

namespace {

constexpr float kYard = 0.41f;  // the share of the screen's height that the gang has for itself
constexpr Vec2 kCard{212, 268};
constexpr float kGap = 20;

Object& AddMark(const char* text, Colour colour) {
  return Add<Image>(text, {.at = At::TopLeft(-8, -8), .size = {104, 44}, .colour = colour, .box = {.round = 16}}, [text] {
           Add<Text>({.text = text, .textSize = 26});
         }).object();
}

}  // namespace

// --- The screen ---

void UIHome::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Logo>({.at = At::TopLeft(28, 20), .textSize = 78, .align = 0});
  buttonSetting = Add<ButtonEffectLogic>(
      "Settings", {.at = At::TopRight(24, 32), .size = {92, 92}, .icon = "settings", .colour = Colours::Purple});
  At lowerPart = At::Fill(0, 0, 0, -60);
  // The sheet's upper anchor lies at 1 - 0.41 = 0.59 of the height, which leaves the rest above it
  // to the gang.
  lowerPart.to.y = 1 - kYard;
  const Image::Settings sheet{.at = lowerPart, .colour = Colours::Cloud, .box = {.round = 48}};
  Add<Image>("Sheet", sheet, [this] {
    m_games = Add<ScrollView>(
        "Games", {.at = At::Fill(0, 16, 0, 60), .gap = kGap, .padding = 22, .columns = 0, .after = AdRoom::kBottom});
    miniGameParent = m_games->Contents().object();
  });
  const AsTemplate templates;
  miniGameButton = Add<MiniGameButton>("Game");
}

void UIHome::Wake() {
  if (HomeUIController::Instance) HomeUIController::Instance->uiHome = *this;
  constexpr float kRoundCorners = 0.05f;
  // 1 - 0.41 - 0.05 = 0.54, a little less than the sheet's 0.59, because the scene still shows
  // beside its round corners.
  Surroundings::Current().covered = 1 - kYard - kRoundCorners;
  buttonSetting->OnClick.Add(*this, [] { HomeUIController::OpenSettings(); });
}

void UIHome::Begin() {
  for (const MiniGameData& game : kMiniGames->miniGameList) {
    auto& button = Copy(*miniGameButton, CopyTo{.parent = miniGameParent.Get()});
    button.Init(game.id);
    miniGameButtons.emplace_back(button);
  }
  // MoveLast changes the order on the screen, not the list walked here. If games 2 and 5 are
  // locked, 2 goes to the end and then 5 behind it, so locked cards keep their order among
  // themselves.
  for (const auto& button : miniGameButtons)
    if (button->IsLocked()) button->object().MoveLast();  // what can be played comes first
  // The cards have to be in the list first, as the position refers to its whole length.
  if (HomeUIController::Instance) m_games->SetPosition(HomeUIController::Instance->homeScrolledTo);
  AudioManager::PlayMusicTrack(MusicType::Home);
}

void UIHome::TurnedOff() {
  if (HomeUIController::Instance) HomeUIController::Instance->homeScrolledTo = m_games->Position();
}

// --- One card ---

void MiniGameButton::Build() {
  Rect::Of(*this).Hang({}, kCard);
  buttonMiniGame = Add<ButtonEffectLogic>({.size = kCard, .colour = Colours::White});
  const Inside inside(*buttonMiniGame);
  m_iconGround = Add<Image>("Ground", {.at = At::Top(10), .size = {192, 168}, .box = {.round = 24}});
  gameIconImage = Add<Image>("Icon", {.at = At::Top(10), .size = {192, 168}});
  gameNameText = Add<Text>("Name", {.at = At::Bottom(52), .size = {204, 36}, .textSize = 27, .colour = Colours::Ink});
  // Player count and marks hang below one object, so that Init can hide them all for a locked game
  // with a single call.
  Object& open = AddObject("Open");
  Rect::Of(open).Hang(At::Fill(), {});
  m_openParts = open;
  {
    const Inside openParts(open);
    countOnlineText = Add<Text>("Players", {.at = At::Bottom(26), .textSize = 23, .colour = Colours::Forest});
    mostPlayer = AddMark("TOP", Colours::Red);
    newGame = AddMark("NEW", Colours::Orange);
  }
  // Both marks start switched off, and Init turns on the one that a game has earned by its id.
  mostPlayer->SetActive(false);
  newGame->SetActive(false);
  const Image::Settings cover{
      .at = At::Top(10), .size = {192, 168}, .colour = Colours::Ink.WithAlpha(0.45f), .box = {.round = 24}};
  comingSoon = Add<Rect>("Coming soon", {.at = At::Fill()}, [&cover] {
                 Add<Image>(cover, [] { Add<Image>({.size = {88, 88}, .sprite = "lock"}); });
                 Add<Text>("Soon", {.at = At::Bottom(26), .text = "Soon", .textSize = 23, .colour = Colours::Slate});
               }).object();
  comingSoon->SetActive(false);
}

void MiniGameButton::Wake() {
  buttonMiniGame->OnClick.Add(*this, [this] { OnClicked(); });
}

void MiniGameButton::Init(int id) {
  if (const MiniGameData* game = kMiniGames->FindById(id)) return Init(*game);
  Log::Error("the catalogue has no mini-game {}", id);
}

void MiniGameButton::Init(const MiniGameData& game) {
  gameId = game.id;
  object().SetName(game.name);
  gameNameText->SetText(game.name);
  gameIconImage->SetSprite(game.gameIcon);
  m_iconGround->SetColour(game.cardColour);
  m_iconGround->object().SetActive(!game.gameIcon.ModelName().empty());  // icons have their own
  sceneName = game.sceneName;
  isLocked = game.isLocked;
  // These two are opposites: a card shows either its open parts or the lock with "Soon".
  m_openParts->SetActive(!isLocked);
  comingSoon->SetActive(isLocked);
  if (isLocked) return;
  // Games 0, 1 and 2 get TOP, 3 and 4 get NEW, and higher ids get neither.
  mostPlayer->SetActive(gameId < 3);
  if (gameId == 3 || gameId == 4) newGame->SetActive(true);
  RefreshOnlineCount();
}

// Not by the game's own chance: each card that opens would change what happens in all games.
void MiniGameButton::RefreshOnlineCount() {
  // Static, so it is seeded once, by the clock at the first call, and all cards draw on from the
  // same row of numbers.
  static std::minstd_rand crowd(static_cast<unsigned>(Date::Now().SecondsSince({})));
  // With a draw of 4321, game 2 gets 3000 + 321 = 3321 players and game 7 gets 500 + 321 = 821. In
  // the hours 11, 12 and 21 these are doubled, to 6642 and 1642.
  int count = (gameId < 5 ? 3000 : 500) + static_cast<int>(crowd() % 2000);
  const int hour = Date::Now().Hour();
  if (hour == 11 || hour == 12 || hour == 21) count *= 2;
  countOnlineText->Format("{0} playing", count);
}

void MiniGameButton::OnClicked() {
  if (isLocked) return HomeUIController::ShowNotify(GameConstants::TextComingSoon);
  // The cover calls back later, when the card may be gone, hence the Ref instead of a bare `this`.
  // The cover isn't asked to fade out by itself, since the scene is still loading then;
  // PlayerMoved removes it.
  HomeUIController::ShowLoading(gameId, [card = Ref(*this)] { if (card) card->LaunchGame(); }, false, true);
}

void MiniGameButton::LaunchGame() {
  if (HomeUIController::Instance->uiHome) HomeUIController::Instance->uiHome->Hide();
  MiniGameLauncher::StartMiniGame(sceneName, gameId);
}
