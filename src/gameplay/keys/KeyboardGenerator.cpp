/*
 * Keeps track of the keyboards it lays, so that Clear can destroy them before others are laid.
 * LayKeyboard copies keyboardTemplate, making a plain one on first need, and hands its box to the
 * caller, who sizes it.
 */
#include "gameplay/keys/KeyboardGenerator.h"

#include "engine/scenes/Scene.h"
#include "gameplay/keys/PressableKeyField.h"

void KeyboardGenerator::Clear() {
  for (const auto& keyboard : m_generated)
    if (keyboard) keyboard->Destroy();
  m_generated.clear();
}

BoxCollider& KeyboardGenerator::LayKeyboard(Object& parent) {
  if (!keyboardTemplate) {
    const AsTemplate asTemplate;
    auto& field = Add<PressableKeyField>("Keyboard");
    auto& box = field.With<BoxCollider>();
    box.SetSize({1, 0.5f, 1});
    box.SetTrigger();
    keyboardTemplate = field.object();
  }
  Object& keyboard = Copy(*keyboardTemplate, {.parent = &parent, .place = Place{}});
  m_generated.emplace_back(keyboard);
  // A template set from outside may lack a box; then the copy gets one as a trigger.
  if (auto* box = keyboard.FindBelow<BoxCollider>(Search::All)) return *box;
  return keyboard.With<BoxCollider>([](BoxCollider& box) { box.SetTrigger(); });
}
