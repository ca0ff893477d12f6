/*
 * Turns the zones in view into shown villages. What the storage still holds appears at once, and
 * the rest is asked of the dispatcher, which OnUpdate polls for finished answers to hand to the
 * storage. Areas and storage speak in floating zones and the dispatcher in geo zones, so zones are
 * converted on the way to it and back.
 */
#include "World/Streaming/Explore/VillageExploreStreamer.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Streaming/Explore/StreamingZoneArea.h"
#include "World/Streaming/Explore/TerrainFactory.h"
#include "World/Streaming/Explore/VillageExploreCameraFSMFactory.h"
#include "World/Streaming/Explore/VillageExploreStorage.h"
#include "World/Streaming/Explore/VillageExploreStreamerEventBus.h"
#include "World/Streaming/FocusedCellProvider.h"
#include "World/Streaming/GlobalStreamerState.h"
#include "World/Streaming/MoveCameraOutOfSeaDaemon.h"

namespace Nimb::Game {

void VillageExploreStreamer::Construct(ICellSimpleRepo& cells) { _dispatcher = MakeOwned<ZoneDispatcher>(cells); }

void VillageExploreStreamer::OnStart() {
    _subscriptions += _events->OnRenderAreaChanged.Subscribe([this](const auto& area) { FollowRenderArea(area); });
    _subscriptions += _state->OnSetByRenderArea.Subscribe([this] { ForceTriggerDrawRenderArea(); });
    // Covers a mode that was set before the subscription above, for which no event would come any
    // more.
    if (_state->IsUpdatedByRenderArea()) ForceTriggerDrawRenderArea();
}

void VillageExploreStreamer::FollowRenderArea(const std::vector<FZone2>& area) {
    _storage->HideExcept(area);
    // In explicit mode, zones that leave the view are still hidden, but new ones are not asked
    // for.
    if (_state->IsUpdatedByRenderArea()) Request(area);
}

void VillageExploreStreamer::Request(const std::vector<FZone2>& area) {
    for (const FZone2& zone : area) {
        if (_storage->ShowIfPossible(zone)) continue;
        const GZone2 wanted = _coords->ToGeo(zone);
        // The area can change again while an answer is pending, and without this check the same
        // zone would be queued twice.
        if (!_dispatcher->IsRequesting(wanted)) _dispatcher->RequestZone(wanted);
    }
}

void VillageExploreStreamer::ForceTriggerDrawZone(const GZone2& zone) { Request({_coords->ToFloating(zone)}); }

void VillageExploreStreamer::ForceTriggerDrawRenderArea() {
    const std::vector<FZone2> area = _areas->Calculate();
    _storage->HideExcept(area);
    Request(area);
}

void VillageExploreStreamer::OnUpdate() {
    // At most one answer is built in each update. It is shown even if its zone has left the view
    // meanwhile, and the next HideExcept then hides it.
    if (const auto answer = _dispatcher->TryDispatch()) {
        _storage->Show(_coords->ToFloating(answer->Zone), answer->Cells);
    }
    _storage->DestroyGarbage();
}

void VillageExploreStreamer::Describe(ComponentRecord<VillageExploreStreamer>& record) {
    using Self = VillageExploreStreamer;
    record.Injects<&Self::_state, &Self::_events, &Self::_storage, &Self::_areas, &Self::_coords>();
    record.Construct(&Self::Construct);
}

void VillageExploreStreamerInstaller::InstallBindings(Container& container) {
    container.BindSingle<TerrainDecorator>().Eager();
    container.BindSingle<VillageExploreStorage>();
    container.BindSingle<StreamingZoneAreaRasterizer>();
    container.BindSingle<StreamingZoneAreaProvider>();
    container.BindInterfacesSingle<StreamingZoneAreaChangeDetector>();
    container.BindInterfacesSingle<FocusedCellProvider>();
    container.BindInterfacesSingle<MoveCameraOutOfSeaDaemon>().Eager();
    container.BindInterfacesSingle<VillageExploreCameraFSMFactory>();
}

}
