/*
 * Flies banknotes from one point to another, each turning on its way and going back to the pool
 * when it lands. Build() has to give the pool its template before FlyPapers() takes notes from it.
 */
#include "games/prison_dig/Dig_EffectManager.h"

#include "engine/maths/Random.h"
#include "engine/time/Tween.h"

namespace {
constexpr int kMost = 6;
constexpr float kApart = 0.2f, kFlight = 0.5f;  // seconds
}  // namespace

void Dig_EffectManager::Build() {
  const AsTemplate asTemplate;
  m_papers.Configure(Add<Figure>("Banknote", {.model = "money_run/banknote", .scale = Vec3(0.2f)}), 0);
}

void Dig_EffectManager::FlyPapers(Vec3 from, Vec3 to, int amount) {
  for (int i = 0; i < std::min(amount, kMost); ++i) {
    Figure& paper = m_papers.Get(&object());
    paper.transform().Place(from, Random::Rotation());
    paper.object().SetActive(true);
    // An amount of 10 gives six notes: the last leaves after 5 * 0.2 = 1 second and lands at 1.5.
    const float delay = kApart * static_cast<float>(i);
    Tween(paper.transform()).TurnTo(Random::Rotation()).For(kFlight).Delay(delay);
    Tween(paper.transform()).MoveTo(to).For(kFlight).Delay(delay).OwnedBy(*this).OnDone([this, &paper] {
      m_papers.Return(paper);
    });
  }
}
