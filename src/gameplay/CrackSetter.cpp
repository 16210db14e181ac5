#include "gameplay/CrackSetter.h"

#include "core/Vibration.h"
#include "engine/physics/Physics.h"
#include "engine/time/Sequence.h"

namespace {

constexpr float kAbove = 0.1f;  // the ground

constexpr float kClear = 0.55f;  // one sees the ground through it

// Thin jagged lines from the middle outwards, each of two pieces.
const MeshRef& CrackMesh() {
  static const MeshRef mesh = [] {
    MeshData lines;
    const auto add = [&lines](Vec3 from, Vec3 to, float width) {
      const float length = Length(to - from);
      MeshData line = Shapes::Box({width, 0.02f, length + width}, 0);
      lines.Add(line.Turn(LookRotation(to - from)).Move((from + to) * 0.5f));
    };
    constexpr int kLines = 7;
    for (int i = 0; i < kLines; ++i) {
      const float degrees = 360.0f * static_cast<float>(i) / kLines, bend = i % 2 == 0 ? 22.0f : -26.0f;
      const Vec3 knee = Yaw(degrees) * Vec3(0, 0, 0.22f + 0.03f * static_cast<float>(i % 3));
      add(knee * 0.12f, knee, 0.018f);
      add(knee, knee + Yaw(degrees + bend) * Vec3(0, 0, 0.2f), 0.01f);
    }
    return Mesh::Make(std::move(lines));
  }();
  return mesh;
}

}  // namespace

void CrackSetter::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  m_size = {settings.size, 1, settings.size};
  m_crack = Add<MeshRenderer>("Crack");
  m_crack->Show(CrackMesh(), Colour::Hex(0x6B4630)).SetCastsShadow(false);
  m_crack->object().SetActive(false);
  m_particle = Add<Particles>("Dust", {.effect = "cracks"});
}

// The crack stays where it was made, wherever he goes.
void CrackSetter::Wake() { m_crack->object().SetParent(nullptr); }

void CrackSetter::Play() {
  Vibration::Vibrate(50);
  // He is drawn on his way down still, at up to thousands of metres a second.
  constexpr float kStillToFall = 60;
  const auto ground = Physics::Raycast(Position() + kUp * kAbove, -kUp, kStillToFall, kDefaultLayer);
  const Vec3 at = (ground ? ground->point : Position()) + kUp * kAbove;
  m_particle->PlayAt(at);
  m_crack->object().SetActive(true);
  m_crack->transform().SetPosition(at);
  m_crack->SetFade(kClear);
  m_crackAnim.Stop();
  m_crackAnim = Sequence(*this)
                    .Then(Tween(m_crack->transform()).ScaleTo(m_size).From(m_size * 0.2f).For(0.12f))
                    .Wait(1)
                    .Then(Tween(*this, kClear, 0, [this](float fade) { m_crack->SetFade(fade); }).For(0.5f))
                    .Then([this] { m_crack->object().SetActive(false); });
}
