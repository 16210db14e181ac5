#include "engine/graphics/Surroundings.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "games/obby_course/CourseBuilder.h"
#include "props/course/Island.h"

// What is to be seen around the course. None of it comes near.
void AddScenery() {
  constexpr Vec3 kMiddle{20, 0, 47};
  for (int i = 0; i < 14; ++i) {
    const auto index = static_cast<float>(i);
    const Vec3 away = Yaw(index * 137.5f) * Vec3(0, std::fmod(index * 5, 17.0f) - 3, 85 + 3 * index);
    Add<Figure>("Cloud", {.model = "cloud",
                          .at = kMiddle + away,
                          .turn = {0, index * 137.5f, 0},
                          .scale = Vec3(3.5f + std::fmod(index, 3.0f))})
        .SetCastsShadow(false);
  }
  // Far away and in the haze, so that nobody takes them for the next island; none lies ahead of a flag. Who falls
  // there still drowns.
  const struct {
    float x, z, size;
  } islets[] = {{-22, 16, 9}, {-30, 62, 13}, {46, 84, 8}, {42, 112, 14}, {104, 82, 12}, {106, 34, 9}, {20, -30, 11}};
  const Colour haze = Surroundings().fog.WithAlpha(0.45f);
  for (const auto& islet : islets) {
    auto& ground = Add<Island>("Islet", {.at = {islet.x, -8.3f, islet.z}, .size = Vec2(islet.size)});
    ground.Get<BoxCollider>().Remove();
    const Inside inside(ground);
    for (const float side : {-0.25f, 0.0f, 0.22f})
      Add<Figure>("Palm", {.model = "palm-tree",
                           .at = {side * islet.size, 0, (0.2f - std::abs(side) * 2) * islet.size * 0.5f},
                           .scale = Vec3(1.5f + side)});
    for (MeshRenderer* part : ground.object().FindAllBelow<MeshRenderer>(Search::All))
      part->Values().Set(Property::Flash, haze);
  }
}
