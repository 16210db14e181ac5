#include "games/obby_course/Companion.h"

#include "characters/bots/FlyingCompanion.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/models/Figure.h"

namespace {

// Where it flies: above the place where the player comes back, and so never far from him.
class FlightArea : public Component {
 public:
  Ref<const Obby_CourseManager> m_course;

 protected:
  void Frame() override { transform().SetPosition(m_course->RespawnPoint().transform->Position() + kUp * 3.5f); }
};

}  // namespace

void AddCompanion(const Obby_CourseManager& course) {
  auto& area = Add<FlightArea>("Flight area", {.at = {0, 3.5f, 0}});
  area.m_course = course;
  auto& box = area.With<BoxCollider>();
  box.SetSize({24, 4, 24});
  box.Enable(false);  // it is only measured

  auto& companion = Add<FlyingCompanion>("Companion", {.at = {3, 3, 4}});
  companion.flightArea = box;
  companion.player = course.m_player->transform();
  companion.moveSpeed = 4;
  const Inside inside(companion);
  auto& looks = Add<Figure>("Looks", {.model = "puffling"});
  looks.With<ClipPlayer>().Use("flutter");
  companion.graphicRoot = looks.transform();
}
