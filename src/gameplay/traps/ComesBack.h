#pragma once

#include "characters/Visitors.h"
#include "engine/graphics/Renderer.h"

// Is used up by who touches it, and comes back after a while: peels, panes, pads that pay. Derive from it and, in Came,
// do what it does and call UseUp.
class ComesBack : public Visitors {
 public:
  float RespawnDelay = 5;  // seconds; 0: it stays
  Event<> OnUsed, OnBack;

  bool IsUsed() const { return m_used; }
  float Remaining() const;                // seconds until it is back
  virtual void SetVisible(bool visible);  // what is seen below it, and what can be touched

 protected:
  enum class Leaves { Nothing, Itself };  // until it is back
  void UseUp(Leaves what = Leaves::Nothing);
  virtual void ComeBack();

 private:
  bool m_used = false;
  double m_backAt = 0;
  TweenHandle m_return;
};
