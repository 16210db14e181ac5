/*
 * Defines the advertisement calls as empty functions: nothing is shown, and the actions passed in
 * are dropped without being called, so whatever a caller puts into them doesn't run.
 */
#include "core/AdsManager.h"

#include "core/AdAdapterBase.h"

void AdsManager::ShowRewarded(int, Action, Action, where) {}
void AdsManager::ShowInterstitial(int, where, bool, Action, Action) {}
void AdsManager::ShowInterstitialWithBreakNotice(int, where, bool, Action, Action) {}
void AdsManager::ShowBanner() {}
void AdsManager::HideBanner() {}
void AdsManager::ShowMRec() {}
void AdsManager::HideMRec(bool) {}
void AdsManager::RestoreMRec() {}
void AdsManager::ShowAppOpenAtLaunch() {}
void AdsManager::ShowAppOpenOnResume() {}
void AdsManager::ResetAdTimers() {}
