/*
 * Picks the message for a mission that the player cannot be led to. Types with the same answer
 * share one return, and anything not listed gets the general text.
 */
#include "Features/Restoration/Home/MissionMoves.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Framework/System/IFeatureLock.h"

namespace Nimb::Game {

ClientTextKey FindMissionAlert(PlayEventType mission, const Framework::IFeatureLock& featureLock) {
    switch (mission) {
        using enum PlayEventType;
        case UnlockSiteGroup: return ForceUIMoveTextKeys::AlertSiteGroupAlreadyUnlock;
        case GetEmptyProp:
        case CollectResourcePropItem: return ForceUIMoveTextKeys::AlertCanNotClearProp;
        // The one place where the lock is asked. While CleanSite is locked, ClearSiteCount gives
        // AlertFeatureLocked, and afterwards AlertCanNotClearSite.
        case ClearEmptyPropCount:
        case ClearSiteCount:
            return featureLock.IsLocked(FeatureType::CleanSite) ? TutorialTextKeys::AlertFeatureLocked
                                                                : ForceUIMoveTextKeys::AlertCanNotClearSite;
        case RegisterSignatureBuilding:
        case PipoMannequinEditCount:
        case CompleteBlockEdit:
        case BlockEditCountAttraction: return ForceUIMoveTextKeys::AlertCanNotFoundAnyAttraction;
        // The Event_ types are values of their own, so each is listed beside its plain counterpart
        // to get the same text.
        case CityRatingCompleteCount:
        case GetCityTourBoxCount:
        case SendVillageLikeCount:
        case BlockEditCountByBuildingKey:
        case FollowingUserCount:
        case CityTourComplete:
        case CityRatingVoteCount:
        case GetCityTourBox:
        case GetCityTourPerkPipo:
        case Event_CityRatingCompleteCount:
        case Event_CityTourComplete:
        case Event_GetCityTourPerkPipo:
        case Event_SendVillageLikeCount:
        case Event_GetCityTourBoxCount: return ForceUIMoveTextKeys::AlertCanNotFoundBuildingKey;
        // These give the locked text without asking featureLock.
        case BuiltRoad:
        case ShopCount:
        case SpecialBlockGachaCount:
        case BlockGachaCount: return TutorialTextKeys::AlertFeatureLocked;
        // Not to be confused with CollectResourcePropItem above, which has a different text.
        case CollectResourceProp: return MyVillageTextKeys::AlertCannotAcquireRemoteRestrictSiteClean;
        case PipoGachaCount: return ForceUIMoveTextKeys::AlertCanNotMovePipoGachaPanel;
        case Home_TalkToStreetPipoCount: return ForceUIMoveTextKeys::NoPipoToTalk;
        // A newly added type ends up here silently, so one that needs its own text must be given a
        // case.
        default: return ForceUIMoveTextKeys::CanNotMoveMessage;
    }
}

}
