/*
 * Turns the list of all creatures into the data of one game. Make describes every creature, so
 * that an id is its place in DataList in each game, and then picks from the chosen tiers those
 * that live here. Of keeps each result, so the same choice is built once.
 */
#include "gameplay/creatures/Brainrot_DataSO.h"

#include <cmath>
#include <deque>

namespace {

const Asset<std::vector<Creature>> kCreatures("creatures");

constexpr double kFirstIncome = 8, kIncomeGrowth = 1.7;       // from tier to tier
constexpr double kSecondsToPayOff = 25, kPriceGrowth = 1.15;  // what is rarer takes longer to pay for itself

TsunamiBrainrot_Data Describe(const Creature& creature, int id) {
  return {.Data = {.Name = creature.name,
                   .BasePrice = creature.Income(),
                   .m_buyPrice = creature.Price(),
                   .Rarity = &CollectibleRarity_SO::Of(creature.tier),
                   .Icon = Sprite("model/creatures/" + creature.model),
                   .m_voice = creature.voice,
                   .Id = id,
                   .m_particle = creature.effect},
          .m_model = "creatures/" + creature.model};
}

Brainrot_DataSO Make(const Brainrot_DataSO::Choice& choice) {
  Brainrot_DataSO data;
  for (const Creature& creature : *kCreatures)
    data.DataList.push_back(Describe(creature, static_cast<int>(data.DataList.size())));
  for (const int tier : choice.tiers) {
    const CollectibleRarity_SO& rarity = CollectibleRarity_SO::Of(static_cast<CollectibleRarityEnum>(tier));
    std::vector<int> ids;
    int place = 0;  // within the tier
    for (TsunamiBrainrot_Data& kind : data.DataList) {
      // The place counts up for kinds of this tier alone. With first 2 and kinds 3, places 0 and 1
      // are passed over, 2, 3 and 4 are taken, and the rest keep RarityOrder -1.
      if (kind.Data.Rarity != &rarity || place++ < choice.first || static_cast<int>(ids.size()) == choice.kinds)
        continue;
      // The row is added after the loop, so the present size is its index.
      kind.Data.RarityOrder = static_cast<int>(data.m_rarityWeights.size());
      ids.push_back(kind.Data.Id);
    }
    data.m_rarityWeights.push_back({{.m_rarity = &rarity, .m_ids = std::move(ids)}});
  }
  return data;
}

}  // namespace

int64_t Creature::Income() const {
  // Rounded before worth is applied: tier value 2 gives 23.12, so 23, and a worth of 1.5 makes
  // 34.5, which rounds to 35.
  return std::llround(std::round(kFirstIncome * std::pow(kIncomeGrowth, static_cast<int>(tier))) * worth);
}

int64_t Creature::Price() const {
  // Starts from the rounded income: 23 in tier value 2 costs 23 * 25 * 1.3225, so 760.
  return std::llround(static_cast<double>(Income()) * kSecondsToPayOff *
                      std::pow(kPriceGrowth, static_cast<int>(tier)));
}

const std::vector<Creature>& Creature::All() { return *kCreatures; }

const Brainrot_DataSO& Brainrot_DataSO::Of(const Choice& choice) {
  // A deque, because adding at its end leaves the entries where they are; references handed out
  // earlier would break in a growing vector.
  static std::deque<std::pair<Choice, Brainrot_DataSO>> made;  // a few for each game, kept for good
  for (const auto& [known, data] : made)
    if (known == choice) return data;
  return made.emplace_back(choice, Make(choice)).second;
}

const TsunamiBrainrot_Data* Brainrot_DataSO::Find(int id) const {
  // The -1 of an empty slot gives null as well.
  return id >= 0 && id < static_cast<int>(DataList.size()) ? &DataList[static_cast<std::size_t>(id)] : nullptr;
}
