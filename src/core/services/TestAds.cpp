/*
 * Plays the part of an advertisement network within the game, with delays, chance failures and the
 * events that go with them. Initialize makes the screens, which outlive scenes, and a slot for a
 * format holds what was loaded. Load starts Fetch, which makes the slot ready after a while. Show
 * then either puts a banner or rectangle beside the game or uses the slot up and starts Present,
 * which runs a full-screen one from Displayed to Hidden.
 */
#include "core/services/TestAds.h"

#include "core/ScreenOrder.h"
#include "core/ads/AdSettings.h"
#include "core/home/SO_MiniGameData.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Lists.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scene.h"
#include "ui/buttons/TappedByKey.h"
#include "ui/popups/Rays.h"

namespace {

constexpr const char* kLabel = "Test advertisement";
constexpr const char* kMore = "Tell me more";

// Never asks for chance when there is none, so that the game stays the same with and without advertisements.
bool Happens(float share) { return share > 0 && Random::Chance(share); }

}  // namespace

// --- The network ---

void TestAdNetwork::Initialize(std::function<void()> done) {
  // Calling it again keeps the screens there are and only reports done.
  if (!m_ads) {
    m_ads = Add<TestAds>(m_name);
    // Taken out of the object it was added under, so that it doesn't go when that one is
    // destroyed.
    m_ads->object().SetParent(nullptr);
    m_ads->object().KeepAcrossScenes();
  }
  done();
}

// --- Its screens ---

void TestAds::Build() {
  Add<Canvas>("Advertisements", {.order = ScreenOrder::Advertisements}, [this] {
    const Image::Settings strip{
        .at = At::AcrossBottom(), .size = {0, 100}, .colour = Colours::White, .catchesPointers = true};
    m_banner = Add<Image>("Banner", strip, [] {
                 Add<Row>({.gap = 20}, [] {
                   Add<Image>({.size = {72, 72}, .sprite = "gift"});
                   Add<Text>({.text = kLabel, .textSize = 34, .colour = Colours::Slate});
                 });
               }).object();
    const Image::Settings card{.at = At::TopLeft(24, 24),
                               .size = {600, 500},  // as large as a real one can be
                               .colour = Colours::White,
                               .box = {.round = 24, .rim = 6, .rimColour = Colours::Violet},
                               .catchesPointers = true};
    m_mrec = Add<Image>("Rectangle", card, [] {
               Add<Column>({.gap = 28}, [] {
                 Add<Image>({.size = {260, 260}, .sprite = "gift"});
                 Add<Text>({.text = kLabel, .textSize = 46, .colour = Colours::Slate});
               });
             }).object();
    m_fullScreen =
        Add<Image>("Full screen", {.at = At::Fill(), .colour = Colours::Purple, .catchesPointers = true}).object();
  });
  // What is added from here on belongs to the full screen, and so appears and vanishes with it.
  const Inside screen(*m_fullScreen);
  Add<Rays>({.at = {0, 150}});
  Add<Column>({.gap = 44}, [this] {
    m_picture = Add<Image>({.size = {400, 350}});
    m_name = Add<Text>({.size = {660, 110}, .textSize = 84, .outline = 8});
    m_click = Add<ButtonEffectLogic>({.size = {400, 120}, .text = kMore, .colour = Colours::Green});
  });
  Add<Column>({.at = At::Bottom(48), .gap = 6}, [this] {
    Add<Text>({.text = kLabel, .textSize = 30});
    m_placement = Add<Text>({.textSize = 24});
  });
  const List::Settings clock{
      .at = At::TopLeft(32, 32), .padding = 24, .colour = Colours::Ink.WithAlpha(0.5f), .box = {.round = 44}};
  Add<Row>("Clock", clock, [this] { m_countdown = Add<Text>({.textSize = 40}); });
  m_close = Add<ButtonEffectLogic>(
      "Close advertisement", {.at = At::TopRight(32, 32), .size = {96, 96}, .icon = "close", .colour = Colours::Red});
  // All three start hidden: Present switches the full screen, ShowBesideGame the other two.
  for (const Ref<Object>& part : {m_fullScreen, m_banner, m_mrec}) part->SetActive(false);
}

void TestAds::Wake() {
  // The button only sets a flag. Present waits for it and does the closing itself, so that the
  // events keep their order.
  m_close->OnClick.Add(*this, [this] { m_closed = true; });
  m_close->With<TappedByKey>();
  m_click->OnClick.Add(*this, [this] { ShowClicked(true); });
}

// Serves the tap as well as the reset at the start of Present. The button goes off with the first
// tap, and the Clicked event waits until the advertisement is closed.
void TestAds::ShowClicked(bool clicked) {
  m_clicked = clicked;
  m_click->SetText(clicked ? "Thank you!" : kMore);
  m_click->SetInteractable(!clicked);
}

void TestAds::Load(AdNetwork& network, AdFormat format, const std::string& adUnitId) {
  Advertisement& slot = Slot(format);
  slot.ready = false;
  slot.info = {.adUnitId = adUnitId, .format = format, .networkName = network.Name(), .revenue = kAdSettings->revenue};
  // While a fetch is running, another Load only replaces the slot's info. The running Fetch then
  // answers for both, with a single event that carries the newer adUnitId if it succeeds.
  if (!std::exchange(slot.loading, true)) Start(Fetch(network, format));
}

Routine TestAds::Fetch(AdNetwork& network, AdFormat format) {
  co_await RealSeconds(kAdSettings->loadSeconds);
  Advertisement& slot = Slot(format);
  // Cleared before the events are raised, so that a listener can call Load again from within them
  // and start a new fetch.
  slot.loading = false;
  if (Happens(kAdSettings->nothingToOffer)) {
    network.On(format).LoadFailed.Raise({"NO_FILL", "there is nothing to offer"});
  } else {
    slot.ready = true;
    // A banner that was asked for before it was loaded appears now.
    ShowBesideGame(format);
    network.On(format).Loaded.Raise(slot.info);
  }
}

void TestAds::Show(AdNetwork& network, AdFormat format, const std::string& placement) {
  Advertisement& slot = Slot(format);
  slot.wanted = true;
  if (format == AdFormat::Banner || format == AdFormat::MRec) return ShowBesideGame(format);
  slot.info.placement = placement;
  // The order matters: ready is taken away first, so a failed showing uses the advertisement up
  // too and a new Load is needed. A held pause means that another one is on the screen. Chance is
  // asked last, only when nothing else stands in the way.
  if (!std::exchange(slot.ready, false) || m_pause.Held() || Happens(kAdSettings->failsToShow))
    network.On(format).DisplayFailed.Raise({"NOT_SHOWN", "it can't be shown now"}, slot.info);
  else
    Start(Present(network, slot.info));
}

void TestAds::Hide(AdFormat format) {
  // ready stays as it is, so a later Show brings a loaded banner back without another Load.
  Slot(format).wanted = false;
  ShowBesideGame(format);
}

void TestAds::ShowBesideGame(AdFormat format) {
  const bool shown = Slot(format).wanted && Slot(format).ready;
  if (format == AdFormat::Banner) m_banner->SetActive(shown);
  if (format == AdFormat::MRec) m_mrec->SetActive(shown);
}

// The game and its sound stand still. A rewarded one can be closed early, without the reward.
Routine TestAds::Present(AdNetwork& network, AdInfo info) {
  // info is a copy of the slot's, since a Load during the showing rewrites the slot and these
  // events must still speak of the one on the screen.
  AdNetwork::Events& events = network.On(info.format);
  const bool rewarded = info.format == AdFormat::Rewarded;
  const std::vector<MiniGameData>& games = kMiniGames->miniGameList;
  // Goes round the list: with 3 games the showings take 0, 1, 2 and then 0 again. The list must
  // hold at least one game, as the remainder by 0 is undefined.
  const MiniGameData& game = games[m_shown++ % games.size()];
  m_pause.Hold();
  // Both marks are left over from the showing before; an old m_closed would end this one at once.
  m_closed = false;
  ShowClicked(false);
  m_picture->SetSprite(game.gameIcon);
  m_name->SetText(game.name);
  m_placement->SetText(info.placement);
  // Other formats get the close button only after the countdown.
  m_close->object().SetActive(rewarded);
  m_fullScreen->SetActive(true);
  Touches::Cover(*m_fullScreen);
  events.Displayed.Raise(info);
  // Paid on display, so closing early costs the reward but not the revenue.
  events.RevenuePaid.Raise(info);

  // A countdown of 5 shows 5 down to 1, each for a second of real time, as the game's own time is
  // held. Closing ends the wait and the loop.
  for (int left = kAdSettings->countdown; left > 0 && !m_closed; --left) {
    m_countdown->Format(rewarded ? "Reward in {0}" : "{0}", left);
    const double next = Time::RealNow() + 1;
    co_await Until([this, next] { return m_closed || Time::RealNow() >= next; });
  }
  // Settled before the wait below, after which m_closed is true in any case.
  const bool earned = rewarded && !m_closed;
  m_countdown->SetText(rewarded ? "Reward earned!" : "Thanks for watching!");
  m_close->object().SetActive(true);
  if (earned) events.RewardReceived.Raise(info);
  co_await Until([this] { return m_closed; });

  m_fullScreen->SetActive(false);
  // Released before the last events, so that a listener to Hidden can show the next advertisement;
  // Show refuses while the pause is held.
  m_pause.Release();
  if (m_clicked) events.Clicked.Raise(info);
  events.Hidden.Raise(info);
}

// --- Which network there is ---

namespace {

// The static within the function is made at the first call, so it is there even for code that runs
// before main. Index 1 is the network for opening the game.
std::unique_ptr<AdNetwork>& NetworkFor(bool appOpen) {
  static std::unique_ptr<AdNetwork> networks[2];
  return networks[appOpen];
}

AdNetwork& Get(bool appOpen) {
  auto& network = NetworkFor(appOpen);
  // Made when first asked for, and again after Use was given none.
  if (!network) network = std::make_unique<TestAdNetwork>(appOpen ? "test-open" : "test");
  return *network;
}

}  // namespace

AdNetwork& AdNetwork::Mediation() { return Get(false); }
AdNetwork& AdNetwork::AppOpen() { return Get(true); }
void AdNetwork::Use(std::unique_ptr<AdNetwork> mediation, std::unique_ptr<AdNetwork> appOpen) {
  // The former network is destroyed here, so references got earlier from Mediation or AppOpen
  // mustn't be used any more, and listeners added to it are gone.
  NetworkFor(false) = std::move(mediation);
  NetworkFor(true) = std::move(appOpen);
}
