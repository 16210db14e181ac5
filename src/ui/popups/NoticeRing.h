#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Text.h"

#include <string_view>
#include <vector>

// Short texts that vanish by themselves. They take their places in turn; while the next one is taken, a further text is
// dropped.
class NoticeRing : public Component {
 public:
  static inline Event<bool> OnAnyNotice;  // whether it refuses something

  std::vector<Ref<Object>> notifies;   // the places
  std::vector<Ref<Text>> txtNotifies;  // the text of each

  void ShowNotice(std::string_view text, bool refuses = false);

 protected:
  explicit NoticeRing(float seconds) : m_seconds(seconds) {}

 private:
  float m_seconds;
  std::size_t m_next = 0;
  std::vector<bool> m_busy;
};
