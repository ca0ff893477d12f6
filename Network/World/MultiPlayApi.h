/*
 * Declares the requests for play maps that players make and for the rooms where they are played. A
 * player creates or joins a room, asks for its status until it is ready, and later leaves it. A
 * map is created, saved and published, with favorites and reviews beside that. Calls that return
 * an Answer hand over the protobuf message, while the others give a result type, with an error
 * enum of their own where refusals are expected. MultiPlayApi implements the interface and
 * declares no fields, so guids, cursors and retry counts stay with the caller.
 */
#pragma once

#include "Base/Records/PlayMapPacked.h"
#include "Base/Types/PlayMapKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

// Values follow the position, so the server's number stands only in the name: the 56000 error is 1
// here but 0 in JoinMultiModePlayRoomByMapGuidError. Do not cast between these enums or compare
// their values with server codes.
enum class CreateMultiModePlayRoomError {
    SVR_ERROR_30004_PLATFORM_API_REQUEST_FAIL,
    SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO,
    SVR_ERROR_56004_USER_ALREADY_IN_THE_PLAY_ROOM,
    SVR_ERROR_56005_MULTI_MODE_PLAY_MAP_IS_NOT_ENABLED_STATE,
    SVR_ERROR_51008_NOT_ENOUGH_TIME_CURRENCY,
};
using CreateMultiModePlayRoomApiResult =
    TrySendResponse<Protocol::ProtoCreateMultiModePlayRoomRes, CreateMultiModePlayRoomError>;

// Shares some errors with creating a room, yet it is a type of its own, so handling one enum does
// not cover the other. Several entries concern a room that changed after the caller saw it in a
// list, such as one that is gone or full.
enum class JoinMultiModePlayRoomError {
    SVR_ERROR_56004_USER_ALREADY_IN_THE_PLAY_ROOM,
    SVR_ERROR_56006_NOT_EXIST_MULTI_MODE_PLAY_ROOM,
    SVR_ERROR_56007_PLAY_ROOM_IS_NOT_CREATING_STATUS,
    SVR_ERROR_56009_MULTI_MODE_FULL_PLAY_ROOM,
    SVR_ERROR_56010_INVALID_MULTI_MODE_PLAY_ROOM_STATUS,
    SVR_ERROR_51008_NOT_ENOUGH_TIME_CURRENCY,
};
using JoinMultiModePlayRoomApiResult =
    TrySendResult<Protocol::ProtoJoinMultiModePlayRoomRes, JoinMultiModePlayRoomError>;

// Both entries mean that there is no room to leave, so a caller can meet them when the room has
// ended already.
enum class LeaveMultiModePlayRoomError {
    SVR_ERROR_56006_NOT_EXIST_MULTI_MODE_PLAY_ROOM,
    SVR_ERROR_56008_MULTI_MODE_USER_NO_ROOM_INFO,
};
using LeaveMultiModePlayRoomApiResult =
    TrySendResponse<Protocol::ProtoLeaveMultiModePlayRoomRes, LeaveMultiModePlayRoomError>;

// These can turn up at any round of the polling, so each answer needs the check, not just the
// first.
enum class GetMultiModePlayRoomStatusError {
    SVR_ERROR_30004_PLATFORM_API_REQUEST_FAIL,
    SVR_ERROR_56006_NOT_EXIST_MULTI_MODE_PLAY_ROOM,
};
using GetMultiModePlayRoomStatusApiResult =
    TrySendResponse<Protocol::ProtoGetMultiModePlayRoomStatusRes, GetMultiModePlayRoomStatusError>;

// Shorter than the enum for joining a known room. The caller names a map, not a room, so the lack
// of any fitting room is one single error here.
enum class JoinMultiModePlayRoomByMapGuidError {
    SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO,
    SVR_ERROR_56017_NO_AVAILABLE_PLAY_ROOM,
    SVR_ERROR_51008_NOT_ENOUGH_TIME_CURRENCY,
};
using JoinMultiModePlayRoomByMapGuidApiResult =
    TrySendResult<Protocol::ProtoJoinMultiModePlayRoomByMapGuidRes, JoinMultiModePlayRoomByMapGuidError>;

// Tells whether the player has a seat, and brings back what he paid for one that he never took.
using HasMultiModeJoinedRoomApiResult = SendResult<Protocol::ProtoHasMultiModeJoinedRoomRes>;

using CreateMultiModePlayMapApiResult = SendResult<Protocol::ProtoCreateMultiModePlayMapRes>;
using BuyMultiModePlayMapSlotApiResult = SendResult<Protocol::ProtoBuyMultiModePlayMapSlotRes>;
using TemporarySaveMultiModePlayMapApiResult = SendResult<Protocol::ProtoTemporarySaveMultiModePlayMapRes>;
using PublishMultiModePlayMapApiResult = SendResult<Protocol::ProtoPublishMultiModePlayMapRes>;
using DeleteMultiModePlayMapApiResult = SendResult<Protocol::ProtoDeleteMultiModePlayMapRes>;

// Adding a map twice is a refusal with its own entry, not a silent success. The 56005 error also
// appears in CreateMultiModePlayRoomError under another name, which speaks of enabled instead of
// published.
enum class AddMultiModePlayMapFavoriteError {
    SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO,
    SVR_ERROR_56005_MULTI_MODE_PLAY_MAP_IS_NOT_PUBLISHED_STATUS,
    SVR_ERROR_56013_MULTI_MODE_FAVORITE_PLAY_MAP_EXCEEDED_MAXIMUM,
    SVR_ERROR_56015_ALREADY_FAVORITE_MULTI_MODE_PLAY_MAP,
};
using AddMultiModePlayMapFavoriteApiResult =
    TrySendResult<Protocol::ProtoAddMultiModePlayMapFavoriteRes, AddMultiModePlayMapFavoriteError>;

// The counterpart of adding: deleting a favorite that is not there is refused too. Success brings
// an empty message, so the caller must remember which map it asked for.
enum class DeleteMultiModePlayMapFavoriteError {
    SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO,
    SVR_ERROR_56014_NOT_EXISTS_MULTI_MODE_USER_FAVORITE_PLAY_MAP,
};
using DeleteMultiModePlayMapFavoriteApiResult = TrySendResult<Protocol::Empty, DeleteMultiModePlayMapFavoriteError>;

// Liking and disliking again have separate entries, although one call with a flag sends both.
enum class ReviewMultiModePlayMapError {
    SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO,
    SVR_ERROR_56018_CANT_LIKE_MULTI_MODE_PLAY_MAP_ONE_MORE,
    SVR_ERROR_56019_CANT_DISLIKE_MULTI_MODE_PLAY_MAP_ONE_MORE,
    SVR_ERROR_56020_CANT_REVIEW_OWN_MULTI_MODE_PLAY_MAP,
};
using ReviewMultiModePlayMapApiResult =
    TrySendResult<Protocol::ProtoReviewMultiModePlayMapRes, ReviewMultiModePlayMapError>;

// What a save changes of a play map. What is left out stays as it is.
struct PlayMapSave {
    // The type is written with its namespace because the member has the same name, which would
    // otherwise change its meaning within the struct.
    Base::PlayMapGuid PlayMapGuid;
    // Empty when the rules are not part of this save. An optional keeps that apart from rules that
    // are present with default values.
    std::optional<PlayMapPacked> Rules;
    // The buildings of the village go with it, as they stand now.
    bool UseCurrentVillageInfo = false;
    // A plain string, so unlike Rules and Thumbnail it has no separate state for being left out.
    std::string Name;
    // Always saved.
    std::string Description;
    // A JPEG.
    std::optional<std::string> Thumbnail;
};

// Play maps that players make, and the rooms where they are played together.
struct IMultiPlayApi {
    // The message is const and shared, so several holders can keep one answer without copying it,
    // and none can change it for the others.
    template <class T>
    using Answer = Task<std::shared_ptr<const T>>;

    virtual ~IMultiPlayApi() = default;
    // Takes no arguments and gives the bare list. Measuring the endpoints is not part of this
    // call.
    virtual Answer<Protocol::ProtoGetMultiModePingEndpointListRes> GetMultiPingEndpointListAsync() = 0;
    // The cursors come from the page before; both are null for the first one.
    virtual Answer<Protocol::ProtoGetMultiModePlayRoomListRes> GetMultiPlayRoomListAsync(
        std::string clusterName, const Protocol::ProtoGetMultiModePlayRoomListCursor* fullRoomCursor,
        const Protocol::ProtoGetMultiModePlayRoomListCursor* recentRoomCursor) = 0;
    // A refused name is a success without a room.
    virtual Task<CreateMultiModePlayRoomApiResult> CreateMultiModePlayRoomAsync(std::string clusterName,
                                                                                PlayMapGuid playMapGuid,
                                                                                std::string playRoomName,
                                                                                int maxPlayerCount) = 0;
    // Needs the guid of a known room. To join by map alone, use
    // JoinMultiModePlayRoomByMapGuidAsync, which has other errors.
    virtual Task<JoinMultiModePlayRoomApiResult> JoinMultiModePlayRoomAsync(PlayRoomGuid roomGuid) = 0;
    // Takes no guid, so the room to leave is the one that the server has on record for the player.
    virtual Task<LeaveMultiModePlayRoomApiResult> LeaveMultiModePlayRoomAsync() = 0;
    // Asked again and again until the room is ready.
    virtual Task<GetMultiModePlayRoomStatusApiResult> GetMultiModePlayRoomStatusAsync(PlayRoomGuid roomGuid,
                                                                                      int retryCount) = 0;
    // Has no error enum, as not being in a room is a normal answer to this question.
    virtual Task<HasMultiModeJoinedRoomApiResult> HasMultiModeJoinedRoomAsync() = 0;
    // Takes the packed rules and the source of the new map together. Later changes go through
    // PlayMapSave, where the rules are optional.
    virtual Task<CreateMultiModePlayMapApiResult> CreateMultiModePlayMapAsync(PlayMapPacked playMap,
                                                                              PlayMapCreateSourceInfo source) = 0;
    // Gives the player's maps as a list, while GetMyMultiModePlayMapDetailInfoAsync gives the
    // details of one of them.
    virtual Answer<Protocol::ProtoGetMultiModePlayMyMapListRes> GetMultiModePlayMyMapListAsync() = 0;
    virtual Answer<Protocol::ProtoGetMultiModeUserPlayMapInfoRes> GetMultiModeUserPlayMapInfoAsync() = 0;
    // Names no map, since what is bought is a slot and not a map. The result is a SendResult,
    // unlike the plain Answer of the queries around it.
    virtual Task<BuyMultiModePlayMapSlotApiResult> BuyMultiModePlayMapSlotAsync() = 0;
    virtual Answer<Protocol::ProtoGetMyMultiModePlayMapDetailInfoRes> GetMyMultiModePlayMapDetailInfoAsync(
        PlayMapGuid playMapGuid) = 0;
    // Has nothing to commit when the name or the description is refused.
    virtual Task<TemporarySaveMultiModePlayMapApiResult> TemporarySaveMultiModePlayMapAsync(PlayMapSave save) = 0;
    // Takes only the guid and no content, so changes must have been saved before this call to be
    // part of what is published.
    virtual Task<PublishMultiModePlayMapApiResult> PublishMultiModePlayMapAsync(PlayMapGuid playMapGuid) = 0;
    virtual Task<DeleteMultiModePlayMapApiResult> DeleteMultiModePlayMapAsync(PlayMapGuid playMapGuid) = 0;
    // Asks for several rooms in one request. Match the answer to the rooms by guid; this
    // declaration promises neither the order nor an entry for each one.
    virtual Answer<Protocol::ProtoGetMultiModePlayRoomInfoListByGuidRes> GetMultiModePlayRoomInfoListByGuidAsync(
        std::vector<PlayRoomGuid> roomGuids) = 0;
    // The caller keeps the set of favorites. The commit only lets others know.
    virtual Task<AddMultiModePlayMapFavoriteApiResult> AddMultiModePlayMapFavoriteAsync(PlayMapGuid playMapGuid) = 0;
    // As with adding, the set of favorites is the caller's to update.
    virtual Task<DeleteMultiModePlayMapFavoriteApiResult> DeleteMultiModePlayMapFavoriteAsync(
        PlayMapGuid playMapGuid) = 0;
    virtual Answer<Protocol::ProtoGetMultiPlayMapFavoriteInfosRes> GetMultiModePlayMapFavoriteInfosAsync() = 0;
    // The same kind of batch query as for rooms, with map guids. The vector is passed by value, so
    // the caller's own list need not outlive the call.
    virtual Answer<Protocol::ProtoGetMultiModePlayMapInfoListByGuidRes> GetMultiModePlayMapInfoListByGuidAsync(
        std::vector<PlayMapGuid> mapGuids) = 0;
    // Any room where the map is played.
    virtual Task<JoinMultiModePlayRoomByMapGuidApiResult> JoinMultiModePlayRoomByMapGuidAsync(
        std::string clusterName, PlayMapGuid playMapGuid) = 0;
    // True sends a like and false a dislike. Repeating either one is refused with its own error,
    // and so is a review of the player's own map.
    virtual Task<ReviewMultiModePlayMapApiResult> ReviewMultiModePlayMapAsync(PlayMapGuid playMapGuid, bool isLike) = 0;
    virtual Answer<Protocol::ProtoGetMultiModeRecommendPlayMapListRes> GetMultiModeRecommendPlayMapListAsync() = 0;
    // Finds a room by its code, whereas the search below takes a keyword and finds maps.
    virtual Answer<Protocol::ProtoSearchMultiModePlayRoomByCodeRes> SearchMultiModePlayRoomByCodeAsync(
        std::string playCode) = 0;
    virtual Answer<Protocol::ProtoSearchMultiModePlayMapRes> SearchMultiModePlayMapAsync(std::string searchKeyword) = 0;
};

// Holds no state between calls beyond what Api keeps. The Answer alias comes from IMultiPlayApi
// and is usable here without qualification because that base is not a template.
class MultiPlayApi : public Api, public IMultiPlayApi {
public:
    using Interfaces = Types<IMultiPlayApi>;
    using Api::Api;

    Answer<Protocol::ProtoGetMultiModePingEndpointListRes> GetMultiPingEndpointListAsync() override;
    // The cursors are raw pointers, while the other argument is passed by value. Ownership stays
    // with the caller, who should keep the previous page's answer alive until this task has
    // finished.
    Answer<Protocol::ProtoGetMultiModePlayRoomListRes> GetMultiPlayRoomListAsync(
        std::string clusterName, const Protocol::ProtoGetMultiModePlayRoomListCursor* fullRoomCursor,
        const Protocol::ProtoGetMultiModePlayRoomListCursor* recentRoomCursor) override;
    Task<CreateMultiModePlayRoomApiResult> CreateMultiModePlayRoomAsync(std::string clusterName,
                                                                        PlayMapGuid playMapGuid,
                                                                        std::string playRoomName,
                                                                        int maxPlayerCount) override;
    Task<JoinMultiModePlayRoomApiResult> JoinMultiModePlayRoomAsync(PlayRoomGuid roomGuid) override;
    Task<LeaveMultiModePlayRoomApiResult> LeaveMultiModePlayRoomAsync() override;
    // The caller does the repeating and raises retryCount itself, as this class has no field for
    // it.
    Task<GetMultiModePlayRoomStatusApiResult> GetMultiModePlayRoomStatusAsync(PlayRoomGuid roomGuid,
                                                                              int retryCount) override;
    Task<HasMultiModeJoinedRoomApiResult> HasMultiModeJoinedRoomAsync() override;
    Task<CreateMultiModePlayMapApiResult> CreateMultiModePlayMapAsync(PlayMapPacked playMap,
                                                                      PlayMapCreateSourceInfo source) override;
    Answer<Protocol::ProtoGetMultiModePlayMyMapListRes> GetMultiModePlayMyMapListAsync() override;
    Answer<Protocol::ProtoGetMultiModeUserPlayMapInfoRes> GetMultiModeUserPlayMapInfoAsync() override;
    Task<BuyMultiModePlayMapSlotApiResult> BuyMultiModePlayMapSlotAsync() override;
    Answer<Protocol::ProtoGetMyMultiModePlayMapDetailInfoRes> GetMyMultiModePlayMapDetailInfoAsync(
        PlayMapGuid playMapGuid) override;
    // Takes the whole PlayMapSave by value, including a thumbnail that may be large, so move it in
    // when it is no longer needed.
    Task<TemporarySaveMultiModePlayMapApiResult> TemporarySaveMultiModePlayMapAsync(PlayMapSave save) override;
    Task<PublishMultiModePlayMapApiResult> PublishMultiModePlayMapAsync(PlayMapGuid playMapGuid) override;
    Task<DeleteMultiModePlayMapApiResult> DeleteMultiModePlayMapAsync(PlayMapGuid playMapGuid) override;
    Answer<Protocol::ProtoGetMultiModePlayRoomInfoListByGuidRes> GetMultiModePlayRoomInfoListByGuidAsync(
        std::vector<PlayRoomGuid> roomGuids) override;
    Task<AddMultiModePlayMapFavoriteApiResult> AddMultiModePlayMapFavoriteAsync(PlayMapGuid playMapGuid) override;
    Task<DeleteMultiModePlayMapFavoriteApiResult> DeleteMultiModePlayMapFavoriteAsync(PlayMapGuid playMapGuid) override;
    Answer<Protocol::ProtoGetMultiPlayMapFavoriteInfosRes> GetMultiModePlayMapFavoriteInfosAsync() override;
    Answer<Protocol::ProtoGetMultiModePlayMapInfoListByGuidRes> GetMultiModePlayMapInfoListByGuidAsync(
        std::vector<PlayMapGuid> mapGuids) override;
    // The map decides which rooms fit and the cluster name goes with it, so the caller learns the
    // actual room from the answer.
    Task<JoinMultiModePlayRoomByMapGuidApiResult> JoinMultiModePlayRoomByMapGuidAsync(std::string clusterName,
                                                                                      PlayMapGuid playMapGuid) override;
    Task<ReviewMultiModePlayMapApiResult> ReviewMultiModePlayMapAsync(PlayMapGuid playMapGuid, bool isLike) override;
    Answer<Protocol::ProtoGetMultiModeRecommendPlayMapListRes> GetMultiModeRecommendPlayMapListAsync() override;
    Answer<Protocol::ProtoSearchMultiModePlayRoomByCodeRes> SearchMultiModePlayRoomByCodeAsync(
        std::string playCode) override;
    Answer<Protocol::ProtoSearchMultiModePlayMapRes> SearchMultiModePlayMapAsync(std::string searchKeyword) override;
};

}
