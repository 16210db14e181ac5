#pragma once

#include "engine/interface/Text.h"
#include "engine/time/TweenHandle.h"

// What somebody says, over his head. It opens while he is looked at, letter by letter, and stays a little longer.
//
//   auto& bubble = Add<Dig_SpeechBubble>("Says", {.at = {0, 2.2f, 0}});
class Dig_SpeechBubble : public Component {
 public:
  struct Settings {
    Vec3 at{0};
  };
  void Build(const Settings& settings);

  void SetText(std::string_view text);  // typed out anew, while it is open
  void Open();
  void CloseSoon();
  bool IsOpen() const { return m_canvas->Active(); }

 private:
  void Close();

  Ref<Object> m_canvas;
  Ref<Text> m_text;
  TweenHandle m_closes;
};
