/*
 * Runs the dialog in which eggs are bought and hatched, one at a time or by themselves after an
 * advertisement. HatchOne pays, puts the pet in the bag and then either plays the egg's clip,
 * whose end leads to ShowHatchResult, or goes there at once. After the reveal the player closes
 * the result, or a timer calls HatchOne again. m_hatchedPet is set while a result is under way,
 * and EndMotion brings everything back to the egg. SetMap and SetEgg have to come before hatching.
 * ShowPet uses the same reveal for a pet that was given.
 */
#include "collections/eggs/HatchEggPopup.h"

#include "collections/CollectionDataManager.h"
#include "collections/items/SO_Rarity.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "core/UINotify.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/Tweens.h"
#include "engine/maths/Random.h"
#include "engine/time/Sequence.h"
#include "ui/GameUtils.h"
#include "ui/buttons/TappedByKey.h"

namespace {

constexpr float kAutoSeconds = 0.5f;
// Rarities from index 4 up get the divine sound and a moving name; index 3 still gets the plain
// ones.
constexpr int kDivineFrom = 4;  // of the rarities
constexpr Colour kTitle = Colours::Green;
constexpr Vec2 kControls{548, 300};

AnalyticsLogger::Parameters Here() { return {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}}; }

}  // namespace

// --- The dialog ---

void HatchEggPopup::Build() {
  AddDialog({.title = "Egg", .colour = kTitle, .gap = 10}, [this] {
    Add<Rect>("Stage", {.size = {548, 380}}, [this] {
      m_stage = Add<RewardStage>("Reward", {.size = {548, 380}});
      m_view = Add<ModelView>("View", {.size = {380, 380}, .height = 1.2f, .fromAbove = 8});
    });
    m_hatchPopupContainer =
        Add<Column>("Hatching", {.size = kControls, .gap = 26}, [this] {
          Add<Row>("Chances", {.gap = 12}, [this] {
            for (auto& chance : m_petChanceItem) chance = Add<PetChanceItem>("Chance");
          });
          Add<Row>("Buttons", {.gap = 16}, [this] {
            m_quickHatchButton = Add<ButtonEffectLogic>(
                "Quick", {.size = {130, 100}, .text = "Quick", .colour = Colours::Grey, .textSize = 30});
            m_hatchButton = Add<PriceButton>("Hatch", {.size = {206, 100}, .textSize = 44});
            m_autoHatchButton = Add<ButtonEffectLogic>(
                "Auto",
                {.size = {180, 100}, .text = "Auto", .icon = "film", .colour = Colours::Purple, .textSize = 30});
          });
        }).object();
    m_petAnimContainer =
        Add<Column>("Result", {.size = kControls, .gap = 12}, [this] {
          m_nameText = Add<Text>("Name", {.size = {560, 60}, .textSize = 54});
          m_strengthText = Add<Text>("Strength", {.size = {560, 38}, .textSize = 32, .colour = Colours::Slate});
          m_doneHatch =
              Add<ButtonEffectLogic>("Done", {.size = {260, 100}, .text = "Great!", .colour = Colours::Green});
          m_doneHatch->With<TappedByKey>();
          m_stopAutoHatch =
              Add<ButtonEffectLogic>("Stop", {.size = {260, 100}, .text = "Stop", .colour = Colours::Grey});
        }).object();
  });

  // From here on things are built in the stage of the model view, no longer in the dialog.
  const Inside inside(m_view->Stage());
  m_egg = Add<Figure>("Egg", {.model = "eggs/meadow", .at = {0, 0.17f, 0}, .scale = Vec3(1.1f)});
  m_eggAnim = m_egg->With<ClipPlayer>().Use("egg-break", false);
  m_egg->With<EggBreakEffect>().m_particle = Add<Particles>("Shells", {.effect = "eggshells", .at = {0, 0.6f, 0}});
  // The pet hangs 0.38 below this pivot, at a height of 0.5 - 0.38 = 0.12, so the reveal turns it
  // about a point above its origin.
  m_petAnim = AddObject("Turn", {.at = {0, 0.5f, 0}}).transform();
  const Inside turning(m_petAnim->object());
  m_pet = Add<Figure>("Pet", {.model = "pets/base", .at = {0, -0.38f, 0}, .scale = Vec3(1.35f)});
  m_pet->With<ClipPlayer>().Use("wobble");
}

void HatchEggPopup::Init() {
  dialog->ShowPurse(m_moneyController);
  m_hatchButton->OnClick.Add(*this, &HatchEggPopup::HatchOne);
  m_quickHatchButton->OnClick.Add(*this, &HatchEggPopup::ToggleQuickHatch);
  m_stopAutoHatch->OnClick.Add(*this, &HatchEggPopup::StopAutoHatch);
  m_doneHatch->OnClick.Add(*this, &HatchEggPopup::CloseResult);
  m_egg->Get<EggBreakEffect>().OnEggBreakAnimFinish.Add(*this, &HatchEggPopup::OnEggBreakFinished);
  m_autoHatchButton->OnClick.Add(*this, [this] { AutoHatchByAd(); });
  m_autoHatchButton->object().SetActive(Utils_UIController::on_off_reward_button());
  m_stopAutoHatch->object().SetActive(false);
  SetResultMode(false);
}

// Whoever steers by keys may reach another map with an egg still open.
void HatchEggPopup::SetMap(const EggsData& eggs) {
  // Stops while the index and the eggs still belong together: if the dialog is hidden this runs
  // EndMotion, which reads the current egg for the title.
  StopAutoHatch();
  m_currentData = &eggs;
  // -1 means no egg: HatchOne and AutoHatchByAd refuse until SetEgg has been called.
  m_currentIndex = -1;
  // A pet that was given stays on show, since it has nothing to do with the map.
  if (isShow && m_resultFromHatch) CloseImmediate();
}

double HatchEggPopup::FirstPrice() const {
  // Without a map the price is infinite, so the FirstEggGuide finds that the player can't pay and
  // shows no line.
  return m_currentData ? static_cast<double>(m_currentData->m_eggs.front().m_price) : kInfinity;
}

void HatchEggPopup::SetEgg(int egg) {
  // Automatic hatching was started for one egg; it must not go on to spend money on another.
  if (m_autoHatch && egg != m_currentIndex) StopAutoHatch();
  m_currentIndex = egg;
  m_egg->Show(Egg().m_icon.ModelName());
  dialog->SetTitle(Egg().m_name, kTitle);
  m_hatchButton->Ask(static_cast<double>(Egg().m_price), m_moneyController);
  for (int slot = 0; slot < EggsData::kPetsInAnEgg; ++slot) {
    // The pets of an egg lie side by side in the list: if its first is 10, slot 2 is pet 12.
    // HatchOne counts the same way, so the chances shown are those that are drawn.
    const int index = m_currentData->FirstPet(egg) + slot;
    const PetItem& pet = CollectionDataManager::Pet(index);
    PetChanceItem& row = *m_petChanceItem[static_cast<std::size_t>(slot)];
    row.SetPet(pet.m_displayIcon, GameUtils::petChanceTable[static_cast<std::size_t>(slot)],
               SO_Rarity::Of(pet.m_rarityIndex).m_rarityColor);
    row.SetDiscovered(CollectionDataManager::Instance->DiscoveredPets().Has(index));
  }
}

void HatchEggPopup::Hide() {
  BasePopup::Hide();
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}

// Who closes this in the middle of something has his pet, and finds the egg again. Hatching by itself goes on, also
// after it has waited for a pet that was given.
void HatchEggPopup::TurnedOff() {
  // True if a given pet was shown while automatic hatching was on. Then the state is cleared and
  // hatching goes on after half a second. If it was a hatched pet, nothing is touched and the
  // running sequence continues unseen. Without automatic hatching everything is just reset.
  const bool waits = m_autoHatch && !m_resultFromHatch;
  if (waits || !m_autoHatch) EndMotion();
  if (waits) m_autoHatchDelay = After(kAutoSeconds, &HatchEggPopup::HatchOne);
}

void HatchEggPopup::EndMotion() {
  m_closeTween.Stop();
  m_revealSpin.Stop();
  m_eggAnim->Stop();
  m_closing = false;
  // The normal state; only ShowHatchResult(false), for a given pet, changes it.
  m_resultFromHatch = true;
  // The reveal equips too, but the dialog may have been closed while the egg was still breaking,
  // before it got that far.
  if (m_hatchedPet && m_inventory && m_inventory->HasFreeSlot()) m_inventory->EquipBest();
  // Allows HatchOne again, which refuses by hand as long as a pet is set.
  m_hatchedPet = nullptr;
  SetResultMode(false);
}

// --- Hatching ---

int HatchEggPopup::SlotFor(int number) {
  // Takes each chance off the number until it fits. With chances of 50, 30 and 20, the number 65
  // isn't below 50, becomes 15, is below 30 and gives slot 1. The number must be less than the sum
  // of all chances, or the slot lies one past the table.
  int slot = 0;
  for (const int chance : GameUtils::petChanceTable) {
    if (number < chance) break;
    number -= chance;
    ++slot;
  }
  return slot;
}

void HatchEggPopup::HatchOne() {
  if (m_hatchedPet && !m_autoHatch) return;  // the last one isn't out yet
  // TrySpend comes last, so nothing is paid without an egg or room. Each of these failures also
  // ends automatic hatching; by hand, StopAutoHatch returns at once.
  if (m_currentIndex < 0 || !HasRoom() || !m_moneyController->TrySpend(static_cast<double>(Egg().m_price)))
    return StopAutoHatch();
  // Automatic hatching is logged once as it starts, not for each egg.
  if (!m_autoHatch) AnalyticsLogger::LogEvent("hatch_egg", Here());
  const int slot = SlotFor(Random::Below(0, 100)), pet = m_currentData->FirstPet(m_currentIndex) + slot;
  // The pet is in the bag before any motion begins, so closing the dialog halfway doesn't lose it.
  TakeIn(pet);
  m_hatchedPet = &CollectionDataManager::Pet(pet);
  m_petChanceItem[static_cast<std::size_t>(slot)]->SetDiscovered(true);
  OnHatched.Raise(pet);
  // Hides the buttons for hatching before the motion starts; ShowHatchResult relies on the
  // result's texts being in view.
  SetResultMode(true);
  if (m_quickHatch || m_autoHatch)
    ShowHatchResult(true);
  else
    PlayEggBreak();
}

void HatchEggPopup::TakeIn(int pet) {
  CollectionDataManager::Instance->DiscoveredPets().Add(pet);
  m_inventory->AddPets({&CollectionDataManager::Pet(pet), 0}, true, 1);
}

void HatchEggPopup::PlayEggBreak() {
  // SetResultMode has just swapped the egg for the pet; this swaps them back until the shells have
  // burst.
  m_pet->object().SetActive(false);
  m_egg->object().SetActive(true);
  m_nameText->SetText("Who is it?");
  m_strengthText->SetText("");
  m_eggAnim->Restart();
}

void HatchEggPopup::OnEggBreakFinished() {
  m_eggAnim->Stop();
  ShowHatchResult(true);
}

void HatchEggPopup::ShowHatchResult(bool fromHatch) {
  const PetItem& pet = *m_hatchedPet;
  const CollectibleRarity_SO& rarity = SO_Rarity::Of(pet.m_rarityIndex);
  const bool divine = pet.m_rarityIndex >= kDivineFrom;
  // Automatic hatching goes on while the dialog is hidden, and then it should make no sound.
  if (object().Active()) divine ? AudioManager::PlayDivineSound() : AudioManager::PlayPetUnlockedSound();
  m_resultFromHatch = fromHatch;
  m_egg->object().SetActive(false);
  m_pet->object().SetActive(true);
  m_pet->Show(pet.Model());
  m_stage->Show({}, rarity.m_rarityColor);
  m_stage->object().SetActive(true);
  dialog->SetTitle(rarity.Title(), rarity.m_rarityColor);
  if (m_inventory->HasFreeSlot()) m_inventory->EquipBest();

  constexpr const char* kMoving = "<rainbow><wave>{}</wave></rainbow>";
  m_nameText->Format(divine ? kMoving : "{}", pet.m_itemName);
  ShowPetMultiplier(*m_strengthText, pet.m_baseMultiplier, m_inventory->UsePercentageDisplay);

  // In automatic hatching a former spin may have been left anywhere, so the pivot is set back
  // before the next one.
  m_revealSpin.Stop();
  m_petAnim->SetLocalEulerAngles(kZero);
  // One full turn in 0.4 seconds: to 180 degrees with a tilt of 21, then on to 360, which looks
  // the same as the start.
  m_revealSpin = Sequence(*this)
                     .Then(Tween(*m_petAnim).EulerLocalTo({21, 180, 0}).From(kZero).For(0.2f))
                     .Then(Tween(*m_petAnim).EulerLocalTo({0, 360, 0}).From(Vec3(21, 180, 0)).For(0.2f))
                     .Then([this] { OnRevealSpinDone(); });
}

void HatchEggPopup::OnRevealSpinDone() {
  // A given pet waits for the button even if automatic hatching is on; TurnedOff takes that up
  // again once the dialog closes.
  if (m_autoHatch && m_resultFromHatch)
    m_autoHatchDelay = After(kAutoSeconds, &HatchEggPopup::HatchOne);
  else
    m_doneHatch->object().SetActive(true);
}

// --- One after another ---

void HatchEggPopup::AutoHatchByAd() {
  // Room and money are checked before the advertisement, so that nobody watches one for a hatching
  // that would stop at once.
  if (m_currentIndex < 0 || !HasRoom()) return;
  if (!m_moneyController->CanAfford(static_cast<double>(Egg().m_price))) {
    if (UINotify::Instance) UINotify::Instance->ShowNotEnoughMoney();
    return;
  }
  ShowRewardedFor(*this, m_autoHatchAd, &HatchEggPopup::StartAutoHatch);
}

void HatchEggPopup::StartAutoHatch() {
  // exchange sets the flag and tells what it was, so a second start does nothing. The flag must be
  // set before HatchOne, which reads it.
  if (std::exchange(m_autoHatch, true)) return;
  AnalyticsLogger::LogEvent("auto_hatch_egg", Here());
  m_stopAutoHatch->object().SetActive(true);
  HatchOne();
}

void HatchEggPopup::StopAutoHatch() {
  // Does nothing if it wasn't on, which is why HatchOne and SetMap can call it freely.
  if (!std::exchange(m_autoHatch, false)) return;
  m_autoHatchDelay.Stop();
  m_stopAutoHatch->object().SetActive(false);
  // In view, the last pet stays until the player presses the button. Hidden, there is nobody to
  // press it, so the state is cleared right away.
  if (object().Active())
    m_doneHatch->object().SetActive(true);
  else
    EndMotion();
}

void HatchEggPopup::ToggleQuickHatch() {
  m_quickHatch = !m_quickHatch;
  m_quickHatchButton->SetColour(m_quickHatch ? Colours::Green : Colours::Grey);
}

// --- The result ---

void HatchEggPopup::CloseResult() {
  // Set until EndMotion, so more taps don't start the flight again.
  if (std::exchange(m_closing, true)) return;
  m_doneHatch->object().SetActive(false);
  // The view hops up by 50 and drops out of sight. After a hatched pet the dialog returns to the
  // egg; after a given one it closes, and turning off does the clearing.
  m_closeTween = Sequence(*this)
                     .Then(Tween(m_view->rect()).MoveToY(50).From(0).For(0.2f))
                     .Then(Tween(m_view->rect()).MoveToY(-1000).From(50).For(0.3f).Ease(Ease::InQuad))
                     .Then([this] { m_resultFromHatch ? EndMotion() : CloseImmediate(); });
}

void HatchEggPopup::SetResultMode(bool on) {
  m_hatchPopupContainer->SetActive(!on);
  m_petAnimContainer->SetActive(on);
  // Hidden in both modes: the button appears only when the reveal is over or automatic hatching
  // stops.
  m_doneHatch->object().SetActive(false);
  // In automatic hatching the dialog may be closed during a result too, as hatching goes on
  // without it.
  if (btnClose) btnClose->object().SetActive(!on || m_autoHatch);
  // CloseResult has moved the view down to -1000; without this the next egg would be out of sight.
  m_view->rect().SetAnchoredY(0);
  m_egg->object().SetActive(!on);
  m_pet->object().SetActive(on);
  m_stage->object().SetActive(false);
  if (m_currentIndex >= 0) dialog->SetTitle(Egg().m_name, kTitle);
}

void HatchEggPopup::ShowPet(int pet, BasePopup& /*from*/) {
  ParticleManager::PlayConfetti();
  // Otherwise the next automatic hatching would replace the given pet while it is being shown.
  // m_autoHatch itself stays on, so that TurnedOff can continue.
  m_autoHatchDelay.Stop();
  // Must come before m_hatchedPet is set, because it clears it. The pet isn't put in the bag here;
  // whoever gives it has to do that.
  EndMotion();
  m_hatchedPet = &CollectionDataManager::Pet(pet);
  Show();
  SetResultMode(true);
  ShowHatchResult(false);
}
