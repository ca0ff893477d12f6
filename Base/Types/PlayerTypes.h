#pragma once

#include <cstdint>

namespace Nimb::Base {

// The server numbers the languages alike.
enum class NimbLanguage : std::uint8_t { Undefined, En, Ko, Ja, ZhHans, ZhHant, Es, Fr, De, Ru, Th, Pt };

enum class ContentsInfoLogType {
    CreateBlueprint,
    BuildAttraction,
    RenovateAttraction,
    EditVillage,
    MypoCustomization,
    CityRating,
    CityTour,
    CreateMultiPlayMap,
    MultiPlay,
};
enum class LogoutSource { NimbTutorial, Setting, Setting_ConnectAccount };
// The conditions that a change of the player's records can fulfil.
enum class PlayConditionTypeKind { Account = 1, Collecting, EventCollecting, Achievement };
// Why the screens of missions and of the season pass read their records again.
enum class RefreshRecordReason { None, ExpiredDailyMission, ExpiredVeskPass, PurchasedVeskPass };
enum class SocialFollowType { Following, Follower };

}
