/*
 * Checks who hears an Event when listeners come, go or are destroyed, also in the middle of a
 * raise. Listener adds up the numbers it hears, so a wrong number of calls shows in its sum.
 */
#include "engine/events/Event.h"

#include "TestScene.h"

namespace {

class Listener : public Component {
 public:
  void Hear(int number) { m_heard += number; }
  int m_heard = 0;
  Event<int> OnAsked;
};

TEST(Event, MayBeChangedWhileItIsRaised) {
  TestScene scene;
  std::string heard;
  Event<> event;
  // Declared ahead of the first listener, which captures it by reference and removes the second
  // one before its token is known.
  Event<>::Token second = 0;
  event.Add([&] {
    heard += "a";
    event.Remove(second);
    event.Add([&] { heard += "c"; });
  });
  second = event.Add([&] { heard += "b"; });
  event.Raise();
  // A raise calls those who were there when it began: b is still heard though just removed, and c
  // has to wait for the next one.
  EXPECT_EQ(heard, "ab");
  heard.clear();
  event.Raise();
  EXPECT_EQ(heard, "ac");
  event.Set([&] { heard = "only"; });
  event.Raise();
  EXPECT_EQ(heard, "only");

  event.Clear();
  auto& owner = Add<Listener>("owner");
  event.Add(owner, [&] { heard = "dead"; });
  owner.object().Destroy();
  EXPECT_FALSE(event.HasListeners());
  event.Raise();
  EXPECT_EQ(heard, "only");
}

TEST(Event, CallsOperationsOfItsListeners) {
  TestScene scene;
  auto& first = Add<Listener>("first");
  auto& second = Add<Listener>("second");
  Event<int> event;
  event.Add(first, &Listener::Hear);
  event.Add(second, &Listener::Hear);
  event.Add(second, &Listener::Hear);
  event.Raise(3);
  EXPECT_EQ(first.m_heard, 3);
  EXPECT_EQ(second.m_heard, 6) << "joined twice, called twice";
  // One call takes away both of its entries.
  event.Remove(second);
  first.Remove();
  EXPECT_FALSE(event.HasListeners());
  event.Raise(3);
  EXPECT_EQ(first.m_heard + second.m_heard, 9);
}

TEST(Event, ACopyKeepsWhatItsSceneWasBuiltWith) {
  TestScene scene;
  auto& original = Add<Listener>("original");
  {
    // Only what is added while this object lives goes along to a copy, bound to the copy's own
    // component. The later entry stays behind, so the copy hears 1 and not 2.
    const Building wiring;
    original.OnAsked.Add(original, &Listener::Hear);
  }
  original.OnAsked.Add(original, &Listener::Hear);
  auto& copy = Copy(original);
  copy.OnAsked.Raise(1);
  EXPECT_EQ(copy.m_heard, 1);
  EXPECT_EQ(original.m_heard, 0);
}

TEST(Event, MayEndItsOwner) {
  TestScene scene;
  auto& owner = Add<Listener>("owner");
  owner.OnAsked.Add([&owner](int) { owner.object().Destroy(); });
  int after = 0;
  owner.OnAsked.Add([&after](int number) { after = number; });
  owner.OnAsked.Raise(4);
  // The event belongs to the object destroyed by the first listener, yet the raise must still
  // reach the second.
  EXPECT_EQ(after, 4);
}

}  // namespace
