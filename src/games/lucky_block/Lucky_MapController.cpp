/*
 * Runs the quarry's clocks and what follows from them. StartMap picks the event and its reward,
 * then Tick counts each second: rare blocks land by counters, while the admin event starts by the
 * clock on the wall and ends by a counter. Start and end go out through g_lucky; the rainbow drops
 * and the sky listen there and need no link to the map. A watched ad brings the next start nearer.
 */
#include "games/lucky_block/Lucky_MapController.h"

#include "core/AnalyticsLogger.h"
#include "core/saves/GamePrefs.h"
#include "engine/maths/Random.h"
#include "engine/time/Sequence.h"
#include "games/lucky_block/Lucky_Effects.h"
#include "games/lucky_block/Lucky_Events.h"

namespace {

constexpr int64_t kHour = 3600;

void ShowTime(Text& text, std::string_view before, int64_t seconds) {
  // 125 seconds read 2:05, and 3725 read 1:02:05.
  if (seconds >= kHour)
    text.Format("{0}{1}:{2:02}:{3:02}", before, seconds / kHour, seconds % kHour / 60, seconds % 60);
  else
    text.Format("{0}{1}:{2:02}", before, seconds / 60, seconds % 60);
}

}  // namespace

void Lucky_MapController::StartMap() {
  // At least one second, or an event would be due at every tick.
  m_interval = std::max(GamePrefs::GetLuckyEventDuration(), 1);
  SelectEvent(Lucky_DataController::GetEventData(Brainrot_EventAdminType::Rainbow));
  // The same half that ReduceTimeRewarded takes off: 420 shows -3:30.
  ShowTime(*reduceText, "<icon=film> -", m_interval / 2);
  m_next = Date::Now().Plus(m_interval);
  m_mythicLeft = timeMythic;
  m_secretLeft = timeSecret;
  // Needs the event, m_next and both counters from above. With the counters still at 0 it would
  // land blocks before blockManager->Init.
  Tick();
  Every(1, &Lucky_MapController::Tick);
  blockManager->Init();
  boardEvent->OnWatched.Add(*this, &Lucky_MapController::ReduceTimeRewarded);
}

void Lucky_MapController::SelectEvent(const Lucky_EventAdminData_SO& event) {
  m_event = &event;
  // Drawn once here, so the board shows the very reward that StartAdminEvent lands. The event
  // needs at least one entry in its list.
  m_reward = *Random::Pick(event.blockEventData);
  amountBlockText->Format("x{}", m_reward.amount);
  iconBlock->SetSprite("model/" + Lucky_DataController::GetBlockData(m_reward.blockType).ModelName());
  amountLuckText->Format("Creatures earn x{:.0f}", event.creature.luck);
}

void Lucky_MapController::Tick() {
  m_next = std::min(m_next, Date::Now().Plus(m_interval));  // the clock may have been put back by a day
  if (EventRuns()) {
    if (--m_eventLeft <= 0) EndAdminEvent();
  } else if (const int64_t left = m_next.SecondsSince(Date::Now()); left > 0) {
    ShowTime(*eventTimeText, "", left);
  } else {
    // Set at the start, so the interval runs from start to start: with 420 and an event of 150
    // ticks, about 270 seconds are left when it ends.
    m_next = Date::Now().Plus(m_interval);
    StartAdminEvent();
  }
  // The count is drawn at every tick, but used only when blocks land.
  CountDown(m_mythicLeft, timeMythic, Lucky_BlockType::Mythic, Random::Between(1, 2), *mythicTimeText);
  CountDown(m_secretLeft, timeSecret, Lucky_BlockType::Secret, 1, *secretTimeText);
}

void Lucky_MapController::CountDown(int& left, int every, Lucky_BlockType lands, int count, Text& clock) {
  if (left <= 0) {
    left = every;
    blockManager->SpawnBlocks(lands, count);
  }
  // Shown first, then lowered. With 300 the clock goes from 5:00 to 0:01, and the call after that
  // finds 0, lands the blocks and shows 5:00 again.
  ShowTime(clock, "", left--);
}

void Lucky_MapController::StartAdminEvent() {
  // Set before the event is raised, so that listeners already find EventRuns true.
  m_eventLeft = kEventSeconds;
  g_lucky->OnAdminEventStarted.Raise(EventType());
  eventTimeText->SetText("<rainbow>Now!</rainbow>");
  Lucky_AudioController::PlayMusic(m_event->bgEvent);
  blockManager->SpawnBlocks(m_reward.blockType, m_reward.amount);
  boardEvent->Hide();
}

void Lucky_MapController::EndAdminEvent() {
  // Tick comes here with 0 or less; for a call from elsewhere this line is what stops the event.
  m_eventLeft = 0;
  g_lucky->OnAdminEventEnded.Raise(EventType());
  Lucky_AudioController::PlayMusic();
  boardEvent->Show();
}

void Lucky_MapController::ReduceTimeRewarded() {
  AnalyticsLogger::LogEvent("rw_lucky_reduce_time_event");
  // With an interval of 420, 300 seconds left become 90, and 100 become none, so the event starts
  // at the next tick. It never goes back before now.
  m_next = std::max(m_next.Plus(-m_interval / 2), Date::Now());
}

// --- Drops ---

void Lucky_EventRainbow::Wake() {
  g_lucky->OnAdminEventStarted.Add(*this, [this](Brainrot_EventAdminType type) {
    if (type == eventAdminType) Every(kEvery, &Lucky_EventRainbow::MarkOne);
  });
  // Without this the marking would go on after the event, and the next one would add a second
  // round to it.
  g_lucky->OnAdminEventEnded.Add(*this, [this](Brainrot_EventAdminType) { CancelCalls(); });
}

void Lucky_EventRainbow::MarkOne() {
  // When no block is left to mark, this drop is skipped.
  if (Lucky_Block* block = Lucky_MapController::Instance->blockManager->PickUnmarked()) {
    block->SetEventType(eventAdminType);
    Lucky_ParticleController::PlayBlockHit(block->Position() + kUp * 1.5f, Colours::Cyan);
  }
}

// --- The sky ---

void Lucky_EnvironmentController::Wake() {
  ApplySky(Lucky_DataController::GetEventData(Brainrot_EventAdminType::None));
  g_lucky->OnAdminEventStarted.Add(*this, &Lucky_EnvironmentController::ChangeTo);
  g_lucky->OnAdminEventEnded.Add(*this, [this](Brainrot_EventAdminType) { ChangeTo(Brainrot_EventAdminType::None); });
}

void Lucky_EnvironmentController::ApplySky(const Lucky_EventAdminData_SO& event) {
  Surroundings& around = Surroundings::Current();
  // The tint belongs to the running fade. Taking the one from the new sky would make it jump in
  // the middle of the dark.
  const Colour tint = around.sky.tint;
  around.sky = event.sky;
  around.sky.tint = tint;
  around.fog = event.fog;
}

void Lucky_EnvironmentController::ChangeTo(Brainrot_EventAdminType type) {
  constexpr float kDarken = 0.5f, kHalf = kSeconds / 2;
  constexpr Colour kDark{0.1f, 0.1f, 0.1f};
  const auto tint = [](const Colour& colour) { Surroundings::Current().sky.tint = colour; };
  m_change.Stop();  // a later one starts anew
  // Dark after 0.5 seconds, the sky is swapped at 1.5 and bright again at 3. It fades from the
  // present tint, so a change that cuts off another doesn't jump.
  m_change = Sequence(*this)
                 .Then(Tween(*this, Surroundings::Current().sky.tint, kDark, tint).For(kDarken).Ease(Ease::Linear))
                 .Wait(kHalf - kDarken)
                 .Then([type] { ApplySky(Lucky_DataController::GetEventData(type)); })
                 .Then(Tween(*this, kDark, Colours::White, tint).For(kHalf).Ease(Ease::Linear));
}
