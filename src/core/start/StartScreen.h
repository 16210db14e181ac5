#pragma once

#include "engine/interface/Image.h"

#include <functional>

// What the player sees while the game starts: its name and a bar, over whatever the scene shows.
class StartScreen : public Component {
 public:
  void Build();
  Image& Bar() const { return *m_bar; }

  // Builds the home scene, and gives way to it as soon as it may show.
  Routine LoadHomeScene(std::function<bool()> mayShow);

 private:
  Ref<Image> m_bar;
};
