/*
 * Sets up a small field in which items can be picked up, kept and used. The scene makes the player
 * and its hand first, then the bag with its screen and the templates for three items, and at last
 * a key to take from the ground. `Finder` sits on the bag and adds the other two items when it
 * begins.
 */
#include "characters/player/PlayerRig.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/interface/Canvas.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/items/InventoryManager.h"
#include "gameplay/items/ItemRollButton.h"

namespace {

const Asset<ItemDatabase> kItems("yard_items");

// Has found all but the key in the grass.
class Finder : public Component {
 protected:
  void Begin() override {
    // These names are also keys of `m_templates` in the scene, so change them in both places.
    for (const char* item : {"Spring shoes", "Fast socks"}) InventoryManager::Instance->AddItem(item);
  }
};

}  // namespace

// A bag with two things in use, and a key that lies before the player.
SCENE(gallery_items) {
  PersistentAppRoot::Ensure();
  Add<IndicatorController>("Indicators");
  auto& ground = Add<MeshRenderer>("Ground", {.at = {0, -0.5f, 0}});
  ground.Show(Shapes::Box({80, 1, 80}), Colours::Grass);
  ground.With<BoxCollider>().SetSize({80, 1, 80});
  Object& player = AddPlayer().character;
  auto& hand = AddObject("Hand", {.at = {0.45f, 0.5f, 0.2f}});
  hand.SetParent(&player, Keep::LocalPlace);
  player.With<PlayerHolder>().handPoint = hand.transform();

  auto& bag = Add<InventoryManager>("Bag");
  bag.itemDatabase = kItems;
  Add<Canvas>("Screen", {}, [&bag] {
    bag.ui = Add<InventoryUI>("Items");
    Add<ItemRollButton>("Offer", {.at = At::Right(36)}).itemDatabase = kItems;
  });
  {
    // Counts only for this block: the key that lies in the field is made after its end.
    const AsTemplate kept;
    auto& key = Add<MeshRenderer>("Key");
    key.Show(Shapes::Box({0.1f, 0.1f, 0.5f}), Colours::Gold);
    bag.m_templates["Key"] = key.With<ItemKey>();
    bag.m_templates["Spring shoes"] = Add<G4_ItemJumpHigh>("Shoes");
    bag.m_templates["Fast socks"] = Add<G4_ItemSpeed>("Socks");
  }

  auto& key = Add<MeshRenderer>("Key", {.at = {-1.6f, 0.3f, 3.5f}});
  key.Show(Shapes::Box({0.2f, 0.2f, 1}), Colours::Gold);
  // The trigger reaches 1.5 m from the key to each side, so it is entered well before the key is
  // touched.
  auto& reach = key.With<BoxCollider>();
  reach.SetSize({3, 3, 3});
  reach.SetTrigger();
  auto& pickup = key.With<KeyPickup>();
  pickup._triggerBox = key.With<TriggerRelay>();
  pickup.actionName = "Take";
  bag.With<Finder>();
}
