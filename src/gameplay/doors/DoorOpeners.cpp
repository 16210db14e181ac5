/*
 * Lets hands, keys, passers-by, switches and a keypad set doors or other things going. The door
 * openers call OpenDoor and leave the moving to Door. A used-up trigger is switched off as an
 * object, which also serves as the memory that it was used.
 */
#include "gameplay/doors/DoorOpeners.h"

#include "characters/moving/CarMovementState.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/Text.h"
#include "engine/maths/Random.h"
#include "gameplay/items/ItemBase.h"

#include <fmt/format.h>

namespace {

bool Drives(const Object& who) {
  const auto* car = who.Find<CarMovementState>();
  return car && car->IsOnCar;
}

}  // namespace

void InteractDoor::Wake() {
  InteractObj::Wake();
  if (!door) door = Get<Door>();
  door->OnOpened.Add(*this, [this] { _triggerBox->object().SetActive(false); });  // whoever has opened it
}

void InteractDoor::Interact() {
  // Being inside is asked first; the search for the player's object expects that there is one.
  if (!playerInside || Drives(*FindTagged(kPlayerTag))) return;
  InteractObj::Interact();
  door->OpenDoor();
}

void DoorLock::TriggerEntered(Collider& other) {
  Door& opened = door ? *door : Get<Door>();
  // An open door is left alone, so that no key is spent on it. Something with the tag but without
  // ItemBase opens it too, and is not used up.
  if (!other.HasTag(kHitTag) || opened.isOpened) return;
  opened.OpenDoor();
  if (auto* key = other.Find<ItemBase>()) key->Use();
}

void SwingDoor::Came(Collider&) {
  Door& swings = door ? *door : Get<Door>();
  // Also keeps it to one timer: whoever comes while it is open starts no second one.
  if (swings.isOpened) return;
  swings.OpenDoor();
  if (m_openSeconds > 0) After(m_openSeconds, &SwingDoor::Close);
}

void SwingDoor::Close() {
  constexpr float kLooksAgain = 0.5f;
  // With 5 seconds and a visitor who leaves after 5.2, it looks at 5, finds him, looks again at
  // 5.5 and shuts.
  if (!Inside().empty()) return void(After(kLooksAgain, &SwingDoor::Close));  // he would stand before it, shut out
  (door ? *door : Get<Door>()).CloseDoor();
}

void Switch::Interact() {
  if (!_triggerBox->object().Active()) return;  // it is pulled already
  InteractObj::Interact();
  // Switched off before anybody is told, so a listener can call EnableTrigger at once and the
  // switch stays ready.
  _triggerBox->object().SetActive(false);
  OnUsed.Raise();
  if (_activeObject) _activeObject->Activate();
}

void Switch::EnableTrigger() {
  _triggerBox->object().SetActive(true);
  OnReady.Raise();
}

void PasswordDoor::Wake() {
  InteractObj::Wake();
  // Filled up with zeros to four digits, 42 becoming "0042", so that each of four signs has a
  // digit to show.
  m_data.m_targetValue = fmt::format("{:04}", Random::Below(0, 10000));
  for (std::size_t i = 0; i < digitTexts.size(); ++i) digitTexts[i]->SetText(m_data.m_targetValue.substr(i, 1));
}

void PasswordDoor::Interact() {
  InteractObj::Interact();
  calculatorPopup->ShowData(m_data, *this);
}
