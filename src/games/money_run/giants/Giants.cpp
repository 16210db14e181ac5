#include "games/money_run/giants/Giants.h"

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/sound/AudioSource.h"
#include "games/money_run/giants/G67_EnemyPool.h"

namespace {

constexpr float kTall = 5;       // of what hits
constexpr float kRunner = 2.2f;  // so high reaches a runner's head

// From front to back, where runners are: above them a tail or a hat may reach out much farther.
Bounds LowPart(const Mesh& mesh, float upTo) {
  Bounds low;
  for (const Vertex& vertex : mesh.Data().vertices)
    if (vertex.at.y < upTo) low.Add(vertex.at);
  return low;
}

}  // namespace

void G67_Enemy::Build(const Settings& settings) {
  _data = settings.data;
  object().SetTag(kGiantTag);
  auto& figure = Add<Figure>("Figure", {.model = "money_run/" + _data.model});
  const Mesh& mesh = *figure.GetMesh();  // the figure's own bounds have room for other poses
  const float scale = _data.width / mesh.GetBounds().Size().x;
  figure.transform().SetLocalScale(scale);
  const Bounds low = LowPart(mesh, kRunner / scale);
  With<BoxCollider>().Build({.size = {_data.width, kTall, low.Size().z * scale},
                             .centre = {0, kTall / 2, low.Centre().z * scale},
                             .trigger = true});
  m_skating = figure.With<ClipPlayer>().Use("skating");
  const float pitch = 1.3f - _data.width / 25;
  const float near = _data.speed + 10;  // heard in time, also those that are slow
  m_skates = Add<AudioSource>(
      "Skates", {.clip = "roller-skates", .pitch = pitch, .loop = true, .minDistance = near, .maxDistance = 5 * near});
  m_voice = Add<AudioSource>("Voice", {.clip = _data.voice, .pitch = pitch, .minDistance = 10, .maxDistance = 50});
}

void G67_Enemy::WearHat(bool wears) {
  if (!_data.hasHat) return;
  object().FindBelow<Figure>(Search::All)->Show("money_run/" + _data.model + (wears ? "-winter" : ""));
}

G67_EnemyPool& AddGiants() {
  auto& pool = Add<G67_EnemyPool>("Giants");
  const Inside inside(pool);
  const AsTemplate templates;
  for (const G67_EnemyData& data : *kGiants) pool._listEnemy.emplace_back(Add<G67_Enemy>(data.name, {.data = data}));
  return pool;
}
