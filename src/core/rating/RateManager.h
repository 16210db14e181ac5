#pragma once

#include "engine/objects/Component.h"

class RatePopup;

// Asks the player once for a rating, when he comes home from a mini-game.
class RateManager : public Component {
 public:
  static inline Ref<RateManager> Instance;
  static inline bool PopupShowing = false;  // banners stay away meanwhile

  Ref<RatePopup> rateTemplate;
  Ref<Object> canvasTrans;

  void Build();
  bool TryShowRatePopup();  // whether the player will be asked now
  void SpawnRatePopup();

 protected:
  void Wake() override;

 private:
  Routine AskBehindCover();

  bool hasShown = false;
};
