#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Base/Geometry/Ground.h"
#include "Base/Geometry/Plane.h"
#include "Base/Types/Amounts.h"
#include "Features/VillageEdit/Fwd.h"
#include "World/Core/SegmentPlacement.h"

// The steps of an edit. They hold data only: whoever owns a kind of step registers with the history how it is undone.
namespace Nimb::Game {

struct IEditCommand {
    virtual ~IEditCommand() = default;
};
using EditCommandPointer = std::shared_ptr<IEditCommand>;

struct IAppendableEditCommand : IEditCommand {
    // False for one of another kind, which then stands alone.
    virtual bool TryAppend(const IEditCommand& other) = 0;
};

// Several that are undone as one.
struct EditGroupCommand : IEditCommand {
    std::vector<EditCommandPointer> Commands;
    void Add(EditCommandPointer command);
};

struct TileEditCommand {
    CChunk2 Position;
    // 0 for none.
    std::uint8_t PrevTileSet = 0, NextTileSet = 0;
};

template <class Self>
struct TileEditGroupCommand : IAppendableEditCommand {
    std::vector<TileEditCommand> Commands;

    void Add(const CChunk2& position, std::uint8_t previous, std::uint8_t next) {
        Commands.push_back({position, previous, next});
    }
    bool TryAppend(const IEditCommand& other) override {
        const auto* same = dynamic_cast<const Self*>(&other);
        if (same) Commands.insert(Commands.end(), same->Commands.begin(), same->Commands.end());
        return same;
    }
};
struct RoadTileEditGroupCommand : TileEditGroupCommand<RoadTileEditGroupCommand> {};
struct SiteTileEditGroupCommand : TileEditGroupCommand<SiteTileEditGroupCommand> {};

struct SegmentPlacementEditCommand : IEditCommand {
    std::shared_ptr<SegmentProxy> Segment;
    ScenePlacement Before, After;

    // From where the building stands now.
    explicit SegmentPlacementEditCommand(std::shared_ptr<SegmentProxy> segment);
    void Capture();
    bool HasChanged() const { return Before != After; }
};

// Unlike the commands of the same names without "Edit", these change no record of the player's.
struct ArchiveAttractionEditCommand : IEditCommand {
    std::shared_ptr<SegmentProxy> Segment;
    std::shared_ptr<Model::ArchivedAttractionRecord> ArchivedAttractionRecord;
    // Where the edit had put it before.
    std::optional<ScenePlacement> ChangedPlacement;
};
struct PlaceArchivedAttractionEditCommand : IEditCommand {
    std::shared_ptr<SegmentProxy> Segment;
    std::shared_ptr<Model::ArchivedAttractionRecord> ArchivedAttractionRecord;
};
struct DeleteArchivedAttractionEditCommand : IEditCommand {
    std::shared_ptr<Model::ArchivedAttractionRecord> DeletedAttraction;
    BlockPiece SellPrice;
};

}
