/*
 * Hangs a swimming ring on a climber's waist and moves it to his seat, with a wake, while he
 * slides.
 */
#include "games/slide_climb/FloatSeat.h"

void FloatSeat::Build(const Settings& settings) {
  m_slideState = settings.slides;
  const auto& body = *object().Parent()->FindBelow<Figure>(Search::All);
  m_sittingPos = AddObject("Sitting").transform();
  m_particle = Add<Particles>("Wake", {.effect = "wake"});
  // What is added from here on hangs on the hips and follows them; the sitting place above
  // doesn't.
  const Inside waist(body.Part("hips"));
  Object& standing = AddObject("Standing", {.at = {0, -0.08f, 0}, .scale = Vec3(0.75f)});
  m_standingPos = standing.transform();
  const Inside here(standing);
  m_floatie = Add<Figure>("Flamingo", {.model = "slide_climb/swimming-ring"});
}

void FloatSeat::Wake() {
  if (m_slideState) m_slideState->OnStateChanged().Add(*this, &FloatSeat::SetSitting);
}

void FloatSeat::SetSitting(bool sitting) {
  Object& ring = m_floatie->object();
  // With its local place kept, the ring takes on the place and scale of its new parent, so the
  // 0.75 counts at the waist alone.
  ring.SetParent(&(sitting ? m_sittingPos : m_standingPos)->object(), Keep::LocalPlace);
  sitting ? m_particle->Play() : m_particle->Stop();
}
