#include "ui/popups/BasePopup.h"

#include "engine/time/Tween.h"

namespace {
constexpr float kSpringSeconds = 0.25f;
constexpr float kCloseButtonSeconds = 0.35f;
constexpr float kSmall = 0.1f;

std::vector<Ref<UIElement>> g_covered;  // by others that were opened over them, the latest last

// Whoever has closed one reads what was below it.
void Uncover(Ref<UIElement>& last) {
  for (; !g_covered.empty() && !(last && last->isShow); g_covered.pop_back()) last = g_covered.back();
}

}  // namespace

void BasePopup::Wake() {
  if (btnClose) btnClose->OnClick.Add(*this, [this] { Hide(); });
}

void BasePopup::Show() {
  isShow = true;
  object().SetActive(true);
  StopTweens(*main);  // one that was on its way out comes back
  main->SetInteractable(true);
  Tween(main->transform()).ScaleTo(1).From(kSmall).For(kSpringSeconds).Ease(Ease::OutBack).RealTime();
  ScheduleCloseButtonPopIn();
  OnPopupShown();
  Announce(*this);
}

void BasePopup::Announce(UIElement& shown) {
  if (FindOpen() && s_last != &shown) g_covered.push_back(s_last);
  s_last = shown;
  shown.object().MoveLast();
  Touches::Cover(shown.object());
  OnAnyShown.Raise();
}

void BasePopup::Hide() {
  isShow = false;
  Uncover(s_last);
  main->SetInteractable(false);  // a second tap would close it twice
  Tween(main->transform()).ScaleTo(kSmall).From(1).For(kSpringSeconds).Ease(Ease::InBack).RealTime().OnDone([this] {
    object().SetActive(false);
  });
}

void BasePopup::CloseImmediate() {
  isShow = false;
  Uncover(s_last);
  StopTweens(*main);
  main->SetInteractable(true);
  object().SetActive(false);
  OnPopupHidden();
}

// Waits for game time on purpose: what stops the game can't be closed by habit.
void BasePopup::ScheduleCloseButtonPopIn() {
  if (!btnClose) return;
  btnClose->transform().SetLocalScale(0);
  CancelCalls(&BasePopup::PopCloseButton);
  After(kCloseButtonSeconds, &BasePopup::PopCloseButton);
}

void BasePopup::PopCloseButton() {
  if (isShow && btnClose) Tween(btnClose->transform()).ScaleTo(1).For(kCloseButtonSeconds).RealTime();
}

void BasePopup::Destroyed() {
  for (Component* part : {static_cast<Component*>(bg.Get()), static_cast<Component*>(main.Get()),
                          static_cast<Component*>(btnClose.Get())})
    if (part) StopTweens(*part);
}
