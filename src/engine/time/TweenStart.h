#pragma once

#include "engine/objects/Component.h"
#include "engine/time/TweenHandle.h"
#include "engine/time/TweenRun.h"

// By what a tween knows whom it belongs to. All parts of an object are one: its transform, its image, its button.
struct TweenOwner {
  TweenOwner(Object& owner);
  TweenOwner(const Component& owner);
  TweenOwner(Transform& owner);
  TweenOwner(Handle itsLife, Handle itsObject) : life(itsLife), object(itsObject) {}
  Handle life;
  Handle object;
};

// A motion that is set up as data.
struct TweenSettings {
  bool fromCurrent = true;
  Vec3 from{0};
  Vec3 to{0};
  float duration = 1;
  Ease ease = Ease::OutQuad;
  Curve curve{};  // takes the place of the ease when it has points
  int cycles = 1;
  Cycle mode = Cycle::Restart;
  float startDelay = 0;
  float endDelay = 0;
  bool realTime = false;
  bool inSteps = false;
};

// A tween or a sequence that is being described. It starts when this ends, unless it has been taken over.
class TweenStart {
 public:
  TweenStart(TweenStart&& other) noexcept : m_run(other.Take()) {}
  TweenStart& operator=(TweenStart&&) = delete;
  ~TweenStart();

  operator TweenHandle() const;  // starts it now
  operator Until() const { return TweenHandle(*this); }
  tweens::Run* Take() const { return std::exchange(m_run, nullptr); }

 protected:
  explicit TweenStart(const TweenOwner& owner);
  mutable tweens::Run* m_run;
};

// How it runs.
template <class Self>
class TweenOptions : public TweenStart {
 public:
  Self&& Ease(::Ease ease) { return m_run->ease = ease, Me(); }
  Self&& Ease(const Curve& curve) { return m_run->Extra().curve = curve, Me(); }

  Self&& Repeat(int cycles, Cycle mode = Cycle::Restart) { return m_run->cycles = cycles, m_run->mode = mode, Me(); }
  Self&& ThereAndBack() { return Repeat(2, Cycle::ThereAndBack); }

  // The target isn't touched during a delay.
  Self&& Delay(float seconds) { return m_run->startDelay = seconds, Me(); }
  Self&& DelayEachCycle(float seconds) { return m_run->cycleDelay = seconds, Me(); }
  Self&& RestAfterEachCycle(float seconds) { return m_run->endDelay = seconds, Me(); }

  Self&& RealTime(bool realTime = true) { return m_run->realTime = realTime, Me(); }  // goes on in a pause
  Self&& InSteps(bool inSteps = true) { return m_run->inSteps = inSteps, Me(); }      // moves in physics steps

  Self&& OnStep(std::function<void()> call) { return m_run->Extra().onStep = std::move(call), Me(); }
  Self&& OnDone(std::function<void()> call) { return m_run->Extra().onDone = std::move(call), Me(); }
  // Ends with this one as well: for calls that need more than the target.
  Self&& OwnedBy(const TweenOwner& owner) { return m_run->owner = owner.life, Me(); }

 protected:
  using TweenStart::TweenStart;
  Self&& Me() { return static_cast<Self&&>(*this); }
};

// Moves a value of this type.
template <class V>
class TweenOf : public TweenOptions<TweenOf<V>> {
 public:
  TweenOf(const TweenOwner& owner, void* target, const tweens::Property& property, const V& to, bool relative = false)
      : TweenOptions<TweenOf<V>>(owner) {
    this->m_run->target = target;
    this->m_run->property = &property;
    this->m_run->relative = relative;
    tweens::Store(this->m_run->to, to);
  }

  TweenOf&& For(float seconds) { return this->m_run->duration = seconds, this->Me(); }
  TweenOf&& AtSpeed(float unitsPerSecond) {
    this->m_run->speed = unitsPerSecond;
    return this->m_run->duration = kInfinity, this->Me();  // until its way is known
  }
  // Without a delay, the target has this value at once.
  TweenOf&& From(const V& value) {
    tweens::Store(this->m_run->from, value);
    return this->m_run->fromGiven = true, this->Me();
  }
  TweenOf&& From(float value) requires std::is_same_v<V, Vec3> { return From(Vec3(value)); }
  TweenOf&& Settling() { return this->m_run->settles = true, this->Me(); }  // goes to its end when it is stopped
  void OnValue(std::function<void(const void*)> call) { this->m_run->Extra().onValue = std::move(call); }
};

// Any value with something that reads it and something that writes it. So a class offers its own tweens:
//
//   class ImageTweens {
//    public:
//     auto FadeTo(float alpha) const { return TweenValue<&Image::Alpha, &Image::SetAlpha>(m_image, alpha); }
//     ...
//   };
//   inline ImageTweens Tween(Image& image) { return ImageTweens(image); }
template <auto Get, auto Set, class Target, class V = std::decay_t<std::invoke_result_t<decltype(Get), Target&>>>
TweenOf<V> TweenValue(Target& target, const std::type_identity_t<V>& to, bool relative = false) {
  return TweenOf<V>(target, &target, tweens::PropertyOf<Target, V, Get, Set>::kRecord, to, relative);
}
