/*
 * Forwards the game's events, ad events and player state fields to the Breadcrumb service of
 * CorvishSDK. Callers go through BreadcrumbWrap, whose Instance gives the shared implementation.
 * Ad events and BreadcrumbWrap::Track look up the player at the moment of the call, while the
 * member Track takes the id from its caller.
 */
#include "Game/Analytics/Events/BreadcrumbWrap.h"

#include "CorvishSDK/Telemetry/AdEvents.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"

namespace Nimb::Game {

namespace {

using CorvishSDK::AdEventProperties;

CorvishSDK::AdInfo InfoOf(const ShownAd& ad) {
    return {.UnitId = ad.AdUnitId, .Placement = ad.PlacementId, .MediationNetwork = ad.NetworkName};
}

// The player is read here and not passed in, so an ad event belongs to whoever is logged in when
// it is reported, not when the ad was loaded.
void TrackAd(const AdEventProperties& properties) {
    CorvishSDK::Breadcrumb::TrackAd(BreadcrumbWrap::Mid(), properties);
}

}

void BreadcrumbImpl::TrackAdLoadSuccess(const std::string& adUnitId, const std::string& networkName) {
    // There is no placement yet: a loaded ad gets one when it is shown.
    TrackAd(AdEventProperties::LoadSuccess({.UnitId = adUnitId, .MediationNetwork = networkName}));
}
void BreadcrumbImpl::TrackAdLoadFailed(const std::string& adUnitId, int errorCode, const std::string& error) {
    TrackAd(AdEventProperties::LoadFail({.UnitId = adUnitId}, errorCode, error));
}
void BreadcrumbImpl::TrackAdDisplayed(const ShownAd& ad) { TrackAd(AdEventProperties::ShowSuccess(InfoOf(ad))); }
void BreadcrumbImpl::TrackAdRevenuePaid(const ShownAd& ad, double revenue) {
    // The currency is fixed, so callers must pass the revenue in US dollars.
    TrackAd(AdEventProperties::Monetize(InfoOf(ad), "USD", revenue));
}
void BreadcrumbImpl::TrackAdFailedToDisplay(const ShownAd& ad, int errorCode, const std::string& error) {
    TrackAd(AdEventProperties::ShowFail(InfoOf(ad), errorCode, error));
}
// What the player gets for it, the game server decides.
void BreadcrumbImpl::TrackAdReceivedReward(const ShownAd& ad, const std::string& contextId) {
    CorvishSDK::AdInfo info = InfoOf(ad);
    // InfoOf leaves the context id unset, because just the reward event carries one.
    info.ContextId = contextId;
    TrackAd(AdEventProperties::Reward(info, "crystal", 0));
}

void BreadcrumbImpl::Track(const std::string& mid, const std::string& eventName, EventProperties properties) {
    CorvishSDK::Breadcrumb::Track(mid, eventName, std::move(properties));
}
void BreadcrumbImpl::SetAppContextFields(const EventProperties& fields) {
    // Sets the whole group of fields, whereas UpdateAppContext changes a single one.
    // AppContextProvider relies on this to return to its start values for a new player.
    CorvishSDK::Breadcrumb::AppContext().SetFields(fields);
}
void BreadcrumbImpl::UpdateAppContext(const std::string& key, const CorvishSDK::JsonValue& value) {
    CorvishSDK::Breadcrumb::AppContext().Update(key, value);
}

IBreadcrumbImpl& BreadcrumbWrap::Instance() {
    // Created on first use and kept until the process ends, so callers may hold the reference.
    static BreadcrumbImpl instance;
    return instance;
}

std::string BreadcrumbWrap::Mid() { return CorvishSDK::Breadcrumb::Mid(); }

void BreadcrumbWrap::Track(const std::string& eventName, EventProperties properties) {
    Instance().Track(Mid(), eventName, std::move(properties));
}

}
