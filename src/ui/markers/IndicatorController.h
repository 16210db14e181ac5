#pragma once

#include "ui/buttons/ButtonClickIndicator.h"
#include "ui/markers/InteractClickMarker.h"
#include "ui/markers/InteractProximityRegistry.h"

#include <string>

class MoneyController;

// Something that the player can use, and wants the button for while he has it in reach.
class ButtonUser {
 public:
  virtual bool WantsButton() const = 0;  // false: he has used it, and it is done with for now
  virtual float DistanceToPlayer() const = 0;
  virtual void ShowButton() = 0;

 protected:
  ~ButtonUser() = default;
};

// The button over whatever the player can use: one for the whole scene, which goes from thing to thing, with further
// ones for things that can do more. What he reaches last takes it; when it is free, the nearest thing in reach does.
class IndicatorController : public Component {
 public:
  static inline Ref<IndicatorController> Instance;  // none until it has its buttons

  void Build();
  void UseButtons(const std::vector<ButtonClickIndicator*>& buttons);  // the first is the main one

  Ref<InteractClickMarker> clickButtonIndicator;   // what carries the buttons
  Ref<ButtonClickIndicator> buttonClickIndicator;  // the main one
  std::vector<Ref<ButtonClickIndicator>> m_subButtonClickIndicators;

  static void CameInReach(ButtonUser& thing);
  static void WentOutOfReach(const ButtonUser& thing);

  // For a thing that does one thing only.
  void ShowNamedIndicator(const Transform& target, std::string_view name, std::function<void()> onUse, bool offUi,
                          bool showAdIcon);
  // With what it costs behind its name: red while he can't pay that.
  void ShowPriceIndicator(const Transform& target, std::string_view name, const MoneyController& money, double price,
                          std::function<void()> onUse, bool offUi = false);
  void ShowIndicator(const Transform& target, std::function<void()> onUse, bool offUi, bool showAdIcon);
  void ShowSubIndicator(std::function<void()> onUse, bool offUi, bool showAdIcon, int index);
  // Fades it out, where there is one. Detached, it stays behind meanwhile when its thing moves on.
  static void HideIndicator(bool detach);
  static void HideIndicatorAt(const Transform& target);  // not if another thing has it by now
  bool IsAt(const Transform& target) const { return clickButtonIndicator->Followed() == &target; }

  // The names of the buttons for one of several options: as many buttons as it needs, and nothing if it is shown
  // already.
  void SetIndicatorLabels(int option, int count, const std::vector<std::vector<std::string>>& names);
  void ResetOptionIndex() { m_option = -1; }
  void SetSubIndicatorCount(int count);
  void SetIndicatorName(std::string_view name) { buttonClickIndicator->SetName(name); }
  void SetSubIndicatorName(int index, std::string_view name);
  void SetIndicatorsX(float x);
  Transform& GetIndicatorTransform() const { return buttonClickIndicator->transform(); }

 protected:
  void Frame() override;
  void Destroyed() override { InteractProximityRegistry::StopTracking(); }

 private:
  ButtonClickIndicator& Option(int index) const { return *m_subButtonClickIndicators[static_cast<std::size_t>(index)]; }

  int m_option = -1;
  int m_currentAmount = 0;  // of the further buttons
};
