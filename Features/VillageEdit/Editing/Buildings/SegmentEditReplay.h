#pragma once

#include <memory>

#include "Base/Types/Amounts.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Framework {
class Alert;
}

namespace Nimb::Game {

struct ArchiveAttractionEditCommand;
struct DeleteArchivedAttractionEditCommand;
struct PlaceArchivedAttractionEditCommand;
struct SegmentPlacementEditCommand;

// Undoes what happened to buildings, and does it again. Whatever the player holds is back in its place by then.
class SegmentEditReplay : public Object {
public:
    // What a step changes.
    struct Edit {
        ISegmentRenderSystem& Scene;
        SegmentOccupancyModel& Occupancy;
        VillageEditResultStore& Results;
        ISegmentProxyProvider& Segments;
        VillageEditModeArchiveAttractionRecordRepo& Storage;
        VillageEditModeEventBus& Events;
        SegmentPutDownVfxManager& Effects;
    };

    SegmentEditReplay(const Edit& edit, EditHistory& history, const VillageRecord& village, DisplayRecordValue& display,
                      Framework::Alert& alert, const BlueprintItemRecordNameProvider& names);

    // Builds it anew in the scene, also one that came out of the storage in this edit.
    void ShowAtPlacement(const SegmentProxy& segment);
    // Out of the storage, for good once the edit is saved.
    void Delete(const DeleteArchivedAttractionEditCommand& command);

private:
    using Segment = const std::shared_ptr<SegmentProxy>&;
    using Attraction = const std::shared_ptr<ArchivedAttractionRecord>&;

    void RegisterStorage(EditHistory& history);
    void MoveTo(Segment segment, const ScenePlacement& placement);
    void PutIntoStorage(Segment segment, Attraction attraction);
    void TakeOutOfStorage(Segment segment, Attraction attraction);
    void UndoArchive(const ArchiveAttractionEditCommand& command);
    void UndoDelete(const DeleteArchivedAttractionEditCommand& command);
    void AddBlockPieces(BlockPiece pieces);
    void Tell(const TextKey& format, const ArchivedAttractionRecord& attraction) const;

    const Edit _edit;
    const VillageRecord& _village;
    DisplayRecordValue& _display;
    Framework::Alert& _alert;
    const BlueprintItemRecordNameProvider& _names;
};

}
