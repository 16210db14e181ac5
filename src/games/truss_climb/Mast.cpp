/*
 * Builds a mast of 2170 metres out of one long collider, painted boxes for the distance and just
 * enough real rungs for the camera's surroundings. Build makes all the parts and Begin puts the
 * rungs at the foot. After that LateFrame picks a segment by the camera's height, and ShowRungs
 * moves the same rungs there and hides the painted boxes they replace. The collider stays as it
 * is, so climbing doesn't notice the swap.
 */
#include "games/truss_climb/Mast.h"

#include "characters/Layers.h"
#include "characters/Visitors.h"
#include "core/sound/AudioManager.h"
#include "engine/cameras/Camera.h"
#include "engine/time/Tween.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "props/climb/Metres.h"

namespace {

constexpr int kPieces = 7;    // of a segment
constexpr float kPiece = 10;  // metres
constexpr float kSegment = kPieces * kPiece;
// 2170 / 70 gives exactly 31. A height that isn't a multiple of 70 would be cut down here and
// leave the upper end unpainted.
constexpr int kSegments = static_cast<int>(Mast::kHeight / kSegment);
constexpr Vec3 kSize{1.3f, Mast::kHeight, 0.5f};

// Two posts with rungs between them: five metres white, five metres blue.
MaterialRef PaintedRungs() {
  constexpr int kPixels = 128;  // for ten metres
  Picture picture(kPixels, kPixels);
  for (int y = 0; y < kPixels; ++y)
    for (int x = 0; x < kPixels; ++x) {
      // The picture repeats every ten metres and the mast is 1.3 wide, so only some 17 pixels
      // around the seam at x = 0 show on it: 11 for the rungs and about 3 for each post.
      const int aside = std::min(x, kPixels - x);  // from the middle
      const Colour post = y < kPixels / 2 ? Colour::Hex(0x24418E) : Colour::Hex(0xE6EEF6);
      const Colour between = y * 20 % kPixels < kPixels / 2 ? Colour::Hex(0x35D3F2) : Colour::Hex(0x9CC4E0);
      picture.At(x, y) = (aside > 5 ? post : between).Packed();
    }
  return Material::Make({.texture = std::make_shared<const Texture>(std::move(picture))});
}

// Rings when somebody has made it.
class TopBell : public Visitors {
 public:
  Ref<Transform> m_bell;

 protected:
  void Came(Collider&) override {
    AudioManager::Play("noon-bell");
    G67_NotifyManager::ShowCenterNotice("The top! Jump over the rail!", Colours::Yellow, 3);
    // Ends a swing that still runs, so that the next one doesn't start from a tilted bell.
    m_swing.Complete();
    m_swing = Tween(*m_bell).PunchTurn({30, 0, 0}, 8).For(4);
  }

 private:
  TweenHandle m_swing;
};

}  // namespace

void Mast::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  auto& truss = With<BoxCollider>();
  truss.SetSize(kSize);
  truss.SetCentre(kUp * (kHeight / 2));
  object().SetLayer(kTrussLayer);

  const MeshRef segment = Mesh::Make(Shapes::Box({kSize.x, kSegment, 0.4f}, 0).WrapTexture(kPiece));
  const MaterialRef paint = PaintedRungs();
  for (int i = 0; i < kSegments; ++i) {
    auto& painted = Add<MeshRenderer>("From afar", {.at = kUp * ((static_cast<float>(i) + 0.5f) * kSegment)});
    painted.Show(segment).SetMaterial(paint);
    m_segments.emplace_back(painted.object());
  }
  for (int i = 0; i < 2 * kPieces; ++i) m_rungs.emplace_back(Add<Figure>("Rungs", {.model = "truss_climb/mast"}));
  AddLookOuts();
  AddTop();
}

// What one passes on the way up. Nothing of them is solid, and the cup hangs above their rail.
void Mast::AddLookOuts() {
  constexpr float kBelow = 1.2f;
  for (const int metres : MetresUpTo(kHeight - 50)) {
    auto& place =
        Add<Figure>("Look-out", {.model = "truss_climb/look-out", .at = kUp * (static_cast<float>(metres) - kBelow)});
    place.SetCastsShadow(false);
    const Inside inside(place);
    AddMetres(metres, {-1.62f, 0.5f, -0.6f}, kZero, 0.0065f);
  }
}

void Mast::AddTop() const {
  auto& top = Add<Figure>("Top", {.model = "truss_climb/mast-top", .at = kUp * kHeight});
  const Inside inside(top);
  Add<BoxCollider>("Deck", {.at = {0, -0.15f, 2.2f}, .size = {5, 0.3f, 4}});
  for (const float side : {-2.35f, 2.35f}) Add<BoxCollider>("Rail", {.at = {side, 0.5f, 2.3f}, .size = {0.2f, 1, 3}});
  Add<BoxCollider>("Rail", {.at = {0, 0.5f, 4.1f}, .size = {4.4f, 1, 0.2f}});
  auto& deck = Add<BoxCollider>("On top", {.at = {0, 1, 2.2f}, .size = {4, 2, 3}, .trigger = true});
  deck.With<TopBell>().m_bell = top.Part("bell").transform();
}

void Mast::LateFrame() {
  const Camera* camera = Camera::Main();
  if (!camera) return;
  // The half keeps rungs below the camera as well as above: at 120 metres this gives 1.21 and so
  // segments 1 and 2, from 70 to 210.
  const float height = (camera->Position().y - Position().y) / kSegment - 0.5f;
  ShowRungs(std::clamp(ToInt(height), 0, kSegments - 2));
}

void Mast::ShowRungs(int segment) {
  const int before = std::exchange(m_segment, segment);
  if (before == segment) return;
  const auto paint = [this](int first, bool painted) {
    for (int i = first; first >= 0 && i < first + 2; ++i) m_segments[static_cast<std::size_t>(i)]->SetActive(painted);
  };
  // Paint first, then hide: from segment 0 to 1 this shows 0 and 1 and hides 1 and 2. The other
  // way round, box 1 would stay in the place of its rungs. The first call has -1 here and shows
  // nothing.
  paint(before, true);
  paint(segment, false);
  float height = static_cast<float>(segment) * kSegment;
  for (const Ref<Figure>& rungs : m_rungs) {
    rungs->transform().SetLocalPosition(kUp * height);
    height += kPiece;
  }
}
