#pragma once

#include "ui/popups/NoticePlate.h"

// Coloured notices over the game: a column at the top, one in the middle, and the line of a tutorial. While all places
// of a column are taken, further notices are dropped.
class G67_NotifyManager : public Component {
 public:
  static inline Ref<G67_NotifyManager> Instance;

  void Build();

  std::vector<Ref<NoticePlate>> _notifiesTop, _notifiesCenter;
  Ref<NoticePlate> _tutorText;

  // Nothing, where there is none.
  static void ShowTopNotice(std::string_view text, Colour colour, float seconds) {
    if (Instance) Show(Instance->_notifiesTop, text, colour, seconds);
  }
  // What comes several times in a row stays one notice: false, if the last one is gone.
  static bool ReplaceTopNotice(std::string_view last, std::string_view text, Colour colour, float seconds);
  static void ShowCenterNotice(std::string_view text, Colour colour, float seconds) {
    if (Instance) Show(Instance->_notifiesCenter, text, colour, seconds);
  }
  void ShowCenterNoticeNumber(std::string_view format, Colour colour, float seconds, int number);
  void ShowTutorText(std::string_view text, Colour colour, float seconds);  // unless one is shown
  void HideTutorText();

 protected:
  void Wake() override { Instance = *this; }

 private:
  static void Show(const std::vector<Ref<NoticePlate>>& column, std::string_view text, Colour colour, float seconds);
  static void Pop(NoticePlate& notice, std::string_view text, Colour colour, float seconds);
};
