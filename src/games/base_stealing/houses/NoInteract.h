#pragma once

#include "engine/objects/Component.h"

class BaseManager;

enum class InteractResult { None, Done, BuyDone, Fail, FullSlot, NoMoney };
enum class ButtonInteractType { Default, Buy, Sell, Ads, Steal };  // what the button on the nearest creature does

// Something that characters do something with. This one does nothing by itself.
class NoInteract : public Component {
 public:
  // `who` is the house of whoever does it; `isAds`: an advertisement was watched for it.
  virtual InteractResult Interact(BaseManager& /*who*/, bool /*isAds*/) { return InteractResult::None; }
  virtual void Interact() {}
};
