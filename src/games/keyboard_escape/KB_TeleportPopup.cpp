/*
 * Lists rooms to which the player can be brought for cups or for advertisements. Build makes the
 * list and a template of its rows, and Init fills the list with copies, one fewer than there are
 * triggers. By then m_respawn needs its triggers, m_cup must be set and m_prices must have an
 * entry for each row. Both ways to pay end in Go, which teleports, plays the sound and closes the
 * popup.
 */
#include "games/keyboard_escape/KB_TeleportPopup.h"

#include "core/sound/AudioManager.h"
#include "engine/interface/ScrollView.h"
#include "games/keyboard_escape/DeskRules.h"

void KB_TeleportPopup::Build() {
  AddDialog({.title = "Rooms", .colour = Colours::Purple}, [this] {
    m_listTransform =
        Add<ScrollView>("Rooms", {.size = {580, AdRoom::kList}, .gap = 14, .padding = 8}).Contents().object();
  });
  const AsTemplate kept;
  m_teleportButtonTemplate = Add<KB_TeleportButton>("Room");
}

void KB_TeleportPopup::Init() {
  dialog->ShowPurse(m_cup);
  for (int room = 0; room + 1 < static_cast<int>(m_respawn->m_triggers.size()); ++room) {
    auto& row = Copy(*m_teleportButtonTemplate, CopyTo{.parent = m_listTransform.Get()});
    row.object().SetName(Format("Room {0}", room + 2));
    row.m_placement = where::rw_teleport;
    row.m_adEvent = GameConstants::RewardedTeleportEventName;
    row.m_adParameter = GameConstants::ParamCheckpointIndex;
    row.m_mayWatch = [this] { return !m_respawn->IsPlayerDead(); };
    const double price = static_cast<double>(m_prices.at(static_cast<std::size_t>(room)));
    row.Init({.id = std::to_string(room),
              .icon = "flag",
              .name = Format("Room {0}", room + 2),
              .power = Format("Its cup counts {0}", kDeskRules->rooms.at(static_cast<std::size_t>(room)).cups),
              .price = price,
              .adsRequired = room + 1,
              .money = m_cup});
    row.OnBuy.Add(*this, [this, room, price](KB_TeleportButton&) {
      // Death is asked about before TrySpend, so that a dead player keeps his cups.
      if (!m_respawn->IsPlayerDead() && m_cup->TrySpend(price)) Go(room);
    });
    // Here it isn't asked: who was caught during the advertisement has already watched it, and
    // TeleportToRoom gets the dead up too.
    row.OnBuyAd.Add(*this, [this, room](KB_TeleportButton&) { Go(room); });
    m_rows.emplace_back(row);
  }
}

void KB_TeleportPopup::Show() {
  const auto next = static_cast<std::size_t>(KB_RoomRespawnManager::GetCurrentRoomNumber());
  // The remainder keeps the number within the list: at the base 0 takes row 0, and with 8 rows
  // number 8 takes row 0 again. Init must have made at least one row.
  m_rows[next % m_rows.size()]->ComeFirst();
  MRecPopup::Show();
}

void KB_TeleportPopup::Go(int room) {
  m_respawn->TeleportToRoom(room);
  AudioManager::Play("teleport");
  if (isShow) Hide();
}
