/*
 * Turns rebirths into higher jumps and tells at each river what speed a jump over it takes.
 * Lava_JumpBonus changes the upward speed and then raises OnRebirthDone, at which the signs work
 * out their numbers anew. Both use the same kFirstSpeed and kBonus, so that a sign agrees with the
 * jump.
 */
#include "games/rising_lava/Lava_Speed.h"

#include "core/saves/GamePrefs.h"
#include "engine/interface/Lists.h"
#include "games/rising_lava/Lava_Events.h"
#include "props/Labels.h"

// --- Higher jumps ---

void Lava_JumpBonus::Build() {
  Rect::Of(*this).Hang(At::Across(), {0, 56});
  Add<Row>("Jumps", {.gap = 16}, [this] {
    Add<Image>({.size = {52, 52}, .sprite = "jump", .colour = Colours::Violet});
    m_text = Add<Text>({.textSize = 44, .colour = Colours::Lime});
  });
}

// What else he wears may have added to it.
void Lava_JumpBonus::SetupForRebirth(int rebirth) {
  const float given = kFirstSpeed + kBonus * static_cast<float>(rebirth);
  // 0 means that nothing was given yet: the speed he starts with is then replaced altogether.
  // Later only the difference is added: from two rebirths to three it is 22.5 - 19.5 = 3, and what
  // came from elsewhere stays.
  if (m_given == 0) m_given = normalMovement->JumpUpSpeed;
  normalMovement->JumpUpSpeed += given - std::exchange(m_given, given);
  g_lava->OnRebirthDone.Raise();
}

void Lava_JumpBonus::Refresh(int /*rebirth*/) { m_text->Format("Jump +{:.0f}", kBonus); }

// --- Rivers ---

int Lava_RiverSign::SpeedToJump(float river, int rebirths) {
  constexpr float kGravity = 30, kMetresASecond = 0.3f;  // for each speed
  const float upwards = Lava_JumpBonus::kFirstSpeed + Lava_JumpBonus::kBonus * static_cast<float>(rebirths);
  // Twice the upward speed by gravity is the time in the air. Without rebirths that is 27 / 30 =
  // 0.9 seconds, or 0.27 metres for each speed, so 5 metres need 18.5. It is rounded up to 19, as
  // 18 would fall short.
  return ToInt(std::ceil(river / (2 * upwards / kGravity * kMetresASecond)));
}

void Lava_RiverSign::Build(const Settings& settings) {
  m_river = settings.river;
  transform().SetLocalPosition(settings.at);
  Transform& labels = AddLabels("Sign", kZero, [this] { m_text = AddLine(84); });
  labels.object().Get<NearLabel>().m_distance = 40;
}

void Lava_RiverSign::Begin() {
  G67_CharacterSpeed::Instance->ActionChangeSpeedInit.Add(*this, &Lava_RiverSign::Refresh);
  g_lava->OnRebirthDone.Add(*this, &Lava_RiverSign::Refresh);
  Refresh();
}

void Lava_RiverSign::Frame() {
  constexpr float kReach = 15;
  const Vec3 at = Position();
  transform().SetPosition({std::clamp(G67_CharacterSpeed::Instance->Position().x, -kReach, kReach), at.y, at.z});
}

void Lava_RiverSign::Refresh() {
  const int needed = SpeedToJump(m_river, GamePrefs::GetRebirthCount());
  m_text->Format("<icon=speed> {}", needed);
  m_text->SetColour(G67_CharacterSpeed::Instance->GetCurrentSpeed() >= static_cast<float>(needed) ? Colours::Lime
                                                                                                  : Colours::White);
}
