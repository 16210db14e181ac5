#pragma once

#include "games/punch_wall/PunchWallManager.h"

// What is left of walls that break: their pieces fly off, one wall after another.
class WallPieces : public Component {
 public:
  static constexpr int kMost = 6;  // walls at a time

  void Build();

  void Burst(Vec3 at, Quat turn, Colour colour, float delay);

 protected:
  void Begin() override;

 private:
  Routine Fly(Figure& pieces, Vec3 at, Quat turn, Colour colour, float delay);
  std::vector<Ref<Figure>> m_walls;
  std::vector<RoutineHandle> m_flights;
  std::size_t m_next = 0;
};
