/*
 * Hangs spheres on the parts of a figure and scales them to show how strong each bodypart is.
 * Build has to come first: the other methods read the figure, the groups of spheres and the
 * outlines that it sets up. SetScale is where a size is written, both by Build and by the steps of
 * a tween from TweenScale. Frame watches the version of the figure and recolours the spheres after
 * a change, while Highlight runs one tween whose colour goes to the outlines of all groups.
 */
#include "games/punch_wall/MuscleVisuals.h"

#include "engine/time/Tween.h"

namespace {

// That of the figure where the muscle grows.
Colour ColourAt(const Model& model, NameId part, Vec3 at) {
  const int index = model.PartIndex(part);
  Colour colour = Colours::Skin;
  float nearest = kInfinity;
  // A model without this part has a negative index, which must not reach the array below; the
  // muscle is then skin-coloured.
  if (index < 0) return colour;
  const Mat4& toPart = model.Parts()[static_cast<std::size_t>(index)].toPart;
  for (const Vertex& vertex : model.GetMesh()->Data().vertices) {
    if (vertex.part != index) continue;
    // The muscle's place is given in the space of its part, so the vertex is brought there before
    // the two are compared. The squared distance orders them just as well and needs no root.
    const float distance = SquaredLength(Vec3(toPart * Vec4(vertex.at, 1)) - at);
    if (distance >= nearest) continue;
    nearest = distance;
    colour = vertex.colour;
  }
  return colour;
}

}  // namespace

void MuscleVisuals::Build(Figure& figure) {
  m_figure = figure;
  for (const float side : {-1.0f, 1.0f}) {
    const std::string name = side < 0 ? "left " : "right ";
    Put(0, name + "arm", {0.05f * side, -0.09f, 0}, {0.30f, 0.26f, 0.28f});
    // The right side mirrors the left by the sign of x. After both sides, groups 0 and 1 hold four
    // spheres each and group 2 holds two.
    Put(0, name + "forearm", {0, -0.05f, 0}, {0.24f, 0.24f, 0.24f});
    Put(1, "chest", {0.11f * side, 0.24f, 0.16f}, {0.30f, 0.24f, 0.22f});
    Put(1, "chest", {0.20f * side, 0.28f, 0}, {0.28f, 0.28f, 0.32f});  // shoulders
    Put(2, name + "leg", {0.03f * side, -0.10f, 0.02f}, {0.27f, 0.32f, 0.30f});
  }
  for (std::size_t group = 0; group < m_muscleGroups.size(); ++group) {
    std::vector<Ref<MeshRenderer>> muscles;
    for (const Muscle& muscle : m_muscleGroups[group]) muscles.push_back(muscle.shown);
    m_outlinables[group] = With<Outline>();
    m_outlinables[group]->SetTarget(std::move(muscles));
    m_outlinables[group]->Enable(false);
    // Scales the spheres that are in the group by now, so it has to follow the calls of Put.
    SetScale(0.1f, static_cast<int>(group));
  }
}

void MuscleVisuals::Put(int group, const std::string& part, Vec3 at, Vec3 size) {
  // Makes the part the parent of the sphere, which therefore moves with it in every clip.
  const Inside inside(m_figure->Part(part));
  auto& muscle = Add<MeshRenderer>("Muscle", {.at = at});
  muscle.Show(Shapes::Sphere(0.5f, 12));
  m_muscleGroups.at(group).push_back({muscle, size, part, at});
}

// Another skin has other colours.
void MuscleVisuals::Frame() {
  // The exchange stores the new version and returns the old one, so colours are searched for once
  // per change and not in each frame.
  if (std::exchange(m_version, m_figure->Version()) != m_figure->Version()) TakeColours();
}

void MuscleVisuals::TakeColours() {
  for (auto& group : m_muscleGroups)
    for (Muscle& muscle : group) muscle.shown->SetColour(ColourAt(*m_figure->GetModel(), muscle.part, muscle.at));
}

void MuscleVisuals::SetScale(float scale, int part) {
  m_scales.at(part) = scale;
  // The size is that at scale 1: an arm 0.30 wide gets 0.03 at the 0.1 that Build sets.
  for (const Muscle& muscle : m_muscleGroups[part]) muscle.shown->transform().SetLocalScale(muscle.size * scale);
}

void MuscleVisuals::TweenScale(float from, float to, int part) {
  // An earlier tween of this part would go on writing its scale against the new one.
  m_growing.at(part).Stop();
  m_growing[part] = Tween(*this, from, to, [this, part](float scale) { SetScale(scale, part); }).For(0.5f);
}

void MuscleVisuals::Highlight(int part) {
  m_outlinables.at(part)->Enable();
  // A highlight that runs already is not begun again: the outline just enabled takes on its colour
  // at the next step and goes out with the others.
  if (m_highlight.Running()) return;
  m_highlight = Tween(*this, m_startColor, m_endColor,
                      [this](Colour colour) {
                        for (const auto& outline : m_outlinables) outline->m_front = colour;
                      })
                    .For(0.5f)
                    .OnDone([this] { HideOutlines(); });
}

void MuscleVisuals::HideOutlines() {
  for (const auto& outline : m_outlinables) outline->Enable(false);
}

void MuscleVisuals::TurnedOff() {
  m_highlight.Stop();
  // A highlight cut short must not leave outlines on, so they are hidden here without waiting for
  // the end of the tween.
  HideOutlines();
}
