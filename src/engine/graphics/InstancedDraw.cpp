/*
 * Gathers copies of meshes for one frame and hands those in view to the draw list. Submit copies
 * the caller's matrices, colours and tilings, so the spans need not outlive the call. The lists
 * are shared by all submissions and emptied by the first one of a new frame; nothing locks them.
 */
#include "engine/graphics/InstancedDraw.h"

#include "engine/graphics/DrawList.h"
#include "engine/time/Time.h"

namespace {

// Kept until the next frame: the picture may be asked for again, and whoever submitted it may be gone by then.
struct Submission {
  MeshRef mesh;
  TextureRef texture;
  int slot;
  Look look;
  // Copies begin where the previous submission ends: with ends 3 and 5, the second owns copies 3
  // and 4.
  std::size_t end;  // of its copies
};
struct Copied {
  Mat4 matrix;
  Colour colour;
  Vec4 tiling;
};

std::vector<Submission> g_submissions;
std::vector<Copied> g_copies;
int g_frame = -1;

}  // namespace

void InstancedDraw::Submit() const {
  if (g_frame != Time::FrameCount()) {
    g_submissions.clear();
    g_copies.clear();
    g_frame = Time::FrameCount();
  }
  const Look look = values ? Look(*material, *values) : Look(*material);
  TextureRef texture = values ? values->GetTexture(Property::Texture) : nullptr;
  if (!texture) texture = material->GetTexture(Property::Texture);
  for (std::size_t i = 0; i < matrices.size(); ++i) {
    if (matrices[i][0] == Vec4(0) && matrices[i][1] == Vec4(0)) continue;
    g_copies.push_back({matrices[i], i < colours.size() ? Colour(look.colour * colours[i]) : look.colour,
                        i < tilings.size() ? tilings[i] : look.tiling});
  }
  // Holding the texture here keeps look's plain pointer to it valid.
  g_submissions.push_back({mesh, std::move(texture), slot, look, g_copies.size()});
}

void InstancedDraw::AddTo(DrawList& list) {
  // Without a submission in this frame, the lists still hold those of an earlier one.
  if (g_frame != Time::FrameCount()) return;
  list.SetVisible(true, false);
  std::size_t next = 0;
  for (const Submission& submission : g_submissions) {
    Look look = submission.look;
    const Bounds& bounds = submission.mesh->GetBounds();
    for (; next < submission.end; ++next) {
      const Copied& copy = g_copies[next];
      if (!list.GetView().Sees(bounds.Placed(copy.matrix))) continue;
      look.colour = copy.colour;
      look.tiling = copy.tiling;
      list.Add(*submission.mesh, submission.slot, look, copy.matrix);
    }
  }
}
