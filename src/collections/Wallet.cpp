/*
 * Builds the counters for coins, gems and, if wanted, cups, together with the components that work
 * on them. AddCounter makes one row with its controller, view and gain effect, and Build keeps the
 * references and hands the controllers to the save binder and the failure notifier. Without cups,
 * those two are given an empty reference.
 */
#include "collections/Wallet.h"

#include "collections/MoneyFailureNotifier.h"
#include "collections/MoneySaveBinder.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Lists.h"
#include "engine/scenes/Scene.h"

namespace {

constexpr int kFlyingOrder = 90;  // above the popup that pays

// Rich counters shrink before they reach the menu.
class BesideMenu : public Component {
 protected:
  // Checked on each frame, since the width of the row changes with the amounts it shows.
  void Frame() override {
    constexpr float kMenu = 144;
    const Rect& counters = *object().rect();
    // For a parent 1000 wide and an AnchoredX of -28, the room is 1000 - 28 - 144 = 828; counters
    // 1035 wide are then scaled to 0.8.
    const float room = counters.ParentSize().x + counters.AnchoredX() - kMenu;
    // The inner bound avoids dividing by a width of zero, and the outer one keeps narrow counters
    // at their own size.
    const float scale = std::min(room / std::max(counters.Width(), 1.0f), 1.0f);
    if (transform().LocalScale().x != scale) transform().SetLocalScale(scale);
  }
};

struct Counter {
  Ref<MoneyController> money;
  Ref<MoneyGainEffect> gain;
};

Counter AddCounter(const char* name, Sprite icon, Object& flying,
                   MoneyController& (*add)(Object&) = Wallet::AddMoney<MoneyController>) {
  auto& counter = Add<Row>(
      name, {.size = {0, 68}, .gap = 8, .padding = 12, .colour = Colours::Ink.WithAlpha(0.75f), .box = {.round = 34}});
  const Inside inside(counter);
  const Image& picture = Add<Image>("Icon", {.size = {48, 48}, .sprite = icon});
  MoneyController& money = add(counter.object());
  money.m_icon = icon;
  money.m_view = counter.With<MoneyView>();
  money.m_view->m_totalCoinTxt = Add<Text>("Amount", {.text = "0", .textSize = 36});
  auto& gain = counter.With<MoneyGainEffect>();
  gain.m_controller = money;
  gain.m_moneyTarget = picture.transform();
  gain.m_playSound = true;
  // The flying icons are built under the other canvas instead of in the row, so they are drawn at
  // its order.
  const Inside screen(flying);
  gain.AddIcons(icon);
  return {money, gain};
}

}  // namespace

void Wallet::Build(const Settings& settings) {
  Rect::Of(*this).Hang(At::Fill(), {});
  // Made before the counters, because AddCounter puts their icons into it.
  Rect& flying = Add<Rect>("Flying", {});
  flying.With<Canvas>().SetOrder(kFlyingOrder);
  Add<Row>("Counters", {.at = settings.at, .gap = 12}, [&] {
    const Counter coin = AddCounter("Coins", "coin", flying.object(), settings.addCoins),
                  gem = AddCounter("Gems", "gem", flying.object());
    coins = coin.money;
    coinGain = coin.gain;
    gems = gem.money;
    gemGain = gem.gain;
    if (!settings.cups) return;
    const Counter cup = AddCounter("Cups", "trophy", flying.object());
    cups = cup.money;
    cupGain = cup.gain;
  }).With<BesideMenu>();
  coins->m_defaultValue = settings.firstCoins;
  auto& saves = With<MoneySaveBinder>();
  saves.m_coinMoney = coins;
  saves.m_gemMoney = gems;
  saves.m_cupMoney = cups;
  auto& shortOf = With<MoneyFailureNotifier>();
  shortOf.m_coin = coins;
  shortOf.m_gem = gems;
  shortOf.m_cup = cups;
}
