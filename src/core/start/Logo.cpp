/*
 * Sets the game's name as a column with a row for each word and a swinging text for each letter. A
 * letter's number, counted through all words, decides its colour, lean and pace.
 */
#include "core/start/Logo.h"

#include "core/GameConstants.h"
#include "engine/data/Texts.h"
#include "engine/interface/Text.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"

namespace {

constexpr Colour kLetters[] = {Colours::Yellow, Colours::Coral, Colours::Lime,
                               Colours::Cyan,   Colours::Pink,  Colours::Amber};

// Each letter is one of the gang: it has its own colour and can't stand still.
void AddLetter(char sign, int letter, float size) {
  auto& text = Add<Text>({.text = std::string(1, sign),
                          .textSize = size,
                          .colour = kLetters[static_cast<std::size_t>(letter) % std::size(kLetters)],
                          .outline = size * 0.087f});
  // Neighbours lean opposite ways, and four durations from 0.9 to 1.11 seconds keep them from
  // swinging in step.
  const float lean = letter % 2 ? 7 : -7;
  Tween(text.transform())
      .EulerLocalTo({0, 0, -lean})
      .From({0, 0, lean})
      .For(0.9f + 0.07f * static_cast<float>(letter % 4))
      .Ease(Ease::InOutSine)
      .Repeat(kEndless, Cycle::ThereAndBack);
}

}  // namespace

void Logo::Build(const Settings& settings) {
  const float size = settings.textSize;
  // The gaps are negative and grow with the text: at 138 the lines move about 36 closer.
  Column::Build({.at = settings.at, .gap = size * -0.26f, .align = {settings.align, 0.5f}});
  const Inside inside(*this);
  // Stands outside the loop, so a new word goes on with the next colour.
  int letter = 0;
  for (const std::string_view word : Split(GameConstants::GameName, ' '))
    Add<Row>(std::string(word), {.gap = size * -0.1f}, [&] {
      for (const char sign : Upper(word)) AddLetter(sign, letter++, size);
    });
}
