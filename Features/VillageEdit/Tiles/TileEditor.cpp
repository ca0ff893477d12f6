/*
 * Turns taps and strokes into painted or erased tiles and keeps the grid in step with the current
 * mode. OnEnter takes over gestures, transparency and occupancy updates, and OnExit gives them
 * back. SelectTile picks the mode, SetMode stores it and rebuilds the grid, and gestures pass a
 * filter before PaintAudibly hands them to the subclass's Paint.
 */
#include "Features/VillageEdit/Tiles/TileEditor.h"

#include <algorithm>

#include "Engine/Tasks/FrameTime.h"
#include "Features/VillageEdit/Editing/Effects/CustomWorldTransparencyService.h"
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Tiles/SiteTileGridDrawer.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Game {

namespace {

// A fast stroke would rattle otherwise.
constexpr double secondsBetweenSounds = 1.0 / 12;

}

void TileEditor::OnEnter() {
    _tools.Gestures.SetHandler(*this);
    _tools.Transparency.Activate(_faded);
    // Nothing is subscribed yet, so the rectangles are brought up to date here once; later changes
    // come through UpdateOccupancy.
    _tools.Chunks.UpdateOccupiedRects();
    _occupancyUpdates = _tools.Occupancy.OnUpdate.Subscribe([this] { UpdateOccupancy(); });
}

void TileEditor::OnExit() {
    _tools.Gestures.UnsetHandler();
    _tools.Transparency.Deactivate();
    // None destroys the grid, and an occupancy update that still came before the next line would
    // only do the same again.
    SetMode(RoadEditModeType::None);
    _occupancyUpdates.Dispose();
}

void TileEditor::SelectTile(std::uint8_t tileSet) {
    _currentTileSet = tileSet;
    SetMode(tileSet == 0 ? RoadEditModeType::Delete : RoadEditModeType::Add);
}

void TileEditor::SetMode(RoadEditModeType mode) {
    _currentMode = mode;
    switch (mode) {
        case RoadEditModeType::None: return _tools.Grid.DestroyAllGrid();
        case RoadEditModeType::Add:
            // The grid leaves out chunks that already have a tile, yet a tap or stroke there still
            // reaches Paint.
            return _tools.Grid.ResetGrid(GridTileType::Addable, [this](const CChunk2& chunk) {
                return IsPaintable(chunk) && !ContainsTile(chunk);
            });
        case RoadEditModeType::Delete:
            return _tools.Grid.ResetGrid(GridTileType::Deletable, [this](const CChunk2& chunk) {
                return _tools.Chunks.IsVacant(chunk) && ContainsTile(chunk);
            });
    }
    // Every named mode has returned by now, so only a value outside the enum gets here.
    throw ArgumentOutOfRangeException("mode");
}

void TileEditor::UpdateOccupancy() {
    _tools.Chunks.UpdateOccupiedRects();
    // Setting the same mode again rebuilds the grid, which has to follow the new rectangles and
    // not precede them.
    SetMode(_currentMode);
}

bool TileEditor::IsEditableChunk(const CChunk2& chunk) const {
    // Many a road begins at a door, where the finger is over a building.
    return IsAdding() ? _tools.Chunks.IsEditable(chunk) : ContainsTile(chunk);
}

void TileEditor::OnDrag(std::span<const CChunk2> chunks) {
    std::vector<CChunk2> paintable(chunks.begin(), chunks.end());
    std::erase_if(paintable, [this](const CChunk2& chunk) { return !IsPaintable(chunk); });
    if (!paintable.empty()) PaintAudibly(paintable);
}

void TileEditor::OnTap(const CChunk2& chunk) {
    if (IsAdding() ? IsPaintable(chunk) : ContainsTile(chunk)) PaintAudibly({&chunk, 1});
}

void TileEditor::PaintAudibly(std::span<const CChunk2> chunks) {
    if (!Paint(_currentTileSet, chunks)) return;
    const double now = Time::UnscaledNow();
    // Only the sound is held back, never the painting. After a sound at 10.00 s, a change at 10.05
    // stays silent and one at 10.09 is heard. Silent changes leave _lastSoundTime alone, so a long
    // stroke keeps sounding.
    if (now - _lastSoundTime < secondsBetweenSounds) return;
    _lastSoundTime = now;
    _tools.Sounds.PlayOneShot(SoundOf(_currentTileSet));
}

}
