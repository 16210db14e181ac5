/*
 * Draws a line from the player to a target that a derived class sets in ResolveTarget. Init finds
 * the height of the ground, BeginTutorial shows the line, and Frame moves its ends until
 * EndTutorial. The line and the player must be set before any of these, as AddArrows does.
 */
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
  // At 0, Frame leaves the texture alone, since these arrows move by themselves.
  speed = 0;
  player = from;
  return arrows;
}

// He may still be falling onto the start.
void Kestrin_Direction::Init() {
  const Vec3 at = player->Position();
  // The ray starts a little above his feet, so as not to begin inside the floor. Ground at 2 puts
  // the line at 2.1, just clear of it. Without ground his own height counts.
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
  // Kept within one length of the texture, so the offset doesn't grow and lose precision.
  m_offset = std::fmod(m_offset - Time::Delta() * speed, 1.0f);
  line->OwnMaterial().SetTextureOffset({m_offset, 0});
}

void Kestrin_Direction::Place() {
  const auto at = [this](Vec3 position, float height) { return Vec3(position.x, height, position.z); };
  const Vec3 from = player->Position();
  // Without a target the far end stays where it was, and only the near one follows the player.
  Vec3 goal = m_target ? m_target->Position() : line->To();
  if (m_target && m_roundCorners) goal = m_way.Next(from, goal);
  line->SetEnds(at(from, m_height), m_target && m_flat ? at(goal, m_height) : goal);
}
