/*
 * Takes cells through their states and keeps the marker in step with the scene. Show lays the
 * ground, FillDetail builds on it, Hide puts a filled cell out of sight, and a later Show brings
 * it back or starts anew.
 */
#include "World/Streaming/CellStorage.h"

#include "Base/Types/DebugLogger.h"
#include "Entities/Village.pb.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Land/CellVisibilitySetter.h"
#include "World/Streaming/CellGroundSpawner.h"
#include "World/Streaming/VillageFactory.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger cellStorageLogger("CellStorage");

}

// An empty cell that is shown again gets no second ground, but still needs its detail.
CellStorage::Needs CellStorage::Show(const FCell2& cell) {
    if (_marker.IsVisible(cell)) return Needs::Nothing;
    if (_marker.CanBeShown(cell)) {
        _visibility.Show(cell);
        _marker.MarkAsVisible(cell);
        _events.AfterCellShow(cell);
        return Needs::Nothing;
    }
    // What was kept for too long must go before the new village comes, or both would stand there.
    if (_marker.TryGetState(cell) == CellState::Invisible) Destroy(cell);
    if (!_marker.Contains(cell)) {
        _ground.Create(cell);
        _marker.MarkAsEmpty(cell);
    }
    return Needs::Detail;
}

void CellStorage::FillDetail(const FCell2& cell, const Protocol::ProtoVillageDetail* detail) {
    try {
        Build(cell, detail);
    } catch (...) {
        cellStorageLogger.Exception(std::current_exception());
    }
    // Also after a failure, or Show would ask for the same detail again and again.
    _marker.MarkAsVisible(cell);
}

void CellStorage::Build(const FCell2& cell, const Protocol::ProtoVillageDetail* detail) {
    if (detail && detail->base().id() == _ownVillage.Guid().GetValue()) {
        _villages.Create(cell, _ownVillage);
    } else if (detail) {
        _villages.Create(cell, *detail);
    }
    // Raised for a cell without a village too, but not when building throws.
    _events.AfterCellShow(cell);
}

void CellStorage::HideExcept(const std::vector<FCell2>& cells) {
    // CollectExcept returns a list of its own, so Hide may remove cells from the marker during the
    // loop.
    for (const FCell2& cell : _marker.CollectExcept(cells)) Hide(cell);
}

// An empty cell has only ground and was never announced as shown, so it goes at once and without
// events. One that is invisible already is left alone, or its time would start again.
void CellStorage::Hide(const FCell2& cell) {
    const std::optional<CellState> state = _marker.TryGetState(cell);
    if (state == CellState::Visible) {
        _events.BeforeCellHide(cell);
        _visibility.Hide(cell);
        _marker.MarkAsInvisible(cell);
    } else if (state == CellState::Empty) {
        _visibility.Destroy(cell);
        _marker.Remove(cell);
    }
}

void CellStorage::Destroy(const FCell2& cell) {
    // Listeners are told first, while the cell's objects still exist.
    _events.BeforeCellDestroy(cell);
    _visibility.Destroy(cell);
    _marker.Remove(cell);
}

void CellStorage::DestroyGarbage() {
    if (const std::optional<FCell2> cell = _marker.TryCollectGarbage()) Destroy(*cell);
}

}
