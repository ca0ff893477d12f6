#pragma once

#include "Game/Flows/Fwd.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Data {
class AchievementAccountTable;
class AchievementDataTable;
class AchievementGroupTable;
class AchievementMemberTable;
class SeasonTable;
struct AchievementAccountGrouped;
struct AchievementAccountInfo;
struct AchievementDataInfo;
struct AchievementGroupInfo;
struct AchievementMemberInfo;
struct AchievementPointRewardInfo;
struct BadgeItemInfo;
}
namespace Nimb::Network {
struct IAchievementApi;
struct IUserApi;
}

// What players achieve: in a season, on a board that pays with points, and for good. The best of it is a badge.
namespace Nimb::Game {

class AchievementGroupProgressChecker;
class AchievementMemberProgressChecker;
class PlayConditionTextBuilder;
class RewardBubbleItemDetailOpener;
class UIAccountAchievementsListRewardPresenter;

}
