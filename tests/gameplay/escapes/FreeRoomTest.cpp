/*
 * Floods the space around each flag of an escape, cell by cell, to prove that flying leads neither
 * outside nor past a neighbouring flag. Look says what a body at one place would touch, Flood
 * spreads from cell to cell by it, and the test repeats this for each flag in each course. The
 * doors have to be open before the flood begins, because it looks at the colliders as they stand.
 */
#include "characters/KillingTags.h"
#include "characters/Layers.h"
#include "characters/checkpoints/CheckpointTrigger.h"
#include "engine/physics/Physics.h"
#include "gameplay/doors/Door.h"
#include "gameplay/escapes/EscapePlay.h"

#include <array>
#include <map>
#include <queue>

namespace {

// Where a jetpack could bring him from a flag, with all doors open, before he touches another flag.
class FreeRoom : public EscapePlay, public testing::WithParamInterface<const char*> {
 protected:
  using Cell = std::array<int, 3>;
  static constexpr float kStep = 0.8f, kRadius = 0.33f;  // so that no wall fits between two cells
  static constexpr std::size_t kMost = 150'000;          // no leg is as large

  struct Place {
    bool isFree = true, isDeadly = false;
    // Stays -1 where no flag is touched; otherwise it is the flag's index, counted from 0.
    int flag = -1;
  };
  // Two spheres stand for the body: with radius 0.33 around 0.4 and 1.1 they reach from 0.07 to
  // 1.43 above the feet, so the floor itself doesn't block. Triggers leave a place free, but may
  // make it deadly or carry a flag.
  static Place Look(Vec3 feet) {
    Place place;
    for (const float height : {0.4f, 1.1f})
      for (const Collider* one : Physics::Overlapping(
               feet + kUp * height, kRadius, LayerMask::All().Without(LayerMask(kRunnerLayer) | kCharacterLayer))) {
        place.isFree &= one->IsTrigger();
        place.isDeadly |= std::ranges::find(kKillingTags, one->object().tag()) != kKillingTags.end();
        if (one->HasTag(kCheckpointTag)) place.flag = Course().GetCheckpointIndex(one->object());
      }
    return place;
  }

  void Flood(int flag) {
    const Vec3 from = Course().Checkpoints[static_cast<std::size_t>(flag)]->Position() + kUp * 0.2f;
    const auto at = [from](const Cell& cell) { return from + kStep * Vec3(cell[0], cell[1], cell[2]); };
    // Holds for each cell the one it was reached from, and so also tells which were seen already.
    // The start points to itself.
    std::map<Cell, Cell> cameFrom{{{}, {}}};
    // Follows cameFrom back to the start and names each fourth cell, which keeps the message of a
    // failure short.
    const auto way = [&](Cell cell) {
      std::string places;
      for (int i = 0; cell != Cell{}; cell = cameFrom[cell], ++i)
        if (i % 4 == 0) places += fmt::format("({:.0f} {:.0f} {:.0f}) ", at(cell).x, at(cell).y, at(cell).z);
      return places;
    };
    for (std::queue<Cell> next({Cell{}}); !next.empty(); next.pop()) {
      const Cell cell = next.front();
      const Place place = Look(at(cell));
      if (!place.isFree || place.isDeadly) continue;
      // A neighbouring flag ends this branch: from index 3, touching 2 or 4 is fine, while 5 means
      // that 4 was missed.
      if (place.flag >= 0 && place.flag != flag) {
        ASSERT_EQ(std::abs(place.flag - flag), 1) << "past the flag between, back from " << way(cell);
        continue;
      }
      // Without a limit, a gap to the outside would let the flood go on forever.
      ASSERT_LT(cameFrom.size(), kMost) << "out of the course, back from " << way(cell);
      for (std::size_t axis = 0; axis < 3; ++axis)
        for (const int step : {-1, 1}) {
          Cell beside = cell;
          beside[axis] += step;
          // emplace refuses a cell that is known, so none is queued twice.
          if (cameFrom.emplace(beside, cell).second) next.push(beside);
        }
    }
  }
};

TEST_P(FreeRoom, LeadsNeitherOutOfTheCourseNorPastAFlag) {
  Enter(GetParam());
  for (int flag = 0; flag < Course().GetCheckpointCount(); ++flag) {
    SCOPED_TRACE(fmt::format("flag {}", flag + 1));
    Course().SetPlayerCheckpoint(flag);
    for (Door* door : FindAllInScene<Door>()) door->OpenDoor();
    scene.Run(2);
    Flood(flag);
  }
}
INSTANTIATE_TEST_SUITE_P(All, FreeRoom, testing::Values("house_escape", "school_escape", "clown_escape"));

}  // namespace
