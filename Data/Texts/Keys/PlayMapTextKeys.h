#pragma once

#include "Data/Texts/TextKeys.h"

// Playing together, and the editor of play maps with its rules.
namespace Nimb::Data {

NIMB_TEXT_KEYS(MultiPlayTextKeys, BecameHost, LeaveInstanceDesc, LeaveInstanceTitle, PhotoPanelTitle, PlayerLeft,
               RoomNameTestPlay, RoomSilent, TimeLimitApproachingDesc, TimeLimitApproachingTitle);
NIMB_TEXT_KEYS(PlaySquareTextKeys, AlreadyDeletedPlayMapErrorDesc, AlreadyDeletedPlayMapErrorTitle,
               CannotUseRefreshButtonAlertText, CopyPlayCodeAlertText, CreateRoomError_DefaultExceptionMessage,
               CreateRoomError_NotExistMultiModePlayMapInfo, CreateRoomError_NotExistPlayMapAlertPopupTitle,
               ErrorSearchPlayRoomCodeInputShortLengthAlertText, EvaluatePlayMapFinishAlertText,
               FavoriteCancelConfirmPopupDesc, FavoriteCancelConfirmPopupTitle,
               FavoriteMapError_DefaultExceptionMessage, FavoriteMapError_MultiModeFavoritePlayMapExceededMaximum,
               FavoriteMapError_NotExistMultiModePlayMapInfo, FavoriteMapError_NotExistPlayMapAlertPopupTitle,
               InvalidSearchMapKeywordLengthAlertText, JoinRoomByGuidError_NoAvailablePlayRoom,
               JoinRoomByGuidError_NoAvailablePlayRoomAlertPopupTitle, JoinRoomError_DefaultExceptionMessage,
               JoinRoomError_MultiModeFullPlayRoom, JoinRoomError_NotExistMultiModePlayRoomInfo,
               JoinRoomError_NotExistPlayRoomAlertPopupTitle, LikeMapError_CantDislikeMultiModePlayMapOneMore,
               LikeMapError_CantLikeMultiModePlayMapOneMore, LikeMapError_CantReviewOwnMultiModePlayMap,
               LikeMapError_DefaultExceptionMessage, LikeMapError_NotExistMultiModePlayMapInfo,
               LikeMapError_NotExistPlayMapAlertPopupTitle, PlayMapInfoError_NotExistMultiModePlayMapInfo,
               ServerKickNotifyAlertText);
NIMB_TEXT_KEYS(LeaderboardTextKeys, TeamPlayers);
NIMB_TEXT_KEYS(PlayMapTextKeys, AlertDeleteSceneInPresetDesc, AlertDeleteSceneInPresetSubDesc,
               AlertDeleteSceneInPresetTitle, AlertDeleteStockInPresetDesc, AlertDeleteStockInPresetSubDesc,
               AlertDeleteStockInPresetTitle, AlertErrorInteractSelf, AlertErrorReloadScene,
               AlertMaxInstanceCountPerScene, AlertMaxRuleCount, AlertMaxRuleIndent, AlertMaxSceneCount,
               AlertMaxStockCountPerScene, DefaultPlayMapNameFormat, DeletePlayMapConfirmButton,
               DeletePlayMapConfirmMessageFormat, DeletePlayMapConfirmTitle, DeleteStockDesc, DeleteStockOk,
               DeleteStockTitle, DoesNotExitLoadableCustomMap, EventHostMenu, EventSignal, GetOutOfAreaTooltipMessage,
               GetOutOfAreaTooltipTitle, GlobalSwitch, GlobalVariable, GoToEditorForTakeThumbnailPopupMessage,
               GoToEditorForTakeThumbnailPopupTitle, NoAreaStockToSelect, NoPropStockToSelect, NotOwnedAlertDesc,
               OpenPlayMapCreateGuideDesc, OpenPlayMapCreateGuideTitle, ParameterDeletePopupDesc,
               ParameterNameEditPopupTitle, PlayerScore, PlayerSwitch, PresetGuideItemFormat, PresetGuideItemTitle,
               ReloadVillageDesc, ReloadVillageSubDesc, ReloadVillageTitle, RequireMapNameTooltipMessage,
               RequireMapNameTooltipTitle, RequireThumbnailPopupMessage, RequireThumbnailPopupTitle,
               RequireThumbnailTooltipMessage, RequireThumbnailTooltipTitle, SceneDeleteWarningSubDesc,
               StockDetailPopupNameTitle, SuccessReloadVillage, UnlockSlotConfirmMessage, UnlockSlotConfirmTitle,
               UnlockedPlayMapSlot, VariableDeletePopupDesc, VariableDeletePopupNo, VariableDeletePopupTitle,
               VariableDeletePopupYes);

}
