/*
 * Turns a robot's record into the icon, text and position that screens show. Work on a site is
 * first resolved to a site index, then to the site's record, layout and reward, and the reward
 * decides between cleaning and collecting. Icon and text both go through that same path, so they
 * agree on what the robot does. Work without a site takes its icon from the catalog and its text
 * straight from the work type.
 */
#include "Features/Restoration/Robots/CleanRobotUIInfoProvider.h"

#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Items/ItemTable.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/NimbFormatter.h"
#include "Data/Texts/TextRepo.h"
#include "Features/Restoration/Robots/CleanRobotWorkIconCatalog.h"
#include "Framework/Assets/ItemIcons.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"

namespace Nimb::Game {

// The number of times the site has been collected decides this, so the same site changes from
// collecting to cleaning as the count moves on.
bool SiteCleanInfo::IsCleanable() const { return Reward.IsCleanEnable(Site.CollectingCount); }

VillageSiteIndex CleanRobotUIInfoProvider::GetWorkValueAsVillageSiteIndex(const CleanRobotRecord& robot) const {
    switch (robot.WorkType()) {
        using enum WorkStateType;
        case SiteClean: return robot.GetWorkValueAsVillageSiteIndex();
        case RestrictAreaClean: return _restrictAreas.GetCorePropSiteIndex(robot.GetWorkValueAsRestrictAreaKey());
        // Idle robots and those on a home level-up get index 0 and no error. It cannot be told
        // from a real site 0, so callers must check the kind of work first.
        default: return VillageSiteIndex(0);
    }
}

SiteCleanInfo CleanRobotUIInfoProvider::GetInfoForSiteClean(const CleanRobotRecord& robot) const {
    const VillageSiteIndex index = GetWorkValueAsVillageSiteIndex(robot);
    const SiteLayout& layout = _villageLayout[index];
    // The record is stored by value, but layout and reward are only references into the tables and
    // must not outlive them. Asking for the record may also add one to the set, even though this
    // method is const.
    return {_siteCleanRecordSet.GetOrAddCleanableSite(index), layout, _resourceProps.GetRewardInfo(layout)};
}

std::optional<ItemKey> CleanRobotUIInfoProvider::TryGetRewardItemKeyForSiteClean(const CleanRobotRecord& robot) const {
    const SiteCleanInfo info = GetInfoForSiteClean(robot);
    return info.IsCleanable() ? std::nullopt : TryGetRewardItemKeyForSiteClean(info.Reward);
}

// Each loop returns in its first pass, so only one item is named: the first functional one, or
// else the first currency. A reward with two currencies and one functional item gives the
// functional item; one with neither gives nothing.
std::optional<ItemKey> CleanRobotUIInfoProvider::TryGetRewardItemKeyForSiteClean(
    const ResourcePropCollectRewardInfo& reward) {
    for (const auto& item : reward.RewardItems.FunctionalItems()) return item.Key;
    for (const auto& currency : reward.RewardItems.CurrencyItems()) return ItemKey(currency.Key);
    return {};
}

Sprite* CleanRobotUIInfoProvider::GetIcon(const CleanRobotRecord& robot) const {
    if (!robot.IsWorkSiteClean()) return _iconCatalog[robot.WorkType()];
    const auto reward = TryGetRewardItemKeyForSiteClean(robot);
    // Without a reward, as when the robot cleans, the sign for site cleaning is used.
    return reward ? _itemIcons.Get(*reward) : _iconCatalog[WorkStateType::SiteClean];
}

std::string CleanRobotUIInfoProvider::GetWorkText(const CleanRobotRecord& robot, bool isCompleted) const {
    // Idle and restricted area work have one text each, whether completed or not. There is no
    // default case, so a compiler can warn about a new work type; a value outside the list ends at
    // the throw below.
    switch (robot.WorkType()) {
        using enum WorkStateType;
        case Idle: return _textRepo[CleanRobotTextKeys::WorkIdleText];
        case SiteClean: return GetSiteWorkText(robot, isCompleted);
        case HomeLevelUp:
            return _textRepo[isCompleted ? CleanRobotTextKeys::WorkCompleteHomeLevelUp
                                         : CleanRobotTextKeys::WorkingHomeLevelUp];
        case RestrictAreaClean: return _textRepo[CleanRobotTextKeys::WorkRepairSpaceship];
    }
    throw ArgumentOutOfRangeException("work " + EnumName(robot.WorkType()));
}

std::string CleanRobotUIInfoProvider::GetSiteWorkText(const CleanRobotRecord& robot, bool isCompleted) const {
    const SiteCleanInfo info = GetInfoForSiteClean(robot);
    // Must come before the reward is looked at: the static lookup does not know the collecting
    // count and could name an item for a robot that only cleans.
    if (info.IsCleanable())
        return _textRepo[isCompleted ? CleanRobotTextKeys::WorkCompleteSiteClean
                                     : CleanRobotTextKeys::WorkingSiteClean];
    const auto reward = TryGetRewardItemKeyForSiteClean(info.Reward);
    // Stays empty for a currency, which is how the two kinds of reward are told apart below.
    const auto item = reward ? reward->TryCast<FunctionalItemKey>() : std::nullopt;
    const bool isSeed = item && _functionalItems[*item].IsBuildingSeed();
    // The general text is used without a reward and for a functional item that is no building
    // seed. A seed and a currency go on to the texts with a name: the seed has isSeed true, the
    // currency has no item at all.
    if (!reward || (item && !isSeed)) {
        return _textRepo[isCompleted ? CleanRobotTextKeys::WorkCompleteSiteCollect
                                     : CleanRobotTextKeys::WorkingSiteCollect];
    }
    const std::string name = _textRepo[_items[*reward].Name];
    const ClientTextKey& working =
        isSeed ? CleanRobotTextKeys::FormatWorkingBuildingSeedRewardItem : CleanRobotTextKeys::FormatWorkingRewardItem;
    const ClientTextKey& completed = isSeed ? CleanRobotTextKeys::FormatWorkCompleteBuildingSeedRewardItem
                                            : CleanRobotTextKeys::FormatWorkCompleteRewardItem;
    return NimbFormatter::Format(_textRepo[isCompleted ? completed : working], name);
}

// Work on a site lies at the center of its layout, a home level-up at the center of the home's
// segment. Other work has no place and throws, so check for an idle robot before asking.
CMeter2 CleanRobotUIInfoProvider::GetWorkCenterInCell(const CleanRobotRecord& robot) const {
    if (robot.IsWorkSiteClean()) return _villageLayout[GetWorkValueAsVillageSiteIndex(robot)].Center();
    if (robot.WorkType() == WorkStateType::HomeLevelUp) return _segments.Home->LocalCenter();
    throw ArgumentOutOfRangeException("work " + EnumName(robot.WorkType()));
}

Vector3 CleanRobotUIInfoProvider::GetWorkPositionInCell(const CleanRobotRecord& robot) const {
    return GetWorkCenterInCell(robot).ToUnit3F();
}

}
