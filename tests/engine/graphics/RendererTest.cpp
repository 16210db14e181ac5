/*
 * Checks what is drawn and with which material, without opening a screen. Visibility is worked out
 * in the scene's frames from the current View and told to the components of the object. Materials
 * are shared until a renderer asks for its own, and a Look combines a material with the renderer's
 * own values. DrawList collects meshes between Begin and Finish, and InstancedDraw adds its share
 * to such a list.
 */
#include "TestScene.h"
#include "engine/graphics/DrawList.h"
#include "engine/graphics/InstancedDraw.h"
#include "engine/graphics/MeshRenderer.h"

namespace {

class Witness : public Component {
 public:
  std::string m_seen;
  bool m_ends = false;

 protected:
  void BecameVisible() override {
    m_seen += "+";
    // Destroys the object from inside the call that tells of its visibility, which the frame has
    // to survive.
    if (m_ends) object().Destroy();
  }
  void BecameInvisible() override { m_seen += "-"; }
};

TEST(Renderer, TellsWhenACameraSeesItWithoutAnyScreen) {
  TestScene scene;
  View::SetCurrent(View({.position = {0, 0, -10}}));
  auto& box = Add<MeshRenderer>("box");
  box.Show(Shapes::Box());
  auto& witness = box.With<Witness>();
  auto& ends = Add<MeshRenderer>("ends when seen").Show(Shapes::Box());
  ends.With<Witness>().m_ends = true;
  scene.Frames(2);
  EXPECT_TRUE(box.Visible());
  EXPECT_EQ(witness.m_seen, "+");

  box.transform().SetPosition({0, 0, -12});  // behind the eye
  scene.Frames(2);
  EXPECT_FALSE(box.Visible());
  box.transform().SetPosition({0, 0, 400});  // too far
  scene.Frames();
  // Still out of view, so nothing more is told: only changes count, and the record stays at "+-".
  box.transform().SetPosition({100, 0, 0});
  scene.Frames();
  EXPECT_EQ(witness.m_seen, "+-");

  // The centre stays at x = 100 and only the bounds reach the picture, so visibility can't go by
  // the centre alone.
  box.transform().SetLocalScale({220, 1, 1});  // reaches into the picture
  scene.Frames();
  box.Enable(false);
  // Switching it off takes effect without a frame, and the witness isn't told.
  EXPECT_FALSE(box.Visible());
  EXPECT_EQ(witness.m_seen, "+-+");
}

TEST(MeshRenderer, MaterialsAreSharedUntilOneIsMadeItsOwn) {
  TestScene scene;
  const MaterialRef paint = Material::Make({.colour = Colours::Red});
  auto& first = Add<MeshRenderer>("first").SetMaterial(paint);
  auto& second = Add<MeshRenderer>("second").SetMaterial(paint);
  paint->SetColour(Colours::Blue);
  EXPECT_EQ(second.GetColour(), Colours::Blue);

  first.OwnMaterial().SetColour(Colours::Green);
  EXPECT_EQ(first.GetColour(), Colours::Green);
  EXPECT_EQ(second.GetColour(), Colours::Blue);
  EXPECT_EQ(&first.OwnMaterial(), first.Materials().front().get()) << "made once";

  auto& copy = Copy(first);
  // The copy needs a material of its own here. If it went on using the one of the first renderer,
  // that would turn pink too.
  copy.OwnMaterial().SetColour(Colours::Pink);
  EXPECT_EQ(first.GetColour(), Colours::Green);

  first.SetMaterials({paint, paint, Material::Plain()});
  first.FillMaterials(Material::Plain());
  EXPECT_EQ(first.SlotCount(), 3);
  EXPECT_EQ(first.Materials()[1], Material::Plain());
  // Every slot holds the shared plain material at this point. Colouring it directly would blacken
  // everything else that uses it.
  first.OwnMaterial().SetColour(Colours::Black);
  EXPECT_EQ(Material::Plain()->GetColour(), Colours::White);
}

TEST(Look, ARenderersOwnValuesStandOverItsMaterials) {
  const auto material = Material::Make({.colour = Colours::Red, .glow = 1});
  MaterialValues own;
  own.Set(Property::Colour, Colours::Blue).Set(Property::Fade, 0.5f).Set("anything", 7);
  // Blue stands in for the material's red, and the fade becomes the alpha of 0.5. The glow isn't
  // among the own values and comes from the material.
  EXPECT_EQ(Look(*material, own).colour, Colours::Blue.WithAlpha(0.5f));
  EXPECT_EQ(Look(*material, own).glow, 1);
  own.Remove(Property::Colour);
  EXPECT_EQ(Look(*material, own).colour, Colours::Red.WithAlpha(0.5f));
  EXPECT_EQ(own.Float("anything"), 7);
  EXPECT_FALSE(own.Has("something else"));
}

TEST(DrawList, DrawsEqualThingsTogetherAndSeeThroughOnesFromTheBack) {
  const View view({.position = {0, 0, -10}});
  const MeshRef box = Mesh::Make(Shapes::Box()), ball = Mesh::Make(Shapes::Sphere());
  const Look solid;
  Look glass;
  glass.colour = Colours::Cyan.WithAlpha(0.5f);
  const auto at = [](float z) { return Placement({0, 0, z}, kNoRotation, kOne); };

  DrawList list;
  // The second round uses the same list, so Begin has to empty it: otherwise the counts would come
  // to 10.
  for (int again = 0; again < 2; ++again) {
    list.Begin(view);
    for (int i = 0; i < 5; ++i) {
      // Seen from z = -10, the balls are 10 to 14 away and the boxes 13 to 17, so the balls come
      // first although a box is added first.
      list.Add(*box, 0, solid, at(static_cast<float>(i) + 3));
      list.Add(*ball, 0, solid, at(static_cast<float>(i)));
    }
    // Distances of 12, 19 and 15 must come out as 19, 15, 12. The ball lies between the two boxes,
    // so these can't be drawn together without breaking that order.
    for (const float z : {2.0f, 9.0f, 5.0f}) list.Add(*(z == 5 ? ball : box), 0, glass, at(z));
    list.Finish();
    ASSERT_EQ(list.Solid().size(), 2u);
    EXPECT_EQ(list.Solid()[0].mesh, ball.get()) << "the nearer ones hide the others";
    EXPECT_EQ(list.Solid()[0].count, 5u);
    ASSERT_EQ(list.SeeThrough().size(), 3u);
    EXPECT_EQ(list.SeeThrough()[0].distance, 19);
    EXPECT_EQ(list.SeeThrough()[2].distance, 12);
  }
}

TEST(InstancedDraw, IsThereForOneFrame) {
  TestScene scene;
  const View view({.position = {0, 0, -10}});
  const auto count = [&view] {
    DrawList list;
    list.Begin(view);
    InstancedDraw::AddTo(list);
    list.Finish();
    return list.Instances().size();
  };
  std::vector<Mat4> matrices(2000, Mat4(1));
  matrices[7] = Mat4(0);                                    // nothing
  matrices[8] = Placement({0, 0, -50}, kNoRotation, kOne);  // behind the eye
  InstancedDraw{.mesh = Mesh::Make(Shapes::Box()), .matrices = matrices}.Submit();
  // Of the 2000 matrices, the one with no size and the one behind the eye are left out.
  EXPECT_EQ(count(), 1998u);
  scene.Frames();
  EXPECT_EQ(count(), 0u);
}

}  // namespace
