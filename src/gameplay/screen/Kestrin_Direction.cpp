#include "gameplay/screen/Kestrin_Direction.h"

#include "engine/objects/Object.h"
#include "engine/time/Time.h"
#include "ui/DebugLog.h"

void Kestrin_Direction::Init() { m_height = player->Position().y + 0.1f; }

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
  const Vec3 end = m_target ? at(m_target->Position(), m_flat ? m_height : m_target->Position().y) : line->To();
  line->SetEnds(at(player->Position(), m_height), end);
}
