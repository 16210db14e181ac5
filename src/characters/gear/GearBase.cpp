/*
 * Keeps whether a gear is worn, and hangs its look on a part of the character's figure. Attach
 * places the look, hidden unless the gear is worn already. Equip and Unequip then flip the worn
 * state and tell listeners, while ShowEquipped and ClearOverrideAnim switch the animation layer.
 * GearController calls these in a fixed order, and Destroyed goes through it too.
 */
#include "characters/gear/GearBase.h"

#include "characters/gear/GearController.h"
#include "engine/program/Log.h"

void GearBase::Build(const Settings& settings) {
  EquipSlot = settings.slot;
  m_equipBodypart = settings.bodypart;
  UseLocalPos = true;
  m_localPos = settings.at;
  m_localRot = settings.turn;
  // A heldLayer of 4 makes the gear override layer 4; with 0 it leaves the animator's layers
  // alone.
  HasOverrideAnim = settings.heldLayer > 0;
  m_overrideMaskIndex = settings.heldLayer;
  m_equipGraphic = Add<Figure>("Look", {.model = settings.model}).transform();
}

void GearBase::Attach(EquipGraphics& graphics) {
  m_animator = graphics.m_animator;
  if (!m_equipGraphic) return;
  Object& look = m_equipGraphic->object();
  if (Object* part = graphics.BodyPart(m_equipBodypart))
    look.SetParent(part);
  else
    Log::Warning("'{}' can't be worn: there is no '{}'", object().Name(), m_equipBodypart);
  look.SetActive(m_equipped);  // worn, it stays so when it joins again
  if (!UseLocalPos) return;
  // Comes after SetParent, because both values are measured from the body part.
  m_equipGraphic->SetLocalPosition(m_localPos);
  m_equipGraphic->SetLocalEulerAngles(m_localRot);
}

void GearBase::Equip() {
  m_equipped = true;
  OnEquipState.Raise(true);
}

void GearBase::ShowEquipped(EquipGraphics& graphics) {
  if (m_equipGraphic) m_equipGraphic->object().SetActive(true);
  if (HasOverrideAnim) graphics.ApplyOverrideAnims(m_overrideAnims, m_overrideMaskIndex);
}

void GearBase::ClearOverrideAnim(EquipGraphics& graphics) {
  if (HasOverrideAnim) graphics.ClearOverrideLayer(m_overrideMaskIndex);
}

void GearBase::Unequip() {
  m_equipped = false;
  OnEquipState.Raise(false);
  if (m_equipGraphic) m_equipGraphic->object().SetActive(false);
}

Object& GearBase::Character() const {
  // Before GearController::Attach has set m_controller, the parents are searched instead.
  const auto* controller = m_controller ? m_controller.Get() : object().FindInParents<GearController>();
  if (!controller) throw std::logic_error(fmt::format("the gear '{}' belongs to nobody", object().Name()));
  return controller->Character();
}

void GearBase::Miss(const std::string& what) {
  // GearController::Equip refuses the gear from now on, so a subclass's Equip can use what Need
  // returned without checking it.
  CanEquip = false;
  Log::Error("'{}' can't put on '{}' without a {}", Character().Name(), object().Name(), what);
}

// The character goes on without it, and without what it did to him.
void GearBase::Destroyed() {
  if (!m_controller) return;
  // Goes to TakeOff directly, because the controller's Unequip does nothing while its CanEquip is
  // false, and the gear is going away regardless.
  if (m_equipped) m_controller->TakeOff(*m_controller->FindSlot(EquipSlot), *this);
  OnAddedState.Raise(false);
  if (m_equipGraphic) m_equipGraphic->object().Destroy();
}
