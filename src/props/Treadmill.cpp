/*
 * Builds a treadmill whose belt seems to run while nothing solid moves: the texture scrolls over a
 * plane just above a fixed box.
 */
#include "props/Treadmill.h"

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"

void Treadmill::Build(const Settings& settings) {
  constexpr Vec2 kBelt{0.9f, 1.9f};
  constexpr float kPace = 3;  // metres a second
  Add<Figure>("Frame", {.model = "treadmill"});
  m_belt = Add<MeshRenderer>("Belt", {.at = {0, kHeight + 0.005f, 0}});
  m_belt->Show(Shapes::Plane(kBelt).WrapTexture(0.8f));
  // The texture repeats every 0.8 m, so 3 m a second are 3 / 0.8 = 3.75 repeats a second.
  m_belt->SetMaterial(Material::Make({.texture = Textures::White(), .scroll = {0, kPace / 0.8f}}));
  m_belt->SetCastsShadow(false);
  auto& body = With<BoxCollider>();
  body.SetSize({1.2f, kHeight, 2.2f});
  body.SetCentre({0, kHeight / 2, 0});
  m_sparks = Add<Particles>("Sparks", {.effect = settings.sparks, .at = {0, kHeight + 0.1f, -0.9f}, .plays = true});
}
