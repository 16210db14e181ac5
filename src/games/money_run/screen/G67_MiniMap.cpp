/*
 * Measures how far along the current map somebody is, and chooses which bots the bar shows. Begin
 * collects the bots; after that ChooseBots ranks them again and again by their distance to the
 * player.
 */
#include "games/money_run/screen/G67_MiniMap.h"

#include "engine/models/Figure.h"
#include "games/money_run/bridge/G67_World.h"
#include "games/money_run/runners/G67_BotHeal.h"

void G67_MiniMap::Begin() {
  for (G67_BotHeal* bot : FindAllInScene<G67_BotHeal>()) {
    // The size before the bot is added is its index, so face and bot share one number.
    if (bot->_graphic)
      Get<RaceIconBar>().SetFace(static_cast<int>(m_bots.size()),
                                 "model/" + bot->_graphic->Get<Figure>().GetModel()->Name());
    m_bots.emplace_back(*bot);
  }
  RaceBar::Begin();
  Every(kLooksEvery, &G67_MiniMap::ChooseBots, 0);
}

float G67_MiniMap::ToProgress(Vec3 position) const {
  const G67_World::Map& map = G67_World::Instance->CurrentMap();
  const Vec3 start = map.start->Position(), way = map.end->Position() - start;
  const float square = glm::dot(way, way);
  // Only the part along the way counts: 25 metres on and 10 aside on a way of 100 give 0.25. A way
  // without length gives 0 instead of a division by zero.
  return square > 0 ? std::clamp(glm::dot(position - start, way) / square, 0.0f, 1.0f) : 0;
}

void G67_MiniMap::ChooseBots() {
  if (!m_player) return;
  std::vector<std::pair<float, std::size_t>> order;
  for (std::size_t i = 0; i < m_bots.size(); ++i)
    if (m_bots[i]) order.emplace_back(Distance(m_bots[i]->Position(), m_player->Position()), i);
  std::ranges::sort(order);
  auto& shown = Get<RaceIconBar>().m_rivals;
  // Slots keep the bots' own order, and null means not shown: of six bots, the fifth nearest is
  // left out.
  shown.assign(m_bots.size(), nullptr);
  for (std::size_t place = 0; place < order.size(); ++place)
    if (std::cmp_less(place, _maxNearBots) || place + 1 == order.size())
      shown[order[place].second] = m_bots[order[place].second];
}
