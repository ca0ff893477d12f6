/*
 * Declares the service that moves an attraction of the edited village into the storage of the
 * edit. Check answers whether that is possible and gives a reason when it is not, while
 * PrepareAsync reports its outcome as a bool. Both are tasks, because the player may have to
 * answer a popup in between. Callers work with the interface; the class behind it keeps references
 * to the objects of the edit.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/VillageEdit/Fwd.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Popups/Fwd.h"
#include "Model/Records/Fwd.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {
class AttractionNameRepo;
}

namespace Nimb::Game {

// Why an attraction stays where it is. Exit means that the edit has ended instead.
enum class ImpossibleReason { StorageIsFull, SignatureSegment, MannequinExists, Exit };

struct IAttractionArchivePrepareService {
    // Read IsPossible first. Reason is value-initialized, so it equals StorageIsFull, the first
    // enumerator, even in an answer that says yes.
    struct Answer {
        bool IsPossible = false;
        // Only when it is not possible.
        ImpossibleReason Reason{};
    };

    virtual ~IAttractionArchivePrepareService() = default;
    // Asks the player first when mannequins stand there.
    virtual Task<Answer> Check(SegmentGuid segmentGuid) = 0;
    // Puts it into the storage of the edit, as a step of the history.
    virtual Task<bool> PrepareAsync(SegmentGuid segmentGuid) = 0;
};

class AttractionArchivePrepareService : public Object, public IAttractionArchivePrepareService {
public:
    using Interfaces = Types<IAttractionArchivePrepareService>;

    // Bundles what belongs to one edit, so that the constructor takes it as one argument. As it
    // consists of references, it can be copied but not assigned.
    struct Edit {
        VillageEditModeArchiveAttractionRecordRepo& Storage;
        const ISegmentProxyProvider& Proxies;
        VillageEditResultStore& Results;
        EditHistory& History;
        const VillageEditModeEventBus& Events;
        IVillageEditResultApplier& ResultApplier;
    };

    AttractionArchivePrepareService(const Edit& edit, const VillageRecord& village,
                                    const AttractionBuildingTable& attractionBuildingTable,
                                    Network::AttractionNameRepo& attractionNameRepo, const IClock& clock,
                                    CommonPopupOpener& commonPopupOpener, Optional<IBuildModeStarter> buildModeStarter)
        : _edit(edit),
          _village(village),
          _attractionBuildingTable(attractionBuildingTable),
          _attractionNameRepo(attractionNameRepo),
          _clock(clock),
          _commonPopupOpener(commonPopupOpener),
          _buildModeStarter(buildModeStarter) {}

    Task<Answer> Check(SegmentGuid segmentGuid) override;
    Task<bool> PrepareAsync(SegmentGuid segmentGuid) override;
    // Not part of the interface, so a caller needs the class itself to reach it.
    Task<ArchivedAttractionInfo> CreateArchivedAttractionInfoAsync(SegmentGuid segmentGuid);

private:
    bool HasMannequins(SegmentGuid segmentGuid) const;
    Task<ImpossibleReason> AskEvacuateAsync(SegmentGuid segmentGuid);
    Task<std::shared_ptr<ArchivedAttractionRecord>> GetRecordAsync(SegmentGuid segmentGuid);
    void Archive(const std::shared_ptr<ArchivedAttractionRecord>& record);

    // A copy of the struct, but not of what it refers to: those objects have to outlive the
    // service.
    const Edit _edit;
    const VillageRecord& _village;
    const AttractionBuildingTable& _attractionBuildingTable;
    Network::AttractionNameRepo& _attractionNameRepo;
    const IClock& _clock;
    CommonPopupOpener& _commonPopupOpener;
    // May be absent, so test it before use.
    const Optional<IBuildModeStarter> _buildModeStarter;
};

}
