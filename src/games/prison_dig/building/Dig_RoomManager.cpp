/*
 * Starts everybody who lives in the prison and hands out what the sellers offer. Deal goes by the
 * order of roomNpcSells, so shuffling that list changes who sells what, while the rooms stay where
 * they are.
 */
#include "games/prison_dig/building/Dig_RoomManager.h"

#include "engine/maths/Random.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/inmates/Dig_Guard.h"
#include "games/prison_dig/screen/Dig_TutorController.h"

using Data = Dig_DataController;

namespace {

// The next one after the player's own. `line` says what is good about it.
template <class Tool, class Line>
void OfferNext(Dig_Prisoner& seller, const std::vector<Tool>& tools, int level, const char* noMore, const Line& line) {
  // With three tools, level 0 is offered tools[1]; level 2 gets the last one again, with `noMore`
  // and false. The list must not be empty.
  const auto next = static_cast<std::size_t>(level) + 1;
  if (next < tools.size())
    seller.SetOffer(tools[next], line(tools[next]));
  else
    seller.SetOffer(tools.back(), noMore, false);
}

void OfferShovel(Dig_Prisoner& seller) {
  OfferNext(seller, Data::Shovels(), Data::ShovelLevel(), "You have the best shovel there is!", [](const auto& shovel) {
    return fmt::format("Digs with a strength of {}!", shovel.upgradeInfoData.opacity);
  });
}

void OfferBag(Dig_Prisoner& seller) {
  OfferNext(seller, Data::Bags(), Data::BagLevel(), "There's no bigger bag than yours!",
            [](const auto& bag) { return fmt::format("Room for {} finds!", bag.limitCapacity); });
}

void OfferFood(Dig_Prisoner& seller) {
  const Dig_FoodData_SO& food = *Random::Pick(Data::Foods());
  seller.SetOffer(food, fmt::format("Tasty! {} more energy.", food.energy));
}

// Dealt in turn, so six sellers make two of each kind.
constexpr std::array kOffers{OfferShovel, OfferBag, OfferFood};

}  // namespace

void Dig_RoomManager::Begin() {
  guard->Init();
  roomVip->Init();
  roomNpcBuy->Init(false);
  for (const Ref<Dig_RoomPrison>& room : roomNpcSells) room->Init(true);
  Deal();
  g_dig->OnMorning.Add(*this, [this] {
    // Before Deal, which goes by the order, and the guide comes last, when the new offers stand.
    Random::Shuffle(roomNpcSells);
    Deal();
    Dig_TutorController::RefreshGuide();
  });
  // The next level has to be on offer at once. This deals to all of them, so the food is picked
  // anew as well.
  g_dig->OnShovelChanged.Add(*this, &Dig_RoomManager::Deal);
  g_dig->OnBagChanged.Add(*this, &Dig_RoomManager::Deal);
}

void Dig_RoomManager::Deal() {
  for (std::size_t i = 0; i < roomNpcSells.size(); ++i) kOffers[i % kOffers.size()](roomNpcSells[i]->GetPrisoner());
}

const Dig_Prisoner* Dig_RoomManager::GetFoodSeller() const {
  const Dig_Prisoner* found = nullptr;
  for (const Ref<Dig_RoomPrison>& room : roomNpcSells) {
    const Dig_Prisoner& seller = room->GetPrisoner();
    // Null for a shovel, a bag or no offer at all. Among equal prices the first one found stays.
    const bool hasFood = dynamic_cast<const Dig_FoodData_SO*>(seller.GetOffer());
    if (hasFood && (!found || seller.GetOffer()->price < found->GetOffer()->price)) found = &seller;
  }
  return found;
}
