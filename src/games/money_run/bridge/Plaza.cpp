/*
 * Builds the places where the player is offered something: a thing to look at, and mostly an
 * unseen trigger box whose zone is returned, so that the caller can connect it to a screen. What
 * is added while an Inside lives counts its position from that object. The gallery is tied to
 * kVipDoor on map 1 and fills the opening that Bridge.cpp leaves in the balcony's fence, so the
 * two must change together.
 */
#include "games/money_run/bridge/Plaza.h"

#include "characters/Layers.h"
#include "engine/effects/Billboard.h"
#include "engine/effects/SpriteRenderer.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/time/Tween.h"
#include "games/money_run/bridge/G67_DollarPickup.h"
#include "props/Signboard.h"

namespace money_run {
namespace {

// A mat on the ground: who steps on it is shown something.
PopupZone& AddMat(Vec3 at, Vec2 size, Colour colour) {
  // Raised by half its thickness, so that it lies on the ground.
  Add<MeshRenderer>("Mat", {.at = at + kUp * 0.03f})
      .Show(Shapes::Box({size.x, 0.06f, size.y}, 0.02f), colour)
      .SetCastsShadow(false);
  return Add<BoxCollider>("Place",
                          {.at = at + kUp * (kZoneHigh / 2), .size = {size.x, kZoneHigh, size.y}, .trigger = true})
      .With<PopupZone>();
}

}  // namespace

PopupZone& AddShop(Vec3 at) {
  constexpr float kBehind = 3;
  auto& stand =
      Add<Figure>(
          "Shop",
          {.model = "money_run/shop-stand", .at = at + kForward * kBehind, .turn = {0, 180, 0}, .scale = Vec3(1.4f)})
          .With<BoxCollider>();
  stand.SetSize({3.3f, 3, 1.2f});
  stand.SetCentre({0, 1.5f, 0.1f});
  PopupZone& zone = AddMat(at, {5, 4}, Colours::Usable);
  zone.m_closes = true;
  return zone;
}

PopupZone& AddMapBoard(Vec3 at) {
  constexpr float kBehind = 2.4f;
  AddSignboard("Map board", at + kForward * kBehind, 0, {380, 220}, [] {
    Add<Text>({.text = "Bridges", .textSize = 64, .colour = Colours::Gold});
    Add<Text>({.text = "<icon=flag>  <icon=snowflake>", .textSize = 84});
  });
  return AddMat(at, {4, 3}, Colours::Usable);
}

PopupZone& AddItemStand(Vec3 at, const std::string& model) {
  // From here on, positions count from the stand's foot.
  const Inside inside(AddObject("Item stand", {.at = at}));
  Add<MeshRenderer>("Plinth", {.at = {0, 0.3f, 0}}).Show(Shapes::Cylinder(1.3f, 0.6f, 0.1f, 20), Colours::White);
  Add<MeshRenderer>("Rim", {.at = {0, 0.56f, 0}}).Show(Shapes::Cylinder(1.36f, 0.12f, 0.03f, 20), kGold);
  auto& item = Add<Figure>("Item", {.model = model, .at = {0, 1.5f, 0}, .scale = Vec3(2.2f)});
  Tween(item.transform()).Spin(kUp, 360).For(4).Ease(Ease::Linear).Repeat(kEndless);
  {
    const Inside sign(Add<Billboard>("Sign", {.at = {0, 3.6f, 0}}));
    Add<SpriteRenderer>("Film", {.sprite = "film", .height = 0.9f, .turn = {0, 180, 0}});
  }
  // Solid and 2 m wide, while the trigger below is 4 m wide: he is inside the zone before the
  // plinth stops him.
  auto& body = Add<BoxCollider>("Body", {.at = {0, 0.4f, 0}, .size = {2, 0.8f, 2}});
  body.object().SetLayer(kFenceLayer);
  return Add<BoxCollider>("Place", {.at = {0, kZoneHigh / 2, 0}, .size = {4, kZoneHigh, 4}, .trigger = true})
      .With<PopupZone>();
}

// Returns the lower line, for the caller to write the time into; the text here only stands until
// then.
Text& AddClock(Vec3 at) {
  const Inside inside(Add<Billboard>("Clock", {.at = at + kUp * 3.0f}));
  // Filled in by the function that builds the canvas, which must have run before the return uses
  // it.
  Ref<Text> text;
  Add<WorldCanvas>("Time", {.turn = {0, 180, 0}, .size = {420, 160}}, [&] {
    Add<Text>({.at = At::Top(), .text = "Your giant", .textSize = 46, .colour = Colours::Cyan});
    text = Add<Text>("Left", {.at = At::Bottom(), .text = "15:00", .textSize = 76});
  });
  return *text;
}

// They lie on the line from the start to the shop and lead him there. Positions carry no map
// offset, so they are on map 1.
std::vector<Ref<Object>> AddLessonNotes() {
  constexpr int kNotes = 6;  // one of each upgrade
  std::vector<Ref<Object>> notes;
  for (int i = 0; i < kNotes; ++i) {
    // From 0.44 to 0.815 of the way: the first is at about x = -3.1, z = -25.4, the last at x =
    // -5.7, z = -16.4.
    const float share = 0.44f + 0.075f * static_cast<float>(i);
    auto& note = Add<G67_DollarPickup>("Lesson note", {.at = glm::mix(kStart, kShop, share)});
    // Replaces the whole list, and with it the bots' tag from the constructor: a bot can't take
    // his lesson away.
    note.m_tags = {kPlayerTag};
    // Switched off once it is used, so that it doesn't lie there again after the usual delay.
    note.OnUsed.Add(note, [&note] { note.object().SetActive(false); });
    notes.emplace_back(note.object());
  }
  return notes;
}

// Outside of the balconies, beginning at the door of one.
G67_EntryVipZone& AddGallery() {
  constexpr float kPiece = 4, kWide = 3, kHigh = 8;  // higher than the glass: nobody stands on it
  constexpr int kPieces = 11, kNotes = 10;
  constexpr float kNotesReturn = 120;  // seconds: sooner, he would earn more in here than on the bridge
  constexpr float kLong = kPiece * kPieces;
  // Begins level with the near end of the balcony, at z = 69.5, and ends 44 m on, at 113.5. Its
  // middle is at x = 12.
  const Vec3 begin = kVipDoor - kForward * (kBalconyLong / 2), middle = begin + Vec3(kWide / 2, 0, kLong / 2);
  // Stands at the origin, so that kVipDoor and what is derived from it can be used as they are.
  const Inside inside(AddObject("Gallery"));
  for (int i = 0; i < kPieces; ++i)
    Add<Figure>("Gallery", {.model = "money_run/glass-gallery",
                            .at = begin + Vec3(kWide / 2, 0, kPiece * (static_cast<float>(i) + 0.5f)),
                            .turn = {0, 90, 0}});
  Add<BoxCollider>("Floor", {.at = middle - kUp * 0.25f, .size = {kWide, 0.5f, kLong}});
  const auto wall = [](Vec3 at, Vec3 size) {
    Add<BoxCollider>("Glass", {.at = at + kUp * (kHigh / 2), .size = size}).object().SetLayer(kFenceLayer);
  };
  wall(middle + kRight * (kWide / 2), {0.3f, kHigh, kLong});
  wall(begin + kRight * (kWide / 2), {kWide, kHigh, 0.3f});
  wall(begin + Vec3(kWide / 2, 0, kLong), {kWide, kHigh, 0.3f});
  // The wall towards the bridge leaves out the first 5 m, from z = 69.5 to 74.5, where the door
  // is. Its middle moves on by half of that, to 94.
  wall(begin + kForward * ((kLong + kBalconyLong) / 2), {0.3f, kHigh, kLong - kBalconyLong});
  // One in each piece but the first, which is the entrance.
  for (int i = 0; i < kNotes; ++i)
    Add<G67_DollarPickup>("Note", {.at = begin + Vec3(kWide / 2, 0, kPiece * (static_cast<float>(i) + 1.5f))})
        .RespawnDelay = kNotesReturn;

  // Pane, collider and sign are below this object, so switching it off opens the way and hides
  // them all at once.
  Object& door = AddObject("Door", {.at = kVipDoor});
  {
    const Inside frame(door);
    Add<MeshRenderer>("Pane", {.at = {0, 1.5f, 0}})
        .Show(Shapes::Box({0.12f, 3, kBalconyLong}, 0.03f), kGold.WithAlpha(0.45f))
        .SetCastsShadow(false);
    Add<BoxCollider>("Stops", {.at = {0, kHigh / 2, 0}, .size = {0.3f, kHigh, kBalconyLong}})
        .object()
        .SetLayer(kFenceLayer);
    Add<WorldCanvas>("Sign", {.at = {-0.1f, 1.7f, 0}, .turn = {0, 90, 0}, .size = {460, 160}},
                     [] { Add<Text>({.text = "VIP <icon=film>", .textSize = 120, .colour = Colours::Gold}); });
  }
  constexpr float kBefore = 1.1f;
  auto& zone =
      Add<BoxCollider>("Very important", {.at = middle,
                                          .size = {kWide - 0.4f, kHigh, kLong},  // not felt through the railing
                                          .centre = kUp * (kHigh / 2),
                                          .trigger = true});
  auto& strip = zone.With<BoxCollider>();
  strip.SetSize({kBefore, kZoneHigh, kBalconyLong});
  // A collider's centre counts from its object, which is at the gallery's middle, so the place in
  // the world has that taken off. The strip covers the last 1.1 m of the balcony before the door,
  // from x = 9.4 to 10.5.
  strip.SetCentre(kVipDoor - kRight * (kBefore / 2) + kUp * (kZoneHigh / 2) - middle);
  strip.SetTrigger();
  auto& entry = zone.With<G67_EntryVipZone>();
  entry.m_barrier = door;
  // Not below the door: it has to stay when the door is switched off.
  entry.m_keepsBotsOut =
      Add<BoxCollider>("For bots", {.at = kVipDoor + kUp * (kHigh / 2), .size = {0.3f, kHigh, kBalconyLong}});
  entry.m_keepsBotsOut->object().SetLayer(kFenceLayer);
  return entry;
}

}  // namespace money_run
