#pragma once

#include <string>

#include "CorvishSDK/Core/JsonUtil.h"
#include "Game/Analytics/Fwd.h"

namespace Nimb::Game {

// In the order in which they were added.
using EventProperties = CorvishSDK::JsonValue::Map;

// An ad of one unit, shown at a place of the game.
struct ShownAd {
    std::string AdUnitId, NetworkName, PlacementId;
};

// Takes what the game reports.
struct IBreadcrumbImpl {
    virtual ~IBreadcrumbImpl() = default;
    virtual void TrackAdLoadSuccess(const std::string& adUnitId, const std::string& networkName) = 0;
    virtual void TrackAdLoadFailed(const std::string& adUnitId, int errorCode, const std::string& error) = 0;
    virtual void TrackAdDisplayed(const ShownAd& ad) = 0;
    virtual void TrackAdRevenuePaid(const ShownAd& ad, double revenue) = 0;
    virtual void TrackAdFailedToDisplay(const ShownAd& ad, int errorCode, const std::string& error) = 0;
    virtual void TrackAdReceivedReward(const ShownAd& ad, const std::string& contextId) = 0;

    virtual void Track(const std::string& mid, const std::string& eventName, EventProperties properties) = 0;
    // Declares what all events say of the player's state, with the first values.
    virtual void SetAppContextFields(const EventProperties& fields) = 0;
    virtual void UpdateAppContext(const std::string& key, const CorvishSDK::JsonValue& value) = 0;
};

// Hands it on to the log service.
class BreadcrumbImpl : public IBreadcrumbImpl {
public:
    void TrackAdLoadSuccess(const std::string& adUnitId, const std::string& networkName) override;
    void TrackAdLoadFailed(const std::string& adUnitId, int errorCode, const std::string& error) override;
    void TrackAdDisplayed(const ShownAd& ad) override;
    void TrackAdRevenuePaid(const ShownAd& ad, double revenue) override;
    void TrackAdFailedToDisplay(const ShownAd& ad, int errorCode, const std::string& error) override;
    void TrackAdReceivedReward(const ShownAd& ad, const std::string& contextId) override;
    void Track(const std::string& mid, const std::string& eventName, EventProperties properties) override;
    void SetAppContextFields(const EventProperties& fields) override;
    void UpdateAppContext(const std::string& key, const CorvishSDK::JsonValue& value) override;
};

// For builds that tell nobody anything.
class EmptyBreadcrumbImpl : public IBreadcrumbImpl {
public:
    void TrackAdLoadSuccess(const std::string&, const std::string&) override {}
    void TrackAdLoadFailed(const std::string&, int, const std::string&) override {}
    void TrackAdDisplayed(const ShownAd&) override {}
    void TrackAdRevenuePaid(const ShownAd&, double) override {}
    void TrackAdFailedToDisplay(const ShownAd&, int, const std::string&) override {}
    void TrackAdReceivedReward(const ShownAd&, const std::string&) override {}
    void Track(const std::string&, const std::string&, EventProperties) override {}
    void SetAppContextFields(const EventProperties&) override {}
    void UpdateAppContext(const std::string&, const CorvishSDK::JsonValue&) override {}
};

namespace BreadcrumbWrap {

IBreadcrumbImpl& Instance();
// The player who is logged in. Empty when nobody is.
std::string Mid();
// In that player's name.
void Track(const std::string& eventName, EventProperties properties);

}

}
