/*
 * Checks that whoever enters a trigger is reported once on coming and once on going, however the
 * visit ends. Mud stands a character inside a pit and gives both of them a Visitors, so each
 * side's knowledge can be compared. The table runs through ways to end a visit and, where there is
 * one, the way back, with a fresh scene for each. What was heard gathers in one string that Take
 * empties, so order and repeats show up as text.
 */
#include "Actor.h"
#include "characters/KillableFlag.h"
#include "characters/Visitors.h"
#include "characters/moving/DeathState.h"

namespace {

// Slows whoever is inside, as later zones do.
class MudPit : public Visitors {
 public:
  int m_slowed = 0;

 protected:
  void Came(Collider& who) override { ++m_slowed, who.Get<KillableFlag>(); }
  void Went(Collider& who) override { --m_slowed, who.Get<KillableFlag>(); }
};

// The character's own list has its tags cleared so that it takes in the pit as well. Listeners are
// attached before the first steps run, otherwise the first coming would be missed.
struct Mud : Actor<> {
  Mud()
      : Actor([](Object& character) {
          character.SetTag(kPlayerTag);
          character.With<Visitors>().m_tags.clear();
        }) {
    AddSolid({0, -0.5f, 0}, {100, 1, 100});
    trigger.SetTrigger();
    pit->OnCame.Add([this](Collider&) { heard += "came;"; });
    pit->OnWent.Add([this](Collider&) { heard += "went;"; });
    Run(0.1f);
  }
  std::string Take() { return std::exchange(heard, ""); }
  bool CharacterKnows() const { return object.Get<Visitors>().Has(*zone); }

  // Held by Ref because tests destroy the zone and the pit and then ask whether they still exist.
  // The trigger is a plain reference and must not be used once it is removed.
  Ref<Object> zone = AddObject("pit", {.at = {0, 1, 0}, .scale = {4, 2, 4}});
  BoxCollider& trigger = zone->With<BoxCollider>();
  Ref<MudPit> pit = zone->With<MudPit>();
  std::string heard;
};

struct Farewell {
  const char* what;
  bool atOnce;  // else with the next steps
  void (*happens)(Mud&);
  void (*undone)(Mud&);  // none: there is no way back
};

TEST(Visitors, WhoComesAlsoGoes) {
  const Farewell farewells[] = {
      {"walks out", false,
       [](Mud& it) {
         it.zone->transform().Move({3.1f, 0, 0});
       },
       [](Mud& it) {
         it.zone->transform().Move({-3.1f, 0, 0});
       }},
      {"teleported", true,
       [](Mud& it) {
         it.motor.SetPosition({37, 0, 0});
       },
       [](Mud& it) {
         it.motor.SetPosition({0.3f, 0, 0});
       }},
      {"dead", true, [](Mud& it) { it.object.Get<KillableFlag>().IsDead = true; },
       [](Mud& it) { it.object.Get<KillableFlag>().IsDead = false; }},
      {"dead, and still in the way", true,
       [](Mud& it) {
         // The capsule stays in the pit after death, so no contact ends; the death itself has to
         // end the visit.
         it.object.Get<DeathState>().DisableCapsule = false;
         it.object.Get<KillableFlag>().IsDead = true;
       },
       [](Mud& it) { it.object.Get<KillableFlag>().IsDead = false; }},
      {"the visitor in the pool", true, [](Mud& it) { it.object.SetActive(false); },
       [](Mud& it) { it.object.SetActive(true); }},
      {"the visitor destroyed", true, [](Mud& it) { it.object.Destroy(); }, nullptr},
      {"the zone in the pool", true, [](Mud& it) { it.zone->SetActive(false); },
       [](Mud& it) { it.zone->SetActive(true); }},
      {"the trigger off", true, [](Mud& it) { it.trigger.Enable(false); }, [](Mud& it) { it.trigger.Enable(); }},
      {"the trigger solid", true, [](Mud& it) { it.trigger.SetTrigger(false); },
       [](Mud& it) { it.trigger.SetTrigger(); }},
      {"the component off", true, [](Mud& it) { it.pit->Enable(false); }, [](Mud& it) { it.pit->Enable(); }},
      {"the trigger removed", false, [](Mud& it) { it.trigger.Remove(); }, nullptr},
      {"the component removed", false, [](Mud& it) { it.pit->Remove(); }, nullptr},
      {"the zone destroyed", false, [](Mud& it) { it.zone->Destroy(); }, nullptr},
      {"both at once", false,
       [](Mud& it) {
         // Each side loses the other in the same step, and still exactly one going must be heard.
         it.object.Destroy();
         it.zone->Destroy();
       },
       nullptr},
  };
  for (const Farewell& one : farewells) {
    SCOPED_TRACE(one.what);
    Mud it;
    // The actor's own reference can't tell whether the character still exists after the farewell;
    // this one can.
    const Ref character(it.object);
    ASSERT_EQ(it.Take(), "came;");
    ASSERT_TRUE(it.pit->Has(it.object) && it.CharacterKnows());
    one.happens(it);
    if (one.atOnce) {
      // Asked before any time runs, so the list must be right straight away, even if the event
      // comes later.
      EXPECT_TRUE(it.pit->Inside().empty());
    }
    it.Run(0.1f);
    EXPECT_EQ(it.Take(), "went;");
    if (it.pit) {
      EXPECT_EQ(it.pit->m_slowed, 0);
    }
    // In these two cases only the pit stops looking. The colliders still touch, so the character
    // rightly keeps the zone in its own list.
    if (character && it.zone && std::string_view(one.what) != "the component off" &&
        std::string_view(one.what) != "the component removed") {
      EXPECT_FALSE(it.CharacterKnows());
    }
    // Where nothing can be undone, the scene ends here. The others must be able to come again as
    // if for the first time.
    if (!one.undone) continue;
    one.undone(it);
    it.Run(0.1f);
    EXPECT_EQ(it.Take(), "came;");
    EXPECT_TRUE(it.pit->Has(it.object) && it.CharacterKnows());
  }
}

TEST(Visitors, CountWhomTheyWant) {
  Mud it;
  // This box stands in the pit too, but its tag isn't one that the pit accepts.
  AddSolid({0, 0.5f, 0}, {1, 1, 1}).object().SetTag(kBotTag);
  it.Run(0.1f);
  EXPECT_EQ(it.pit->Inside().size(), 1u);
  // A second collider on the same visitor: he comes once, and goes with the last of them.
  auto& hat = it.object.With<BoxCollider>();
  it.Run(0.1f);
  // The hat still touches the pit, so losing the capsule alone must not end the visit.
  it.motor.Capsule().Enable(false);
  it.Run(0.1f);
  EXPECT_TRUE(it.pit->Has(it.object));
  hat.Enable(false);
  // Nothing has run since the hat went off, so the going is heard at once, and the hat added no
  // second coming.
  EXPECT_EQ(it.Take(), "came;went;");
}

TEST(Visitors, MayEndWhatTheyVisit) {
  Mud it;
  // The pit's zone is destroyed from within its own event, so the code that raises it must
  // withstand losing the component halfway.
  it.pit->OnWent.Add([&it](Collider&) { it.zone->Destroy(); });
  // He had come before this was attached, so it would act only on a second coming, and the text
  // below shows that there was none.
  it.pit->OnCame.Add([&it](Collider&) { it.object.SetActive(false); });
  it.trigger.Enable(false);
  it.Run(0.1f);
  EXPECT_EQ(it.Take(), "came;went;");
  EXPECT_FALSE(it.zone);
}

}  // namespace
