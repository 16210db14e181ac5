/*
 * Shows on a bar how much of the requirement is reached; SetupForRebirth sets the requirement
 * first.
 */
#include "collections/rebirth/RebirthRequirement.h"

#include "engine/scenes/Scene.h"
#include "ui/money/ShortNumber.h"

void RebirthRequirement::Build() {
  Rect::Of(*this).Hang(At::Across(), {0, 56});
  m_bar = Add<ProgressBar>("Progress", {.size = {520, 56}});
}

void RebirthRequirement::RefreshProgress() {
  Write(m_bar->Label());
  // 30 of 120 fills a quarter. Needing nothing gives a full bar and avoids dividing by zero.
  m_bar->SetValue(m_required > 0 ? static_cast<float>(std::clamp(Have() / m_required, 0.0, 1.0)) : 1);
}

void RebirthRequirement::Write(Text& text) const {
  text.Format("{} / {}", ShortNumber(Have()), ShortNumber(m_required));
}
