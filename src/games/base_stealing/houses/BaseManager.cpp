/*
 * Runs one house from its setup on: fills its slots, keeps places for creatures on their way,
 * follows thefts and counts down the door. AddIncoming reserves a slot for a creature;
 * PlaceBrainrot fills it and begins to watch the creature for thieves. A slot is known by its
 * position in baseSlots, and the player's are saved under it, so slots that open later join at the
 * end. Others hear of sales, arrivals, thefts and the door through events.
 */
#include "games/base_stealing/houses/BaseManager.h"

#include "core/GameConstants.h"
#include "core/home/HomeUIController.h"
#include "core/saves/GamePrefs.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/maths/Random.h"
#include "games/base_stealing/BrainrotTutorialManager.h"
#include "games/base_stealing/Pilferix_AudioManager.h"
#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/houses/Reward_BaseSlot.h"

namespace {

// A slot that is merely reserved doesn't count, but one whose creature is being carried off does.
bool Holds(const Ref<BaseSlot>& slot) { return !slot->isEmpty; }

int RandomCreature(int bonus) {
  constexpr int kUsual = 13, kMost = 29, kNeverHere = 12;
  // A higher bonus widens the range up to the cap: bonus 2 and a draw of 5 give 20 as the bound,
  // bonus 12 and 5 would give 30 and are cut to 29. An id of 12 becomes 13.
  const int id = Random::Below(0, std::min(bonus + Random::Between(0, 7) + kUsual, kMost));
  return id == kNeverHere ? id + 1 : id;
}

}  // namespace

// --- As the game begins ---

void BaseManager::SetupBase(bool isPlayer) {
  IsPlayer = isPlayer;
  isPlayer ? SetupPlayerBase() : SetupBotBase();
  // Creatures seated by Init haven't been through PlaceBrainrot, so they are watched from here.
  for (const auto& slot : baseSlots)
    if (BaseBrainrot* creature = slot->Creature()) Watch(*creature);
}

void BaseManager::SetupPlayerBase() {
  const int rebirths = Pilferix_DataManager::s_rebirthCount;
  if (rebirthInteract) rebirthInteract->SetActive(rebirths < Pilferix_DataManager::kMostRebirths);
  SetBaseName(GamePrefs::GetPlayerName());
  for (int i = 0; i < static_cast<int>(rewardSlot.size()); ++i) {
    Reward_BaseSlot& slot = *rewardSlot[static_cast<std::size_t>(i)];
    const bool unlocked = GamePrefs::IsRewardSlotUnlocked(i);
    if (unlocked) baseSlots.emplace_back(slot);
    slot.SetupReward(i, unlocked);
  }
  ShowBonus(Pilferix_DataManager::GetIncomeMultiplier());
  // The slots upstairs must be in the list before the loop below, which reads each slot's record
  // by its position. Two rebirths open one of them; none or one opens none.
  OpenSecondFloor(rebirths - 1);
  const SO_BrainrotData& kinds = Pilferix_DataManager::Instance->brainrotData;
  for (int i = 0; i < static_cast<int>(baseSlots.size()); ++i) {
    const BrainrotRecord record = GamePrefs::GetPilferixBaseSlot(i);
    Slot(i)->Init(i, kinds.Has(record.id) ? record.id : -1, record.mutation, *this);
  }
}

void BaseManager::SetupBotBase() {
  const int filled = Random::Between(0, 7);
  m_name = GameConstants::DrawBotName();
  SetBaseName(m_name);
  m_bonus = Random::Below(2, Pilferix_DataManager::s_rebirthCount + 2);
  ShowBonus(static_cast<float>(m_bonus));
  OpenSecondFloor(static_cast<int>(_baseSlots2nd.size()));
  // With a bonus of 3 the limit is 90 seconds. A draw of 0 opens the door again at once.
  Lock(Random::Below(0, m_bonus * 10 + 60), false);
  for (int i = 0; i < static_cast<int>(baseSlots.size()); ++i)
    Slot(i)->Init(i, i < filled ? RandomCreature(m_bonus) : -1, Brainrot_Mutation::Default, *this);
}

void BaseManager::OpenSecondFloor(int slots) {
  for (const auto& part : m_upstairs) part->SetActive(slots > 0);
  for (int i = 0; i < static_cast<int>(_baseSlots2nd.size()); ++i) {
    BaseSlot& slot = *_baseSlots2nd[static_cast<std::size_t>(i)];
    slot.object().SetActive(i < slots);
    // A rebirth calls this again, so slots that are in the list already must not be added twice.
    if (i < slots && std::ranges::find(baseSlots, &slot) == baseSlots.end()) AddSlot(slot);
  }
}

void BaseManager::SetBaseName(const std::string& name) {
  if (!name.empty() && baseNameText) baseNameText->SetText("<plain>" + Upper(name) + "'S HOUSE");
}
void BaseManager::ShowBonus(float multiplier) {
  if (bonusText) bonusText->Format(GameConstants::TextCashMultiFormat, multiplier);
}

void BaseManager::ApplySkin(int index) {
  Pilferix_DataManager& data = *Pilferix_DataManager::Instance;
  const HouseBaseSkin& skin = data.BaseSkins.at(static_cast<std::size_t>(index));
  data.curBaseSkin = index;
  const auto paint = [&skin](const auto& parts, Colour colour) {
    for (const auto& part : parts) {
      part->SetColour(colour);
      part->Values().Set(Property::Finish, skin.finish);
    }
  };
  paint(m_walls, skin.main);
  paint(m_trims, skin.trim);
}

void BaseManager::ResetForRebirth() {
  const int rebirths = Pilferix_DataManager::s_rebirthCount;
  ShowBonus(Pilferix_DataManager::GetIncomeMultiplier());
  for (const auto& slot : baseSlots) {
    // Before the slot is cleared, for Creature() gives none afterwards.
    if (BaseBrainrot* creature = slot->Creature()) Forget(*creature);
    slot->ClearAndSave();
    // A paid creature that is still on its way keeps its saved record and so outlasts the rebirth.
    const bool comes = slot->m_expected && slot->m_isPaid;
    if (!comes) GamePrefs::SetPilferixBaseSlot(slot->m_slotIndex, -1, -1);  // also what thieves have taken
  }
  if (rebirthInteract) rebirthInteract->SetActive(rebirths < Pilferix_DataManager::kMostRebirths);
  OpenSecondFloor(rebirths - 1);
}

// --- Slots ---

BaseSlot* BaseManager::Slot(int index) const {
  return index >= 0 && index < static_cast<int>(baseSlots.size()) ? baseSlots[static_cast<std::size_t>(index)].Get()
                                                                  : nullptr;
}
int BaseManager::FilledCount() const { return static_cast<int>(std::ranges::count_if(baseSlots, Holds)); }
bool BaseManager::IsFull() const {
  return std::ranges::none_of(baseSlots, [](const auto& slot) { return slot->IsFree(); });
}
bool BaseManager::HasBrainrot(int id) const {
  return std::ranges::any_of(baseSlots, [id](const auto& slot) { return slot->BrainrotId() == id; });
}

void BaseManager::AddSlot(BaseSlot& slot) {
  baseSlots.emplace_back(slot);
  slot.Init(static_cast<int>(baseSlots.size()) - 1, -1, Brainrot_Mutation::Default, *this);
}

bool BaseManager::Expects(const BaseBrainrot& brainrot) const {
  return std::ranges::any_of(baseSlots, [&](const auto& slot) { return slot->m_expected == &brainrot; });
}
bool BaseManager::Expects(int id) const {
  return std::ranges::any_of(baseSlots,
                             [id](const auto& slot) { return slot->m_expected && slot->m_expected->id == id; });
}

// What was paid for is the owner's from here on, also if he leaves while it is still on its way. Loot isn't yet.
void BaseManager::AddIncoming(BaseBrainrot& brainrot) {
  // One that has a slot already keeps it, so a second call takes no other but settles anew whether
  // it is paid for. Without a free slot nothing is reserved, which Expects then tells.
  auto slot = std::ranges::find_if(baseSlots, [&](const auto& other) { return other->m_expected == &brainrot; });
  if (slot == baseSlots.end())
    slot = std::ranges::find_if(baseSlots, [](const auto& other) { return other->IsFree(); });
  if (slot == baseSlots.end()) return;
  (*slot)->m_expected = brainrot;
  (*slot)->m_isPaid = !brainrot.IsInState(Brainrot_State::Steal);
  if ((*slot)->m_isPaid) onBrainrotBuy.Raise((*slot)->m_slotIndex, brainrot);
}

void BaseManager::RemoveIncoming(BaseBrainrot& brainrot) {
  for (const auto& slot : baseSlots) {
    if (slot->m_expected != &brainrot) continue;
    slot->m_expected = nullptr;
    // Loot wasn't announced as bought when its slot was reserved, so it isn't reported as sold
    // either.
    if (slot->m_isPaid) onBrainrotSold.Raise(slot->m_slotIndex);
  }
}

void BaseManager::PlaceBrainrot(BaseBrainrot& brainrot) {
  if (!Expects(brainrot)) AddIncoming(brainrot);
  const auto found = std::ranges::find_if(baseSlots, [&](const auto& slot) { return slot->m_expected == &brainrot; });
  if (found == baseSlots.end()) return;
  BaseSlot& slot = **found;
  if (IsPlayer) Pilferix_DataManager::Instance->AddToCollection(brainrot.id, static_cast<int>(brainrot.Mutation()));
  slot.Place(brainrot, *this);
  // For a creature that was paid for this comes a second time, as AddIncoming has raised it
  // already, so listeners must bear the repetition. For loot that was reserved while being stolen
  // it is the first time.
  onBrainrotBuy.Raise(slot.m_slotIndex, brainrot);
  Watch(brainrot);
  for (const auto& confetti : confettiParticles) confetti->Play();
  if (!IsPlayer) return;
  Pilferix_AudioManager::PlayCongrats();
  const auto& tutorial = BrainrotTutorialManager::Instance;
  if (tutorial && tutorial->IsTutorialDone(BrainrotTutorialManager::kLock))
    tutorial->GoToStep(BrainrotTutorialManager::kCollect);
}

void BaseManager::ClearSlot(int index) {
  BaseSlot* slot = Slot(index);
  if (!slot) return;
  if (BaseBrainrot* creature = slot->Creature()) Forget(*creature);
  slot->Clear();
}

// The event comes once the slot is empty, and also for an index that holds nothing.
void BaseManager::SellSlot(int index) {
  ClearSlot(index);
  onBrainrotSold.Raise(index);
}

// The slot stays taken while its creature is carried off. It merely stops earning, so the creature
// can come back to it.
void BaseManager::SetSlotStolen(int index, bool stolen) {
  if (BaseSlot* slot = Slot(index)) slot->SetEarning(!stolen);
}
void BaseManager::ReseatBrainrot(BaseBrainrot& brainrot) {
  if (BaseSlot* slot = Slot(brainrot.m_slotIndex)) slot->Seat(brainrot);
}

int64_t BaseManager::TotalValue(float multiplier) const {
  int64_t sum = 0;
  for (const auto& slot : baseSlots) sum += slot->Price();
  return ToInt64(static_cast<double>(sum) * multiplier);
}

Transform* BaseManager::FirstFilledSlotPlate() const {
  const auto found = std::ranges::find_if(baseSlots, Holds);
  return found == baseSlots.end() ? nullptr : (*found)->Plate.Get();
}
Transform* BaseManager::FirstCheapFilledSlot() const {
  // Holds comes first, as Rarity() reads the creature without a check.
  const auto found = std::ranges::find_if(
      baseSlots, [](const auto& slot) { return Holds(slot) && slot->Rarity() <= Brainrot_Rarity::Rare; });
  return found == baseSlots.end() ? nullptr : &(*found)->transform();
}
BaseSlot* BaseManager::RandomFilledSlot() const {
  std::vector<BaseSlot*> filled;
  for (const auto& slot : baseSlots)
    if (Holds(slot)) filled.push_back(slot.Get());
  return filled.empty() ? nullptr : *Random::Pick(filled);
}

// --- Thieves ---

void BaseManager::Watch(BaseBrainrot& brainrot) {
  brainrot.OnBrainrotStolen.Add(*this, &BaseManager::OnBrainrotStealStarted);
  brainrot.OnBrainrotReturn.Add(*this, &BaseManager::OnStolenBrainrotReturned);
  brainrot.OnBrainrotStolenSuccess.Add(*this, &BaseManager::OnStolenBrainrotReturned);
}

// It leaves the list first: with the events removed, nothing would tell this house that the theft
// is over. If they weren't removed, the house would go on hearing of a creature that lives
// elsewhere.
void BaseManager::Forget(BaseBrainrot& brainrot) {
  TrackStolen(brainrot, false);
  for (auto* event : {&brainrot.OnBrainrotStolen, &brainrot.OnBrainrotReturn, &brainrot.OnBrainrotStolenSuccess})
    event->Remove(*this);
}

void BaseManager::OnBrainrotStealStarted(BaseBrainrot& brainrot) {
  TrackStolen(brainrot, true);
  if (IsPlayer) Pilferix::Player::Instance->RaiseStolenAlarm();
}
void BaseManager::OnStolenBrainrotReturned(BaseBrainrot& brainrot) { TrackStolen(brainrot, false); }

// Asking twice for the same changes nothing, so Forget can call it whether or not the creature is
// being stolen. If A and then B are taken, the event brings A; when A is back it brings B, and
// when B is back, none.
void BaseManager::TrackStolen(BaseBrainrot& brainrot, bool add) {
  const bool known = std::ranges::find(m_stolenBrainrots, &brainrot) != m_stolenBrainrots.end();
  if (known == add) return;
  if (add) {
    m_stolenBrainrots.emplace_back(brainrot);
    if (m_stolenBrainrots.size() == 1) OnBrainrotStolenAction.Raise(&brainrot);
  } else {
    std::erase(m_stolenBrainrots, &brainrot);
    OnBrainrotStolenAction.Raise(m_stolenBrainrots.empty() ? nullptr : m_stolenBrainrots.front().Get());
  }
}

// --- The door ---

void BaseManager::Lock(int seconds, bool add) {
  // A closed door is being counted down already, so more seconds merely lengthen the count.
  if (m_lockSecondsLeft > 0) {
    if (add) m_lockSecondsLeft += seconds;
    return;
  }
  m_lockSecondsLeft = seconds;
  ShowLocked(true);
  m_lockTimer.Stop();
  m_lockTimer = Every(1, &BaseManager::LockedTimerProcessing);
  // The first count comes at once and must be last here: with 1 second or less it unlocks, which
  // has to stop the new timer and open the doors just closed.
  LockedTimerProcessing();
}

void BaseManager::LockedTimerProcessing() {
  for (const auto& text : lockedTimerText) text->Format("{}", m_lockSecondsLeft);
  // The number shown is compared before it goes down: Lock(3, false) shows 3, 2 and 1, and the
  // third call opens the door.
  if (m_lockSecondsLeft-- <= 1) Unlock();
}

void BaseManager::Unlock() {
  m_lockSecondsLeft = 0;
  m_lockTimer.Stop();
  ShowLocked(false);
}

void BaseManager::ShowLocked(bool locked) {
  for (const auto& door : lockedCollider) door->SetActive(locked);
  OnBaseClosed.Raise(*this, locked);
}

void BaseManager::OnLockPadEntered() {
  if (BrainrotTutorialManager::Instance)
    BrainrotTutorialManager::Instance->CompleteTutorial(BrainrotTutorialManager::kLock);
  // Stepping on the pad again doesn't prolong the lock, though the tutorial step above counts even
  // then.
  if (m_lockSecondsLeft > 0) return HomeUIController::ShowNotify(GameConstants::TextBaseLocked);
  Pilferix_AudioManager::PlayLocked();
  Lock(Pilferix_DataManager::_userLockTime, false);
}
