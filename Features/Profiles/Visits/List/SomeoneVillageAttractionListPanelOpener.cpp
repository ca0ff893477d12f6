/*
 * Opens the list of attractions in a visited village, either by the behaviour's own action or by a
 * tap on a blueprint bubble. Both ways meet in Open and then OpenAsync, which checks the visit,
 * has the opener gather the attractions and push the panel, and selects the tapped one at the end.
 * The opener doesn't ask about the visit; the village and its owner are handed to it.
 */
#include "Features/Profiles/Visits/List/SomeoneVillageAttractionListPanelOpener.h"

#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Profiles/Visits/List/UISomeoneVillageAttractionListPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

Task<UISomeoneVillageAttractionListPresenter*> SomeoneVillageAttractionListPanelOpener::OpenAsync(
    std::shared_ptr<VillageRecord> villageRecord, Mid owner) {
    std::vector<SomeoneVillageAttractionInfo> attractions;
    for (const auto& attraction : villageRecord->SegmentRecordSet.Attractions()) {
        if (!attraction->IsClosed() && attraction->StructureModified()) attractions.push_back({attraction, nullptr});
    }
    auto* panel =
        co_await _panelOpener.PushAsync<UISomeoneVillageAttractionListPresenter>("UISomeoneVillageAttractionListPanel");
    // The panel exists only after the push, so the attractions wait in a local until then and are
    // moved in.
    panel->LoadContents(std::move(attractions), owner);
    co_return panel;
}

bool ShowSomeoneVillageAttractionListBehaviour::HasAttraction(const VillageRecord& village) {
    // False for a village without attractions, so callers need no check of their own for that.
    return std::ranges::any_of(village.SegmentRecordSet.Attractions(),
                               [](const auto& attraction) { return attraction->IsRunning(); });
}

void ShowSomeoneVillageAttractionListBehaviour::OnStart() {
    const auto village = _visit->VillageRecord();
    // Without a village the state is 0, as when no attraction runs; the pointer is tested first
    // because HasAttraction needs a reference. This is set once, at the start.
    _fsmController->SetStateWithoutTransition(village && HasAttraction(*village));
    _bubbles = _gameEventBus->OnClickBlueprintBubble.Subscribe([this](const SegmentGuid& attraction) {
        // An open list hears of it by itself.
        if (!_panel) Open(attraction);
    });
}

void ShowSomeoneVillageAttractionListBehaviour::Execute() { Open(std::nullopt); }

void ShowSomeoneVillageAttractionListBehaviour::Open(std::optional<SegmentGuid> selected) {
    _opening.Run([=, this] { return OpenAsync(selected); });
}

// The id is taken by value because it is used again after the wait.
Task<> ShowSomeoneVillageAttractionListBehaviour::OpenAsync(std::optional<SegmentGuid> selected) {
    const auto village = _visit->VillageRecord();
    const auto user = _visit->User();
    if (!village || !user) co_return;
    // A notice takes the place of the list when no attraction runs.
    if (!HasAttraction(*village)) {
        co_return _alert->Pop(RoamingModeTextKeys::AlertHasNoAttraction_SomeoneBlueprintList);
    }
    _panel = co_await IfAlive(*this, _opener->OpenAsync(village, user->Mid()));
    // The opener has already loaded the list by now, so there are rows to select from.
    if (selected && _panel) _panel->SelectSegment(*selected);
}

void ShowSomeoneVillageAttractionListBehaviour::Describe(
    ComponentRecord<ShowSomeoneVillageAttractionListBehaviour>& record) {
    using Self = ShowSomeoneVillageAttractionListBehaviour;
    record.Extends<Base::ActionBehaviour>();
    record.Fields<&Self::_fsmController>();
    record.Injects<&Self::_opener, &Self::_visit, &Self::_gameEventBus, &Self::_alert>();
}

namespace {
const RegisterComponent<ShowSomeoneVillageAttractionListBehaviour> registeredShowSomeoneVillageAttractionListBehaviour;
}

}
