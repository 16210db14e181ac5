#pragma once

#include "collections/shops/TB_UIShopSpeed.h"
#include "gameplay/using/EventInteract.h"
#include "ui/UIController.h"

// On something to use: it opens the shop for speed, wherever that is.
class SpeedShopOpener : public Component {
 protected:
  void Wake() override { Get<EventInteract>().InteractAction.Add(&UIController::ShowElement<TB_UIShopSpeed>); }
};
