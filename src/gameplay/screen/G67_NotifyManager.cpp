/*
 * Makes its notice plates once and uses them again and again. A plate whose object is inactive
 * counts as free: Show takes the first such plate of a column, and Pop gives it the text and runs
 * it through growing, waiting and fading to Hide. ReplaceTopNotice instead restarts a plate that
 * still shows a given text.
 */
#include "gameplay/screen/G67_NotifyManager.h"

#include "engine/interface/Lists.h"
#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Sequence.h"

namespace {

constexpr float kPopSeconds = 0.4f, kFadeSeconds = 0.5f;

// Where the game has put it, so far below a share of the screen's height, or lower.
class StandsLower : public Component {
 public:
  float m_share = 0;

 protected:
  void Begin() override { m_below = -object().rect()->AnchoredY(); }
  // Done each frame, so the column follows a change of its parent's height. With a share of 0.5,
  // m_below at -156 and a parent 1920 high, it asks for 0.5 * 1920 - 156 = 804. With a share of 0
  // the height has no influence.
  void Frame() override {
    Rect& column = *object().rect();
    NoticePlate::FindRoom(column, m_share * column.ParentSize().y + m_below);
  }

 private:
  float m_below = 0;
};

// Pop fades the Group, so each plate needs one. It starts inactive, which is how Show knows a free
// one.
Ref<NoticePlate> AddNotice(float size) {
  auto& notice = Add<NoticePlate>({.textSize = size});
  notice.With<Group>();
  notice.object().SetActive(false);
  return notice;
}

void AddColumn(std::vector<Ref<NoticePlate>>& notices, float share, float below, float size) {
  constexpr int kNotices = 3;
  auto& column = Add<Column>("Notices", {.at = At::Top(below), .gap = 10}, [&] {
    for (int i = 0; i < kNotices; ++i) notices.push_back(AddNotice(size));
  });
  column.With<StandsLower>().m_share = share;
}

}  // namespace

void G67_NotifyManager::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  AddColumn(_notifiesTop, 0, 330, 34);
  AddColumn(_notifiesCenter, 0.5f, -156, 46);  // below three of those
  Add<Column>("Tutorial", {.at = At::Bottom(420)}, [this] { _tutorText = AddNotice(36); });
}

void G67_NotifyManager::ShowCenterNoticeNumber(std::string_view format, Colour colour, float seconds, int number) {
  // The format is only known at run time: one that doesn't fit an int throws here instead of
  // failing to compile.
  ShowCenterNotice(fmt::format(fmt::runtime(format), number), colour, seconds);
}

void G67_NotifyManager::Show(const std::vector<Ref<NoticePlate>>& column, std::string_view text, Colour colour,
                             float seconds) {
  const auto free =
      std::ranges::find_if(column, [](const Ref<NoticePlate>& notice) { return !notice->object().ActiveSelf(); });
  if (free != column.end()) Pop(**free, text, colour, seconds);
}

bool G67_NotifyManager::ReplaceTopNotice(std::string_view last, std::string_view text, Colour colour, float seconds) {
  if (!Instance) return false;
  for (const Ref<NoticePlate>& notice : Instance->_notifiesTop)
    if (notice->object().ActiveSelf() && notice->Label().GetText() == last) {
      // The old sequence would otherwise go on, and its last step would hide the new text too
      // early.
      StopTweens(*notice);
      Pop(*notice, text, colour, seconds);
      return true;
    }
  return false;
}

void G67_NotifyManager::Pop(NoticePlate& notice, std::string_view text, Colour colour, float seconds) {
  notice.Show(text, colour);
  auto& group = notice.Get<Group>();
  // The run before has left the plate faded and small, or somewhere in between if it was cut
  // short.
  group.SetAlpha(1);
  Transform& transform = notice.transform();
  transform.SetLocalScale(0.5f);
  // The fade runs beside the shrinking and is the longer of the two. With seconds = 2, the plate
  // is hidden after 0.4 + 2 + 0.5 = 2.9 seconds.
  Sequence(notice)
      .Then(Tween(transform).ScaleTo(1).For(kPopSeconds).Ease(Ease::OutBack))
      .Wait(seconds)
      .Then(Tween(transform).ScaleTo(0.3f).For(kPopSeconds).Ease(Ease::InBack))
      .With(Tween(group).FadeTo(0).For(kFadeSeconds).Ease(Ease::InQuad))
      .Then([notice = Ref(notice)] { notice->Hide(); });
}

void G67_NotifyManager::ShowTutorText(std::string_view text, Colour colour, float seconds) {
  if (!_tutorText->object().ActiveSelf()) Pop(*_tutorText, text, colour, seconds);
}

void G67_NotifyManager::HideTutorText() {
  // A sequence left running could hide the next text that is shown here.
  StopTweens(*_tutorText);
  _tutorText->Hide();
}
