#pragma once

#include "engine/interface/Text.h"

#include <vector>

// Large banners that tell of a flood. While the next one is still shown, a further notice is dropped.
class Notify_Floor : public Component {
 public:
  static inline Ref<Notify_Floor> Instance;

  static constexpr const char* LEVEL_FLOOR = "Level {0}! Climb higher!";
  static constexpr const char* FLOOR_IN_LAVA = "The floor is lava!";
  static constexpr const char* FLOOR_IN_TSUNAMI = "<shake>The floor is flooding!</shake>";
  static constexpr float kSeconds = 4;

  std::vector<Ref<Object>> notifies;
  std::vector<Ref<Text>> txtNotifies;  // the text of each

  void Build();
  void ShowNotice(std::string_view text);
  void ShowHazardNotice(bool tsunami) { ShowNotice(tsunami ? FLOOR_IN_TSUNAMI : FLOOR_IN_LAVA); }
  void ShowLevelNotice(int level);

 protected:
  void Wake() override;

 private:
  std::size_t m_next = 0;
  std::vector<bool> m_busy;
};
