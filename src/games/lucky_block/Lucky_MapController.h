#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/time/Date.h"
#include "gameplay/using/AdBoard.h"
#include "games/lucky_block/Lucky_BlockManager.h"
#include "games/lucky_block/Lucky_Shamy.h"

// The quarry's clocks: when rare blocks land, and when the sky goes dark.
class Lucky_MapController : public Component {
 public:
  static constexpr int kEventSeconds = 150;

  static inline Ref<Lucky_MapController> Instance;

  Ref<Lucky_BlockManager> blockManager;
  Ref<Lucky_Shamy> shamy;
  Ref<Transform> posHouse, posShop;        // where the buttons of the screen lead
  int timeMythic = 300, timeSecret = 900;  // seconds
  Ref<Text> mythicTimeText, secretTimeText, eventTimeText, amountBlockText, amountLuckText, reduceText;
  Ref<Image> iconBlock;
  Ref<AdBoard> boardEvent;

  void StartMap();
  void StartAdminEvent();
  void EndAdminEvent();
  void ReduceTimeRewarded();
  bool EventRuns() const { return m_eventLeft > 0; }
  Brainrot_EventAdminType EventType() const { return m_event->creature.eventAdminType; }

 protected:
  void Wake() override { Instance = *this; }

 private:
  void SelectEvent(const Lucky_EventAdminData_SO& event);
  void Tick();
  void CountDown(int& left, int every, Lucky_BlockType lands, int count, Text& clock);

  const Lucky_EventAdminData_SO* m_event = nullptr;
  BlockEventData m_reward;
  int m_interval = 420;  // seconds from one start to the next, by the clock on the wall
  Date m_next;
  int m_eventLeft = 0;  // seconds
  int m_mythicLeft = 0, m_secretLeft = 0;
};

// While an event lasts, its drops fall on blocks now and then, and mark them.
class Lucky_EventRainbow : public Component {
 public:
  static constexpr float kEvery = 4;  // seconds
  Brainrot_EventAdminType eventAdminType = Brainrot_EventAdminType::Rainbow;

 protected:
  void Wake() override;
  void MarkOne();
};

// Changes the sky with an event: it goes dark, and brightens as another.
class Lucky_EnvironmentController : public Component {
 public:
  static constexpr float kSeconds = 3;

 protected:
  void Wake() override;

 private:
  void ChangeTo(Brainrot_EventAdminType type);
  static void ApplySky(const Lucky_EventAdminData_SO& event);

  TweenHandle m_change;
};
