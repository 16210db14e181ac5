#include "games/money_run/giants/Giants.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/sound/AudioSource.h"
#include "games/money_run/giants/G67_EnemyPool.h"

namespace {

constexpr float kTall = 5, kThick = 1.5f;  // of what hits: they lean forward
constexpr float kHeardFor = 5;             // seconds before it is there

}  // namespace

void G67_Enemy::Build(const Settings& settings) {
  _data = settings.data;
  object().SetTag(kGiantTag);
  With<BoxCollider>().Build({.size = {_data.width, kTall, kThick}, .centre = {0, kTall / 2, 0}, .trigger = true});
  auto& figure = Add<Figure>("Figure", {.model = "money_run/" + _data.model});
  const Bounds bounds = figure.WorldBounds();
  figure.transform().SetLocalScale(_data.width / (bounds.max.x - bounds.min.x));
  figure.With<ClipPlayer>().Use("skating");
  const float pitch = 1.3f - _data.width / 25;
  Add<AudioSource>("Skates", {.clip = "roller-skates",
                              .pitch = pitch,
                              .loop = true,
                              .playing = true,
                              .minDistance = _data.speed,
                              .maxDistance = kHeardFor * _data.speed});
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
