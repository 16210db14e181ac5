/*
 * Shares one marker, with a main button and some further ones, among the things in reach. While
 * the marker follows nothing, each frame asks the nearest thing that wants the button to show it;
 * the Show methods then attach the marker and start the button. Hiding with detach frees the
 * marker for the next thing. Build only prepares a pattern of the buttons: Instance is set when
 * UseButtons receives the real ones, and until then the hiding calls do nothing.
 */
#include "ui/markers/IndicatorController.h"

#include "engine/events/PerScene.h"
#include "engine/scenes/Scene.h"
#include "ui/buttons/TappedByKey.h"
#include "ui/money/MoneyController.h"
#include "ui/money/ShortNumber.h"

namespace {
// Things may die while they are listed: Frame skips the empty entries, and WentOutOfReach drops
// them along with its own.
PerScene<std::vector<Ref<ButtonUser>>> g_inReach;

constexpr float kRoom = 220, kGap = 190;  // for a button, and from one to the next
constexpr float kThumb = 276;             // from the right edge, so that no button there lies under it or above it

// Most things that can do more are improved and sold. What can't be taken back comes last.
const ButtonClickIndicator::Settings kOptions[] = {{.at = {.y = kGap}, .icon = "plus", .colour = Colours::Green},
                                                   {.at = {.y = 2 * kGap}, .icon = "shop", .colour = Colours::Purple}};
}  // namespace

void IndicatorController::Build() {
  Object* buttons = nullptr;
  {
    // A pattern to copy from, not the buttons in use: those arrive through UseButtons.
    const AsTemplate asTemplate;
    buttons = &Add<Rect>("Buttons").object();
    const Inside inside(*buttons);
    Add<ButtonClickIndicator>("Use", {}).With<TappedByKey>().m_key = Key::E;
    // Off until SetSubIndicatorCount asks for them.
    for (const auto& option : kOptions) Add<ButtonClickIndicator>("Option", option).object().SetActive(false);
  }
  Add<Canvas>("Markers", {.order = -5}).object().SetTag(kMarkerCanvas);
  clickButtonIndicator = Add<InteractClickMarker>("Marker");
  // Listens before the marker is given its picture below, so that no set of buttons is missed.
  clickButtonIndicator->OnButtonsMade.Add(*this, &IndicatorController::UseButtons);
  clickButtonIndicator->enableStandardTracking = true;
  clickButtonIndicator->showBoundaryBox = false;
  clickButtonIndicator->freeAtRight = kThumb;
  clickButtonIndicator->label.enabled = false;
  clickButtonIndicator->displayRange.min = -1;
  clickButtonIndicator->objectPart = {.enabled = true, .raycastTarget = true, .onScreen = {.object = buttons}};
  clickButtonIndicator->SetHidden(true);  // else it waits at the edge, unseen, and takes the taps there
}

void IndicatorController::UseButtons(const std::vector<ButtonClickIndicator*>& buttons) {
  // The list must hold at least the main button. A new set replaces the former one entirely.
  Instance = *this;
  buttonClickIndicator = buttons.front();
  m_subButtonClickIndicators.assign(buttons.begin() + 1, buttons.end());
}

void IndicatorController::CameInReach(ButtonUser& thing) {
  // A thing that is reported twice is still listed once.
  if (std::ranges::find(*g_inReach, &thing) == g_inReach->end()) g_inReach->emplace_back(thing);
}

void IndicatorController::WentOutOfReach(const ButtonUser& thing) {
  std::erase_if(*g_inReach, [&thing](const auto& entry) { return !entry || entry == &thing; });
}

void IndicatorController::Frame() {
  // A thing that has the marker isn't pushed out from here, even by a nearer one; that takes a
  // direct call to a Show method.
  if (!buttonClickIndicator || clickButtonIndicator->Followed()) return;
  Ref<ButtonUser> nearest;
  for (const Ref<ButtonUser>& thing : *g_inReach)
    if (thing && thing->WantsButton() && (!nearest || thing->DistanceToPlayer() < nearest->DistanceToPlayer()))
      nearest = thing;
  // Called after the loop, so that a thing which changes the list in ShowButton can't upset the
  // search.
  if (nearest) nearest->ShowButton();
}

void IndicatorController::ShowNamedIndicator(const Transform& target, std::string_view name,
                                             std::function<void()> onUse, bool offUi, bool showAdIcon) {
  // Clears what a thing with several options may have left: its further buttons, its option, which
  // would make SetIndicatorLabels skip the same number next time, and its sideways shift.
  SetSubIndicatorCount(0);
  ResetOptionIndex();
  SetIndicatorsX(0);
  SetIndicatorName(name);
  ShowIndicator(target, std::move(onUse), offUi, showAdIcon);
}

void IndicatorController::ShowPriceIndicator(const Transform& target, std::string_view name,
                                             const MoneyController& money, double price, std::function<void()> onUse,
                                             bool offUi) {
  const std::string text = fmt::format("{} <icon={}> {}", name, money.m_icon.Name(), ShortNumber(price));
  ShowNamedIndicator(target, text, std::move(onUse), offUi, false);
  // Comes last, as Init has just been given white. It is judged once: money earned later changes
  // the colour only at the next call.
  buttonClickIndicator->nameText->SetColour(money.CanAfford(price) ? Colours::White : Colours::Red);
}

void IndicatorController::ShowIndicator(const Transform& target, std::function<void()> onUse, bool offUi,
                                        bool showAdIcon) {
  clickButtonIndicator->Follow(&target);
  clickButtonIndicator->SetHidden(false);
  buttonClickIndicator->Init(std::move(onUse), offUi, Colours::White);
  buttonClickIndicator->PlayShow(showAdIcon);
}

void IndicatorController::ShowSubIndicator(std::function<void()> onUse, bool offUi, bool showAdIcon, int index) {
  Option(index).Init(std::move(onUse), offUi, Colours::White);
  Option(index).PlayShow(showAdIcon);
}

void IndicatorController::HideIndicator(bool detach) {
  if (!Instance || !Instance->buttonClickIndicator) return;
  const Ref<InteractClickMarker> marker = Instance->clickButtonIndicator;
  // The marker is free before the fade ends, so Frame can already give it to the next thing.
  if (detach) marker->Follow(nullptr);
  for (int i = 0; i < Instance->m_currentAmount; ++i) Instance->Option(i).PlayHide();
  // The marker carries all the buttons, so it is hidden only when the main one has faded. The fade
  // may outlast it, hence the check.
  Instance->buttonClickIndicator->PlayHide([marker] {
    if (marker) marker->SetHidden(true);
  });
}

void IndicatorController::HideIndicatorAt(const Transform& target) {
  // One that follows nothing is on its way out, or has lost its thing.
  if (Instance && (Instance->IsAt(target) || !Instance->clickButtonIndicator->Followed())) HideIndicator(true);
}

void IndicatorController::SetIndicatorLabels(int option, int count,
                                             const std::vector<std::vector<std::string>>& names) {
  // Cheap to call again with the same option. ResetOptionIndex sets -1, which matches no valid
  // option, so the next call goes through.
  if (option == m_option) return;
  m_option = option;
  // The option must be an index into names, and its list needs a label for each button shown: a
  // count of 3, with two further buttons there, reads labels 0, 1 and 2.
  const std::vector<std::string>& labels = names[static_cast<std::size_t>(option)];
  SetIndicatorName(labels.front());
  // Must come before the loop, which runs to the amount set here.
  SetSubIndicatorCount(count - 1);
  for (int i = 0; i < m_currentAmount; ++i) SetSubIndicatorName(i, labels[static_cast<std::size_t>(i) + 1]);
}

void IndicatorController::SetSubIndicatorCount(int count) {
  // Limited to the buttons there are: with two of them, 5 gives 2 and -1 gives 0.
  m_currentAmount = std::clamp(count, 0, static_cast<int>(m_subButtonClickIndicators.size()));
  for (int i = 0; i < static_cast<int>(m_subButtonClickIndicators.size()); ++i)
    Option(i).object().SetActive(i < m_currentAmount);
}

void IndicatorController::SetSubIndicatorName(int index, std::string_view name) { Option(index).SetName(name); }

void IndicatorController::SetIndicatorsX(float x) {
  buttonClickIndicator->canvasGroupDisplay->rect().SetAnchoredX(x);
  // Moves only the further buttons in use, so the count has to be set first.
  for (int i = 0; i < m_currentAmount; ++i) Option(i).canvasGroupDisplay->rect().SetAnchoredX(x);
  // The room grows on both sides although the buttons move to one: x = 50 gives 220 + 2 * 50 =
  // 320, and a right margin of 276 + 50 = 326.
  clickButtonIndicator->parentSize.x = kRoom + 2 * std::abs(x);  // so that none leaves the screen
  clickButtonIndicator->freeAtRight = kThumb + x;
}
