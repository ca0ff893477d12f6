#pragma once

#include <cstdint>
#include <string_view>

namespace Nimb::Base {

// The server numbers the languages alike.
enum class NimbLanguage : std::uint8_t { Undefined, En, Ko, Ja, ZhHans, ZhHant, Es, Fr, De, Ru, Th, Pt };

enum class Hyphen { Without, With };
// "ko", "zh-Hans" or "zhHans". English stands for all others.
constexpr std::string_view GetISOCode(NimbLanguage language, Hyphen hyphen) {
    switch (language) {
        case NimbLanguage::Ko: return "ko";
        case NimbLanguage::Ja: return "ja";
        case NimbLanguage::ZhHans: return hyphen == Hyphen::With ? "zh-Hans" : "zhHans";
        case NimbLanguage::ZhHant: return hyphen == Hyphen::With ? "zh-Hant" : "zhHant";
        case NimbLanguage::Es: return "es";
        case NimbLanguage::Fr: return "fr";
        case NimbLanguage::De: return "de";
        case NimbLanguage::Ru: return "ru";
        case NimbLanguage::Th: return "th";
        case NimbLanguage::Pt: return "pt";
        default: return "en";
    }
}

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
