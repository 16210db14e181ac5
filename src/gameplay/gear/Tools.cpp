/*
 * Puts together the player's gear controller, toolbar, gear table and, if there is money, the shop
 * and the popup for unlocking. AddTools builds and links them; ToolsStart later reloads the table
 * and has the toolbar read it.
 */
#include "gameplay/gear/Tools.h"

#include "engine/interface/Canvas.h"
#include "gameplay/gear/FlightButtons.h"
#include "ui/UIController.h"

namespace {

// Reads which tools the player has, before the shop lists them.
class ToolsStart : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  Ref<PlinthToolBar> m_toolbar;

 protected:
  void Wake() override {
    GearDataManager::Init();
    Get<GearDataManager>().Reload();
  }
  // Wake has reloaded the table by now, which Refresh relies on.
  void Begin() override { m_toolbar->Refresh(); }
};

}  // namespace

Tools AddTools(UIController& popups, const Tools::Settings& settings) {
  Tools tools;
  {
    // The scope closes before the canvas is added, so only the gears are made inside the
    // character.
    const Inside character(settings.character);
    tools.gears = Add<GearController>("Gears");
  }
  // Above the areas for stick and view, below whatever else the screen shows.
  auto& canvas = Add<Canvas>("Equipment", {.order = -5}, [&] {
    tools.toolbar = Add<PlinthToolBar>("Toolbar", {.at = At::BottomLeft(20, 112), .gears = tools.gears});
    Add<FlightButtons>("Flight", {.character = settings.character});
  });
  tools.toolbar->m_gearTemplates = settings.forAds;
  tools.toolbar->m_trialSeconds = settings.trialSeconds;
  auto& data = canvas.With<GearDataManager>();
  data.gearDataManager = settings.gears;
  canvas.With<ToolsStart>().m_toolbar = tools.toolbar;

  // The shop reference stays empty then, so callers must check it.
  if (!settings.money) return tools;
  tools.shop = popups.AddPopup<GearShopPopup>();
  tools.shop->m_gearDataController = data;
  tools.shop->m_toolbar = tools.toolbar;
  tools.shop->m_moneyController = settings.money;
  popups.AddPopup<UnlockGearPopup>().m_toolBar = tools.toolbar;
  return tools;
}
