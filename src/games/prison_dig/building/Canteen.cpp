#include "engine/time/Tween.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/building/PrisonParts.h"
#include "games/prison_dig/inmates/Dig_Chef.h"

namespace prison {

namespace {

// Swings when lunch begins, and when it is over.
class NoonBell : public Component {
 public:
  Ref<Transform> m_bell;

 protected:
  void Wake() override {
    g_dig->OnLunch.Add(*this, &NoonBell::Ring);
    g_dig->OnAfternoon.Add(*this, &NoonBell::Ring);
  }

 private:
  void Ring() { Tween(*m_bell).PunchTurn({0, 0, 40}, 8).For(3); }
};

constexpr float kTables = 4.4f;  // from its middle line

// Its only way in looks to the sellers: who is in there can't run on.
void AddBarsAround() {
  constexpr float kSide = 2 * kInner, kBeside = kInner - kGate;
  AddBars({.at = kCanteen - kForward * kInner, .length = kSide});
  AddBars({.at = kCanteen + kForward * kInner, .length = kSide});
  AddBars({.at = kCanteen - kRight * kInner, .yaw = 90, .length = kSide});
  for (const float side : {-1.0f, 1.0f})
    AddBars({.at = kCanteen + Vec3(kInner, 0, side * (kGate + kBeside / 2)), .yaw = 90, .length = kBeside});
}

}  // namespace

void AddCanteen() {
  AddBarsAround();
  for (const float x : {-3.0f, 3.0f})
    for (const float side : {-1.0f, 1.0f})
      AddFurniture("canteen-table", kCanteen + Vec3(x, 0, side * kTables), 0, {3.2f, 0.85f, 2.3f});
  Add<Dig_Chef>("Cook", {.at = kCanteen + Vec3(-6.6f, 0, 0), .yaw = 90});
  auto& bell = Add<Figure>("Bell", {.model = "prison_dig/bell", .at = kCanteen + kUp * kHigh, .turn = {0, 90, 0}});
  bell.With<NoonBell>().m_bell = bell.Part("bell").transform();
}

}  // namespace prison
