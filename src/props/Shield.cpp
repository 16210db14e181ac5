/*
 * Hangs a translucent bubble on the character, hidden at first, and hands it to a ShieldComponent
 * as its effect.
 */
#include "props/Shield.h"

#include "characters/ShieldComponent.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/scenes/Scene.h"

void AddShield(Object& character) {
  const Inside inside(character);
  auto& bubble = Add<MeshRenderer>("Shield", {.at = {0, 0.85f, 0}});
  bubble.Show(Shapes::Sphere(1.1f), Colours::Cyan.WithAlpha(0.25f)).SetCastsShadow(false);
  bubble.object().SetActive(false);
  character.With<ShieldComponent>().shieldEffect = bubble.object();
}
