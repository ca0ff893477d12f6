/*
 * Collects the addresses of the game's servers from the SDK's end points, and passes on the SDK's
 * addresses for the pages of the settings.
 */
#include "Game/Accounts/Endpoints.h"

#include "CorvishSDK/Account/CorvishEventBus.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Game {

EndpointOrigins EndpointSetApi::Request() {
    // Raised before the end points are looked up, so that handlers which act on it at once come
    // first.
    CorvishSDK::CorvishEventBus::OnChangedFetchMetadata()();
    const auto& game = CorvishSDK::ServerEndPoint::Game();
    const auto& resource = CorvishSDK::ServerEndPoint::Resource();
    const auto api = game.find("api");
    const auto data = resource.find("data");
    // The api entry only has to exist, but the data entry must also name at least one origin. A
    // missing asset entry is allowed and gives an empty list.
    if (api == game.end() || data == resource.end() || data->second.empty()) {
        throw InvalidOperationException("Metadata 가 적절히 설정되어있지 않습니다.");
    }
    const auto asset = resource.find("asset");
    return {api->second, data->second, asset == resource.end() ? std::vector<std::string>() : asset->second};
}

namespace ServerEndPointBridge {

std::string TermsOfService() { return CorvishSDK::ServerEndPoint::TermsOfService(); }
std::string PrivacyPolicy() { return CorvishSDK::ServerEndPoint::PrivacyPolicy(); }
std::string CustomerService() { return CorvishSDK::ServerEndPoint::CustomerServicePage("/lumaret"); }
std::string ParentsGuide() { return CorvishSDK::ServerEndPoint::PolicyPage("/parental-guide"); }
std::string OperationPolicy() { return CorvishSDK::ServerEndPoint::PolicyPage("/operation"); }

}

}
