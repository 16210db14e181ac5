#pragma once

#include "engine/interface/Text.h"

#include <vector>

// A table of the best players, with the real one in one of its rows. A mode says how a score is written.
class General_LeaderBoard : public Component {
 public:
  std::vector<Ref<Text>> txtName, txtIndex, txtValue;  // by row
  int m_playerRow = 2;

  void SetPlayerEntry(double score);

 protected:
  virtual void SetPlayerValue(double score) = 0;
  Text& Of(const std::vector<Ref<Text>>& column, int row) const { return *column[static_cast<std::size_t>(row)]; }
};
