#include "gameplay/screen/Kestrin_Direction.h"

#include "engine/physics/Physics.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "ui/DebugLog.h"
#include "ui/markers/GuideLine.h"

Line& Kestrin_Direction::AddArrows(Transform& from) {
  auto& arrows = Add<Line>("Arrows");
  GuideLine::Dress(arrows);
  arrows.object().SetActive(false);
  line = arrows;
  speed = 0;
  player = from;
  return arrows;
}

// He may still be falling onto the start.
void Kestrin_Direction::Init() {
  const Vec3 at = player->Position();
  const auto ground = Physics::Raycast(at + kUp * 0.3f, -kUp, kInfinity, kDefaultLayer);
  m_height = (ground ? ground->point.y : at.y) + 0.1f;
}

void Kestrin_Direction::BeginTutorial() {
  m_active = true;
  line->object().SetActive(true);
  ResolveTarget();
  RefreshLine();
}

void Kestrin_Direction::EndTutorial() {
  m_target = nullptr;
  m_active = false;
  line->object().SetActive(false);
}

void Kestrin_Direction::RefreshLine() {
  if (!m_target) return DebugLog::LogError(*this, "The guide line has no target");
  Place();
  line->Enable();
}

void Kestrin_Direction::Frame() {
  if (!m_active || !line->Enabled()) return;
  Place();
  if (!m_target || speed == 0) return;
  m_offset = std::fmod(m_offset - Time::Delta() * speed, 1.0f);
  line->OwnMaterial().SetTextureOffset({m_offset, 0});
}

void Kestrin_Direction::Place() {
  const auto at = [this](Vec3 position, float height) { return Vec3(position.x, height, position.z); };
  const Vec3 goal = m_target ? NextCorner() : line->To();
  line->SetEnds(at(player->Position(), m_height), m_target && m_flat ? at(goal, m_height) : goal);
}

// One that he has all but reached is behind him.
Vec3 Kestrin_Direction::NextCorner() {
  constexpr float kReached = 1, kPlansEvery = 0.2f;
  const Vec3 from = player->Position(), to = m_target->Position();
  if (!m_roundCorners) return to;
  if (Time::Now() > m_plannedAt + kPlansEvery) {
    m_plannedAt = Time::Now();
    m_way.Find(from, to);
  }
  const std::span<const Vec3> corners = m_way.Corners();
  for (std::size_t i = 1; i + 1 < corners.size(); ++i)
    if (FlatDistance(corners[i], from) > kReached) return corners[i];
  return to;
}
