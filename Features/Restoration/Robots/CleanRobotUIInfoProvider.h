#pragma once

#include <optional>
#include <string>

#include "Base/Geometry/Site.h"
#include "Base/Records/ItemKey.h"
#include "Features/Restoration/Fwd.h"
#include "Model/Records/Village/SiteRecords.h"

namespace Nimb::Data {
struct ResourcePropCollectRewardInfo;
}

namespace Nimb::Game {

class CleanRobotWorkIconCatalog;

// The site that a robot works on. Its clean work is the last one there: it comes when nothing is left to collect.
struct SiteCleanInfo {
    SiteCleanRecord Site;
    const SiteLayout& Layout;
    const ResourcePropCollectRewardInfo& Reward;

    bool IsCleanable() const;
};

// What all screens show of a robot's work.
class CleanRobotUIInfoProvider : public Object {
public:
    CleanRobotUIInfoProvider(const CleanRobotWorkIconCatalog& iconCatalog, const VillageLayout& villageLayout,
                             SiteCleanRecordSet& siteCleanRecordSet, const ResourcePropRichTable& resourceProps,
                             const SegmentRecordSet& segments, const ItemTable& items,
                             const FunctionalItemTable& functionalItems, const TextRepo& textRepo,
                             const Framework::ItemIconProvider& itemIcons, const IRestrictAreaChecker& restrictAreas)
        : _iconCatalog(iconCatalog),
          _villageLayout(villageLayout),
          _siteCleanRecordSet(siteCleanRecordSet),
          _resourceProps(resourceProps),
          _segments(segments),
          _items(items),
          _functionalItems(functionalItems),
          _textRepo(textRepo),
          _itemIcons(itemIcons),
          _restrictAreas(restrictAreas) {}

    Sprite* GetIcon(const CleanRobotRecord& robot) const;
    std::string GetWorkText(const CleanRobotRecord& robot, bool isCompleted) const;
    // On the ground. Both throw an ArgumentOutOfRangeException for an idle robot.
    Vector3 GetWorkPositionInCell(const CleanRobotRecord& robot) const;
    CMeter2 GetWorkCenterInCell(const CleanRobotRecord& robot) const;

    // Of work on the land. That of a restricted area is done at its core.
    VillageSiteIndex GetWorkValueAsVillageSiteIndex(const CleanRobotRecord& robot) const;
    SiteCleanInfo GetInfoForSiteClean(const CleanRobotRecord& robot) const;
    // What the robot brings. Nothing when it cleans.
    std::optional<ItemKey> TryGetRewardItemKeyForSiteClean(const CleanRobotRecord& robot) const;
    static std::optional<ItemKey> TryGetRewardItemKeyForSiteClean(const ResourcePropCollectRewardInfo& reward);

private:
    std::string GetSiteWorkText(const CleanRobotRecord& robot, bool isCompleted) const;

    const CleanRobotWorkIconCatalog& _iconCatalog;
    const VillageLayout& _villageLayout;
    SiteCleanRecordSet& _siteCleanRecordSet;
    const ResourcePropRichTable& _resourceProps;
    const SegmentRecordSet& _segments;
    const ItemTable& _items;
    const FunctionalItemTable& _functionalItems;
    const TextRepo& _textRepo;
    const Framework::ItemIconProvider& _itemIcons;
    const IRestrictAreaChecker& _restrictAreas;
};

}
