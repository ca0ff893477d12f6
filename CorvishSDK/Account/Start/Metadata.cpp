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
    record.Field<&MaintenanceNotice::ongoing>();
    record.Field<&MaintenanceNotice::url>();
    record.Field<&MaintenanceNotice::message>();
    record.Field<&MaintenanceNotice::end_time>();
    record.Field<&MaintenanceNotice::extra>();
}

void MetadataResponse::UpdateNotice::Describe(Record<UpdateNotice>& record) {
    record.Field<&UpdateNotice::type>();
    record.Field<&UpdateNotice::ongoing>();
    record.Field<&UpdateNotice::download_url>();
    record.Field<&UpdateNotice::market_available>();
}

void MetadataResponse::Describe(Record<MetadataResponse>& record) {
    record.Extends<BaseResponse>();
    record.Field<&MetadataResponse::game_endpoints>();
    record.Field<&MetadataResponse::resource_endpoints>();
    record.Field<&MetadataResponse::resource_hash>();
    record.Field<&MetadataResponse::country_code>();
    record.Field<&MetadataResponse::is_in_review>();
    record.Field<&MetadataResponse::download_url>();
    record.Field<&MetadataResponse::coupon_url>();
    record.Field<&MetadataResponse::maintenance>();
    record.Field<&MetadataResponse::update>();
}

void GatewayInfo::Describe(Record<GatewayInfo>& record) {
    record.Field<&GatewayInfo::logging>();
    record.Field<&GatewayInfo::ingame>();
    record.Field<&GatewayInfo::reception>();
}

void ServerEndpoints::Describe(Record<ServerEndpoints>& record) {
    record.Field<&ServerEndpoints::resourceHash>();
    record.Field<&ServerEndpoints::resource>();
    record.Field<&ServerEndpoints::game>();
}

void AppMaintenanceInfo::Describe(Record<AppMaintenanceInfo>& record) {
    record.Field<&AppMaintenanceInfo::appMaintenanceType>();
    record.Field<&AppMaintenanceInfo::url>();
    record.Field<&AppMaintenanceInfo::message>();
    record.Field<&AppMaintenanceInfo::endTime>();
    record.Field<&AppMaintenanceInfo::extra>();
}

}
