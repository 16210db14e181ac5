#pragma once

#include "collections/Wallet.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/shops/TB_UIShopSpeed.h"

// What the player sees over the street: his money, popups, tools and buttons.
struct StreetScreen {
  Ref<Wallet> wallet;
  Ref<TB_UIShopSpeed> speed;
  Ref<RebirthScript> rebirth;
  Ref<Object> offers;  // buttons for which who still learns has no use
};
StreetScreen AddStreetScreen(Object& character);
