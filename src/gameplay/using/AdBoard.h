#pragma once

#include "core/ads/AdsManager.h"
#include "engine/events/Event.h"
#include "engine/interface/Touch.h"

// A board in the world that offers something for an advertisement: a tap on it plays one. It needs a solid collider.
class AdBoard : public Component, public TouchReceiver {
 public:
  Ref<Object> display;  // what is seen of the offer
  where m_placement = where::rw_skip_event;
  Event<> OnWatched;

  void Show();  // unless advertisements aren't offered at all
  void Hide() { Offer(false); }
  bool IsOffered() const { return m_offered; }

  void Clicked(const Touch& touch) override;

 protected:
  void Wake() override;

 private:
  void Offer(bool offered);
  bool m_offered = true;
};
