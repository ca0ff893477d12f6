#pragma once

#include "Data/Texts/TextKeys.h"

// What the player reads before the downloaded data is there.
namespace Nimb::Data {

NIMB_EMBEDDED_TEXT_KEYS(CorvishTextKeys, Action_Cancel, Action_Confirm, Action_Logout, Action_Quit, AskForceUpdateDesc,
                        AskForceUpdateInReviewDesc, AskForceUpdateOK, AskForceUpdateTitle, AskIOSATTDesc_IngameFlow,
                        AskIOSATTDesc_TitleFlow, AskIOSATTTitle, AskLogout_MessageGuest, AskLogout_MessageNormal,
                        AskLogout_Title, AskMaintenanceMessage, AskSoftUpdateCancel, AskSoftUpdateDesc, AskSoftUpdateOK,
                        AskSoftUpdateTitle, Conflicted_Level_Label, Conflicted_Name_Label, DeprecatedPatchData_Message,
                        DeprecatedPatchData_Title, ErrorMaintenanceTitle, ErrorTitle, SessionExpired_Message,
                        SessionExpired_Title);
NIMB_EMBEDDED_TEXT_KEYS(EmbeddedTermTextKeys, Error, No, OK, Reconnect, Yes);
NIMB_EMBEDDED_TEXT_KEYS(ErrorTextKeys, AlertNoShopCanProduceItem, AlertNotFoundSiteLayoutForGainBuildingSeed,
                        AlertServerRequestFailed, CanNotBuyBlueprintSegmentDisabled_Archived,
                        CanNotBuyBlueprintSegmentDisabled_Deleted, CanNotLikeSegmentDisabled_Archived,
                        CanNotLikeSegmentDisabled_Deleted, InvalidRequestTime, LevelUpFailedDesc,
                        QuestCompleteFailedDesc, ServerRequestFailed, ServerRequestFailedDisconnectDesc,
                        ServerRequestFailedDisconnectTitle, ServerRequestFailedWithErrorCodeDesc,
                        ServerRequestFailedWithErrorCodeTitle, ServerRequestRetryDesc, ServerRequestRetryTitle);
NIMB_EMBEDDED_TEXT_KEYS(TitleSceneTextKeys, AskDownloadPatchAsset_Desc, AskDownloadPatchAsset_Title,
                        AskDownloadPatchData_Desc, AskDownloadPatchData_Title, AskPermissionGrant_Desc,
                        AskPermissionGrant_Title, AskQuit_Desc, AskQuit_Title, AskRestartAppByTitleUnhandledErrorDesc,
                        AskRestartAppByTitleUnhandledErrorTitle, AskRetry, AskRetryCheckEndpoint, AskRetryDownload,
                        AskRetryGameServerAuth, AskRetryVersionCheck, AssetBundleLoadOnProgress,
                        AssetCatalogUpdateOnProgress, AssetDownloadCheckError, AssetDownloadCheckOnProcess,
                        AssetDownloadError, AssetDownloadOnProgress, CheckDiskSpace, CheckForUpdate,
                        DataDownloadOnProgress, EndPointSetOnProgress, ErrorTitle, GameServerAccountCheckOnProgress,
                        GameServerAuthOnProgress, GameServerLoginOnProgress, LoadComplete, NoDiskSpaceLeft,
                        PermissionGrantOnProgress, PlatformAuthOnProgress, ProvisioningOnProgress, TimeSyncOnProgress);

}
