#pragma once

#include "collections/zones/MapController.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/money/PriceButton.h"
#include "ui/popups/BasePopup.h"

// One of the maps: its picture, and what it takes to get there.
class MapButton : public Component {
 public:
  Event<MapButton&> OnClick;
  int mapID = 0;
  bool isUnLocked = false;

  void Build();
  void Init(int map, const TeleportLocation& data);
  void SetWidth(float width);
  void ShowState(bool isHere, const std::string& about, const Ref<MoneyController>& cups);
  const TeleportLocation& Location() const { return *m_locationData; }

 private:
  const TeleportLocation* m_locationData = nullptr;
  Ref<Image> m_image;
  Ref<Text> locationName, m_about;
  Ref<PriceButton> teleportButton;
};

// The maps of a game. A locked one is opened with cups; a second tap leads there.
class MapPopup : public BasePopup {
 public:
  Ref<MapController> mapController;
  Ref<MoneyController> cupMoney;

  void Build() { AddMaps("Maps", "A new map pays more."); }
  void Init() override;
  void Show() override;
  bool CanOpenOne() const;  // the player has the cups for a locked one, and is ready for it

 protected:
  void AddMaps(const std::string& title, const std::string& about);

  // Each game keeps its own, unless it shares them with others.
  virtual bool IsUnlocked(int map) const;
  virtual void Unlock(int map);
  virtual std::string About(int /*map*/) const { return ""; }  // what else counts there
  virtual bool IsReadyFor(int /*map*/) const { return true; }  // else nothing calls him there yet

 private:
  void Choose(MapButton& button);
  void ShowStates();

  Ref<Object> contentTransform;
  Ref<MapButton> m_template;
  std::vector<Ref<MapButton>> m_buttons;
};
