/*
 * Fills the field with blocks and picks among those that stand. m_live holds them by kind: Spawn
 * adds a pooled block, and HandleBlockBroken takes it out as soon as it breaks, before it has
 * shrunk away. Enough breaks bring a refill up to the limits and a few surprise blocks. The
 * corners must be set before Init, which spawns at once.
 */
#include "games/lucky_block/Lucky_BlockManager.h"

#include "engine/maths/Random.h"
#include "games/lucky_block/Lucky_Events.h"
#include "games/lucky_block/Lucky_PoolController.h"

namespace {

using enum Lucky_BlockType;

// Both lists need the same length, since PickBotTarget chooses between them in one expression.
constexpr std::array kNormal{Basic, Rare, Epic, Legendary};
constexpr std::array kHigh{Mythic, Secret, Angle, God};
constexpr float kRareTarget = 0.2f;  // how often a bot wants something rare
constexpr int kTries = 3;
constexpr int kSurprises = 2;  // land with each refill

}  // namespace

void Lucky_BlockManager::Init() {
  Respawn();
  g_lucky->OnBlockBroken.Add(*this, &Lucky_BlockManager::HandleBlockBroken);
}

void Lucky_BlockManager::Respawn() {
  RefillBlocks();
  SpawnBlocks(SixSeven, kSurprises);
}

void Lucky_BlockManager::RefillBlocks() {
  // Spawn's entry in m_live raises the count, which is what ends the inner loop.
  for (const BlockData& data : Lucky_DataController::Map().blockData)
    while (CountOf(data.blockType) < data.limit)
      Spawn(data, data.blockType == Legendary ? limitMaxLegendary : limitMax);
}

void Lucky_BlockManager::SpawnBlocks(Lucky_BlockType type, int count) {
  const BlockData& data = Lucky_DataController::GetBlockData(type);
  // Checked once, before the loop: with a limit of 3, two standing and two asked for, four stand
  // afterwards.
  if (CountOf(type) >= data.limit) return;
  for (int i = 0; i < count; ++i) Spawn(data, limitMaxVIP);
}

void Lucky_BlockManager::Spawn(const BlockData& data, Vec3 farCorner) {
  // A far corner may lie on either side of limitMin, so the bounds are put in order.
  const auto between = [](float a, float b) { return Random::Between(std::min(a, b), std::max(a, b)); };
  Lucky_Block& block = Lucky_PoolController::Instance->GetBlock(data);
  const Vec3 at{between(farCorner.x, limitMin.x), limitMin.y, between(farCorner.z, limitMin.z)};
  block.Init(data, at, 45.0f * static_cast<float>(Random::Below(0, 4)));
  m_live[data.blockType].emplace_back(block);
}

void Lucky_BlockManager::HandleBlockBroken(bool /*byPlayer*/, Lucky_Block& block) {
  // A block that isn't listed doesn't count. The 16th break returns here, the 17th goes on to the
  // refill.
  if (!std::erase(m_live[block.GetData().blockType], Ref(block)) || ++m_broken < kBreaksToRefill) return;
  m_broken = 0;
  Respawn();
}

// --- Which there are ---

int Lucky_BlockManager::CountOf(Lucky_BlockType type) const {
  const auto found = m_live.find(type);
  return found == m_live.end() ? 0 : static_cast<int>(found->second.size());
}

int Lucky_BlockManager::Count() const {
  int count = 0;
  for (const auto& [type, blocks] : m_live) count += static_cast<int>(blocks.size());
  return count;
}

Lucky_Block* Lucky_BlockManager::TryPickBlockOfType(Lucky_BlockType type) const {
  const auto found = m_live.find(type);
  const Ref<Lucky_Block>* picked = found == m_live.end() ? nullptr : Random::Pick(found->second);
  return picked ? picked->Get() : nullptr;
}

Lucky_Block* Lucky_BlockManager::PickBotTarget() const {
  const auto& kinds = Random::Chance(kRareTarget) ? kHigh : kNormal;
  // The tries may land on the same empty kind again, so null doesn't mean that the field is empty.
  for (int i = 0; i < kTries; ++i)
    if (Lucky_Block* block = TryPickBlockOfType(*Random::Pick(kinds))) return block;
  return nullptr;
}

Lucky_Block* Lucky_BlockManager::PickUnmarked() const {
  std::vector<Lucky_Block*> unmarked;
  for (const auto& [type, blocks] : m_live)
    for (const Ref<Lucky_Block>& block : blocks)
      if (block->GetEventType() == Brainrot_EventAdminType::None) unmarked.push_back(block.Get());
  Lucky_Block* const* picked = Random::Pick(unmarked);
  return picked ? *picked : nullptr;
}

Lucky_Block* Lucky_BlockManager::NearestBlock(Vec3 to) const {
  const auto distance = [to](const Ref<Lucky_Block>& block) { return Distance(block->Position(), to); };
  // The map's order of kinds goes before distance: a far block of the first standing kind beats a
  // near one of the next.
  for (const BlockData& data : Lucky_DataController::Map().blockData)
    if (const auto found = m_live.find(data.blockType); found != m_live.end() && !found->second.empty())
      return std::ranges::min_element(found->second, {}, distance)->Get();
  return nullptr;
}
