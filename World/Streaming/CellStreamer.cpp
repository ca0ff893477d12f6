/*
 * Keeps the cells of the world in step with the camera's view. A changed area hides what lies
 * outside, shows the rest and asks the server for missing details; each update then takes at most
 * one answer and fills its cell. The list of last culled cells joins the two halves, as answers
 * for cells that are not in it are dropped.
 */
#include "World/Streaming/CellStreamer.h"

#include <algorithm>

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Network/World/IIslandAddressProvider.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Streaming/CameraRenderAreaRasterizer.h"
#include "World/Streaming/CellStorage.h"
#include "World/Streaming/GlobalStreamerState.h"

namespace Nimb::Game {

void CellStreamer::Construct(ICellApi& cellApi) { _dispatcher = MakeOwned<CellDispatcher>(cellApi); }

void CellStreamer::OnStart() {
    _subscriptions += _events->OnRenderAreaChanged.Subscribe([this](const auto& area) { CullRenderArea(area); });
    _subscriptions += _state->OnSetByRenderArea.Subscribe([this] { DrawRenderArea(); });
    // The state may have been set before the subscription above, and that event would not come
    // again.
    if (_state->IsUpdatedByRenderArea()) DrawRenderArea();
}

// One village at most, so that no frame takes long.
void CellStreamer::OnUpdate() {
    _storage->DestroyGarbage();
    const auto answer = _dispatcher->TryDispatch();
    if (answer && answer->IsSuccess) Fill(*answer);
    if (answer && !answer->IsSuccess) AskAgainAsync(answer->Cell);
}

// When the connection is back, the player may still stand and wait for his village.
Task<> CellStreamer::AskAgainAsync(GCell2 cell) {
    constexpr double patience = 3;
    co_await IfAlive(*this, Delay(patience));
    const FCell2 place = _coords->ToFloating(cell);
    // Checked after the wait, because by then the view may have moved on or another answer may
    // have filled the cell.
    if (IsWanted(place) && !_storage->IsFilled(place)) Request({cell});
}

bool CellStreamer::IsWanted(const FCell2& cell) const {
    return std::ranges::find(_lastCulledCells, cell) != _lastCulledCells.end();
}

void CellStreamer::Fill(const CellDispatcher::Answer& answer) {
    const FCell2 cell = _coords->ToFloating(answer.Cell);
    // A cell that left the view while empty has lost its ground and its mark. Filling it now would
    // put a village out of sight and count it as visible; Show asks anew when it returns.
    if (!IsWanted(cell)) return;
    _storage->FillDetail(cell, answer.Detail.get());
}

bool CellStreamer::IsAnswered(const FCell2& cell) const { return _storage->IsFilled(cell); }

void CellStreamer::DrawRenderArea() {
    std::vector<FCell2> area;
    CameraRenderAreaRasterizer::CalculateForRoaming(_cameraArm->ExposeCamera(), area);
    CullRenderArea(area);
}

void CellStreamer::CullRenderArea(const std::vector<FCell2>& area) {
    _storage->HideExcept(area);
    // With too many cells in view nothing new is shown, though cells inside the area that are
    // visible already stay. The empty list also makes late answers go unused.
    if (area.size() > _maxCells) {
        _lastCulledCells.clear();
        return;
    }
    _lastCulledCells = area;
    std::vector<GCell2> unknown;
    for (const FCell2& cell : area) {
        if (_storage->Show(cell) == CellStorage::Needs::Detail) unknown.push_back(_coords->ToGeo(cell));
    }
    // The ground is laid in any state, but details are asked for only while the render area drives
    // the updates.
    if (_state->IsUpdatedByRenderArea()) Request(unknown);
}

void CellStreamer::TriggerDraw(const GCell2& cell) {
    const FCell2 floating = _coords->ToFloating(cell);
    // Without this entry Fill would drop the answer. The next culled area replaces the list, so
    // the cell stays wanted only if it lies there too.
    if (!IsWanted(floating)) _lastCulledCells.push_back(floating);
    if (_storage->Show(floating) == CellStorage::Needs::Detail) Request({cell});
}

void CellStreamer::Request(const std::vector<GCell2>& cells) {
    const IslandId island = _island->Address().IslandId;
    for (const GCell2& cell : cells) {
        // The dispatcher would replace a pending request by a new one, so a cell that is already
        // asked for is left to wait for its answer.
        if (!_dispatcher->IsRequesting(cell)) _dispatcher->Request(CellId{island, cell});
    }
}

void CellStreamer::Describe(ComponentRecord<CellStreamer>& record) {
    using Self = CellStreamer;
    record.Injects<&Self::_state, &Self::_events, &Self::_coords, &Self::_island, &Self::_cameraArm, &Self::_storage>();
    record.Construct(&Self::Construct);
}

}
