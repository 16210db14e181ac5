#pragma once

#include "engine/interface/Text.h"

// What the player owns, at the top of the screen: dollars and cups.
class G67_DollarUI : public Component {
 public:
  struct Settings {
    At at = At::TopRight(28, 36);
  };
  void Build(const Settings& settings);

  Ref<Transform> m_dollarIcon, m_cupIcon;  // what flies to him ends there

 protected:
  void Begin() override;

 private:
  void Refresh() const;
  Ref<Text> m_dollars, m_cups;
};
