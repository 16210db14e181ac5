#pragma once

#include "engine/interface/Group.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/sound/SoundClip.h"
#include "engine/time/TweenHandle.h"
#include "ui/money/MoneyController.h"

#include <optional>

// An amount on its way into a counter.
struct ValueReceiveInfo {
  int Index = 0;            // the item that carries it
  double ReceiveValue = 0;  // the amount
  double NextStage = -1;    // the total that fills the bar; negative: the bar stays
  double AfterValue = 0;    // the total that the counter shows then
};

// A counter into which amounts fly: each pops up near it, and as it arrives the total jumps.
//
//   auto& strength = Add<Row>("Strength", {...}).With<ValueReceiveDisplay>();
//   strength.m_valueTxt = ...;
//   strength.m_targetMove = ...;                   // its icon
//   strength.AddItems("star");                     // below what is being built
//   strength.PlayReceive(total, gain, nextLevel);
class ValueReceiveDisplay : public Component {
 public:
  struct Item {
    Ref<Transform> item;
    Ref<Text> amount;
    Ref<Group> group;  // for amounts that float away
  };

  Ref<Text> m_valueTxt;  // what it stands on jumps with it
  Ref<Transform> m_targetMove;
  Ref<Image> m_fillImage;        // may be missing
  Ref<MoneyController> m_money;  // may be missing; whose money it counts: what is spent meanwhile doesn't come back
  std::vector<Item> m_items;
  std::string m_receiveTextAppend;  // after each amount
  bool BakeValue = false;           // the items carry no amount
  int extraGraphics = 0;            // more items that fly along with each
  SoundClip m_spawnValueSound, m_receiveValueSound = "coin";

  void AddItems(Sprite icon, int count = 8, float size = 64);

  void PlayReceive(double after, double receive, double nextStage = -1);
  // From somewhere else, such as a button that was pressed. The item is the caller's; it is there while it flies.
  void PlayReceiveAt(Vec3 from, Transform& item, double after);
  // The next amount floats up and fades, without a counter. SetAllValueTexts says what it reads.
  void PlayFloatingPopup(float duration);

  // At once; what was on its way is dropped.
  void SetValueAndFill(double value, double max);
  void Clear();

  void SetAllValueTextsShort(double value);
  // {0} is the scaled number, {1} its suffix, {2} what is appended.
  void SetAllValueTexts(double value, std::string_view format);
  void FormatValueText(double value, Text& text, std::string_view format) const;

 protected:
  void TurnedOff() override;
  virtual void WriteTotal(double total);

  double m_stageStart = 0;  // the total at which the bar is empty
  float m_rest = 0.5f;      // seconds between popping up and flying off

 private:
  int NextItem();
  TweenHandle Fly(Transform& item, float delay, std::function<void()> arrived);
  void Arrive(const ValueReceiveInfo& info);
  void Show(const ValueReceiveInfo& info);
  void Pulse();

  int m_last = -1;
  std::vector<TweenHandle> m_handles;  // one for each item
  TweenHandle m_single, m_pulse;       // the former of what comes from somewhere else
  Ref<Transform> m_singleItem;
  std::optional<ValueReceiveInfo> m_awaited;  // the latest total, until it is shown
};
