/*
 * Builds the creator records from the server's messages. The licence message feeds both the sales
 * summary and the full licence, and the studio summary adds the grades on top of it.
 */
#include "Model/Records/Creators/CreatorRecords.h"

#include <algorithm>

#include "Protocol/Entities/SimpleUser.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

CreatorChallengeRecord::CreatorChallengeRecord(const Protocol::ProtoCreatorChallengeBuildInfo& info)
    : _isCompleted(false) {
    // A theme may be chosen before there is a building.
    if (!info.segmentguidbytes().empty()) SetTarget(SegmentGuid::FromByteString(info.segmentguidbytes()));
    // Without a theme in the message the optional stays empty, which differs from a theme whose
    // key is 0.
    if (info.has_themekey()) SetTheme(CreatorChallengeThemeKey(info.themekey()));
}

CreatorBlueprintSummaryRecord::CreatorBlueprintSummaryRecord(const Protocol::ProtoGetCreatorStudioSummaryRes& response)
    : CreatorBlueprintSummaryRecord(response.creatorlicenseinfo()) {
    const auto& achieved = response.achieveblueprintgrade();
    // Takes at most the first five grades: of seven sent, five are kept, of three all three.
    BlueprintGradeAchievement = {achieved.begin(), achieved.begin() + std::min(achieved.size(), 5)};
}

CreatorBlueprintSummaryRecord::CreatorBlueprintSummaryRecord(const Protocol::ProtoCreatorLicenseInfo& info)
    : BlueprintSellCount(info.accumulatedblueprintsellcount()),
      BlueprintLikeCount(info.accumulatedreceivedblueprintlikecount()) {}

CreatorLicenseRecord::CreatorLicenseRecord(const Protocol::ProtoCreatorLicenseInfo& info)
    : CreatorLicenseRecord(Model::UserInfoRecord(info.userinfo()), Model::CreatorBlueprintSummaryRecord(info)) {}

}
