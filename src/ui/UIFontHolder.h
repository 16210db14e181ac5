#pragma once

#include "engine/objects/Component.h"

#include <string>

// The font of what is below, for those who add texts there.
class UIFontHolder : public Component {
 public:
  std::string m_font;  // one of assets/data/fonts.json
};
