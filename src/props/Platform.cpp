#include "props/Platform.h"

namespace {

constexpr float kTile = 2;

// White and grey, so that platforms of one size share a mesh whatever their colour: a lit top plate in a darker body.
MeshData BodyOf(Vec3 size) {
  constexpr float kPlate = 0.16f, kRim = 0.12f;
  const float body = size.y - kPlate;
  MeshData shape = Shapes::Box({size.x - 2 * kRim, body, size.z - 2 * kRim}).Paint(Colour(0.55f, 0.55f, 0.62f));
  shape.Move(kUp * (-kPlate - body / 2));
  shape.Add(Shapes::Box({size.x, kPlate, size.z}, 0.05f).Move(kUp * (-kPlate / 2)));
  return shape.WrapTexture(kTile);
}

}  // namespace

void Platform::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles(settings.turn);
  With<MeshRenderer>().Show(BodyOf(settings.size), settings.colour).SetMaterial(Material::Tiled());
  auto& collider = With<BoxCollider>();
  collider.SetSize(settings.size);
  collider.SetCentre(kUp * (-settings.size.y / 2));
}
