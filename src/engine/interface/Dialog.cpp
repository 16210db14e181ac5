/*
 * Builds a popup from back to front: a backdrop over the screen, then a panel as a column with a
 * head and the contents below it. The Inside objects decide under which element the next Add puts
 * its result, so their scopes and the order of the calls make up the layout.
 */
#include "engine/interface/Dialog.h"

#include "engine/scenes/Scene.h"

namespace {

constexpr float kBand = 96, kRound = 44;
constexpr Colour kPanel = Colour::Hex(0xF2F7FD), kLip = Colour::Hex(0x9FB6D6);

}  // namespace

void Dialog::Build(const Settings& settings) {
  Rect::Of(*this).Hang(At::Fill(), {});
  // Wider than the screen: a popup that is shaken or squeezed shows no edges.
  m_backdrop = Add<Image>("Backdrop", {.at = At::Fill(-100), .colour = Colours::Black.WithAlpha(0.6f), .catchesPointers = true});
  Column& panel = Add<Column>("Panel", {.size = {settings.width, 0},
                                        .gap = 0,
                                        .colour = kPanel,
                                        .box = {.round = kRound, .depth = 12, .lipColour = kLip}});
  // The group sits on the panel, so its alpha and its rules leave the backdrop alone.
  m_body = panel.With<Group>();
  const Inside inside(panel);
  const bool titled = !settings.title.empty();
  // The head exists even without a title, with a height of 0, because the close button hangs on
  // it.
  Rect& head = Rect::Of(AddObject("Head"));
  head.Hang(At::Across(), {0, titled ? kBand + 12 : 0});
  m_contents = Add<Column>("Contents", {.at = At::Across(), .gap = settings.gap, .padding = settings.padding}).object();

  const Inside insideHead(head);
  if (titled) {
    // Inset by 12 with a rounding of 44 - 12 = 32, its corners run parallel to those of the panel.
    Image& band = Add<Image>("Band", {.at = At::Fill(12, 12, 12, 0), .colour = settings.colour, .box = {.round = kRound - 12, .shine = 0.6f}});
    const Inside insideBand(band);
    m_title = Add<Text>("Title", {.at = At::Fill(70, 0, 70, 0), .text = settings.title, .textSize = 52});
  }
  // Added after the band, so that it lies above it.
  if (settings.closes)
    m_close = Add<Button>("Close", {.at = At::TopRight(-18, -18), .size = {84, 84}, .icon = "close", .colour = Colours::Red});
}
