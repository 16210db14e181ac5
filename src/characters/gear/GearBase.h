#pragma once

#include "characters/gear/EquipGraphics.h"
#include "characters/gear/PlinthSlotType.h"
#include "engine/events/Event.h"
#include "engine/scenes/Scene.h"

class GearController;

// Something that a character holds or wears: a tool, a carpet, what he carries. It joins a character once, hidden
// (GearController::Attach), and is put on and off from then on. A new tool overrides what it needs:
//
//   Add<SpeedCoilGear>({.model = "speed-coil", .slot = PlinthSlotType::HAND_LEFT, .bodypart = "left hand"});
class GearBase : public Component {
 public:
  static constexpr int kRightHandLayer = 1, kLeftHandLayer = 4;  // of characters' animations

  struct Settings {
    std::string model;
    PlinthSlotType slot = PlinthSlotType::HAND_RIGHT;
    std::string bodypart = "right hand";  // of the figure
    Vec3 at{0};                           // on that part
    Vec3 turn{0};
    int heldLayer = 0;  // of the animator, shown while it is worn; 0: none
  };
  void Build(const Settings& settings);

  std::string id;  // in the gear table; may be empty
  PlinthSlotType EquipSlot = PlinthSlotType::HAND_RIGHT;
  std::string m_equipBodypart;
  Ref<Transform> m_equipGraphic;  // what is seen of it
  bool HasOverrideAnim = false;
  int m_overrideMaskIndex = 1;  // a layer of the animator
  std::vector<OverrideAnimInfo> m_overrideAnims;
  Event<bool> OnEquipState;  // on or off
  Event<bool> OnAddedState;  // false: it has left the toolbar
  bool UseLocalPos = false;  // else it keeps the place where it was when it joined
  Vec3 m_localPos{0};
  Vec3 m_localRot{0};
  bool hasActionClick = false;  // can be used with a button
  bool CanEquip = true;

  bool IsEquipped() const { return m_equipped; }
  void Attach(EquipGraphics& graphics);  // see GearController::Attach

  virtual void Tick(float /*dt*/) {}  // worn, in a slot that updates
  virtual void ClearOverrideAnim(EquipGraphics& graphics);
  virtual void OnSetup() {}  // it has joined the character for good
  virtual void Unequip();
  virtual void Use() {}
  virtual void ShowEquipped(EquipGraphics& graphics);
  virtual void Equip();

 protected:
  Object& Character() const;  // whose it is
  // What the character must have for it: without, a log line says so, and the gear can't be put on.
  template <class T>
  Ref<T> Need() {
    Ref<T> found = Character().FindBelow<T>(Search::All);
    if (!found) Miss(ComponentType::Of<T>().name);
    return found;
  }
  AnimatorRef m_animator;  // the character's

  void Destroyed() override;

 private:
  friend class GearController;
  void Miss(const std::string& what);

  Ref<GearController> m_controller;
  bool m_equipped = false;
};
