/*
 * Builds the gifts, the wheel and the free offer, and wires them to each other and to the wallet.
 * The wheel and the offer both get a reference to the gifts popup, which pays rewards out. The
 * clock for the gifts sits on the wallet's object, so it doesn't depend on the popup being open.
 */
#include "collections/Rewards.h"

#include "collections/CollectionDataManager.h"
#include "collections/MoneyFailureNotifier.h"
#include "ui/UIController.h"

namespace {

// The click keeps its own Ref to the popup, because it runs after this function has returned.
ButtonEffectLogic& AddOpener(const char* name, Sprite icon, BasePopup& popup) {
  return Add<ButtonEffectLogic>(
      name,
      {.size = {104, 104}, .icon = icon, .colour = Colours::White, .click = [popup = Ref(popup)] { popup->Show(); }});
}

}  // namespace

// Wallet::Build must have run before: the controllers and gain effects are copied here, and the
// notifier is looked up.
Rewards AddRewards(UIController& popups, Wallet& wallet, const Rewards::Settings& settings) {
  Rewards all{wallet};
  const Inside screen(*popups.object().Parent());
  Object& buttons = Add<Column>("Rewards", {.at = settings.at}).object();
  wallet.With<CollectionDataManager>();

  all.gifts = popups.AddPopup<RewardItemManager>();
  all.gifts->m_rewardData = settings.gifts;
  all.gifts->m_coin = wallet.coins;
  all.gifts->m_gem = wallet.gems;
  all.gifts->m_coinAnim = wallet.coinGain;
  all.gifts->m_gemAnim = wallet.gemGain;
  wallet.With<GiftClock>().m_gifts = all.gifts;
  all.wheel = popups.AddPopup<LuckySpin>();
  all.wheel->m_rewardData = settings.wheel;
  all.wheel->m_rewardPopup = all.gifts;
  all.wheel->m_gemController = wallet.gems;
  all.offer = popups.AddPopup<FreePopup>();
  all.offer->m_rewardManager = all.gifts;
  wallet.Get<MoneyFailureNotifier>().m_freePopup = all.offer;

  const Inside inside(buttons);
  all.giftsButton = AddOpener("Gifts", "gift", *all.gifts);
  all.wheelButton = AddOpener("Lucky wheel", "wheel", *all.wheel);
  const Inside badge(*all.giftsButton);
  all.gifts->m_counter = Add<RedNoticeBadge>("Ready");
  return all;
}
