#include "props/course/Platform.h"

namespace {

// White and grey, so that platforms of one size share a mesh whatever their colour: a lit top plate in a darker body.
MeshData BodyOf(Vec3 size, float tile) {
  constexpr float kPlate = 0.16f, kRim = 0.12f;
  const float body = size.y - kPlate;
  MeshData shape = Shapes::Box({size.x - 2 * kRim, body, size.z - 2 * kRim}).Paint(Colour(0.55f, 0.55f, 0.62f));
  shape.Move(kUp * (-kPlate - body / 2));
  shape.Add(Shapes::Box({size.x, kPlate, size.z}, 0.05f).Move(kUp * (-kPlate / 2)));
  return shape.WrapTexture(tile);
}

}  // namespace

void Platform::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles(settings.turn);
  const float tile = settings.ground == Ground::Tiles ? 2 : 4;
  With<MeshRenderer>().Show(BodyOf(settings.size, tile), settings.colour).SetMaterial(Material::Tiled(settings.ground));
  auto& collider = With<BoxCollider>();
  collider.SetSize(settings.size);
  collider.SetCentre(kUp * (-settings.size.y / 2));
}
