/*
 * Opens the panel that fits one of the visited player's attractions. OpenAsync loads the
 * attraction's info, lets TypeFor choose between the detail and the gift panel, gets that panel
 * from GetPanelAsync and fills it. GetPanelAsync keeps the active panel if its type is right and
 * otherwise replaces it, so that stepping from one attraction to the next does not pile up panels.
 * Navigator keeps one navigator for each visited village and makes a new one when the village
 * changes.
 */
#include "Features/Profiles/Visits/SomeoneVillageAttractionPanelOpener.h"

#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Engine/Core/Log.h"
#include "Features/Profiles/Visits/Gifts/UISomeoneVillageAttractionSendGiftPanelPresenter.h"
#include "Features/Profiles/Visits/UISomeoneVillageAttractionDetailPanelPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PooledPanelOpener.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Rules/Navigation/SegmentNavigator.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/AttractionInfoRepo.h"

namespace Nimb::Game {

SomeoneVillageAttractionPanelOpener::SomeoneVillageAttractionPanelOpener(
    Framework::PooledPanelOpener& panels, Framework::PanelStack& panelStack,
    Network::IAttractionInfoRepo& attractionInfos, const ReplacementBlockTable& replacementBlocks,
    Framework::ILoadingFlag& loadingFlag, Framework::Alert& alert, const Model::ISomeoneVillageVisitInfoProvider& visit,
    TransactionNotifier& notifier)
    : _panels(panels),
      _panelStack(panelStack),
      _attractionInfos(attractionInfos),
      _replacementBlocks(replacementBlocks),
      _loadingFlag(loadingFlag),
      _alert(alert),
      _visit(visit),
      _notifier(notifier) {}
SomeoneVillageAttractionPanelOpener::~SomeoneVillageAttractionPanelOpener() = default;

AttractionNavigator& SomeoneVillageAttractionPanelOpener::Navigator() {
    const auto village = _visit.VillageRecord();
    // Once there is a navigator, it is kept while the visit has no village, so references to it
    // last until another village takes its place.
    if (!_navigator || (village && village != _village)) {
        _village = village;
        _navigator = MakeOwned<AttractionNavigator>(_village->SegmentRecordSet, _notifier);
    }
    return *_navigator;
}

AttractionPanelType SomeoneVillageAttractionPanelOpener::TypeFor(const SegmentRecord& segmentRecord,
                                                                 const AttractionInfoRecord& info) const {
    // A segment without a structure counts as one without blocks, so the info alone decides.
    const StructureModel structure = segmentRecord.Structure.value_or(StructureModel());
    const bool lacksBlocks = std::ranges::any_of(
        structure, [this](const BlockNode& node) { return _replacementBlocks.IsReplacementBlock(node.BlockKey); });
    // Either sign is enough for the gift panel: the flag in the info, or a single replacement
    // block in the structure.
    return info.NeedToShowFillSpecialBlockPanel || lacksBlocks ? AttractionPanelType::SendGift
                                                               : AttractionPanelType::Detail;
}

Task<IAttractionPanel*> SomeoneVillageAttractionPanelOpener::OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    const Framework::LoadingFlagScope loading(_loadingFlag);
    // Kept to compare with after the wait. Holding the record also means that no other village can
    // turn up at the same address meanwhile.
    const auto village = _visit.VillageRecord();
    try {
        // Inside the try together with the opening and filling of the panel, so an exception from
        // any of them ends in the same alert.
        const Info info = co_await _attractionInfos.GetAsync(segmentRecord->Guid);
        // The visit may be over by now.
        if (_visit.VillageRecord() != village) co_return nullptr;
        IAttractionPanel* panel = info ? co_await GetPanelAsync(TypeFor(*segmentRecord, *info)) : nullptr;
        if (panel) {
            panel->LoadContents(std::move(segmentRecord), info);
            co_return panel;
        }
    } catch (const Exception&) {
        // The player hears of it below.
        Log::Exception(std::current_exception());
    }
    // Reached after an exception, without info, and without a panel. A visit that has ended
    // returns earlier and shows no alert.
    _alert.Pop(ErrorTextKeys::AlertServerRequestFailed);
    co_return nullptr;
}

Task<IAttractionPanel*> SomeoneVillageAttractionPanelOpener::GetPanelAsync(AttractionPanelType type) {
    // A handle and not a bare pointer, because the panel may be closed while the next one is being
    // pushed.
    const Handle<SceneObject> previous = _panelStack.GetActivePanel();
    auto* panel = previous ? previous->GetComponent<IAttractionPanel>() : nullptr;
    if (!panel) co_return co_await PushAsync(type);
    // The caller fills it with the new attraction, so nothing needs to be pushed.
    if (panel->Type() == type) co_return panel;
    // The new panel is pushed before the old one is removed, so if the push throws, the old one
    // stays.
    IAttractionPanel* next = co_await PushAsync(type);
    if (previous) _panelStack.RemoveAsync(*previous);
    co_return next;
}

// The type picks both the presenter class and the name of its panel, and the two must match. Any
// type but Detail gets the gift panel.
Task<IAttractionPanel*> SomeoneVillageAttractionPanelOpener::PushAsync(AttractionPanelType type) {
    if (type == AttractionPanelType::Detail) {
        co_return co_await _panels.PushAsync<UISomeoneVillageAttractionDetailPanelPresenter>(
            "UISomeoneVillageBuildingDetailPanel_Attraction");
    }
    co_return co_await _panels.PushAsync<UISomeoneVillageAttractionSendGiftPanelPresenter>(
        "UISomeoneVillageBuildingDetailPanel_AttractionSendGift");
}

}
