#pragma once

#include <unordered_set>

#include "Base/Records/KeyAndAmount.h"
#include "Base/Types/CityKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Input/TouchManager.h"
#include "Features/Restoration/Sites/ISiteCleanFlowForResourceProp.h"
#include "Features/Restoration/Sites/SiteFinishFlow.h"

namespace Nimb::Game {

enum class SiteBubbleEntrance;

// Sends robots to the land, and takes home what they have done there.
class SiteCleanFlowForResourceProp : public Object, public ISiteCleanFlowForResourceProp {
public:
    using Interfaces = Types<ISiteCleanFlowForResourceProp>;

    struct Land {
        const VillageLayout& Layout;
        const SiteCleanRecordSet& Sites;
        const CleanRobotRecordSet& Robots;
        const ResourcePropRichTable& Props;
        const IRestrictAreaChecker& RestrictAreas;
    };

    SiteCleanFlowForResourceProp(Container& container, const Land& land, SiteSelection& selection,
                                 SiteCleanApiProcessor& api, SiteFinishFlow& finishFlow, SiteGains& gains,
                                 INotEnoughOpener& notEnoughOpener, UITimeTicketPopupOpener& ticketPopupOpener,
                                 SpendItemEffectPlayer& spendEffectPlayer, const SiteFinishFlow::Events& events);

    Task<> StartAsync(VillageSiteIndex site, UtcTime now) override;
    void HideBubbleAndSiteDeselect() override;
    FlowType GetFlowType(const SiteCleanRecord& site, const SiteLayout& layout) const override;

private:
    // Null when none works there.
    const CleanRobotRecord* FindRobot(const SiteLayout& siteLayout) const;
    Task<> StartWorkAsync(SiteLayout siteLayout, SiteBubbleEntrance entrance);
    // Gives what it has cost.
    Task<ItemKeyAndAmount> SendRobotAsync(SiteLayout siteLayout);

    // Whether its work is done by now.
    Task<bool> TrySkipAsync(CleanRobotGuid robot, UtcTime now);
    // Whether the player may want to clean the site at once.
    Task<bool> FinishWorkAsync(SiteLayout siteLayout, CleanRobotGuid robot);
    Task<SiteFinishFlow::Collected> FinishAsync(SiteLayout siteLayout);
    void HandleOnPressUILayer(bool popupOpened, const TouchPointers& pointers);

    // While it lasts, taps on the site do nothing.
    Subscription LongTakeScope(VillageSiteIndex site);

    Container& _container;
    const Land _land;
    SiteSelection& _selection;
    SiteCleanApiProcessor& _api;
    SiteFinishFlow& _finishFlow;
    SiteGains& _gains;
    INotEnoughOpener& _notEnoughOpener;
    UITimeTicketPopupOpener& _ticketPopupOpener;
    SpendItemEffectPlayer& _spendEffectPlayer;
    const SiteFinishFlow::Events _events;
    std::unordered_set<VillageSiteIndex> _ingLongTakeDic;
    Subscription _pressed;
};

}
