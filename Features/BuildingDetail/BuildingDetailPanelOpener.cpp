/*
 * Opens the panel that fits one of the player's buildings, then plays the building's sound.
 * OpenAsync looks the segment up and hands it down to a choice by building type, and for special
 * buildings to a second choice by key. The daemon at the end ties the opener to an event on the
 * bus, so that a SegmentGuid is all a request needs.
 */
#include "Features/BuildingDetail/BuildingDetailPanelOpener.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Features/BuildingDetail/Attractions/IAttractionPanel.h"
#include "Features/BuildingDetail/Special/HappinessPointSupplyDetailPanel.h"
#include "Features/Production/Shops/IShopDetailPanelOpener.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Openers/Attractions.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger buildingDetailPanelOpenerLogger("BuildingDetailPanelOpener");
}

Task<> BuildingDetailPanelOpener::OpenAsync(SegmentGuid segmentGuid) {
    const std::shared_ptr<SegmentRecord> segment = _segments.TryGet(segmentGuid);
    if (!segment) {
        buildingDetailPanelOpenerLogger.Error("주어진 SegmentGuid에 해당하는 모델이 없습니다: " +
                                              segmentGuid.ToString());
        co_return;
    }
    if (segment->IsClosed()) co_return;
    // The segment goes down by reference, and the local pointer keeps it alive until the panel's
    // task ends. The sound comes after that, and not at all when the choice throws.
    co_await OpenBuildingPanel(segment);
    const std::string& sound = _buildings[segment->BuildingKey].Sound;
    if (!sound.empty()) _soundPlayer.PlayOneShot(sound);
}

template <class Opener, class... Arguments>
Task<> BuildingDetailPanelOpener::OpenIfThere(const Optional<Opener>& opener, const Arguments&... arguments) {
    if (opener) return opener->OpenAsync(arguments...);
    _alert.Pop_NotYetImplemented();
    return {};
}

Task<> BuildingDetailPanelOpener::OpenBuildingPanel(const std::shared_ptr<SegmentRecord>& segment) {
    switch (segment->BuildingType()) {
        case BuildingType::Special: return OpenSpecialBuildingPanel(segment);
        case BuildingType::Residence: return _panels.HappinessPoints.OpenAsync(segment);
        case BuildingType::Shop: return OpenIfThere(_panels.Shops, segment);
        // The attraction opener's task yields the panel, which is not needed here, so only its end
        // is passed on.
        case BuildingType::Attraction: return WaitForEnd(_panels.Attractions.OpenAsync(segment));
    }
    throw ArgumentOutOfRangeException("There is no panel for " + segment->ToString());
}

Task<> BuildingDetailPanelOpener::OpenSpecialBuildingPanel(const std::shared_ptr<SegmentRecord>& segment) {
    const BuildingKey& key = segment->BuildingKey;
    // Special buildings other than these three share the happiness panel with residences.
    if (key == BuildingKeys::SpacePort) return OpenIfThere(_panels.SpacePort);
    if (key == BuildingKeys::Home) return OpenIfThere(_panels.Home, true);
    if (key == BuildingKeys::CoinFountain) return OpenIfThere(_panels.CoinFountain);
    return _panels.HappinessPoints.OpenAsync(segment);
}

// The handler keeps only a reference, so the opener has to outlive the subscription, which Dispose
// ends.
BuildingDetailPanelOpenDaemon::BuildingDetailPanelOpenDaemon(IBuildingDetailPanelOpener& opener, GameEventBus& events)
    : _requests(events.PleaseOpenBuildingDetailPanelAsync.Subscribe(
          [&opener](const SegmentGuid& segment) { return opener.OpenAsync(segment); })) {}

}
