#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Image.h"

// Five stars to rate with.
class StarRow : public Component {
 public:
  static constexpr int kStars = 5;
  Event<int> OnChosen;  // from 0

  void Build();
  int Chosen() const { return m_chosen; }  // -1: none yet
  void Choose(int star);

 private:
  std::vector<Ref<Image>> m_stars;
  int m_chosen = -1;
};
