/*
 * Blends clips into poses and puts them on the transforms of an object's parts. Bind finds the
 * parts; then a frame goes through Begin, Add for each clip, FinishLayer after each layer, and
 * Show. Poses are kept relative to a part's rest, and only Show writes them to the transforms.
 * What Show wrote is remembered, so that a difference in the next frame reveals a move by others.
 * The sums of the layer in hand are shared by all puppets, so one must finish its layers before
 * another begins.
 */
#include "engine/animation/Puppet.h"

#include "engine/physics/Collider.h"

namespace {

// What the clips of the layer in hand add up to.
struct Sum {
  Quat turn;
  Vec3 move;
  Vec3 scale;
  float alpha;
  float weight;
};
// The turn is all zeros, not the identity, because weighted turns are added to it.
constexpr Sum kNothing{Quat(0, 0, 0, 0), kZero, kZero, 0, 0};
std::vector<Sum> g_layer;

PartPose Mixed(const PartPose& a, const PartPose& b, float share) {
  return {Lerp(a.turn, b.turn, share), Lerp(a.move, b.move, share), Lerp(a.scale, b.scale, share),
          Lerp(a.alpha, b.alpha, share)};
}

PartPose PlaceOf(const Transform& transform) {
  return {transform.LocalRotation(), transform.LocalPosition(), transform.LocalScale()};
}

}  // namespace

void Puppet::Bind(Object& object) {
  const auto numbers = static_cast<std::size_t>(Clip::PartCount());
  const bool same = m_figure ? m_figure->Version() == m_figureVersion
                             : m_figuresShown == Figure::ShownCount() && m_changesBelow == object.ChangesBelow();
  // The count of part numbers matters too: Add looks up m_places by a track's number, which must
  // lie within it.
  if (same && m_places.size() == numbers) return;

  m_figuresShown = Figure::ShownCount();
  m_changesBelow = object.ChangesBelow();
  m_figure = object.FindBelow<Figure>(Search::All);
  m_figureVersion = m_figure ? m_figure->Version() : 0;
  const Model* model = m_figure ? m_figure->GetModel() : nullptr;
  const std::vector<Part> before = std::exchange(m_parts, {});
  m_places.assign(numbers, -1);
  const auto add = [&](Transform& transform, NameId name, const Model::Part* inModel = nullptr) {
    const int number = Clip::PartNumber(name);
    // No number means that no place is kept for the name. Of several parts with one name the first
    // stays, and "self" comes before all others.
    if (number < 0 || m_places[number] >= 0) return;
    m_places[number] = static_cast<int16_t>(m_parts.size());
    const auto known = std::ranges::find(before, &transform, [](const Part& part) { return part.transform.Get(); });
    if (known != before.end())  // where it is now may be a pose
      m_parts.push_back(*known);
    else
      m_parts.push_back({transform, transform.object().Find<Group>(), PlaceOf(transform)});
    if (!inModel) return;
    // The model says where its parts rest, even for a part that was known before.
    m_parts.back().rest = {inModel->turn, inModel->at};
    m_parts.back().ofModel = true;
  };
  add(object.transform(), "self");
  if (!m_figure) object.ForEach(Search::All, [&](Object& part) { add(part.transform(), part.Name()); });
  for (std::size_t i = 0; m_figure && i < m_figure->Parts().size(); ++i)
    if (Transform* part = m_figure->Parts()[i].Get()) add(*part, model->Parts()[i].name, &model->Parts()[i]);
}

void Puppet::RestHere() {
  for (Part& part : m_parts) {
    if (part.ofModel || !part.transform) continue;
    const PartPose now = PlaceOf(*part.transform);
    // What no clip has changed, or what differs from the pose shown last, was set by others and
    // becomes the rest. Otherwise it is still the pose, and the old rest holds.
    if (!(part.changes & Clip::Turns) || now.turn != part.shown.turn) part.rest.turn = now.turn;
    if (!(part.changes & Clip::Moves) || now.move != part.shown.move) part.rest.move = now.move;
    if (!(part.changes & Clip::Scales) || now.scale != part.shown.scale) part.rest.scale = now.scale;
    part.shown = now;
  }
}

// Who is put elsewhere rests there. Who is moved step by step takes its pose along: else each step would add to it.
void Puppet::FollowOthers() {
  constexpr float kLeap = 1, kLeapTurn = 45;  // in a frame
  for (Part& part : m_parts) {
    if (part.ofModel || !part.transform) continue;
    const PartPose now = PlaceOf(*part.transform);
    // With rest at 0 and a pose of 2, shown is 2. Moved by others to 2.5, the step of 0.5 makes
    // the rest 0.5, and the same pose lands on 2.5 again. Moved to 10, the step of 8 is a leap,
    // and the rest becomes 10.
    if (part.changes & Clip::Moves && now.move != part.shown.move) {
      const Vec3 step = now.move - part.shown.move;
      part.rest.move = Length(step) > kLeap ? now.move : part.rest.move + step;
    }
    if (part.changes & Clip::Turns && now.turn != part.shown.turn) {
      // The step leads from the shown turn to the present one, so it goes on the left of the rest
      // as well.
      const Quat step = now.turn * glm::conjugate(part.shown.turn);
      part.rest.turn = Angle(now.turn, part.shown.turn) > kLeapTurn ? now.turn : glm::normalize(step * part.rest.turn);
    }
    if (part.changes & Clip::Scales && now.scale != part.shown.scale) part.rest.scale = now.scale;
  }
}

bool Puppet::Unseen() {
  if (!m_figure || !m_figure->Running() || m_figure->Visible()) return false;  // off, its parts may carry what is seen
  // What moves as a whole is followed by others.
  if (std::ranges::any_of(m_parts, [](const Part& part) { return !part.ofModel && part.changes; })) return false;
  const Object& figure = m_figure->object();
  // Colliders are searched for again only when something below the figure has changed. One on the
  // figure's own object doesn't count, as the parts' poses don't move it.
  if (std::exchange(m_changesOfFigure, figure.ChangesBelow()) != figure.ChangesBelow()) {
    const auto colliders = figure.FindAllBelow<Collider>(Search::All);
    m_touchable = std::ranges::any_of(colliders, [&](const Collider* it) { return &it->object() != &figure; });
  }
  return !m_touchable;
}

void Puppet::Begin() {
  // Stays until the next Begin, so IsBehind still tells after the waiting is over that the last
  // pose was passed over.
  m_behind = m_waits;
  if (m_waits) return;
  FollowOthers();
  for (Part& part : m_parts) part.pose = {};
  g_layer.assign(m_parts.size(), kNothing);
}

void Puppet::Add(const Clip& clip, float share, float weight) {
  if (m_waits) return;
  const Clip::Moment moment = clip.At(share);
  for (std::size_t i = 0; i < clip.Tracks().size(); ++i) {
    const Clip::Track& track = clip.Tracks()[i];
    const int place = m_places[track.part];
    if (place < 0) continue;
    const PartPose pose = Mixed(moment.before[i], moment.after[i], moment.between);
    Sum& sum = g_layer[place];
    // A turn and its negative are the same rotation. Whichever lies nearer to the sum is added, or
    // the two could cancel out.
    sum.turn += pose.turn * (glm::dot(sum.turn, pose.turn) < 0 ? -weight : weight);
    sum.move += pose.move * weight;
    sum.scale += pose.scale * weight;
    sum.alpha += pose.alpha * weight;
    sum.weight += weight;
    m_parts[place].changes |= track.changes;
  }
}

void Puppet::FinishLayer(float weight) {
  if (m_waits) return;
  for (std::size_t i = 0; i < m_parts.size(); ++i) {
    Sum& sum = g_layer[i];
    if (sum.weight <= 0) continue;
    // Dividing by the weight gives the mean of the clips that move this part; the weight then
    // decides how much covers the layers below. A lone clip of weight 0.5 with a move of 2 sums to
    // 1, gives 2 again, and mixed by half over a rest of 0 shows 1.
    const PartPose layer{glm::normalize(sum.turn), sum.move / sum.weight, sum.scale / sum.weight,
                         sum.alpha / sum.weight};
    m_parts[i].pose = Mixed(m_parts[i].pose, layer, sum.weight * weight);
    sum = kNothing;
  }
}

void Puppet::Show(float seconds) {
  // Runs on while the puppet waits, so a glide isn't held up out of view.
  m_glideLeft = std::max(m_glideLeft - seconds, 0.0f);
  if (m_waits) return;
  // Falls smoothly from 1 to 0: with a quarter of the time left, about 0.16 of the old pose
  // remains.
  const float left = m_glideSeconds > 0 ? m_glideLeft / m_glideSeconds : 0, from = left * left * (3 - 2 * left);
  for (Part& part : m_parts) {
    Transform* transform = part.transform.Get();
    if (!transform) continue;
    const PartPose pose = from > 0 ? Mixed(part.pose, part.from, from) : part.pose;
    if (part.changes & Clip::Turns) transform->SetLocalRotation(part.rest.turn * pose.turn);
    if (part.changes & Clip::Moves) transform->SetLocalPosition(part.rest.move + pose.move);
    if (part.changes & Clip::Scales) transform->SetLocalScale(part.rest.scale * pose.scale);
    if (part.changes & Clip::Fades && part.group) part.group->SetAlpha(pose.alpha);
    // Read back from the transform, so that the comparison in the next frame is with what it
    // really holds.
    part.shown = PlaceOf(*transform);
  }
}

void Puppet::GlideFromHere(float seconds) {
  m_glideSeconds = m_glideLeft = seconds;
  for (Part& part : m_parts) {
    if (!part.transform) continue;
    const PartPose now = PlaceOf(*part.transform);
    // The reverse of what Show does with the rest, so that at the start of the glide the part
    // stays where it is.
    part.from = {glm::conjugate(part.rest.turn) * now.turn, now.move - part.rest.move, now.scale / part.rest.scale};
  }
}
