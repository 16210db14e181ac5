/*
 * Builds a wall with its collider and sign, and keeps what it shows in step with its state.
 * SetHp() writes the numbers, the bar and the look of the damage, and SetWallId() the number and
 * colour. Build() has to come first, since both write to what it creates. The shake moves only the
 * figure, so the collider and the sign stay where they are.
 */
#include "games/punch_wall/WallHpDisplay.h"

#include "core/sound/AudioManager.h"
#include "engine/interface/Lists.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/time/Tween.h"
#include "ui/money/MoneyView.h"

namespace {

constexpr float kScratched = 0.92f;  // the share of its hit points up to which it has cracks
// Indexed by CrackOf(), worst first, so it needs kLooks entries.
constexpr std::array kCracked{"punch_wall/wall-pieces", "punch_wall/wall-cracked", "punch_wall/wall-scratched"};
constexpr const char* kNew = "punch_wall/wall";

// Pale, so that the faces stay readable; each wall has the next one.
constexpr std::array kColours{Colour::Hex(0xFFB3D3), Colour::Hex(0xFFC9A0), Colour::Hex(0xFFE58A),
                              Colour::Hex(0xC4EC9A), Colour::Hex(0x9FE8D8), Colour::Hex(0xA9CCFF),
                              Colour::Hex(0xD0B8FF)};

}  // namespace

void WallHpDisplay::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  transform().SetLocalScale(settings.size);
  m_figure = Add<Figure>("Wall", {.model = kNew});
  m_body = With<BoxCollider>();
  m_body->SetSize(kSize);
  // The wall's origin is at its foot, so the middle is 2.2 up.
  m_body->SetCentre({0, kSize.y / 2, 0});
  With<WallHitShake>();
  // On its forehead, so narrow that who stands before it sees all of it between the buttons. It stays clear of the wall
  // while that shakes.
  Add<WorldCanvas>("Sign", {.at = {-0.2f, kSize.y - 0.22f, -0.62f}, .size = {190, 200}}, [this] {
    Add<Image>("Bar", {.size = {190, 60}, .colour = Colours::Ink, .box = {.round = 30, .rim = 5}}, [this] {
      m_fill = Add<Image>("Left", {.at = At::Fill(7), .colour = Colours::Pink, .box = {.round = 23}});
      Add<Row>({.gap = 4}, [this] {
        m_hp = Add<Text>({.size = {86, 50}, .textSize = 40, .align = Align::Right});
        Add<Text>({.text = "/", .textSize = 26});
        m_maxHp = Add<Text>({.size = {66, 50}, .textSize = 26, .align = Align::Left});
      });
    });
    Add<Image>("Number", {.at = {0, 53}, .size = {82, 54}, .colour = Colours::Navy, .box = {.round = 24, .rim = 5}},
               [this] {
                 m_id = Add<Text>({.size = {66, 50}, .text = "<icon=coin>", .textSize = 44});
               });
  });
}

Vec3 WallHpDisplay::ClosestPoint(Vec3 to) const {
  const Vec3 middle = m_body->Centre();
  // Clamped in the wall's own space, so that its turn and size count too. Local (5, 1, -3) becomes
  // (3, 1, -0.4); a point inside stays as it is.
  return transform().ToWorld(glm::clamp(transform().ToLocal(to), middle - kSize * 0.5f, middle + kSize * 0.5f));
}

std::optional<int> WallHpDisplay::CrackOf(double hp, double max) {
  if (static_cast<float>(hp / max) > kScratched) return {};
  // With max 90 each look covers 30: 85 is above 92% and has no crack, 80 gives 2, 30 gives 1 and
  // 29 gives 0. A last hit may take hp below zero, which would give -1 without the lower bound.
  // Expects max above zero.
  return std::max(static_cast<int>(std::floor(hp / (max / kLooks))), 0);
}

void WallHpDisplay::SetHp(double hp, double max) {
  MoneyView::SetShortNumberText(max, *m_maxHp, false);
  MoneyView::SetShortNumberText(std::max(hp, 0.0), *m_hp, false);
  m_fill->SetFill(static_cast<float>(hp / max));
  const std::optional<int> crack = CrackOf(hp, max);
  // Most hits stay within the same look; without this each of them would set the model and play
  // the sound again.
  if (std::exchange(m_crack, crack) == crack) return;
  m_figure->Show(crack ? kCracked.at(*crack) : kNew);
  if (crack) AudioManager::Play("wall-cracks");
}

void WallHpDisplay::SetWallId(int index) {
  m_id->Format("{}", index + 1);
  // Colours repeat after seven walls: index 7 looks like index 0.
  m_figure->SetColour(kColours[static_cast<std::size_t>(index) % kColours.size()]);
  // Last, so that listeners find the new colour already set.
  OnIdSet.Raise(index);
}

void WallHitShake::Wake() {
  auto& wall = Get<WallHpDisplay>();
  wall.OnHit.Add(*this, [this, &wall](int) {
    // Brings the shake before to its end, or quick hits would start from a shifted place and the
    // face would wander off.
    m_anim.Complete();
    m_anim = Tween(wall.Face().transform()).Shake(0.12f, 6).For(0.25f);
  });
}
