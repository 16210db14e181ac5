#pragma once

#include "engine/interface/Text.h"
#include "engine/time/TweenHandle.h"

// What somebody says, over his head. It opens while he is looked at, letter by letter, and stays a little longer. It is
// seen through bars, too.
//
//   auto& bubble = Add<Dig_SpeechBubble>("Says", {.height = 2.2f});
class Dig_SpeechBubble : public Component {
 public:
  struct Settings {
    float height = 2;     // metres over his feet, when seen from afar
    float before = 0.7f;  // towards the eye: before his face
  };
  void Build(const Settings& settings);

  void SetText(std::string_view text);  // typed out anew, while it is open
  void Open();
  void CloseSoon();
  bool IsOpen() const { return m_canvas->Active(); }

 protected:
  void LateFrame() override;

 private:
  void Close();
  Vec2 WithinPicture(Vec2 at) const;

  Ref<Object> m_canvas;
  Ref<Text> m_text;
  float m_highest = 0, m_before = 0;
  TweenHandle m_closes;
};
