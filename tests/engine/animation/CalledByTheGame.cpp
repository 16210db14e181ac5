#include "engine/animation/ClipEvents.h"
#include "engine/objects/Component.h"

namespace {

// The game's own clips are read by this program, too, which hasn't got what they call.
class GameEvents : public Component {
 public:
  void PlayEggCrackEffect() {}
  void PlayEffect() {}
  void SendFinishSignal() {}
  void Dig() {}
  void PunchImpact() {}
};

}  // namespace

CALLED_BY_CLIPS(GameEvents, PlayEggCrackEffect)
CALLED_BY_CLIPS(GameEvents, PlayEffect)
CALLED_BY_CLIPS(GameEvents, SendFinishSignal)
CALLED_BY_CLIPS(GameEvents, Dig)
CALLED_BY_CLIPS(GameEvents, PunchImpact)
