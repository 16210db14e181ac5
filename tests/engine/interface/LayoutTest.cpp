/*
 * Builds small interfaces and checks where their rectangles end up. The fixture's screen of 720 by
 * 1280 gives a canvas scale of 1, so positions can be read as pixels with the middle at (360, 640)
 * and y growing upwards. An Inside object makes its element the parent of what is added while it
 * lives, which is why the scopes matter. Many sizes are read straight after a change with no frame
 * between, so the layout has to be up to date whenever it is asked for.
 */
#include "TestScene.h"
#include "engine/graphics/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"
#include "engine/interface/Lists.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Text.h"

namespace {

void ExpectNear(Vec2 a, Vec2 b) {
  EXPECT_NEAR(a.x, b.x, 0.05f);
  EXPECT_NEAR(a.y, b.y, 0.05f);
}

class InterfaceLayout : public testing::Test {
 protected:
  InterfaceLayout() { Screen::SetSize(720, 1280); }
  // The screen size is static state that outlives the test, so it is set to another value again
  // for those that follow.
  ~InterfaceLayout() override { Screen::SetSize(540, 960); }
  TestScene m_scene;
};

}  // namespace

TEST_F(InterfaceLayout, FollowsTheShapeOfTheScreen) {
  struct Case {
    Vec2 screen, canvas;
    float scale;
  };
  Canvas& canvas = Add<Canvas>("Canvas");
  const Inside inside(canvas);
  const Image& corner = Add<Image>("Corner", {.at = At::TopRight(20, 40), .size = {100, 60}});
  const Image& bar = Add<Image>("Bar", {.at = At::AcrossBottom(30), .size = {0, 50}});
  // The scale is the smaller of width / 720 and height / 1280. A screen of 1280 by 720 gives
  // 0.5625 rather than 1.78, and the canvas is then 1280 / 0.5625 = 2275.56 wide.
  for (const Case& shape : {Case{{720, 1280}, {720, 1280}, 1}, Case{{1280, 720}, {2275.56f, 1280}, 0.5625f},
                            Case{{540, 960}, {720, 1280}, 0.75f}, Case{{540, 1200}, {720, 1600}, 0.75f}}) {
    Screen::SetSize(static_cast<int>(shape.screen.x), static_cast<int>(shape.screen.y));
    m_scene.Frames();
    EXPECT_FLOAT_EQ(canvas.ScaleFactor(), shape.scale);
    ExpectNear(canvas.rect().Size(), shape.canvas);
    ExpectNear(Vec2(corner.Position()), shape.screen - Vec2(20, 40) * shape.scale);  // in pixels
    // The width comes from the canvas less a margin of 30 at both ends, not from the 0 in its
    // size.
    ExpectNear(bar.rect().Size(), {shape.canvas.x - 60, 50});
    ExpectNear(corner.rect().AnchoredPosition(), {-20, -40});
  }
}

TEST_F(InterfaceLayout, TheTransformIsTheTruthOfThePlace) {
  Canvas& canvas = Add<Canvas>("Canvas");
  const Inside inside(canvas);
  Image& parent = Add<Image>("Parent", {.size = {200, 100}});
  const Inside insideParent(parent);
  Image& child = Add<Image>("Child", {.at = At::Left(10), .size = {20, 20}});
  child.transform().SetPosition({300, 700, 0});
  // Parent's left edge is at 360 - 100 = 260 and the child hangs from the middle of that edge, so
  // its anchored position becomes (40, 60).
  ExpectNear(child.rect().AnchoredPosition(), {300 - (360 - 100), 700 - 640});

  child.rect().SetAnchoredPosition({10, 0});
  parent.rect().SetWidth(400);  // its left edge goes, and the child with it
  ExpectNear(Vec2(child.Position()), {360 - 200 + 10, 640});

  // Elsewhere is still made inside Parent, whose bottom left corner is at (160, 590) since it grew
  // to 400.
  Image& elsewhere = Add<Image>("Elsewhere", {.at = At::BottomLeft(), .size = {50, 50}});
  child.object().SetParent(&elsewhere.object());
  // A new parent leaves the child where it is in the world; setting the anchored position
  // afterwards is what moves it.
  ExpectNear(Vec2(child.Position()), {170, 640});
  child.rect().SetAnchoredPosition({0, 0});
  ExpectNear(Vec2(child.Position()), {160, 590 + 25});
}

TEST_F(InterfaceLayout, ListsMakeRoomAtOnce) {
  Canvas& canvas = Add<Canvas>("Canvas");
  const Inside inside(canvas);
  Column& column = Add<Column>("Column", {.gap = 10, .padding = 5});
  const Inside insideColumn(column);
  Image& first = Add<Image>("First", {.size = {100, 40}});
  ExpectNear(column.rect().Size(), {110, 50});
  Image& second = Copy(first, CopyTo{.parent = &column.object()});
  Row& row = Add<Row>("Row", {.gap = 0});
  {
    const Inside insideRow(row);
    Add<Image>("A", {.size = {80, 20}});
    Add<Image>("B", {.size = {80, 30}});
  }
  // The row is 160 by 30 and wider than the images, so with the padding the column is 170 wide and
  // 140 high.
  ExpectNear(column.rect().Size(), {170, 5 + 40 + 10 + 40 + 10 + 30 + 5});
  EXPECT_GT(first.Position().y, second.Position().y);
  ExpectNear(Vec2(first.Position() - second.Position()), {0, 50});

  first.object().SetActive(false);
  ExpectNear(column.rect().Size(), {170, 90});
  first.object().SetActive(true);
  first.object().MoveLast();
  EXPECT_LT(first.Position().y, row.Position().y);
  second.object().Destroy();
  // This is 5 + 30 + 10 + 40 + 5: the destroyed image gives up its room before a frame has passed.
  ExpectNear(column.rect().Size(), {170, 90});

  Image& guest = Add<Image>("Guest", {.size = {10, 10}});
  guest.object().SetParent(&canvas.object());
  guest.transform().SetPosition({0, 0, 0});
  guest.object().SetParent(&column.object());  // leaves its place in the world for one in the list
  EXPECT_NEAR(guest.Position().x, column.Position().x, 0.1f);
  EXPECT_LT(guest.Position().y, first.Position().y);
}

TEST_F(InterfaceLayout, WhatIsStretchedFillsTheRoomThatIsLeft) {
  const Inside canvas(Add<Canvas>("Canvas"));
  const Inside row(Add<Row>("Row", {.size = {500, 80}, .gap = 10, .padding = 20}));
  const Image& icon = Add<Image>("Icon", {.size = {40, 40}});
  const Image& rest = Add<Image>("Rest", {.at = At::Fill()});
  ExpectNear(rest.rect().Size(), {500 - 40 - 40 - 10, 40});
  ExpectNear(Vec2(icon.Position()), {360 - 250 + 20 + 20, 640});
}

TEST_F(InterfaceLayout, ATemplateWithACanvasIsAsLargeAsItSays) {
  Ref<Image> original;
  {
    const AsTemplate asTemplate;
    original = Add<Image>("Card", {.size = {200, 100}});
    original->With<Canvas>().SetOrder(2);
  }
  // A frame passes while the template exists, so a size that its canvas took from the screen would
  // show up in the copy.
  m_scene.Frames();
  const Image& card = Copy(*original, {.parent = &Add<Canvas>("Canvas").object()});
  m_scene.Frames();
  EXPECT_EQ(card.rect().Size(), Vec2(200, 100));
  EXPECT_EQ(card.rect().AnchoredPosition(), Vec2(0));
  EXPECT_EQ(card.transform().LocalScale(), kOne);
}

// What stays is laid out without the part that is gone.
TEST_F(InterfaceLayout, LosesItsArrangerWithoutHarm) {
  const Inside inside(Add<Canvas>("Canvas"));
  Text& text = Add<Text>("Text", {.text = "some"});
  Column& column = Add<Column>("Column", {});
  for (Component* one : {static_cast<Component*>(&text), static_cast<Component*>(&column)}) {
    // The Rect is fetched first, as it belongs to the object and is used after the component has
    // gone.
    Rect& rect = *one->object().rect();
    one->Remove();
    m_scene.Frames();
    rect.SetSize({300, 40});
    rect.ContentsChanged();
    EXPECT_EQ(rect.Size(), Vec2(300, 40));
  }
}

TEST_F(InterfaceLayout, AGridUsesItsWidth) {
  const Inside canvas(Add<Canvas>("Canvas"));
  Grid& grid = Add<Grid>("Grid", {.size = {350, 0}, .gap = 10});
  const Inside inside(grid);
  std::vector<Image*> cards;
  for (int i = 0; i < 5; ++i) cards.push_back(&Add<Image>("Card", {.size = {100, 50}}));
  // Three cards need 3 * 100 + 2 * 10 = 320 of the 350, and a fourth would make it 430. Five cards
  // take two rows, 50 + 10 + 50 high.
  ExpectNear(grid.rect().Size(), {350, 110});  // three in a row
  ExpectNear(Vec2(cards[4]->Position() - cards[0]->Position()), {110, -60});
}

TEST_F(InterfaceLayout, AScrollViewCanBeSetRightAfterFilling) {
  const Inside canvas(Add<Canvas>("Canvas"));
  ScrollView& view = Add<ScrollView>("View", {.size = {200, 300}, .gap = 0, .padding = 0});
  const Inside inside(view.Contents());
  std::vector<Image*> cards;
  for (int i = 0; i < 10; ++i) cards.push_back(&Add<Image>("Card", {.size = {200, 100}}));
  EXPECT_EQ(view.Position(), 1);
  // Position 1 is the start of the list and 0 its end. The window spans 490 to 790, so the middle
  // of a card of 100 that touches its edge is at 740 or 540.
  const float top = 640 + 150 - 50, bottom = 640 - 150 + 50;
  EXPECT_NEAR(cards.front()->Position().y, top, 0.1f);
  view.SetPosition(0);
  EXPECT_NEAR(cards.back()->Position().y, bottom, 0.1f);
  view.SetPosition(1);
  EXPECT_NEAR(cards.front()->Position().y, top, 0.1f);

  view.SetPosition(0);
  // Two cards of 100 leave nothing to scroll in a window of 300, so the list has to return to its
  // start by itself.
  for (int i = 2; i < 10; ++i) cards[i]->object().SetActive(false);
  m_scene.Run(1);  // what is left comes back into sight
  EXPECT_NEAR(cards.front()->Position().y, top, 1);
}

TEST_F(InterfaceLayout, TextsTakeTheRoomTheyNeed) {
  const Inside canvas(Add<Canvas>("Canvas"));
  Column& column = Add<Column>("Column", {.size = {300, 0}, .padding = 10});
  const Inside inside(column);
  Text& text = Add<Text>("Text", {.at = At::Across(), .text = "One", .textSize = 30, .wrap = true});
  // The height with a single line is the measure for the wrapped text below.
  const float line = text.rect().Height();
  text.SetText("One two three four five six seven eight nine ten");
  EXPECT_GT(text.LineCount(), 1);
  EXPECT_NEAR(text.rect().Height(), static_cast<float>(text.LineCount()) * line, 0.5f);
  EXPECT_NEAR(column.rect().Height(), text.rect().Height() + 20, 0.1f);
  EXPECT_NEAR(text.rect().Width(), 280, 0.1f);
}
