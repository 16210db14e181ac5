/*
 * Shows dollars and cups in two counters, which Build sets up and Refresh writes.
 */
#include "games/money_run/screen/G67_DollarUI.h"

#include "engine/interface/Lists.h"
#include "engine/scenes/Scene.h"
#include "games/money_run/G67_DollarsManager.h"
#include "ui/GameUtils.h"

namespace {

// Returns the text and hands the icon's transform out through picture. The lambda fills both by
// reference, so this relies on Add running it before it returns.
Ref<Text> AddCounter(const char* name, Sprite icon, Ref<Transform>& picture) {
  Ref<Text> text;
  Add<Row>(name,
           {.size = {0, 64}, .gap = 6, .padding = 10, .colour = Colours::Ink.WithAlpha(0.75f), .box = {.round = 32}},
           [&] {
             picture = Add<Image>("Icon", {.size = Vec2(42), .sprite = icon}).transform();
             text = Add<Text>("Amount", {.text = "0", .textSize = 32});
           });
  return text;
}

}  // namespace

void G67_DollarUI::Build(const Settings& settings) {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Row>("Counters", {.at = settings.at, .gap = 8}, [this] {
    m_dollars = AddCounter("Dollars", "bill", m_dollarIcon);
    m_cups = AddCounter("Cups", "trophy", m_cupIcon);
  });
}

void G67_DollarUI::Begin() {
  G67_DollarsManager::Instance->OnDollarsChanged.Add(*this, &G67_DollarUI::Refresh);
  // The event tells only of later changes, so the first amounts are written here.
  Refresh();
}

void G67_DollarUI::Refresh() const {
  m_dollars->SetText(GameUtils::FormatShortLong(G67_DollarsManager::Instance->Dollars()));
  // Cups have no event of their own here: a new number appears with the next OnDollarsChanged.
  m_cups->Format("{}", G67_DollarsManager::Instance->Cups());
}
