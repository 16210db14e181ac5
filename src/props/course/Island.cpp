/*
 * Builds a floating island as one mesh, a grass slab over a stack of shrinking boxes, and gives it
 * a flat collider. The object's origin lies on the surface, so mesh and collider both go down from
 * y = 0.
 */
#include "props/course/Island.h"

#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"

namespace {

constexpr float kThick = 1, kTile = 4;

// Grass over earth that gets narrower towards the bottom.
MeshData BodyOf(Vec2 size) {
  MeshData shape = Shapes::Box({size.x, 0.5f, size.y}, 0.12f).Paint(Colours::Grass).Move({0, -0.25f, 0});
  const struct {
    float share, top, height;
    Colour colour;
  } layers[] = {{0.96f, 0.4f, 0.8f, Colours::Wood},
                {0.78f, 1.1f, 0.9f, Colours::Brown},
                {0.5f, 1.9f, 1, Colours::Brown.Darker(0.25f)},
                {0.24f, 2.8f, 0.8f, Colours::Brown.Darker(0.4f)}};
  // Neighbours overlap by 0.1 so that no gap opens: the grass ends at -0.5, while the first layer
  // runs from -0.4 to -1.2 and the next one begins at -1.1.
  for (const auto& layer : layers)
    shape.Add(Shapes::Box({size.x * layer.share, layer.height, size.y * layer.share}, 0.2f)
                  .Paint(layer.colour.Darker(0.2f), layer.colour)
                  .Move({0, -layer.top - layer.height / 2, 0}));
  return shape.WrapTexture(kTile);
}

}  // namespace

void Island::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  With<MeshRenderer>().Show(BodyOf(settings.size)).SetMaterial(Material::Tiled(Ground::Grass));
  auto& ground = With<BoxCollider>();
  ground.SetSize({settings.size.x, kThick, settings.size.y});
  // The earth below the first metre is not solid.
  ground.SetCentre({0, -kThick / 2, 0});
}
