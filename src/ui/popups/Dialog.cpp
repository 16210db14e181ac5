/*
 * Builds a popup's frame and lets its title be changed later. The backdrop is added first and the
 * body after it; in the body a head stands above the column for the contents. Band, title and
 * close button hang in the head, and so does the purse, which ShowPurse puts beside the title.
 * SetTitle and ShowPurse need a dialog that was built with a title, since band and text exist only
 * then.
 */
#include "ui/popups/Dialog.h"

#include "engine/scenes/Scene.h"
#include "ui/buttons/TappedByKey.h"
#include "ui/money/Purse.h"
#include "ui/popups/NoticePlate.h"

namespace {

constexpr float kBand = 96, kEdge = 12, kRound = 44, kPadding = 36;
constexpr Colour kPanel = Colour::Hex(0xF2F7FD), kLip = Colour::Hex(0x9FB6D6);

}  // namespace

void Dialog::Build(const Settings& settings) {
  const bool titled = !settings.title.empty();
  Rect::Of(*this).Hang(At::Fill(), {});
  // Beyond the screen's edges, which show while a popup springs.
  m_backdrop =
      Add<Image>("Backdrop", {.at = At::Fill(-100), .colour = Colours::Black.WithAlpha(0.6f), .catchesPointers = true});
  const List::Settings panel{.size = {settings.width, 0},
                             .gap = 0,
                             .colour = kPanel,
                             .box = {.round = kRound, .depth = 12, .lipColour = kLip}};
  const List::Settings contents{.at = At::Across(), .gap = settings.gap, .padding = kPadding};
  m_body = Add<Column>("Body", panel, [&] {
             // 96 + 12 = 108 high with a title. Without one the head stays, 0 high, because the
             // close button still hangs in it.
             const Rect& head = Add<Rect>("Head", {.at = At::Across(), .size = {0, titled ? kBand + kEdge : 0}});
             m_contents = Add<Column>("Contents", contents);
             const Inside inside(head);
             if (titled) {
               // The band lies 12 inside the panel, so its corners are rounded by 44 - 12 = 32 to
               // run parallel to the panel's.
               m_band = Add<Image>("Band", {.at = At::Fill(kEdge, kEdge, kEdge, 0),
                                            .colour = settings.colour,
                                            .box = {.round = kRound - kEdge, .shine = 0.6f}});
               m_title = Add<Text>("Title", {.at = At::Fill(80, kEdge, 80, 0), .text = settings.title, .textSize = 52});
             }
             if (!settings.closes) return;
             m_close = Add<ButtonEffectLogic>(
                 "Close", {.at = At::TopRight(-20, -20), .size = {88, 88}, .icon = "close", .colour = Colours::Red});
             m_close->With<TappedByKey>();
           }).With<Group>();
  m_body->Get<Image>().CatchPointers();
}

void Dialog::SetTitle(std::string_view text, Colour colour) {
  m_title->SetText(text);
  m_band->SetColour(colour);
}

void Dialog::ShowPurse(const Ref<MoneyController>& money) {
  if (!money) return;
  Object& head = *m_title->object().Parent();
  // A second call only hands the purse that is already there its new money; another plate would
  // lie on top of the first.
  if (auto* purse = head.FindBelow<Purse>(Search::All)) {
    purse->m_money = money;
    return;
  }
  constexpr float kRoom = 210, kBesideClose = 78;
  // The title gives up its right side to the plate: at a width of 620 it keeps 620 - 36 - (78 +
  // 210) = 296.
  m_title->rect().Hang(At::Fill(kPadding, kEdge, kBesideClose + kRoom, 0), {});
  m_title->SetAlign(Align::Left);
  const Inside inside(head);
  auto& plate = Add<NoticePlate>(
      "Purse", {.at = At::Right(kBesideClose, -kEdge / 2), .text = "0", .icon = money->m_icon, .textSize = 32});
  auto& purse = plate.With<Purse>();
  purse.m_totalCoinTxt = plate.Label();
  purse.m_money = money;
}
