/*
 * Takes a speed from the text field, limits it and applies it. When ActionChangeSpeedInit is
 * raised, the texts go back to "Max".
 */
#include "collections/widgets/SpeedCapInput.h"

#include "engine/data/Texts.h"
#include "engine/interface/Lists.h"
#include "engine/scenes/Scene.h"

void SpeedCapInput::Build() {
  Rect::Of(*this).Hang({}, {420, 92});
  Add<Row>("Cap", {.gap = 12}, [this] {
    m_inputField = Add<TextField>("Speed", {.size = {170, 80}, .text = "Max", .maxLength = 6});
    m_confirm = Add<ButtonEffectLogic>("Set", {.size = {120, 80}, .text = "Set", .colour = Colours::Green});
  });
}

void SpeedCapInput::Wake() {
  m_confirm->OnClick.Add(*this, &SpeedCapInput::ApplyCap);
  m_speed->ActionChangeSpeedInit.Add(*this, &SpeedCapInput::ResetInput);
}

void SpeedCapInput::ApplyCap() {
  const std::optional<int> wanted = ParseInt(m_inputField->GetText());
  // Text that is no number, such as "Max", changes nothing.
  if (!wanted) return;
  const int fastest = ToInt(m_speed->GetCurrentSpeed());
  // With 50 as the fastest, 5 becomes 10, 30 stays and 80 becomes 50.
  const int cap = *wanted < kSlowest ? kSlowest : std::min(*wanted, fastest);
  m_speed->ApplyMoveSpeed(cap);
  // A cap at the full speed is none, so it reads "Max".
  cap == fastest ? ResetInput() : Show(std::to_string(cap));
}

void SpeedCapInput::Show(const std::string& speed) {
  m_inputField->SetTextQuietly(speed);
  for (const auto& text : m_speedTexts) text->Format("Speed: {}", speed);
}
