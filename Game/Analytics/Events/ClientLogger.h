#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/PlayerTypes.h"
#include "Base/Types/Response.h"
#include "Base/Types/ShopTypes.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Native/Sharing/ShareSheet.h"
#include "Game/Analytics/Fwd.h"

namespace Nimb::Game {

// An archive of game data on its way to this device.
struct CdnFile {
    Guid Id;
    std::string Name;
    int Size = 0;
};

// The events of the game, one function for each. What an event leaves out is empty or nothing.
namespace ClientLogger {

void VisitCashShop(VisitCashShopAction action, const std::string& detail, const std::string& subDetail,
                   const Guid& visitKey);
void VisitCostumeShop(VisitCostumeShopAction action, const std::string& detail, const std::string& subDetail,
                      const std::optional<std::vector<CostumeItemKey>>& itemKeys, const Guid& visitKey);

void TrackCdnDownloadStart(const CdnFile& file);
void TrackCdnDownloadError(const CdnFile& file, Milliseconds duration, const std::string& error, int httpStatusCode);
void TrackCdnDownloadComplete(const CdnFile& file, Milliseconds duration);
void TrackCdnUnzipError(const CdnFile& file, const std::string& error);
void TrackCdnUnzipComplete(const CdnFile& file, Milliseconds unzipDuration, Milliseconds totalDuration);

void TrackGrpcResponse(const std::string& rpcName, StatusCode status, const std::string& error, Milliseconds latency);

// Whoever shares something and whoever follows the link report the same key.
void ShareAttraction(SegmentGuid attraction, ShareSheet::Result result, const std::string& target);
void ShareMyProfile(ShareSheet::Result result, const std::string& target);
void ShareBlueprint(BlueprintGuid blueprint, ShareSheet::Result result, const std::string& target);
void EnterThroughSharedAttraction(Mid sharer, SegmentGuid attraction);
void EnterThroughSharedProfile(Mid sharer);
void EnterThroughSharedBlueprint(Mid sharer, BlueprintGuid blueprint);

void LogoutOnFirstEntryMode(Milliseconds elapsedTimeFromAppearanceOfButton);
// Somebody else may be logged in by now.
void Logout(Mid oldMid, LogoutSource source);

}

namespace CommunityLogger {

void VisitVillage(Mid villageOwnerMid, int amountPossibleSendSpecialBlockGift);

}

// Tells the service that knows through which campaign a player came how far the player got.
namespace AppsFlyerEventName {

inline constexpr const char* SessionStart = "af_app_opened";
inline constexpr const char* LoadedInAppAds = "watch_in_app_ads";
inline constexpr const char* EndGraceHouseBuild = "complete_grace_house";
inline constexpr const char* EndCosmoRocketBuild = "complete_cosmo_rocket";
inline constexpr const char* EndIntroCinematicPlay = "complete_tutorial_trailer";
inline constexpr const char* RegisterCreator = "pass_creator_test";
inline constexpr const char* CompleteBuildEarthRestoreCenter = "complete_earth_restore_center";
inline constexpr const char* CompleteBuildFirstBlueprint = "complete_building_first";
inline constexpr const char* CompleteBuildCoinFountain = "complete_fountain";
// The service knows it by this spelling.
inline constexpr const char* SpecialBlockGacha = "gacha_speiical_vesk_5";

}

namespace AppsFlyersLogger {

void Log(const std::string& eventName);

}

}
