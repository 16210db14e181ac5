/*
 * Drives the yard scene with a thousand randomly drawn acts while the bots play on, and compares
 * slots, creatures and saved records after each one. Acts() supplies weighted member pointers; the
 * test calls one, lets a random time go by and then runs ExpectOrder. Waiting goes through Pass,
 * because it notes frame by frame which slots thieves empty, and ExpectOrder needs those notes to
 * judge the save. ExpectRest closes the run by halting the bots and checking that nothing lingers.
 */
#include "YardTest.h"
#include "engine/maths/Random.h"
#include "games/base_stealing/NormalMovement.h"
#include "games/base_stealing/creatures/BrainrotSpawnerManager.h"
#include "games/base_stealing/houses/CraftingMachine.h"
#include "games/base_stealing/weapons/PlayerDebuff.h"
#include "games/base_stealing/weapons/SlapHittable.h"
#include "games/base_stealing/weapons/WeaponPool.h"

namespace {

using Data = Pilferix_DataManager;

// Somebody does whatever comes into his head, while the bots go about their business.
class YardChaos : public YardTest {
 protected:
  struct Act {
    const char* name;
    int weight;
    void (YardChaos::*perform)();
  };
  static std::span<const Act> Acts();

  // The notes are cleared after loading because m_stood points at creatures of the scene that was
  // left, and the next Pass would follow those pointers.
  void Enter() {
    GamePrefs::SetPilferixFirstLaunch(false);
    Open("base_stealing");
    Player().SwapWeapon("slap_hand");
    m_stolen.clear();
    m_stood.clear();
  }

  // --- Acts ---

  void GoTo(Vec3 at) {
    MoveTo(Player(), at + kUp * 0.2f);
    Pass(0.15f);
  }
  static BaseSlot* SlotOf(const BaseManager& house) { return house.RandomFilledSlot(); }
  // The upper bound is exclusive, so this gives 1 to 5; house 0 is the player's.
  static std::size_t SomeBot() { return static_cast<std::size_t>(Random::Below(1, 6)); }

  void Buy() {
    Data::SetMoney(10'000'000);
    const auto& creatures = BrainrotSpawnerManager::Instance->GetSpawned();
    const BaseBrainrot& wanted = **Random::Pick(creatures);
    GoTo(wanted.Position() + kRight * 1.9f);
    Player().Interact(false);
  }
  void Sell() {
    if (const BaseSlot* slot = SlotOf(House(0))) GoTo(slot->Plate->Position());
    Player().Interact(false);
  }
  void Steal() {
    if (const BaseSlot* slot = SlotOf(House(SomeBot()))) GoTo(slot->Plate->Position());
    Player().Interact(true);
  }
  void BringHome() { GoTo(House(0).CollectPosition()); }
  void Robbed() {
    CharacterStatus& thief = Bot(SomeBot());
    const BaseSlot* slot = SlotOf(House(0));
    if (!slot) return;
    MoveTo(thief, slot->Plate->Position() + kUp * 0.2f);
    slot->Creature()->Interact(*thief.m_base, false);
  }
  void Slap() {
    const CharacterStatus& victim = Bot(SomeBot());
    // One step back along the player's own facing, so the victim is straight ahead without turning
    // him.
    GoTo(victim.Position() - Player().transform().Forward());
    Player().m_weaponController->WeaponAction();
  }
  void Slapped() { Player().hittable->Hit({.m_hitDir = {0.4f, 1, 0}, .m_hitForce = 5, .m_stunTime = 1.1f}); }
  void Petrified() { Player().Get<PlayerDebuff>().ApplyDebuff(1.3f, DebuffType::MEDUSA); }
  void Lock() { GoTo(House(static_cast<std::size_t>(Random::Below(0, 6))).m_computer->Position()); }
  void SentHome() { Player().TeleportToBase(); }
  void TryWeapon() {
    const char* names[] = {"speed_coil", "gravity_coil", "carpet", "hammer", "bomb",
                           "lasso",      "stone_mask",   "trap",   "ray"};
    WeaponController& weapons = *Player().m_weaponController;
    const char* name = names[Random::Below(0, 9)];
    WeaponPool::AttachWeapon(name, weapons);
    weapons.Equip(weapons.FindWeapon(name));
    weapons.WeaponAction();
  }
  void Craft() {
    if (!House(0).IsFull()) FindInScene<CraftingMachine>()->StartCrafting();
  }
  // Rebirth empties the house outside Pass, so the notes are dropped; otherwise old occupants
  // would be compared with empty slots, and slots marked before would stay excused in ExpectOrder.
  void Reborn() {
    if (Data::s_rebirthCount == Data::kMostRebirths) return;
    Player().Rebirth();
    m_stolen.clear();
    m_stood.clear();
  }
  void LeaveAndReturn() {
    std::vector<std::pair<int, int>> kept;
    for (int i = 0; i < 17; ++i) kept.emplace_back(Saved(i));
    Open("home");
    Enter();
    for (int i = 0; i < 17; ++i) EXPECT_EQ(Saved(i), kept[static_cast<std::size_t>(i)]) << "slot " << i;
  }

  // --- What must always hold ---

  static std::pair<int, int> Saved(int slot) {
    const BrainrotRecord record = GamePrefs::GetPilferixBaseSlot(slot);
    // An empty record has a negative id, and its mutation is read as 0 so that leftovers there
    // cannot make two empty slots differ.
    return {record.id, record.id < 0 ? 0 : static_cast<int>(record.mutation)};
  }

  // Notes which of the player's slots thieves have emptied: what stood there comes back with his next visit.
  void Pass(float seconds) {
    for (int i = 0; i < ToInt(seconds / Time::kFrame); ++i) {
      scene.Frames();
      for (const auto& slot : House(0).GetSlots()) {
        // The exchange stores the present occupant and hands back the one from the frame before;
        // the first look at a slot gets null and so marks nothing.
        const BaseBrainrot* before = std::exchange(m_stood[slot->m_slotIndex], slot->Creature());
        if (slot->Creature() || (slot->m_expected && slot->m_isPaid)) m_stolen.erase(slot->m_slotIndex);
        // A creature that is InBase but no longer here stands on some other slot, which is how a
        // finished theft looks. While it is being carried off, its slot still holds it.
        if (before && !slot->Creature() && before->IsInState(Brainrot_State::InBase))
          m_stolen.insert(slot->m_slotIndex);
      }
    }
  }

  void ExpectOrder() {
    std::map<const BaseBrainrot*, int> stand, come;
    for (const auto& house : Pilferix_SceneRegistry::Instance->m_bases)
      for (const auto& slot : house->GetSlots()) {
        if (const BaseBrainrot* creature = slot->Creature()) {
          ++stand[creature];
          EXPECT_EQ(creature->OwnerBase(), house.Get());
          EXPECT_EQ(creature->m_slotIndex, slot->m_slotIndex);
          EXPECT_FALSE(slot->m_expected);
        }
        if (slot->m_expected) ++come[slot->m_expected.Get()];
      }
    for (const BaseBrainrot* creature : FindAllInScene<BaseBrainrot>(Search::All)) {
      const Brainrot_State state = creature->State();
      // The count is compared with a bool, so it must be exactly 1 or 0, and a creature standing
      // on two slots fails with 2. One being stolen counts once here and once in come: its old
      // slot still holds it while another awaits it.
      EXPECT_EQ(stand[creature], state == Brainrot_State::InBase || state == Brainrot_State::Steal);
      if (state != Brainrot_State::None) {  // as a gift is until it can walk
        EXPECT_EQ(come[creature], state == Brainrot_State::MovingToBase || state == Brainrot_State::Steal);
      }
      // What is left in the maps after this loop is named by a slot but was not found in the
      // scene.
      stand.erase(creature);
      come.erase(creature);
    }
    EXPECT_TRUE(stand.empty() && come.empty()) << "a slot waits for one that has gone";
    for (const auto& slot : House(0).GetSlots()) {
      // A creature paid for counts as the player's even while it walks, so its id must already be
      // saved.
      const BaseBrainrot* his = slot->m_expected && slot->m_isPaid ? slot->m_expected.Get() : slot->Creature();
      const int saved = Saved(slot->m_slotIndex).first;
      // An empty slot marked as stolen is excused, because the save may still hold the lost
      // creature; an empty unmarked slot must read -1.
      if (his || !m_stolen.contains(slot->m_slotIndex)) {
        EXPECT_EQ(saved, his ? his->id : -1) << slot->m_slotIndex;
      }
    }
    EXPECT_GE(Money(), 0);
  }

  // Everybody stands still until all that was under way has come to its end.
  void ExpectRest() {
    for (std::size_t i = 1; i < 6; ++i) Halt(i);
    for (const auto& who : Pilferix_SceneRegistry::Instance->characters) who->stealComponent->DropStolen();
    // Gives creatures under way time to arrive, and stuns and debuffs time to run out, before the
    // checks.
    Pass(25);
    Player().m_weaponController->Equip(nullptr);
    for (const auto& house : Pilferix_SceneRegistry::Instance->m_bases)
      for (const auto& slot : house->GetSlots()) EXPECT_FALSE(slot->m_expected) << "a slot is stuck";
    for (const auto& who : Pilferix_SceneRegistry::Instance->characters) {
      EXPECT_NEAR(who->Get<NormalMovement>().m_currentSpeedMultiplier, 1, 1e-4f) << who->object().Name();
      EXPECT_TRUE(who->m_weaponController->m_canUse) << who->object().Name();
      EXPECT_TRUE(who->m_weaponController->CanSwitch()) << who->object().Name();
      EXPECT_EQ(who->State(), PlayerState::NORMAL) << who->object().Name();
    }
  }

 private:
  std::set<int> m_stolen;
  std::map<int, const BaseBrainrot*> m_stood;
};

// The weights add up to 47, so buying comes up about 9 times in 47 draws and leaving about once.
std::span<const YardChaos::Act> YardChaos::Acts() {
  static constexpr Act kActs[] = {{"buy", 9, &YardChaos::Buy},
                                  {"sell", 3, &YardChaos::Sell},
                                  {"steal", 6, &YardChaos::Steal},
                                  {"bring it home", 5, &YardChaos::BringHome},
                                  {"be robbed", 4, &YardChaos::Robbed},
                                  {"slap", 5, &YardChaos::Slap},
                                  {"be slapped", 2, &YardChaos::Slapped},
                                  {"turn to stone", 1, &YardChaos::Petrified},
                                  {"lock", 3, &YardChaos::Lock},
                                  {"try a weapon", 5, &YardChaos::TryWeapon},
                                  {"craft", 1, &YardChaos::Craft},
                                  {"be sent home", 1, &YardChaos::SentHome},
                                  {"be reborn", 1, &YardChaos::Reborn},
                                  {"leave and return", 1, &YardChaos::LeaveAndReturn}};
  return kActs;
}

TEST_F(YardChaos, AThousandActsLoseAndDoubleNothing) {
  Random::Seed(11);
  Enter();
  std::vector<const Act*> draw;
  for (const Act& act : Acts()) draw.insert(draw.end(), static_cast<std::size_t>(act.weight), &act);
  std::string last;
  for (int i = 0; i < 1000 && !HasFailure(); ++i) {
    const Act& act = **Random::Pick(draw);
    // Keeps 60 characters of the previous trace, so a failure shows the last few acts without the
    // string growing at every step.
    last = fmt::format("{}: {} after {}", i, act.name, last.substr(0, 60));
    SCOPED_TRACE(last);
    (this->*act.perform)();
    Pass(Random::Between(0.05f, 0.7f));
    ExpectOrder();
  }
  ExpectRest();
}

}  // namespace
