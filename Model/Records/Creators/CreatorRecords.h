#pragma once

#include <optional>
#include <vector>

#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Model/Records/Players/UserSummaries.h"

// Players who sell their blueprints are creators.
namespace Nimb::Model {

struct CreatorRewardRecord {
    // Up to which the rewards for grades were taken.
    CreatorExp LastRewardedExp;
};

// What a player builds to become a creator.
class CreatorChallengeRecord {
public:
    explicit CreatorChallengeRecord(bool isCompleted) : _isCompleted(isCompleted) {}
    explicit CreatorChallengeRecord(const Protocol::ProtoCreatorChallengeBuildInfo& info);
    static CreatorChallengeRecord Create(bool completed) { return CreatorChallengeRecord(completed); }

    // Whether the player is a creator.
    bool IsCompleted() const { return _isCompleted; }
    const std::optional<CreatorChallengeThemeKey>& ThemeKey() const { return _themeKey; }
    // None before a building was chosen.
    SegmentGuid TargetSegmentGuid() const { return _targetSegmentGuid; }

    void SetTheme(CreatorChallengeThemeKey key) { _themeKey = key; }
    void SetTarget(SegmentGuid guid) { _targetSegmentGuid = guid; }
    // Forgets theme and building either way.
    void SetCompleted(bool completed) { *this = Create(completed); }

private:
    bool _isCompleted;
    std::optional<CreatorChallengeThemeKey> _themeKey;
    SegmentGuid _targetSegmentGuid = SegmentGuid::None;
};

struct CreatorBlueprintSummaryRecord {
    int BlueprintSellCount = 0;
    int BlueprintLikeCount = 0;
    // How many blueprints have each of the first grades. Empty for other players.
    std::vector<int> BlueprintGradeAchievement;

    CreatorBlueprintSummaryRecord() = default;
    explicit CreatorBlueprintSummaryRecord(const Protocol::ProtoGetCreatorStudioSummaryRes& response);
    explicit CreatorBlueprintSummaryRecord(const Protocol::ProtoCreatorLicenseInfo& info);
};

// What a creator shows to others.
struct CreatorLicenseRecord {
    Model::UserInfoRecord UserInfoRecord;
    Model::CreatorBlueprintSummaryRecord CreatorBlueprintSummaryRecord;

    CreatorLicenseRecord(Model::UserInfoRecord userInfo, Model::CreatorBlueprintSummaryRecord summary)
        : UserInfoRecord(std::move(userInfo)), CreatorBlueprintSummaryRecord(std::move(summary)) {}
    explicit CreatorLicenseRecord(const Protocol::ProtoCreatorLicenseInfo& info);
};

}
