#pragma once

#include "engine/interface/Image.h"

// What the player sees while the game starts: its name and a bar, over whatever the scene shows.
class StartScreen : public Component {
 public:
  void Build();
  Image& Bar() const { return *m_bar; }

 private:
  Ref<Image> m_bar;
};
