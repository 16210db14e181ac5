/*
 * Draws a small ranking around the player, whose speed decides both the values and the places.
 * Build fills the text lists row by row, so one index means the same row in each, and it has to
 * run before Begin, which names as many rows as it finds. After that each change of speed rewrites
 * the numbers, and now and then the names.
 */
#include "collections/widgets/Tsunami_LeaderBoard.h"

#include "core/GameConstants.h"
#include "core/saves/GamePrefs.h"
#include "engine/interface/Lists.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scene.h"
#include "ui/money/ShortNumber.h"

namespace {

constexpr int kSameNamesFor = 5;  // updates
constexpr float kLast = 1000, kClimbs = 400;

}  // namespace

void Tsunami_LeaderBoard::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Column>("Rows", {.at = At::Fill(), .gap = 10, .padding = 16}, [this] {
    Add<Text>({.text = "The fastest", .textSize = 46, .colour = Colours::Yellow});
    for (int row = 0; row < kRows; ++row) {
      const bool isPlayer = row == m_playerRow;
      const Colour colour = isPlayer ? Colours::Lime : Colours::White;
      Add<Row>("Row", {.gap = 12}, [&] {
        txtIndex.emplace_back(Add<Text>({.size = {110, 44}, .textSize = 32, .colour = colour}));
        txtName.emplace_back(Add<Text>({.size = {220, 44}, .textSize = 34, .colour = colour, .align = Align::Left}));
        txtValue.emplace_back(Add<Text>({.size = {120, 44}, .textSize = 34, .colour = colour, .align = Align::Right}));
      });
    }
  });
}

void Tsunami_LeaderBoard::Begin() {
  if (!m_speed) m_speed = G67_CharacterSpeed::Instance;
  PickNames();
  UpdatePlayerSpeed();
  m_speed->ActionChangeSpeedInit.Add(*this, &Tsunami_LeaderBoard::UpdatePlayerSpeed);
}

void Tsunami_LeaderBoard::PickNames() {
  // One pick for each row, the player's too, so that picks and rows share an index; his is left
  // unused.
  const std::vector<int> picks =
      Random::Distinct(static_cast<int>(txtName.size()), static_cast<int>(GameConstants::BotNames.size()));
  for (std::size_t row = 0; row < txtName.size(); ++row)
    if (static_cast<int>(row) != m_playerRow)
      txtName[row]->SetText(GameConstants::BotNames[static_cast<std::size_t>(picks[row])]);
}

void Tsunami_LeaderBoard::SetPlayerValue(double speed) {
  // Five updates keep the names; the sixth sets the count back to 0 and draws new ones.
  if (++m_updates > kSameNamesFor) {
    m_updates = 0;
    PickNames();
  }
  // At speed 100 after one rebirth, 100 * 2 / 400 is 0.5 and the place 1000 - 200 = 800; from a
  // product of 400 on it stays at 600.
  const float far = static_cast<float>(speed) * static_cast<float>(GamePrefs::GetRebirthCount() + 1) / kClimbs;
  const int place = ToInt(kLast - std::clamp(far, 0.0f, 1.0f) * kClimbs);
  for (int row = 0; row < static_cast<int>(txtValue.size()); ++row) {
    // The row above him shows 1 more than his whole speed, the row below 1 less.
    Of(txtValue, row).Format("{}", ShortNumber(std::floor(speed) + m_playerRow - row, ShortNumber::Style::Whole));
    Of(txtIndex, row).Format("#{}", place + row - m_playerRow);
  }
}
