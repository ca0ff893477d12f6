#pragma once

#include <cstdint>
#include <memory>
#include <optional>

#include "Base/Types/BuildingType.h"
#include "Engine/Core/Event.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// What a touch of the village changes: its buildings, or one kind of tiles.
enum class EditModeType { VillageEditMode, RoadEditMode, SiteTileEditMode };

// What the player paints with.
struct SelectedTileSet {
    VillageEditType Type{};
    // 0 is the eraser.
    std::uint8_t Index = 0;

    bool operator==(const SelectedTileSet&) const = default;
};

// What happens in an edit of the village.
struct VillageEditModeEventBus : Object {
    using Segment = const std::shared_ptr<SegmentProxy>&;

    // A building was taken into the hand, and left it again: put down, put back or stored. The steps of the history
    // that listeners add to the end belong to that of the building.
    Event<Segment> OnBeginEditSegment, OnEndEditSegment;
    // It was moved or turned, and is still in the hand.
    Event<> OnMoveSegment;
    Event<> AfterAnyChange;
    Event<Segment> OnUndo, OnRedo;
    // Which tiles there are to choose from, at the beginning as well.
    Event<VillageEditType> OnSelectTileList;
    // Nothing once the player has put the brush away.
    Event<const std::optional<SelectedTileSet>&> OnTileSelect;
    Event<EditModeType> AfterModeChange;
    // All editors write down what they have changed.
    Event<> OnSaveRequested;
    Event<> OnOpenAttractionStorage, OnCloseAttractionStorage;
};

// One of the three that share the screen. Only the one between OnEnter and OnExit hears the player's fingers.
struct IVillageEditor {
    virtual ~IVillageEditor() = default;
    virtual void OnEnter() = 0;
    virtual void OnExit() = 0;
    // Writes down what it has changed. A building in the hand goes back first.
    virtual void Save() = 0;
};

struct IVillageEditModeStarter {
    virtual ~IVillageEditModeStarter() = default;
    virtual Task<> StartAsync() = 0;
    // With that building in the hand.
    virtual Task<> StartAsync(SegmentGuid segmentGuid) = 0;
    virtual Task<> StartAsync(VillageEditType villageEditType) = 0;
};

}
