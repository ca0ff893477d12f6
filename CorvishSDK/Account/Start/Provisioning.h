#pragma once

#include <cstdint>
#include <string>

#include "CorvishSDK/Account/Fwd.h"
#include "CorvishSDK/Core/ResponseCode.h"

// What the maker says before anything else happens: which servers there are, whether they are at work, and whether this
// program is too old for them.
namespace Nimb::CorvishSDK {

enum class AppMaintenanceType { NONE, APP_MAINTENANCE, FORCE_UPDATE };

// Why nobody can play now.
struct AppMaintenanceInfo {
    AppMaintenanceType appMaintenanceType = AppMaintenanceType::NONE;
    std::string url, message;
    // In seconds since 1970.
    std::int64_t endTime = 0;
    // A pattern for that time.
    std::string extra;

    static void Describe(Record<AppMaintenanceInfo>& record);
};

namespace Provisioning {

// Hears of one outcome, on the main thread.
struct ProvisioningInitializeListener {
    virtual ~ProvisioningInitializeListener() = default;

    virtual void OnSucceeded(bool softUpdate) = 0;
    virtual void OnFailed(ResponseCode responseCode) = 0;
    virtual void OnMaintenance(const AppMaintenanceInfo& appMaintenanceInfo) = 0;
    virtual void OnForceUpdate(const AppMaintenanceInfo& appMaintenanceInfo, bool marketAvailable) = 0;
};

// Starts the SDK first, if need be.
void Initialize(std::shared_ptr<ProvisioningInitializeListener> listener);

}

enum class ForceUpdateType { None, ForceUpdate, SoftUpdate };

// What the last one brought.
struct ProvisioningResult {
    struct Maintenance {
        bool OnGoing = false;
        std::string Url, Message;
        std::int64_t EndTime = 0;
        std::string Extra;
    };
    struct ForceUpdate {
        ForceUpdateType Type = ForceUpdateType::None;
        bool OnGoing = false;
        std::string Url;
        bool MarketAvailable = false;
    };

    std::string ResourceHash;
    CorvishSDK::ProvisioningResult::Maintenance Maintenance;
    CorvishSDK::ProvisioningResult::ForceUpdate ForceUpdate;
    // The store is looking at this version, so it must not ask for much.
    bool IsInReview = false;
    std::string CouponUrl;

    static ProvisioningResult& Last();
};

}
