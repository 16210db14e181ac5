/*
 * Asks for a door's code and tells the door whether the answer was right. ShowData borrows the
 * door's record, PressKey collects digits in m_entered, and Confirm compares them and starts the
 * result's fade, whose end calls Answer. While that fade runs, m_result locks digits, clearing and
 * confirming alike. The record belongs to the door, so it is reached through Data(), which gives
 * null once the door is gone.
 */
#include "gameplay/using/CalculatorPopup.h"

#include "core/sound/AudioManager.h"
#include "engine/interface/Tweens.h"
#include "engine/program/Log.h"
#include "gameplay/using/ProximityAnchor.h"

namespace {
constexpr const char* kEmpty = "-";
constexpr Vec2 kKey{136, 100};
constexpr float kKeyGap = 14;
}  // namespace

void CalculatorPopup::Build() {
  AddDialog({.title = "Code?", .colour = Colours::Purple, .width = 560}, [this] {
    Add<Row>("Display", {.gap = 12, .padding = 16, .colour = Colours::Ink, .box = {.round = 24}}, [this] {
      for (std::size_t i = 0; i < kPlaces; ++i)
        m_numberTexts.emplace_back(Add<Text>("Digit", {.size = {64, 84}, .text = kEmpty, .textSize = 64}));
    });
    // The name is also the label, unless an icon takes its place.
    const auto key = [](const std::string& name, Colour colour, const char* icon = "") {
      return Ref(Add<ButtonEffectLogic>(
          name, {.size = kKey, .text = *icon ? "" : name, .icon = Sprite(icon), .colour = colour}));
    };
    // Room for three columns and four rows with the gaps between them: 3 * 136 + 2 * 14 = 436
    // wide, and 4 * 100 + 3 * 14 = 442 high.
    Add<Rect>("Pad", {.size = 3.0f * kKey + Vec2(2 * kKeyGap, 3 * kKeyGap + kKey.y)}, [&] {
      Add<Grid>("Keys", {.gap = kKeyGap, .columns = 3}, [&] {
        // Keys are added row by row, with Clear, 0 and Confirm as the last row, while m_numbers is
        // ordered by digit. Hence the resize beforehand instead of appending.
        m_numbers.resize(10);
        for (std::size_t digit = 1; digit <= 9; ++digit) m_numbers[digit] = key(std::to_string(digit), Colours::Blue);
        m_clear = key("Clear", Colours::Slate, "back");
        m_numbers[0] = key("0", Colours::Blue);
        m_confirm = key("Confirm", Colours::Green, "check");
      });
      m_image = Add<Image>("Result", {.size = Vec2(300), .sprite = m_correctSprite});
      m_image->Enable(false);
    });
  });
}

void CalculatorPopup::Init() {
  for (std::size_t i = 0; i < m_numbers.size(); ++i)
    m_numbers[i]->OnClick.Add(*this, [this, i] { PressKey(static_cast<int>(i)); });
  m_confirm->OnClick.Add(*this, [this] { Confirm(); });
  m_clear->OnClick.Add(*this, [this] { ClearEntry(); });
}

void CalculatorPopup::ShowData(CalculatorData& data, const Component& door) {
  if (isShow && Data() == &data) return;
  // PressKey is limited by the length of the code, not by the display, so a longer code would
  // index past m_numberTexts. Refused before anything is changed.
  if (data.m_targetValue.size() > m_numberTexts.size())
    return Log::Error("The code {} is longer than the keypad's display", data.m_targetValue);
  m_door = door;
  m_currentData = &data;
  for (std::size_t i = 0; i < m_numberTexts.size(); ++i)
    m_numberTexts[i]->object().SetActive(i < data.m_targetValue.size());
  // Must come before ClearEntry, which does nothing while a result is running.
  m_result.Stop();
  m_image->Enable(false);
  ClearEntry();
  Show();
}

void CalculatorPopup::Hide() {
  BasePopup::Hide();
  m_result.Stop();  // closed by hand, it answers no more
  m_image->Enable(false);
  m_currentData = nullptr;
}

// He would find it open wherever he comes back.
void CalculatorPopup::Frame() {
  if (isShow && (!m_door || ProximityAnchor::PlayerIsDead())) Hide();
}

void CalculatorPopup::ClearEntry() {
  if (m_result.Running()) return;
  m_entered.clear();
  for (const Ref<Text>& text : m_numberTexts) text->SetText(kEmpty);
}

void CalculatorPopup::PressKey(int digit) {
  // For a code of four digits, a fifth press is ignored.
  if (!Data() || m_result.Running() || m_entered.size() >= Data()->m_targetValue.size()) return;
  m_numberTexts[m_entered.size()]->Format("{}", digit);
  m_entered += static_cast<char>('0' + digit);
}

void CalculatorPopup::Confirm() {
  if (!Data() || m_result.Running()) return;
  // The whole strings are compared, so an entry that is too short is simply wrong.
  const bool correct = m_entered == Data()->m_targetValue;
  m_image->SetSprite(correct ? m_correctSprite : m_wrongSprite);
  m_image->SetColour(correct ? Colours::White : Colours::Coral);
  m_image->Enable();
  AudioManager::Play(correct ? "right" : "wrong");
  m_result = Tween(*m_image).FadeTo(1).From(0).For(0.7f).ThereAndBack().OnDone([this, correct] { Answer(correct); });
}

void CalculatorPopup::Answer(bool correct) {
  m_image->Enable(false);
  m_result.Stop();
  if (!Data()) return Hide();
  // Hide sets m_currentData to null, so the record is kept by reference for the event below. That
  // is raised last, so that a listener who opens the keypad again doesn't find it closed right
  // after.
  CalculatorData& data = *m_currentData;
  ClearEntry();
  if (correct || data.HideOnWrong) Hide();
  (correct ? data.m_onCorrect : data.m_onWrong).Raise();
}
