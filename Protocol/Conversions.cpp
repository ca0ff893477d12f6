/*
 * Translates enums and small records between the game's types and the protocol's. Currencies and
 * user info kinds go through tables of pairs that are searched from top to bottom, and map sources
 * go through switches. The two social summaries are copied field by field. An enum value without a
 * counterpart ends in ThrowOutOfRange instead of being passed on as a bare number.
 */
#include "Protocol/Conversions.h"

#include "Base/Types/Value.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"
#include "Protocol/Entities/MultiMode.pb.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Protocol {

using namespace Engine;
using namespace Base;

namespace {

// Read in both directions, so a value may stand only once on either side; of two rows with the
// same value the search would always take the first.
constexpr std::pair<CurrencyType, ProtoCurrencyType> Currencies[] = {
    {CurrencyType::GreenEssence, ProtoCurrencyType::GreenEssence},
    {CurrencyType::Crystal, ProtoCurrencyType::Crystal},
    {CurrencyType::BlockPiece, ProtoCurrencyType::BlockPiece},
    {CurrencyType::TourToken, ProtoCurrencyType::TourToken},
    {CurrencyType::CreatorCredit, ProtoCurrencyType::CreatorCredit},
    {CurrencyType::BlockMileage, ProtoCurrencyType::BlockMileage},
    {CurrencyType::CostumeMileage, ProtoCurrencyType::CostumeMileage},
};

// Holds single flags only, without a row for All. The order of the rows is also the order of the
// list that ToProtoGetUserInfoReqKindList returns.
constexpr std::pair<GetUserInfoReqKindFlag, ProtoGetUserInfoReqKind> UserInfos[] = {
    {GetUserInfoReqKindFlag::User, ProtoGetUserInfoReqKind::SimpleUser},
    {GetUserInfoReqKindFlag::Mypo, ProtoGetUserInfoReqKind::Mypo},
    {GetUserInfoReqKindFlag::Address, ProtoGetUserInfoReqKind::HomeAddress},
};

}

ProtoCurrencyType ToProtoCurrencyType(CurrencyType currency) {
    for (const auto& [own, theirs] : Currencies) {
        if (own == currency) return theirs;
    }
    // No return follows, so this call must never come back.
    ThrowOutOfRange("currencyType", static_cast<int>(currency));
}

CurrencyType ToCurrencyType(ProtoCurrencyType currencyType) {
    for (const auto& [own, theirs] : Currencies) {
        if (theirs == currencyType) return own;
    }
    ThrowOutOfRange("currencyType", static_cast<int>(currencyType));
}

ProtoTimeCurrencyType ToProtoTimeCurrencyType(TimeCurrencyType currency) {
    if (currency == TimeCurrencyType::MultiPlayToken) return ProtoTimeCurrencyType::MultiPlayToken;
    ThrowOutOfRange("currencyType", static_cast<int>(currency));
}

TimeCurrencyType ToTimeCurrencyType(ProtoTimeCurrencyType currencyType) {
    if (currencyType == ProtoTimeCurrencyType::MultiPlayToken) return TimeCurrencyType::MultiPlayToken;
    ThrowOutOfRange("currencyType", static_cast<int>(currencyType));
}

ProtoCreateMultiModePlayMapSource ToProto(PlayMapCreateSource source) {
    // Without a default label the compiler can warn when a new source has no case here. A number
    // outside the enum falls through to the throw below.
    switch (source) {
        case PlayMapCreateSource::New: return ProtoCreateMultiModePlayMapSource_CreateCustomMap;
        case PlayMapCreateSource::LoadCustomMap: return ProtoCreateMultiModePlayMapSource_CopyFromMap;
        case PlayMapCreateSource::LoadPreset: return ProtoCreateMultiModePlayMapSource_CopyFromPreset;
    }
    ThrowOutOfRange("source", static_cast<int>(source));
}

PlayMapCreateSourceInfo FromProto(ProtoCreateMultiModePlayMapSource source, std::string_view argument) {
    switch (source) {
        case ProtoCreateMultiModePlayMapSource_CreateCustomMap:
        // Admin becomes New as well, so the way back is not exact: Admin turns into New, and
        // ToProto makes CreateCustomMap of that. The argument is not read for either.
        case ProtoCreateMultiModePlayMapSource_Admin: return PlayMapCreateSourceInfo::New();
        case ProtoCreateMultiModePlayMapSource_CopyFromMap:
            return PlayMapCreateSourceInfo::LoadCustom(PlayMapGuid::Parse(argument));
        case ProtoCreateMultiModePlayMapSource_CopyFromPreset:
            return PlayMapCreateSourceInfo::LoadPreset(PlayMapPresetKey(argument));
        // A received enum can hold a number that has no name here.
        default: ThrowOutOfRange("source", static_cast<int>(source));
    }
}

// Compares for equality, so it takes one flag at a time. User and Mypo together are 3, which
// matches no row and throws; combinations belong in the list version below.
ProtoGetUserInfoReqKind ToProtoGetUserInfoReqKind(GetUserInfoReqKindFlag kind) {
    for (const auto& [own, theirs] : UserInfos) {
        if (own == kind) return theirs;
    }
    ThrowOutOfRange("kind", static_cast<int>(kind));
}

std::vector<ProtoGetUserInfoReqKind> ToProtoGetUserInfoReqKindList(GetUserInfoReqKindFlag kinds) {
    std::vector<ProtoGetUserInfoReqKind> list;
    for (const auto& [own, theirs] : UserInfos) {
        // With User and Address set, which is 5, the list becomes SimpleUser, HomeAddress. With no
        // flag set it stays empty.
        if (Overlaps(kinds, own)) list.push_back(theirs);
    }
    return list;
}

SocialLogSummary FromProto(const ProtoGetSocialLogSummaryRes& message) {
    return {.VisitHomeCount = message.totalvisithomecount(),
            .FollowCount = message.sendfollowcount(),
            .FollowerCount = message.receivefollowcount(),
            .VillageLikeCount = message.totalvillagelikecount()};
}

TotalSegmentInteractionCount FromProto(const ProtoGetUserTotalInteractionCountsRes& message) {
    return {.LikeCount = message.totalsegmentlikecount(), .BlueprintBuyCount = message.totalblueprintbuycount()};
}

}
