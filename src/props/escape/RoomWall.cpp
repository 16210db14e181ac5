/*
 * Cuts a wall into upright boxes around its holes, and adds unseen fences. Pieces does the
 * cutting; Build gives each box its strips and its collider from the same measures, so that what
 * is seen and what is solid agree. All boxes go into one mesh.
 */
#include "props/escape/RoomWall.h"

#include "characters/Layers.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"

namespace {

constexpr float kThick = 0.3f;

// A piece from one end to another, and between two heights.
struct Piece {
  float from, to, bottom, top;
  Vec3 Middle() const { return {(from + to) / 2, (bottom + top) / 2, 0}; }
  Vec3 Size() const { return {to - from, top - bottom, kThick}; }
};

// Goes from left to right, and from is where the last hole ended, so the holes must come in that
// order. A wall 20 long and 4 high with a hole at -7.5 gives -10 to -8.75, then the part above the
// hole from 3.5 to 4, then -6.25 to 10.
std::vector<Piece> Pieces(const RoomWall::Settings& wall) {
  std::vector<Piece> pieces;
  float from = -wall.length / 2;
  for (const RoomWall::Hole& hole : wall.holes) {
    const float left = hole.at - hole.width / 2, right = hole.at + hole.width / 2;
    // A hole at the very end of the wall leaves no piece beside it.
    if (left > from) pieces.push_back({from, left, 0, wall.height});
    if (hole.height < wall.height) pieces.push_back({left, right, hole.height, wall.height});
    from = right;
  }
  if (from < wall.length / 2) pieces.push_back({from, wall.length / 2, 0, wall.height});
  return pieces;
}

}  // namespace

void RoomWall::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  constexpr float kSkirting = 0.35f, kRim = 0.2f;
  // Without a trim the renderer below tints everything, strips too. With one, the colour is
  // painted on here and the renderer stays white, or it would tint the trim as well.
  const Colour paint = settings.trim ? settings.colour : Colours::White;
  MeshData look;
  for (const Piece& piece : Pieces(settings)) {
    look.Add(Shapes::Box(piece.Size(), 0).Paint(paint * Colour(0.86f, 0.84f, 0.9f), paint).Move(piece.Middle()));
    const auto strip = [&](float bottom, float height, Colour colour) {
      const Piece along{piece.from, piece.to, bottom, bottom + height};
      look.Add(Shapes::Box(along.Size() + Vec3(0, 0, 0.12f), 0.03f).Paint(colour).Move(along.Middle()));
    };
    // A piece above a hole doesn't touch the ground and gets no skirting.
    if (piece.bottom == 0) strip(0, kSkirting, settings.trim.value_or(Colour(0.62f, 0.58f, 0.74f)));
    strip(piece.top - kRim, kRim + 0.01f, settings.trim.value_or(Colour(0.75f, 0.7f, 0.85f)));
    auto& solid = With<BoxCollider>();
    solid.SetSize(piece.Size());
    solid.SetCentre(piece.Middle());
  }
  With<MeshRenderer>().Show(std::move(look), settings.trim ? Colours::White : settings.colour);
}

Object& AddFence(Vec3 from, Vec3 to) {
  auto& fence = Add<BoxCollider>("Fence", {.at = (from + to) / 2.0f});
  // The corners may come in any order. A fence from {0, 0, 0} to {10, 4, 0} would have no depth
  // and gets 0.2.
  fence.SetSize(glm::max(glm::abs(to - from), Vec3(0.2f)));
  fence.object().SetLayer(kFenceLayer);
  return fence.object();
}
