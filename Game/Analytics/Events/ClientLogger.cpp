/*
 * Turns typed calls into named events: the arguments become text or numbers under fixed property
 * keys, and BreadcrumbWrap sends the result. Nothing is remembered between calls, so events that
 * belong together are joined by a key inside them: the visit key of a shop, the id of a download
 * or the key of something shared. Enum values pass through ToLogString, which throws before the
 * event is sent if it has no name for them. Only AppsFlyersLogger goes another way, straight to
 * AppsFlyer.
 */
#include "Game/Analytics/Events/ClientLogger.h"

#include "Base/Types/GuidUtil.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Native/Ads/AppsFlyer.h"
#include "Game/Analytics/Events/BreadcrumbWrap.h"
#include "Game/Analytics/Events/LogStrings.h"

namespace Nimb::Game {

namespace {

// An empty value leaves out the key itself, so whoever reads the events finds no property rather
// than an empty text. Use Add directly where the property has to be there even when it is empty.
void AddIfAny(EventProperties& properties, const std::string& key, const std::string& value) {
    if (!value.empty()) properties.Add(key, value);
}

// The common base of the download and unzip events. The id is what joins the start of one download
// to its later success or failure, since the same file name may be downloaded more than once.
EventProperties PropertiesOf(const CdnFile& file) {
    return {{"cdnDownloadId", file.Id.ToString()}, {"resourceFileName", file.Name}, {"resourceFileSize", file.Size}};
}

// Every outcome of the share sheet is sent, not just a success; the result property tells them
// apart. An empty "what" leaves out sharingKindDetail, as for a profile, which the sharer alone
// identifies.
void TrackSharing(const Guid& key, const std::string& kind, const std::string& what, ShareSheet::Result result,
                  const std::string& target) {
    EventProperties properties{{"sharingKey", key.ToString()}, {"sharingKind", kind}};
    AddIfAny(properties, "sharingKindDetail", what);
    properties.Add("result", ToLogString(result));
    properties.Add("channel", target);
    BreadcrumbWrap::Track("trySharing", std::move(properties));
}

// Carries nothing but the key. What was shared, and over which channel, is found in the trySharing
// event with the same key.
void TrackEntry(const Guid& key) { BreadcrumbWrap::Track("entryThroughShared", {{"sharingKey", key.ToString()}}); }

// The player known to BreadcrumbWrap at the moment of the call. It goes into the sharing key, so
// it must be the same player whose Mid is later given to the EnterThrough functions.
Mid Sharer() { return Mid(BreadcrumbWrap::Mid()); }

}

void ClientLogger::VisitCashShop(VisitCashShopAction action, const std::string& detail, const std::string& subDetail,
                                 const Guid& visitKey) {
    // The detail is sent here even when it is empty, whereas the costume shop leaves an empty one
    // out. Only subDetail is optional.
    EventProperties properties{{"action", ToLogString(action)}, {"detail", detail}, {"visitKey", visitKey.ToString()}};
    AddIfAny(properties, "subDetail", subDetail);
    BreadcrumbWrap::Track("visitCashShop", std::move(properties));
}

void ClientLogger::VisitCostumeShop(VisitCostumeShopAction action, const std::string& detail,
                                    const std::string& subDetail,
                                    const std::optional<std::vector<CostumeItemKey>>& itemKeys, const Guid& visitKey) {
    EventProperties properties{{"action", ToLogString(action)}, {"visitKey", visitKey.ToString()}};
    AddIfAny(properties, "detail", detail);
    AddIfAny(properties, "subDetail", subDetail);
    // No list and an empty list differ: without a value the property is missing, while an empty
    // vector sends an empty list. Each key is sent as its bare value.
    if (itemKeys) {
        CorvishSDK::JsonValue::List keys;
        for (const CostumeItemKey key : *itemKeys) keys.emplace_back(key.GetValue());
        properties.Add("costumeItemKey", std::move(keys));
    }
    BreadcrumbWrap::Track("visitCostumeShop", std::move(properties));
}

void ClientLogger::TrackCdnDownloadStart(const CdnFile& file) {
    BreadcrumbWrap::Track("cdnDownloadStart", PropertiesOf(file));
}

void ClientLogger::TrackCdnDownloadError(const CdnFile& file, Milliseconds duration, const std::string& error,
                                         int httpStatusCode) {
    // Starts from the same properties as the start event and adds how it ended. The duration is
    // sent as a plain number, and the unit stands only in the property's name.
    EventProperties properties = PropertiesOf(file);
    properties.Add("resourceFileDownloadDurationMsec", duration.GetValue());
    properties.Add("downloadStatus", "fail");
    properties.Add("errorMessage", error);
    properties.Add("httpStatusCode", httpStatusCode);
    BreadcrumbWrap::Track("cdnDownloadError", std::move(properties));
}

void ClientLogger::TrackCdnDownloadComplete(const CdnFile& file, Milliseconds duration) {
    EventProperties properties = PropertiesOf(file);
    properties.Add("resourceFileDownloadDurationMsec", duration.GetValue());
    BreadcrumbWrap::Track("cdnDownloadComplete", std::move(properties));
}

void ClientLogger::TrackCdnUnzipError(const CdnFile& file, const std::string& error) {
    EventProperties properties = PropertiesOf(file);
    properties.Add("errorMessage", error);
    BreadcrumbWrap::Track("cdnUnzipError", std::move(properties));
}

// The two durations overlap. If a download takes 3000 ms and the unzipping that follows at once
// 500 ms, CdnSyncEventListener gives 500 and about 3500, so they must not be added up.
void ClientLogger::TrackCdnUnzipComplete(const CdnFile& file, Milliseconds unzipDuration, Milliseconds totalDuration) {
    EventProperties properties = PropertiesOf(file);
    properties.Add("unzipDurationMsec", unzipDuration.GetValue());
    properties.Add("totalDurationMsec", totalDuration.GetValue());
    BreadcrumbWrap::Track("cdnUnzipComplete", std::move(properties));
}

void ClientLogger::TrackGrpcResponse(const std::string& rpcName, StatusCode status, const std::string& error,
                                     Milliseconds latency) {
    // The message is sent for successful calls too, as an empty text, so each of these events has
    // the same four properties.
    BreadcrumbWrap::Track("grpcResponse", {{"rpcName", rpcName},
                                           {"rpcStatusCode", EnumName(status)},
                                           {"errorMessage", error},
                                           {"rpcLatencyMsec", latency.GetValue()}});
}

void ClientLogger::ShareAttraction(SegmentGuid attraction, ShareSheet::Result result, const std::string& target) {
    // The key is made from the sharer and the attraction, just as in EnterThroughSharedAttraction.
    // A change to the inputs of one must be made in the other, or shares and entries no longer
    // match.
    TrackSharing(GuidUtil::CreateAttractionSharingGuid(Sharer(), attraction), "attraction", attraction.ToString(),
                 result, target);
}
void ClientLogger::ShareMyProfile(ShareSheet::Result result, const std::string& target) {
    TrackSharing(GuidUtil::CreateProfileSharingGuid(Sharer()), "myprofile", "", result, target);
}
void ClientLogger::ShareBlueprint(BlueprintGuid blueprint, ShareSheet::Result result, const std::string& target) {
    TrackSharing(GuidUtil::CreateBlueprintSharingGuid(Sharer(), blueprint), "blueprint", blueprint.ToString(), result,
                 target);
}
// The sharer comes from the caller, because the player who enters is usually someone else. With
// Sharer() in its place the key would be that of the visitor and match no share.
void ClientLogger::EnterThroughSharedAttraction(Mid sharer, SegmentGuid attraction) {
    TrackEntry(GuidUtil::CreateAttractionSharingGuid(sharer, attraction));
}
void ClientLogger::EnterThroughSharedProfile(Mid sharer) { TrackEntry(GuidUtil::CreateProfileSharingGuid(sharer)); }
void ClientLogger::EnterThroughSharedBlueprint(Mid sharer, BlueprintGuid blueprint) {
    TrackEntry(GuidUtil::CreateBlueprintSharingGuid(sharer, blueprint));
}

// The event is named otherwise than the function: look for logoutOnNimbTutorial in the data.
void ClientLogger::LogoutOnFirstEntryMode(Milliseconds elapsedTimeFromAppearanceOfButton) {
    BreadcrumbWrap::Track("logoutOnNimbTutorial",
                          {{"elapsedTimeFromAppearanceOfButton", elapsedTimeFromAppearanceOfButton.GetValue()}});
}
void ClientLogger::Logout(Mid oldMid, LogoutSource source) {
    // Goes through the instance to name the player explicitly; the static Track used elsewhere is
    // given no player.
    BreadcrumbWrap::Instance().Track(oldMid.ToString(), "logoutWorld", {{"source", ToLogString(source)}});
}

void CommunityLogger::VisitVillage(Mid villageOwnerMid, int amountPossibleSendSpecialBlockGift) {
    BreadcrumbWrap::Track("visitVillage", {{"villageOwnerMid", villageOwnerMid.ToString()},
                                           {"amountPossibleSendSpecialBlockGift", amountPossibleSendSpecialBlockGift}});
}

// Sends the bare name without further values. The names are listed in AppsFlyerEventName.
void AppsFlyersLogger::Log(const std::string& eventName) { AppsFlyer::sendEvent(eventName, {}); }

}
