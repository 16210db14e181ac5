/*
 * Puts the player beside the teleport gate of each listed game, once on either side, and has him
 * push along the wall to see that he gets to the opening instead of sticking.
 */
#include "characters/player/PlayerView.h"
#include "collections/zones/TeleportPopupZone.h"
#include "core/PlayTest.h"

namespace {

class MapGate : public VisitTest, public testing::WithParamInterface<const char*> {};

// Who comes along the wall, and pushes against it.
TEST_P(MapGate, HoldsNobodyWhoComesAlongTheWall) {
  Enter(GetParam());
  const Transform& gate = FindInScene<TeleportPopupZone>()->object().Parent()->transform();
  for (const float side : {-1.0f, 1.0f}) {
    const Vec3 way = gate.DirectionToWorld({-side, 0, -1});
    // Multiplied by side, both runs count down from 5, whichever side he starts on.
    const auto besideIt = [&] { return side * gate.ToLocal(Me().Position()).x; };
    Me().SetPosition(gate.ToWorld({side * 5, 0.1f, 1.6f}));
    Until(
        6, [&] { return besideIt() < 2.5f; },
        [&] {
          PlayerView::Instance->m_yaw = EulerAngles(LookRotation(way)).y;
          Hold(Key::W, true);
        });
    // What Until returns isn't looked at, so a run that never gets there fails only here.
    EXPECT_LT(besideIt(), 2.5f) << "side " << side;
  }
}
INSTANTIATE_TEST_SUITE_P(Each, MapGate,
                         testing::Values("floor_lava", "punch_wall", "school_training", "slide_climb", "space",
                                         "truss_climb"));

}  // namespace
