/*
 * Turns fetched pairs of name and text into settings. The table kKeys ties each name to a setter,
 * the type that the setter takes decides how Read understands the text, and Apply walks the table,
 * so names that it doesn't list are ignored.
 */
#include "core/start/RemoteConfig.h"

#include "core/saves/GamePrefs.h"
#include "core/start/GameStart.h"
#include "engine/program/Log.h"

#include <variant>

namespace {

template <class T>
using Setter = void (*)(const T&);

struct RemoteKey {
  const char* name;
  std::variant<Setter<bool>, Setter<int>, Setter<std::string>> store;
  // If false, the key is passed over when the values are applied as a whole set.
  bool inWholeSets = true;
};

// Updates the flag too, which InitGame::Wake filled from the stored value before the configuration
// came.
void SetRate(const bool& on) { GamePrefs::SetRateOn(GameStart::on_off_rate = on); }

const RemoteKey kKeys[] = {
    {"on_off_ads", GamePrefs::SetAdsOn},
    {"open_ad_on_off", GamePrefs::SetAppOpenAdOn},
    {"show_open_ads_first_open", GamePrefs::SetAppOpenAdOnFirstOpen},
    {"resume_ads", GamePrefs::SetResumeAdOn},
    {"open_ads_capping_time", GamePrefs::SetAppOpenAdCappingTime},
    {"banner_ad_on_off", GamePrefs::SetBannerOn},
    {"inter_ad_on_off", GamePrefs::SetInterstitialOn},
    {"no_inter_duration_1st_open", GamePrefs::SetNoInterDurationFirstOpen},
    {"no_inter_duration_2nd_open", GamePrefs::SetNoInterDurationSecondOpen},
    {"inter_capping_time", GamePrefs::SetInterCappingTime},
    {"mrec_ad_on_off", GamePrefs::SetMrecOn},
    {"on_off_ads_break", GamePrefs::SetAdsBreakOn},
    {"ads_break_time", GamePrefs::SetAdsBreakTime},
    {"on_off_ads_afk", GamePrefs::SetAfkAdsOn, false},
    {"afk_inter_capping_time", GamePrefs::SetAfkInterCappingTime, false},
    {"on_off_no_internet", GamePrefs::SetNoInternetCheckOn},
    {"on_off_banner_in_loading", GamePrefs::SetBannerInLoadingOn, false},
    {"app_update_on_off", GamePrefs::SetAppUpdateCheckOn},
    {"app_update_min_version", GamePrefs::SetAppUpdateMinVersion},
    {"user_highly_engagement_on_off", GamePrefs::SetHighEngagementOn},
    {"user_highly_engagement_time", GamePrefs::SetHighEngagementTime},
    {"user_highly_engagement_duration", GamePrefs::SetHighEngagementDuration},
    {"delay_call", GamePrefs::SetDelayCall},
    {"open_ad_id", GamePrefs::SetAppOpenAdId},
    {"on_off_reward_button", GamePrefs::SetRewardButtonOn},
    {"on_off_rate", SetRate},
};

template <class T>
std::optional<T> Read(const std::string& text) {
  if constexpr (std::is_same_v<T, bool>) {
    if (text == "true" || text == "1") return true;
    if (text == "false" || text == "0") return false;
    // Other spellings, such as "yes" or "True", count as unreadable, and the setting stays as it
    // was.
    return std::nullopt;
  } else if constexpr (std::is_same_v<T, int>) {
    return ParseInt(text);
  } else {
    return text;
  }
}

}  // namespace

void RemoteConfig::Apply(const RemoteConfigService::Values& values, bool asWholeSet) {
  // The first key stands for the whole set: without it nothing is applied. Another key at the top
  // of the table would change this test.
  if (asWholeSet && !values.contains(kKeys[0].name)) return;
  for (const RemoteKey& key : kKeys) {
    const auto found = values.find(key.name);
    // Taken one by one, an empty value is skipped without a word. In a whole set it goes on to
    // Read, where an empty text is stored for a string but draws a warning for a bool.
    if (found == values.end() || (asWholeSet ? !key.inWholeSets : found->second.empty())) continue;
    // The setter held in the variant fixes T, and with it the matching Read. A value that can't be
    // read costs only its own key; the rest still apply.
    std::visit(
        [&]<class T>(Setter<T> store) {
          if (const auto value = Read<T>(found->second))
            store(*value);
          else
            Log::Warning("remote configuration: '{}' can't be '{}'", key.name, found->second);
        },
        key.store);
  }
}
