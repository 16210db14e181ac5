/*
 * Lists the rooms of the current map as buttons and sends the player to the one he picks. Build
 * makes the frame and one template button; Show copies it as often as needed, then brings all
 * copies up to date before the popup appears.
 */
#include "games/school_training/School_CheckpointPopup.h"

#include "core/Utils_UIController.h"
#include "engine/interface/Lists.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_MapController.h"

void School_CheckpointPopup::Build() {
  AddDialog({.title = "Rooms", .colour = Colours::Blue}, [this] {
    m_howTo = Add<Text>({.at = At::Across(),
                         .text = "Raise the flag of a room, and you can start there.",
                         .textSize = 30,
                         .colour = Colours::Slate,
                         .wrap = true})
                  .object();
    Add<Text>({.at = At::Across(),
               .text = "Start at a flag, and its rooms pay again!",
               .textSize = 30,
               .colour = Colours::Slate,
               .wrap = true});
    contain = Add<Grid>("List", {.gap = 18, .columns = 3}).object();
  });
  // Stands after the dialog is built, so that only the button below is made as a template.
  const AsTemplate kept;
  checkpointItemTemplate = Add<ButtonEffectLogic>("Room", {.size = {166, 100}, .text = "Room 1"});
}

void School_CheckpointPopup::Show() {
  const School_DataController& data = *School_DataController::Instance;
  const std::vector<bool> flags = data.GetCheckpointFlags(data.CurrentMap());
  // The hint to raise flags makes sense only where advertisements can pay for them.
  m_howTo->SetActive(Utils_UIController::on_off_reward_button());
  // Buttons are kept between openings, so only missing ones are made and each gets its click
  // handler once.
  for (std::size_t i = m_items.size(); i < flags.size(); ++i) {
    const int room = static_cast<int>(i);
    auto& item = Copy(*checkpointItemTemplate, CopyTo{.parent = contain.Get()});
    item.object().SetName(fmt::format("Room {}", room + 1));
    item.OnClick.Add(*this, [this, room] {
      Hide();
      School_MapController::Instance->TeleportToCheckpoint(room);
    });
    m_items.emplace_back(item);
  }
  for (std::size_t i = 0; i < m_items.size(); ++i) {
    ButtonEffectLogic& item = *m_items[i];
    // After a change from a map with five rooms to one with three, the last two buttons are
    // hidden, not destroyed.
    item.object().SetActive(i < flags.size());
    if (i >= flags.size()) continue;
    // Indices count from 0 and labels from 1. A locked room stays visible but can't be clicked.
    item.Label()->Format(flags[i] ? "Room {}" : "<icon=lock> {}", i + 1);
    item.SetColour(flags[i] ? Colours::Green : Colours::Grey);
    item.SetInteractable(flags[i]);
  }
  MRecPopup::Show();
}
