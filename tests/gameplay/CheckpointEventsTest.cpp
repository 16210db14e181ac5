/*
 * Drives the checkpoint code by moving trigger visitors and raising its events by hand, then
 * compares the outcome. Outcomes that depend on order are gathered in a string, one character per
 * event, so a single comparison covers the whole sequence.
 */
#include "../characters/Actor.h"
#include "characters/checkpoints/FlagCheckpoint.h"
#include "gameplay/EventCheckpointManager.h"
#include "gameplay/screen/DeathSkipOffer.h"

namespace {

TEST(FlagCheckpoint, TurnsGreenForThePlayer) {
  TestScene scene;
  Ref<FlagCheckpoint> flag;
  {
    const Building building;
    auto& place = Add<BoxCollider>("place");
    place.SetTrigger();
    flag = place.With<FlagCheckpoint>();
    flag->m_flag = Add<Figure>("flag", {.model = "flag"});
  }
  // It starts inside the trigger without the player's tag, so the flag must ignore it.
  auto& visitor = Add<BoxCollider>("bot");
  scene.Run(0.1f);
  EXPECT_FALSE(flag->reached);
  visitor.object().SetTag(kPlayerTag);
  // Tagging somebody already inside is no new entry, so the visitor first leaves and then comes
  // back.
  visitor.transform().SetPosition({5, 0, 0});
  scene.Run(0.1f);
  visitor.transform().SetPosition(kZero);
  scene.Run(1.2f);
  EXPECT_TRUE(flag->reached);
  Figure& figure = *flag->m_flag;
  EXPECT_EQ(figure.Materials()[static_cast<std::size_t>(figure.GetModel()->MaterialSlot("cloth"))]->GetColour(),
            Colours::Green);
  EXPECT_LT(Distance(figure.Position(), kZero) + Distance(figure.transform().Scale(), kOne), 0.01f);
}

TEST(EventCheckpointManager, RemembersWhatThePlayerHasPassed) {
  TestScene scene;
  std::string log;
  const auto add = [&log](std::vector<CheckpointEvent>& list, int id, const char* what) {
    list.push_back({.CheckpointId = id});
    // The text pointer is copied because the parameter is gone by the time the action runs.
    list.back().OnActivatedActions.Add([&log, what] { log += what; });
  };
  Ref<CheckpointTrigger> trigger;
  {
    const Building building;
    auto& player = AddObject("player");
    auto& progress = player.With<CheckpointProgress>();
    progress.CurrentCheckpointId = 3;
    trigger = player.With<CheckpointTrigger>();
    auto& events = Add<EventCheckpointManager>("events");
    events.checkpointManager = trigger;
    add(events.CheckpointStartActions, 0, "a");
    add(events.CheckpointStartActions, 5, "b");
    add(events.CheckpointStartActions, 2, "c");
    add(events.CheckpointActions, 4, "d");
    add(events.CheckpointActions, 4, "e");
  }
  scene.Frames();
  // With checkpoint 3 stored, the start actions for 0 and 2 run and the one for 5 doesn't.
  EXPECT_EQ(log, "ac");
  trigger->m_data->CurrentCheckpointId = 4;
  trigger->OnCheckpointReached.Raise(*trigger->m_data, trigger->object());
  // Two entries share id 4, and the first in the list is the one that runs.
  EXPECT_EQ(log, "acd");
}

TEST(DeathSkipOffer, ComesAfterSeveralDeathsAtOneCheckpoint) {
  struct Manager : Component, PlayerRespawnNotifier, CheckpointProvider {
    const CheckpointInfo* GetNextCheckpointInfo() const override { return nullptr; }
    int GetPlayerCheckpoint() const override { return 0; }
    int GetCheckpointCount() const override { return 0; }
    const std::vector<Ref<Object>>& GetCheckpoints() const override { return m_none; }
    std::vector<Ref<Object>> m_none;
  };
  TestScene scene;
  auto& popup = Add<SkipPopup>("popup");
  popup.object().SetActive(false);
  auto& manager = Add<Manager>("manager");
  manager.With<DeathSkipOffer>([&popup](DeathSkipOffer& offer) { offer.m_skipPopup = popup; });

  std::string shown;
  // The second death in a row opens the popup. A checkpoint or closing the popup starts the count
  // again, so the single deaths after them show nothing.
  for (const char event : std::string("dcdd.dcd")) {  // died, reached a checkpoint, or closed the popup
    if (event == 'd') manager.OnPlayerRespawned.Raise();
    if (event == 'c') manager.OnCheckpointReached.Raise();
    if (event == '.') popup.Hide();
    shown += popup.isShow ? '1' : '0';
  }
  EXPECT_EQ(shown, "00010000");
}

}  // namespace
