/*
 * Puts the server's metadata into force and tells the JSON reader which fields the start-up
 * records have. SetMetadata spreads one answer over the language manager, the server endpoints and
 * the shared ProvisioningResult, which other code reads through Last. The Describe functions tie
 * each record to its JSON names.
 */
#include "CorvishSDK/Account/Start/Metadata.h"

#include "CorvishSDK/Account/Start/Provisioning.h"
#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace {

// The match is exact: "forced" gives ForceUpdate, "soft" gives SoftUpdate, and anything else, an
// empty text included, gives None.
ForceUpdateType ReadUpdateType(std::string_view type) {
    if (type == "forced") return ForceUpdateType::ForceUpdate;
    return type == "soft" ? ForceUpdateType::SoftUpdate : ForceUpdateType::None;
}

}

// Hands out the one shared result by reference, so a change made through it is seen by every later
// reader.
ProvisioningResult& ProvisioningResult::Last() { return State<ProvisioningResult>(); }

void MetadataResponse::SetMetadata() const {
    GameLanguageManager::SetCountryCode(country_code);
    // Throws for lists that make no sense. That leaves the last ProvisioningResult as it was,
    // though the country code is already set.
    ServerEndPoint::Set(game_endpoints, resource_endpoints);
    ServerEndPoint::SetResourceHash(resource_hash);
    const std::string language = GetISOCode(GameLanguageManager::CurrentLanguage());
    // Replaces the whole result, so nothing of an earlier answer survives. The maintenance address
    // gets the language at its end: with "en" it closes with ?lang=en.
    ProvisioningResult::Last() = {.ResourceHash = resource_hash,
                                  .Maintenance = {.OnGoing = maintenance.ongoing,
                                                  .Url = maintenance.url + "?lang=" + language,
                                                  .Message = maintenance.message,
                                                  .EndTime = maintenance.end_time,
                                                  .Extra = maintenance.extra},
                                  .ForceUpdate = {.Type = ReadUpdateType(update.type),
                                                  .OnGoing = update.ongoing,
                                                  .Url = update.download_url,
                                                  .MarketAvailable = update.market_available},
                                  .IsInReview = is_in_review,
                                  .CouponUrl = coupon_url};
}

void MetadataResponse::MaintenanceNotice::Describe(Record<MaintenanceNotice>& record) {
    using Self = MaintenanceNotice;
    record.Fields<&Self::ongoing, &Self::url, &Self::message, &Self::end_time, &Self::extra>();
}

void MetadataResponse::UpdateNotice::Describe(Record<UpdateNotice>& record) {
    using Self = UpdateNotice;
    record.Fields<&Self::type, &Self::ongoing, &Self::download_url, &Self::market_available>();
}

void MetadataResponse::Describe(Record<MetadataResponse>& record) {
    using Self = MetadataResponse;
    record.Extends<BaseResponse>();
    // The members' own names serve as the JSON names, so renaming one changes what is read.
    record.Fields<&Self::game_endpoints, &Self::resource_endpoints, &Self::resource_hash, &Self::country_code,
                  &Self::is_in_review, &Self::download_url, &Self::coupon_url, &Self::maintenance, &Self::update>();
}

void GatewayInfo::Describe(Record<GatewayInfo>& record) {
    using Self = GatewayInfo;
    record.Fields<&Self::logging, &Self::ingame, &Self::reception>();
}

void ServerEndpoints::Describe(Record<ServerEndpoints>& record) {
    using Self = ServerEndpoints;
    // The names are in camel case here, resourceHash and not resource_hash, because this text
    // comes from the native side.
    record.Fields<&Self::resourceHash, &Self::resource, &Self::game>();
}

void AppMaintenanceInfo::Describe(Record<AppMaintenanceInfo>& record) {
    using Self = AppMaintenanceInfo;
    // Also in camel case: endTime here is end_time in MaintenanceNotice.
    record.Fields<&Self::appMaintenanceType, &Self::url, &Self::message, &Self::endTime, &Self::extra>();
}

}
