/*
 * Declares the editor that road and ground painting share, and the tools it works with. The base
 * class owns the mode, the chosen tile set and the pace of sounds, while subclasses decide through
 * the pure virtual methods where tiles are, where they may go and how they are painted. Work runs
 * between OnEnter and OnExit, with SelectTile choosing what gestures do.
 */
#pragma once

#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Features/VillageEdit/Saving/ResultStores.h"
#include "Features/VillageEdit/Tiles/EditableTileChunks.h"
#include "Features/VillageEdit/Tiles/TileEditModeGestureListener.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Game {

class SiteTileGridDrawer;
class TilePainter;
enum class RoamingWorldTransparencyOption;

enum class RoadEditModeType { None, Add, Delete };

// What both kinds of tiles are painted with.
struct TileEditTools {
    // The tools are references, so whatever they refer to must outlive this struct and the editors
    // that use it.
    TileEditModeGestureListener& Gestures;
    TilePainter& Painter;
    SiteTileGridDrawer& Grid;
    EditableTileChunks& Chunks;
    SegmentOccupancyModel& Occupancy;
    TileEditResultStore& Results;
    Framework::ISoundPlayer& Sounds;
    PaintedWorldTransparencyService& Transparency;
};

// Paints and erases with taps and strokes while it has the fingers.
class TileEditor : public Object, public IVillageEditor, public ITileEditGestureHandler {
public:
    void OnEnter() override;
    void OnExit() override;
    // 0 is the eraser.
    void SelectTile(std::uint8_t tileSet);

    bool IsEditableChunk(const CChunk2& chunk) const override;
    void OnDrag(std::span<const CChunk2> chunks) override;
    // Nothing is left to do at the end of a stroke, as OnDrag has painted along the way.
    void OnDragCompleted(const CChunk2&) override {}
    void OnTap(const CChunk2& chunk) override;

protected:
    TileEditor(TileEditTools& tools, RoamingWorldTransparencyOption faded) : _tools(tools), _faded(faded) {}

    virtual bool ContainsTile(const CChunk2& chunk) const = 0;
    // Whether strokes leave anything there.
    virtual bool IsPaintable(const CChunk2& chunk) const = 0;
    // False when nothing has changed.
    virtual bool Paint(std::uint8_t tileSet, std::span<const CChunk2> chunks) = 0;
    // Asked only after Paint has returned true, and with 0 when the eraser is in use.
    virtual Guid SoundOf(std::uint8_t tileSet) const = 0;

    bool IsAdding() const { return _currentMode == RoadEditModeType::Add; }
    std::uint8_t CurrentTileSet() const { return _currentTileSet; }

    // Kept by reference and not copied, so the struct itself must outlive the editor.
    TileEditTools& _tools;

private:
    void SetMode(RoadEditModeType mode);
    void UpdateOccupancy();
    void PaintAudibly(std::span<const CChunk2> chunks);

    const RoamingWorldTransparencyOption _faded;
    // Stays None until SelectTile is called, and OnExit sets it back while _currentTileSet keeps
    // its value.
    RoadEditModeType _currentMode = RoadEditModeType::None;
    std::uint8_t _currentTileSet = 0;
    double _lastSoundTime = 0;
    Subscription _occupancyUpdates;
};

}
