/*
 * Sends a verdict on a map to the server and settles what follows from the answer. A success can
 * raise the count on the shared record, while a refusal ends in a notice and, in two cases, also
 * corrects the likes known to this device. The result tells the caller only whether the verdict
 * was taken, so it need not look at errors.
 */
#include "Features/PlaySquare/Rating/PlayMapReviewer.h"

#include "Data/Preferences/Likes.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Injection/Container.h"
#include "Features/PlaySquare/Detail/GonePlayMapNotice.h"
#include "Features/PlaySquare/Rooms/TemporaryPlayMapInfoRecordSetRepo.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/MultiPlayApi.h"

namespace Nimb::Game {

using Data::PlaySquareTextKeys;

Task<bool> PlayMapReviewer::ReviewAsync(PlayMapGuid map, bool isLike) {
    using enum Network::ReviewMultiModePlayMapError;
    const auto [answer, commits] =
        co_await CommitAsync(_services.Transactor, _services.Api.ReviewMultiModePlayMapAsync(map, isLike));
    const auto error = answer.TryGetError();
    // Only a like changes the record, for example from 12 to 13. A dislike leaves the count alone,
    // and a map that is not in the set is no failure, since the server has taken the verdict all
    // the same.
    if (!error) {
        // All lists show the same record.
        if (const auto shown = _services.Maps.Get(map); shown && isLike) ++shown->LikeCount;
        co_return true;
    }
    switch (*error) {
        case SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO:
            _services.GoneMaps.Tell(map, PlaySquareTextKeys::LikeMapError_NotExistPlayMapAlertPopupTitle,
                                    PlaySquareTextKeys::LikeMapError_NotExistMultiModePlayMapInfo);
            break;
        // The server knows better than this device.
        case SVR_ERROR_56018_CANT_LIKE_MULTI_MODE_PLAY_MAP_ONE_MORE:
            // The refusal shows that the server already has a like from this player, so true is
            // noted here, and false in the case of the dislike below.
            _services.Likes.Add(map, true);
            _services.Alert.Pop(PlaySquareTextKeys::LikeMapError_CantLikeMultiModePlayMapOneMore);
            break;
        case SVR_ERROR_56019_CANT_DISLIKE_MULTI_MODE_PLAY_MAP_ONE_MORE:
            _services.Likes.Add(map, false);
            _services.Alert.Pop(PlaySquareTextKeys::LikeMapError_CantDislikeMultiModePlayMapOneMore);
            break;
        case SVR_ERROR_56020_CANT_REVIEW_OWN_MULTI_MODE_PLAY_MAP:
            _services.Alert.Pop(PlaySquareTextKeys::LikeMapError_CantReviewOwnMultiModePlayMap);
            break;
        // Any other error gets a general text, so that no refusal passes in silence.
        default: _services.Alert.Pop(PlaySquareTextKeys::LikeMapError_DefaultExceptionMessage);
    }
    co_return false;
}

}
