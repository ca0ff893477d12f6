#include "CorvishSDK/Account/Start/Metadata.h"

#include "CorvishSDK/Account/Start/Provisioning.h"
#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace {

ForceUpdateType ReadUpdateType(std::string_view type) {
    if (type == "forced") return ForceUpdateType::ForceUpdate;
    return type == "soft" ? ForceUpdateType::SoftUpdate : ForceUpdateType::None;
}

}

ProvisioningResult& ProvisioningResult::Last() { return State<ProvisioningResult>(); }

void MetadataResponse::SetMetadata() const {
    GameLanguageManager::SetCountryCode(country_code);
    ServerEndPoint::Set(game_endpoints, resource_endpoints);
    ServerEndPoint::SetResourceHash(resource_hash);
    const std::string language = GetISOCode(GameLanguageManager::CurrentLanguage());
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
    record.Field("ongoing", &MaintenanceNotice::ongoing);
    record.Field("url", &MaintenanceNotice::url);
    record.Field("message", &MaintenanceNotice::message);
    record.Field("end_time", &MaintenanceNotice::end_time);
    record.Field("extra", &MaintenanceNotice::extra);
}

void MetadataResponse::UpdateNotice::Describe(Record<UpdateNotice>& record) {
    record.Field("type", &UpdateNotice::type);
    record.Field("ongoing", &UpdateNotice::ongoing);
    record.Field("download_url", &UpdateNotice::download_url);
    record.Field("market_available", &UpdateNotice::market_available);
}

void MetadataResponse::Describe(Record<MetadataResponse>& record) {
    record.Extends<BaseResponse>();
    record.Field("game_endpoints", &MetadataResponse::game_endpoints);
    record.Field("resource_endpoints", &MetadataResponse::resource_endpoints);
    record.Field("resource_hash", &MetadataResponse::resource_hash);
    record.Field("country_code", &MetadataResponse::country_code);
    record.Field("is_in_review", &MetadataResponse::is_in_review);
    record.Field("download_url", &MetadataResponse::download_url);
    record.Field("coupon_url", &MetadataResponse::coupon_url);
    record.Field("maintenance", &MetadataResponse::maintenance);
    record.Field("update", &MetadataResponse::update);
}

void GatewayInfo::Describe(Record<GatewayInfo>& record) {
    record.Field("logging", &GatewayInfo::logging);
    record.Field("ingame", &GatewayInfo::ingame);
    record.Field("reception", &GatewayInfo::reception);
}

void ServerEndpoints::Describe(Record<ServerEndpoints>& record) {
    record.Field("resourceHash", &ServerEndpoints::resourceHash);
    record.Field("resource", &ServerEndpoints::resource);
    record.Field("game", &ServerEndpoints::game);
}

void AppMaintenanceInfo::Describe(Record<AppMaintenanceInfo>& record) {
    record.Field("appMaintenanceType", &AppMaintenanceInfo::appMaintenanceType);
    record.Field("url", &AppMaintenanceInfo::url);
    record.Field("message", &AppMaintenanceInfo::message);
    record.Field("endTime", &AppMaintenanceInfo::endTime);
    record.Field("extra", &AppMaintenanceInfo::extra);
}

}
