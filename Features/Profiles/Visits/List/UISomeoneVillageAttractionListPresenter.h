#pragma once

#include <optional>

#include "Engine/Interface/ListView.h"
#include "Features/Profiles/Visits/List/UISomeoneAttractionListSortRule.h"
#include "Game/Travel/Focus/SegmentFocusService.h"
#include "World/Taps/TapTriggerBehaviours.h"

namespace Nimb::Network {
struct IAttractionInfoRepo;
}

namespace Nimb::Game {

class UISomeoneVillageAttractionInfoPresenter;

// What another player has built. The camera goes to the one that is chosen, here or in the village.
class UISomeoneVillageAttractionListPresenter : public Component, public ISegmentTapHandler {
public:
    void LoadContents(std::vector<SomeoneVillageAttractionInfo> attractions, Mid villageOwner);
    void SelectSegment(SegmentGuid segment);
    void HandleClickUnselect();
    // Taps beside the list's attractions do nothing.
    bool HandleTap(const RaycastHit& hit) override;

    void OnDestroy() override;
    static void Describe(ComponentRecord<UISomeoneVillageAttractionListPresenter>& record);

private:
    using Attractions = std::vector<SomeoneVillageAttractionInfo>;

    void Construct(GameEventBus& gameEventBus);
    void HandleRespawn(const SegmentRecord& segment);
    void HandleRuleChange();
    Attractions::iterator Find(SegmentGuid segment);
    Task<> LoadDetailAsync(SegmentGuid segment);
    void Focus(const SegmentRecord& segment);
    void UnlinkFocusSegment();
    void ShowSelection();
    ListViewItem* OnGetItemByIndex(ListView& list, int index);

    Handle<ListView> _listView;
    Handle<UISomeoneAttractionListSortRule> _sortRule;
    Handle<UISomeoneVillageAttractionInfoPresenter> _infoPresenter;
    // The building stands in its middle.
    Handle<RectTransform> _focusArea;
    ISegmentFocusService* _segmentFocusService = nullptr;
    Network::IAttractionInfoRepo* _attractionInfos = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
    Container* _container = nullptr;

    // Those that are as good as each other keep this order, whatever the player chose before.
    Attractions _unsorted;
    Attractions _attractions;
    Mid _villageOwner;
    SegmentFocusLink _segmentFocusLink;
    std::optional<SegmentGuid> _focusedSegmentGuid;
    // An earlier load ends when something else is chosen.
    int _loadCount = 0;
    Subscriptions _subscriptions;
};

}
