/*
 * Checks how strings become laid out letters: which tags are read, where lines break, and how a
 * Text fits its box, fills in values and types itself out. Read lays out one string directly
 * through TextLayout and needs no scene, while the tests of Text make a TestScene first to hold
 * the component. Letters are counted after the tags have been taken out, and an icon counts as
 * one.
 */
#include "TestScene.h"
#include "engine/interface/Text.h"

namespace {

struct Read {
  // A width of 0 sets no limit, which is how the length of a whole word is measured below.
  explicit Read(std::string_view text, float width = 0) {
    TextLayout::Style style;
    style.font = &Font::Named("");
    style.icon = "coin";
    layout.Lay("", text, style, width);
  }
  std::size_t Letters() const { return layout.Letters().size(); }
  TextLayout layout;
};

}  // namespace

TEST(TextLayout, ReadsTagsAndShowsTheRest) {
  struct Case {
    const char* text;
    std::size_t letters;
  };
  // An unknown colour leaves its tag standing as text, 16 characters and the a. After the plain
  // tag the rest is literal, so the second wave tag counts as 6. A valid UTF-8 sequence is one
  // letter, and so is each broken byte.
  for (const Case& entry : std::initializer_list<Case>{{"plain", 5},
                                                       {"<color=green>+5</color>", 2},
                                                       {"<color=#ff0000>ab", 2},
                                                       {"<color=nonsense>a", 17},
                                                       {"<icon> 5", 3},
                                                       {"<icon=star><icon=heart>", 2},
                                                       {"I <3 you", 8},
                                                       {"a < b > c", 9},
                                                       {"<wave>ab</wave>c", 3},
                                                       {"<wave", 5},
                                                       {"<wave><plain><wave>", 6},
                                                       {"na\xC3\xAFve", 5},
                                                       {"a\xFF"
                                                        "b\xE2\x82",
                                                        5},
                                                       {"", 0}})
    EXPECT_EQ(Read(entry.text).Letters(), entry.letters) << entry.text;

  // Colours nest: the closing tag after c brings back red for d, while a and e have no colour at
  // all.
  const Read coloured("a<color=red>b<color=green>c</color>d</color>e");
  const auto& letters = coloured.layout.Letters();
  EXPECT_FALSE(letters[0].colour || letters[4].colour);
  EXPECT_EQ(*letters[1].colour, Colours::Red);
  EXPECT_EQ(*letters[2].colour, Colours::Green);
  EXPECT_EQ(*letters[3].colour, Colours::Red);
}

TEST(TextLayout, BreaksLinesBetweenWords) {
  const float word = Read("wwww").layout.Size().x;
  EXPECT_EQ(Read("wwww wwww wwww", word * 2.5f).layout.LineCount(), 2);
  EXPECT_EQ(Read("wwww wwww", word * 1.01f).layout.LineCount(), 2);
  EXPECT_EQ(Read("wwwwwwwwwwww", word * 1.01f).layout.LineCount(), 3);  // a word longer than a line
  EXPECT_EQ(Read("a\n\nb", word).layout.LineCount(), 3);
  const Read wrapped("wwww wwww wwww", word * 2.5f);
  EXPECT_LE(wrapped.layout.Size().x, word * 2.5f);
  // Letter 10 lies in the third word, the one that went down to the second line. It is lower by
  // one line of 1.2 times the letter size.
  EXPECT_NEAR(wrapped.layout.Letters()[10].at.y, wrapped.layout.Letters()[0].at.y - 32 * 1.2f, 0.01f);
}

TEST(Text, ShrinksRatherThanLeavesItsBox) {
  TestScene scene;
  Text& text = Add<Text>("Text", {.size = {120, 40}, .text = "OK", .textSize = 32});
  const float fits = text.NeededSize().x;
  EXPECT_LT(fits, 120);
  text.SetText("More than OK");
  TextLayout layout;
  layout.LayInto({120, 40}, false, "", text.GetText(), {.font = &Font::Named("")});
  EXPECT_LE(layout.Size().x, 120.01f);
  EXPECT_LT(layout.LetterSize(), 32);
}

TEST(Text, GrowsOutOfNothing) {
  TestScene scene;
  Text& text = Add<Text>("Text", {.text = "OK"});
  const float width = text.rect().Width();
  text.SetTextSize(0);
  // Had the width been scaled from the last one, it would stay 0 here.
  text.SetTextSize(32);
  EXPECT_NEAR(text.rect().Width(), width, 0.1f);
}

TEST(Text, FillsInFormats) {
  TestScene scene;
  Text& text = Add<Text>("Text");
  text.Format("{0}/{1}", 3, 12);
  EXPECT_EQ(text.GetText(), "3/12");
  // 2.25 lies exactly between two results and goes to the even digit.
  text.Format("{1:02}:{0:.1f}", 2.25, 7);
  EXPECT_EQ(text.GetText(), "07:2.2");
  text.Format("no number", 5);
  EXPECT_EQ(text.GetText(), "no number");
}

TEST(Text, TypesItselfOut) {
  TestScene scene;
  Text& text = Add<Text>("Text", {.text = "Hello there"});
  EXPECT_FALSE(text.TypingOut());
  PauseReason popup;  // it reads the same while the game stands still
  popup.Hold();
  text.TypeOut(10);
  // 11 letters at 10 a second take 1.1 s, so the typing is still going after 1 s and over after
  // 1.2 s.
  scene.Run(1);
  EXPECT_TRUE(text.TypingOut());
  scene.Run(0.2f);
  EXPECT_FALSE(text.TypingOut());
}
