/*
 * Puts together the interface of the money run and ties it to the world: counters, popup openers,
 * ad offers, shops, the free giant's clock and the lessons. AddMoneyRunScreen first lays the
 * permanent parts on the canvas below the popups, then builds the popups and hands the shop and
 * its first zone on to the lessons. Many helpers add to whatever parent is current, so the Inside
 * scopes decide where things land. Later updates arrive through events, mainly those of
 * G67_DollarsManager, which has to exist when the components begin.
 */
#include "characters/moving/PlinthMovementState.h"
#include "core/ScreenOrder.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "engine/data/Texts.h"
#include "engine/interface/Lists.h"
#include "gameplay/gear/Tools.h"
#include "gameplay/screen/G67_TimedAdButton.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "gameplay/screen/ShieldButton.h"
#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/MoneyRun.h"
#include "games/money_run/bridge/Plaza.h"
#include "games/money_run/bridge/VaultGoal.h"
#include "games/money_run/runners/G67_CharacterHeal.h"
#include "games/money_run/screen/G67_BoostAdButton.h"
#include "games/money_run/screen/G67_CapWarningIcon.h"
#include "games/money_run/screen/G67_DollarUI.h"
#include "games/money_run/screen/G67_Free999UI.h"
#include "games/money_run/screen/G67_HealBarUI.h"
#include "games/money_run/screen/G67_ItemsAds.h"
#include "games/money_run/screen/G67_MiniMap.h"
#include "games/money_run/screen/G67_QuestUI.h"
#include "games/money_run/screen/G67_RebirthUI.h"
#include "games/money_run/screen/G67_UIKey.h"
#include "games/money_run/screen/G67_UiStats.h"
#include "games/money_run/screen/G67_WorldUI.h"
#include "ui/lessons/HintGesture.h"
#include "ui/lessons/LessonPlate.h"
#include "ui/markers/GoalMarker.h"
#include "ui/money/ShortNumberFormat.h"

// What the player sees over the bridge: what he has, what he can open, and what he is told.

namespace {

const Asset<Kestrin_StepTutorData_SO> kLessons("money_run_lessons");
const Asset<GearDataManager_SO> kGears("gears_money_run");
constexpr Vec2 kButton{104, 104};

// Thanks whoever stays.
class Thanks : public Component {
 protected:
  void Begin() override {
    constexpr float kEvery = 50, kSeconds = 5;
    Every(kEvery, [] { G67_NotifyManager::ShowTopNotice("Thanks for playing!", Colours::White, kSeconds); });
  }
};

// --- What he has ---

// On icons that fly to a counter, whenever there is more to count.
class Gain : public FlyingIcons {
 public:
  // A pointer to a member event lets one class serve both dollars and cups. AddGain has to set it
  // before Begin dereferences it.
  Event<> G67_DollarsManager::*m_gained = nullptr;

 protected:
  void Begin() override {
    (*G67_DollarsManager::Instance.*m_gained).Add(*this, [this] { Play(); });
  }
};

void AddGain(const char* name, Sprite icon, int count, const Ref<Transform>& counter,
             Event<> G67_DollarsManager::*gained) {
  Rect& flying = Add<Rect>(name, {});
  // This order lies between the notices, which AddLessons puts at Popups - 20, and Popups itself.
  flying.With<Canvas>().SetOrder(ScreenOrder::Popups - 10);
  auto& gain = flying.With<Gain>();
  gain.m_gained = gained;
  gain.m_moneyTarget = counter;
  // Without this scope the icons would become children of the caller's parent and not of this
  // canvas.
  const Inside inside(flying);
  gain.AddIcons(icon, count);
}

void AddCounters() {
  const auto& money = Add<G67_DollarUI>("Money", {});
  {
    // The warning becomes a child of the dollar icon, so its offset counts from that icon's bottom
    // left corner.
    const Inside icon(money.m_dollarIcon->object());
    Add<G67_CapWarningIcon>("Full purse", {.at = At::BottomLeft(-26, -34)});
  }
  Add<G67_HealBarUI>("Health", {.at = At::TopLeft(172, 54)});
  Add<G67_MiniMap>("Race");
  AddGain("Dollars", "bill", 6, money.m_dollarIcon, &G67_DollarsManager::OnDollarsGained);
  AddGain("Cups", "trophy", 3, money.m_cupIcon, &G67_DollarsManager::OnCupsGained);
}

// --- What he can open ---

ButtonEffectLogic& AddOpener(const char* name, Sprite icon, Colour colour, BasePopup& popup) {
  return Add<ButtonEffectLogic>(
      name, {.size = kButton, .icon = icon, .colour = colour, .click = [popup = Ref(popup)] { popup->Show(); }});
}

// The left column opens popups about the player, and the right one holds his shield and the ad
// buttons. Both popups are made first, because the openers keep a Ref to them.
void AddButtons(UIController& popups, G67_CharacterHeal& health) {
  auto& rebirth = popups.AddPopup<G67_RebirthUI>();
  auto& stats = popups.AddPopup<G67_UiStats>();
  Add<Column>("Him", {.at = At::TopLeft(28, 156), .gap = 20}, [&] {
    const auto& button = AddOpener("Rebirth", "rebirth", Colours::Purple, rebirth);
    AddOpener("You", "muscle", Colours::Teal, stats);
    auto& hints = Add<HintGesture>("Hints");
    hints.CheckCooldown = 20;  // with a full purse, he runs for nothing
    // True from the exact cost on: at a cost of 1000, a purse of 1000 brings the hint to the
    // Rebirth button, and 999 doesn't.
    hints.m_rows = {{[] { return G67_DollarsManager::Instance->Dollars() >= G67_Rebirth::Instance->GetRebirthCost(); },
                     button.transform()}};
  });
  Add<Column>("Help", {.at = At::TopRight(28, 156), .gap = 20}, [&health] {
    // Handed to the health component, which holds the reference from here on.
    health.m_shield = Add<ShieldButton>("Shield", {.size = kButton});
    health.m_shield->m_shieldDuration = 60;
    Add<G67_TimedAdButton>("Twice as fast", {.size = kButton});
    Add<G67_BoostAdButton>("Twice the pay", {.size = kButton, .icon = "bill"});
  });
}

// --- Offers ---

G67_ADsPopup& AddOffer(UIController& popups, const char* name, const G67_ADsPopup::Offer& offer,
                       std::function<void()> accept) {
  auto& popup = popups.AddPopup<G67_ADsPopup>();
  // Up to three offers share this popup class, so the name tells their objects apart.
  popup.object().SetName(name);
  popup.SetOffer(offer, std::move(accept));
  return popup;
}

// For whoever can't pay: a quarter of what a rebirth costs.
class DollarOffer : public Component {
 public:
  Ref<G67_ADsPopup> m_popup;

  // The amount is worked out again at the tap and not taken from the text. The two agree as long
  // as the rebirth cost hasn't changed in between.
  void Accept() { G67_DollarsManager::Instance->WatchAdForDollars(Amount()); }

 protected:
  void Begin() override {
    G67_DollarsManager::Instance->OnTooPoor.Add(*this, [this] {
      if (!Utils_UIController::on_off_reward_button()) return;
      // Replaces the blank text given in AddOffers, each time the offer opens, because the amount
      // follows the current rebirth cost.
      m_popup->SetAbout(Format("Not enough dollars? Here are {}!", ShortNumberFormat::Format(Amount())));
      m_popup->Show();
    });
    // Dollars gained while the offer is open close it, whether they come from the ad or from
    // elsewhere.
    G67_DollarsManager::Instance->OnDollarsGained.Add(*this, [this] {
      if (m_popup->isShow) m_popup->Hide();
    });
  }

 private:
  // Fractions are dropped: a cost of 1000 gives 250, and so does 1001.
  static int64_t Amount() { return G67_Rebirth::Instance->GetRebirthCost() / 4; }
};

void AddOffers(const MoneyRun& run) {
  UIController& popups = *run.screen.popups;
  Object& offers = AddObject("Offers");

  // The popup's callback holds a plain reference to this component, so the Offers object has to
  // live as long as the popup can be tapped. The same goes for the item offer below.
  auto& dollars = offers.With<DollarOffer>();
  dollars.m_popup =
      AddOffer(popups, "Dollar offer", {"Free dollars", "bill", " ", "Take them"}, [&dollars] { dollars.Accept(); });

  if (Utils_UIController::on_off_reward_button()) {  // else it would never open
    auto& gallery = money_run::AddGallery();
    gallery._ADsPopup =
        AddOffer(popups, "Gallery offer",
                 {"VIP gallery", "star", "Ten banknotes behind glass, where no giant gets you.", "Open it"},
                 [&gallery] { ShowRewardedFor(gallery, where::rw_unlocked_vip_zone, &G67_EntryVipZone::OpenVipZone); });
    // Adds the gallery's barrier to what the player's own movement states ignore, as it would
    // otherwise hold him back along with the bots.
    for (auto* state : run.player.character.FindAll<PlinthMovementState>())
      state->IgnoredColliders.emplace_back(gallery.m_keepsBotsOut);
  }

  // Comes before the item offer, which needs the toolbar made here.
  const Tools tools = AddTools(popups, {.character = run.player.character, .gears = kGears});
  auto& item = offers.With<G67_ItemsAds>();
  item.m_BlockToolBar = tools.toolbar;
  // A reference and not a copy: the offer is given c_str pointers into these strings, and those of
  // a local copy would dangle once the function returns. The stands take their model from the same
  // data, so they match the offer.
  const GearToolData& tool = kGears->gearsData[G67_ItemsAds::kTool].gearsData;
  item._ADsPopup = AddOffer(popups, "Item offer", {tool.m_name.c_str(), tool.m_icon, tool.m_content.c_str(), "Watch"},
                            [&item] { item.WatchAdForItem(); });
  // Each map gets its own stand, but they share one popup. The list takes the parent of the
  // returned stand's object.
  for (const auto& map : run.bridge.maps) {
    auto& stand = money_run::AddItemStand(map.at + money_run::kItemStand, tool.m_icon.ModelName());
    stand.m_popup = item._ADsPopup;
    item.m_stands.emplace_back(*stand.object().Parent());
  }
}

// --- Shop, maps and giants ---

Ref<PopupZone> AddShops(const MoneyRun& run, G67_ShopDollarUI& shop) {
  auto& maps = run.screen.popups->AddPopup<G67_WorldUI>();
  // Keeps the zone on the first map, where the lessons lead. It would stay empty without maps, and
  // AddLessons dereferences it, so there has to be at least one.
  Ref<PopupZone> first;
  for (const auto& map : run.bridge.maps) {
    auto& zone = money_run::AddShop(map.at + money_run::kShop);
    zone.m_popup = shop;
    if (!first) first = zone;
    money_run::AddMapBoard(map.at + money_run::kWorldPanel).m_popup = maps;
  }
  return first;
}

// One clock serves all maps: it has a text at each summoning pad, tells each summon zone when its
// readiness changes, and restarts once the summon bar is filled.
void AddFreeGiant(const MoneyRun& run) {
  auto& clock = Add<G67_Free999UI>("Free giant");
  for (const auto& map : run.bridge.maps)
    clock.m_texts.emplace_back(money_run::AddClock(map.at + money_run::kSummoningPad));
  for (const auto& zone : run.bridge.summonZones) clock.OnReadyChanged.Add(*zone, &G67_SummonZone::SetReady);
  run.summonBar.OnFilled.Add(clock, &G67_Free999UI::Restart);
}

// --- Lessons ---

void AddLessons(const MoneyRun& run, G67_ShopDollarUI& shop, const Ref<PopupZone>& shopZone) {
  // The arrows start from the player, and their target is the shop zone found by AddShops.
  auto& way = Add<G67_Direction>("Way");
  way.AddArrows(run.player.character.transform());
  way._Shop = shopZone->transform();

  auto& lessons = Add<G67_TutorialSteps>("Lessons");
  lessons.direction = way;
  lessons.m_lines = kLessons->data;
  lessons.m_shop = shop;
  lessons.m_notes = money_run::AddLessonNotes();

  Object& vault = AddObject("Reach the vault", {.at = run.bridge.world->m_maps.front().end->Position()});
  MarkGoal(vault, {.icon = "trophy", .colour = Colours::Gold});

  // Above all notices, and with them above the shop.
  G67_NotifyManager& notices = *run.screen.notices;
  notices.With<Canvas>().SetOrder(ScreenOrder::Popups - 20);
  // The goal plate joins the parent of the first top notice, so the list of top notices must not
  // be empty here.
  const Inside inside(*notices._notifiesTop.front()->object().Parent());
  Text& text = AddLessonPlate("Goal");
  // Puts the plate before its siblings, ahead of the notices that were there already.
  text.object().Parent()->MoveFirst();
  // Sits on the same object as the lessons and gets all it works with here: plate, text, player,
  // mark and shop zone.
  auto& goal = lessons.With<VaultGoal>();
  goal.m_plate = *text.object().Parent();
  goal.m_text = text;
  goal.m_player = run.player.character;
  goal.m_mark = vault;
  goal.m_shopZone = shopZone;
  notices.With<Thanks>();
}

}  // namespace

// The order matters: the shop has to exist before AddShops links the zones to it, and AddLessons
// needs both the shop and the first zone. The health component is fetched early, as it receives
// the shield button and, at the end, the revive popup.
void AddMoneyRunScreen(const MoneyRun& run) {
  UIController& popups = *run.screen.popups;
  auto& health = run.player.character.Get<G67_CharacterHeal>();
  {
    const Inside canvas(*run.screen.canvas);
    auto& screen = Add<Rect>("Money run", {.at = At::Fill()});
    screen.object().MoveFirst();  // below the popups
    const Inside inside(screen);
    AddCounters();
    AddButtons(popups, health);
    Add<G67_QuestUI>("Quest", {}).Init(Align::Centre);
  }
  popups.AddPopup<G67_UIKey>();
  auto& shop = popups.AddPopup<G67_ShopDollarUI>();
  const Ref<PopupZone> firstShop = AddShops(run, shop);
  AddFreeGiant(run);
  AddOffers(run);
  AddLessons(run, shop, firstShop);

  auto& revival = popups.AddPopup<Kestrin_RevivePopup>();
  revival.m_ogTimer = revival.m_displayTimer = 10;
  health._revicePopup = revival;
}
