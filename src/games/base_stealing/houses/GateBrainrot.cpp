/*
 * Runs a weather machine on a countdown of whole seconds. StartMachine adds time and switches on
 * particles, clock and weather; CountDown ticks once a second and switches them off at zero. The
 * countdown handle is the running state, which TriggerEntered asks before it lets a passing
 * creature change.
 */
#include "games/base_stealing/houses/GateBrainrot.h"

#include "core/GameConstants.h"
#include "core/UINotify.h"
#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/maths/Random.h"
#include "engine/physics/BoxCollider.h"
#include "games/base_stealing/Pilferix_GameManager.h"
#include "games/base_stealing/houses/Weathers.h"

void GateBrainrot::Build(const Settings& settings) {
  m_weatherIndex = settings.weather;
  // The index isn't checked, so it must lie within kWeathers. Arch and sign keep this weather's
  // look, even if StartMachine is given another.
  const Weather& weather = kWeathers[static_cast<std::size_t>(settings.weather)];
  transform().SetLocalPosition(settings.at);
  auto& passage = With<BoxCollider>();
  passage.SetCentre({0, 1, 0});
  passage.SetSize({2, 2, 0.4f});
  passage.SetTrigger();
  Add<Figure>("Arch", {.model = "weather-gate"}).SetColour(weather.colour);
  locked = Add<Figure>("Curtain", {.model = "weather-gate-curtain"}).object();
  runningParticle = Add<Particles>("Runs", {.effect = "glitter", .at = {0, 2.4f, 0}});
  runningParticle->SetColour(weather.colour);
  smokeParticle = Add<Particles>("Changes one", {.effect = "magic", .at = {0, 1, 0}});
  Add<WorldCanvas>("Sign", {.at = {0, 3.5f, 0}, .size = {320, 120}},
                   [&] {
                     Add<Text>({.at = At::Top(), .text = weather.name, .textSize = 46, .colour = weather.colour});
                     timeText = Add<Text>({.at = At::Bottom(), .text = "5:00", .textSize = 46});
                   })
      .With<Billboard>()
      .m_way = Billboard::Way::Upright;
  timeText->object().SetActive(false);
}

void GateBrainrot::StartMachine(int weather) {
  m_weatherIndex = weather;
  m_timeLeft += kSeconds;
  // A second start only lengthens the run: with 120 seconds left it becomes 420. Another countdown
  // beside the first would take off two seconds at a time.
  if (!IsRunning()) m_countdown = Every(1, &GateBrainrot::CountDown);
  ShowTime();
  ShowRunning(true);
  if (UINotify::Instance) UINotify::Instance->ShowNotify(GameConstants::TextMachineRunning);
}

void GateBrainrot::CountDown() {
  if (--m_timeLeft > 0) return ShowTime();
  m_countdown.Stop();
  ShowRunning(false);
}

void GateBrainrot::ShowRunning(bool running) {
  running ? runningParticle->Play() : runningParticle->Stop();
  locked->SetActive(!running);
  timeText->object().SetActive(running);
  if (Pilferix_GameManager::Instance) Pilferix_GameManager::Instance->SetWeather(m_weatherIndex, running);
}

void GateBrainrot::ShowTime() { timeText->Format("{}:{:02}", m_timeLeft / 60, m_timeLeft % 60); }

void GateBrainrot::TriggerEntered(Collider& other) {
  auto* creature = other.Find<BaseBrainrot>();
  if (!IsRunning() || !creature) return;
  const Brainrot_Mutation mutation = MutationFor(Random::Below(0, 100));
  // Returns before SetMutation, so a creature that rolls nothing keeps the mutation it came with.
  if (mutation == Brainrot_Mutation::Default) return;
  creature->SetMutation(mutation);
  smokeParticle->Play();
}

Brainrot_Mutation GateBrainrot::MutationFor(int roll) const {
  // The first limit above the roll wins, and its index becomes the mutation. Roll 72 passes over
  // 70 and stops at 85, index 1. The limits must therefore rise, in the order of the enum.
  const auto found = std::ranges::find_if(rarityMachine, [roll](int limit) { return roll < limit; });
  return found == rarityMachine.end() ? Brainrot_Mutation::Default
                                      : static_cast<Brainrot_Mutation>(found - rarityMachine.begin());
}
