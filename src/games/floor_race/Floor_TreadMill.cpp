#include "games/floor_race/Floor_TreadMill.h"

#include "characters/Layers.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"

namespace {

constexpr float kHeight = 0.2f;
constexpr Vec2 kBelt{0.9f, 1.9f};
constexpr float kPace = 3;  // metres a second

// From slow to fast runners; the last one stays.
constexpr const char* kSparks[] = {"dust", "dust", "wind", "chips", "sparkle", "stars", "embers", "fire", "magic"};

}  // namespace

void Floor_TreadMill::Build(const Settings&) {
  object().SetLayer(kCharacterLayer);  // racers run through it
  Add<Figure>("Frame", {.model = "treadmill"});
  m_belt = Add<MeshRenderer>("Belt", {.at = {0, kHeight + 0.005f, 0}});
  m_belt->Show(Shapes::Plane(kBelt).WrapTexture(0.8f));
  m_belt->SetMaterial(Material::Make({.texture = Textures::White(), .scroll = {0, kPace / 0.8f}}));
  m_belt->SetCastsShadow(false);
  auto& body = With<BoxCollider>();
  body.SetSize({1.2f, kHeight, 2.2f});
  body.SetCentre({0, kHeight / 2, 0});
  m_standPoint = AddObject("Stand", {.at = {0, kHeight, 0}}).transform();
  m_sparks = Add<Particles>("Sparks", {.effect = kSparks[0], .at = {0, kHeight + 0.1f, -0.9f}, .plays = true});

  auto& place = Add<BoxCollider>("Place", {.at = {0, 1.2f, 0}, .size = {1.1f, 2.4f, 1.8f}, .trigger = true});
  m_place = place.With<Visitors>();
  object().SetActive(false);
}

void Floor_TreadMill::ApplyLevelLook(int level) {
  m_belt->Values().Set(Property::Texture, Floor_SpeedTrainingController::GetTreadmillTextureOf(level));
  m_sparks->SetEffect(kSparks[std::min<std::size_t>(static_cast<std::size_t>(level), std::size(kSparks) - 1)]);
}

void Floor_TreadMill::PlaceAt(const Transform& runner) {
  transform().Place(runner.Position(), Yaw(runner.EulerAngles().y));
}
