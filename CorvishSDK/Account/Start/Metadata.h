#pragma once

#include <string>
#include <vector>

#include "CorvishSDK/Account/Rest/BaseResponse.h"

namespace Nimb::CorvishSDK {

// The maker's answer, as it comes. Lists of addresses hold names and addresses in turn.
struct MetadataResponse : BaseResponse {
    struct MaintenanceNotice {
        bool ongoing = false;
        std::string url, message;
        std::int64_t end_time = 0;
        std::string extra;

        static void Describe(Record<MaintenanceNotice>& record);
    };
    struct UpdateNotice {
        std::string type;
        bool ongoing = false;
        std::string download_url;
        bool market_available = false;

        static void Describe(Record<UpdateNotice>& record);
    };

    std::vector<std::string> game_endpoints, resource_endpoints;
    std::string resource_hash, country_code;
    bool is_in_review = false;
    std::string download_url, coupon_url;
    MaintenanceNotice maintenance;
    UpdateNotice update;

    // Makes it hold from now on. Throws an ArgumentException for lists that make no sense.
    void SetMetadata() const;
    static void Describe(Record<MetadataResponse>& record);
};

// Where the services are, when there is no whole answer.
struct GatewayInfo {
    std::string logging, ingame, reception;

    static void Describe(Record<GatewayInfo>& record);
};

struct ServerEndpoints {
    std::string resourceHash;
    std::vector<std::string> resource, game;

    static void Describe(Record<ServerEndpoints>& record);
};

}
