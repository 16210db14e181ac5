/*
 * Builds pedestals that offer an item when somebody comes near, and manages them in groups. A zone
 * holds only an item's number; SetItem changes it and lets the derived class show it through
 * Refresh, usually with ShowModel. The manager collects the zones below it in Wake, so placing and
 * assigning have no effect before that. When a zone is tried, its OnTryUnlock leads to the
 * manager's Open.
 */
#include "collections/zones/OfferZone.h"

#include "engine/graphics/MeshRenderer.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/SphereCollider.h"
#include "gameplay/creatures/NearLabel.h"

namespace {

constexpr float kReach = 1.05f;                      // from where it is offered
constexpr float kPedestal = 0.55f, kHeight = 0.35f;  // radius, and height above the ground
constexpr Colour kRings[] = {Colours::Usable, Colours::Violet, Colours::Gold};

}  // namespace

void OfferZone::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  auto& reach = With<SphereCollider>();
  reach.SetRadius(kReach);
  reach.SetTrigger();
  for (const Colour& colour : kRings) {
    auto& ring = Add<MeshRenderer>("Ring", {.at = {0, 0.04f, 0}});
    ring.Show(Shapes::Torus(kReach - 0.1f, 0.1f, 32), colour).SetCastsShadow(false);
    // All rings start hidden; ShowModel chooses the one that fits the item.
    ring.object().SetActive(false);
    m_ringParticles.emplace_back(ring.object());
  }
  // Raised by half its height, so that it stands on the ground and the item, at 0.35, on top of
  // it.
  auto& pedestal = Add<MeshRenderer>("Pedestal", {.at = {0, kHeight / 2, 0}});
  pedestal.Show(Shapes::Cylinder(kPedestal, kHeight, 0.06f).Paint(Colours::Silver, Colours::White));
  pedestal.With<CapsuleCollider>().SetCapsule(kPedestal, 2 * kPedestal + 1, {0, 0.2f, 0});  // nobody gets on it
  m_figure = Add<Figure>("Item", {.model = "coin", .at = {0, kHeight, 0}});
}

Text& OfferZone::AddLabel(const char* name, float height, float size) {
  constexpr float kReadable = 40;  // metres
  Object& panel = AddObject(name, {.at = {0, height, 0}});
  const ::Inside inside(panel);
  Ref<Text> text;
  // The text is made inside the canvas and handed out through the captured reference, since the
  // caller needs it to write on.
  auto& canvas = Add<WorldCanvas>("Canvas", {.turn = {0, 180, 0}, .size = {300, 90}},
                                  [&] { text = Add<Text>({.textSize = size}); });
  auto& label = panel.With<NearLabel>();
  label.m_label = canvas.object();
  label.m_distance = kReadable;
  return *text;
}

void OfferZone::SetItem(int item) {
  ReleaseAction.Raise(*this);  // while it still has the number of the old one
  m_item = item;
  // Switched on before Refresh, which may hide the zone again if there is nothing to offer.
  object().SetActive(item >= 0);
  if (item >= 0) Refresh();
}

void OfferZone::ShowModel(const DisplayItem& item, int ring) {
  m_figure->Show(item.Model());
  // A level outside the list is brought to its nearest end: with three rings, 5 becomes 2 and -1
  // becomes 0.
  SetRingLevel(std::clamp(ring, 0, static_cast<int>(m_ringParticles.size()) - 1));
}

// --- All of a map ---

void ZoneManager::Wake() {
  for (OfferZone* zone : object().FindAllBelow<OfferZone>(Search::All)) {
    m_zones.emplace_back(*zone);
    zone->OnTryUnlock.Add(*this, &ZoneManager::Open);
  }
}

void ZoneManager::PlaceZones(const std::vector<Ref<Transform>>& places) {
  // Stops at the shorter list: zones without a place stay where they were, and places left over
  // stay empty.
  for (std::size_t i = 0; i < std::min(m_zones.size(), places.size()); ++i) {
    m_zones[i]->transform().SetPosition(places[i]->Position());
    m_zones[i]->transform().SetRotation(places[i]->Rotation());
  }
}

void ZoneManager::Assign(const std::vector<int>& items) {
  // Items 4 and 9 for three zones give 4, 9 and -1, which hides the last; items beyond the zones
  // are ignored.
  for (std::size_t i = 0; i < m_zones.size(); ++i) m_zones[i]->SetItem(i < items.size() ? items[i] : -1);
}
