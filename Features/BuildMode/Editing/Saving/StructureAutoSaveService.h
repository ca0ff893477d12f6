#pragma once

#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"

namespace Nimb::Data {
class AttractionAutoSaveRegistry;
}

namespace Nimb::Game {

struct IGameModeExit;

// Keeps the draft of one building on the device, and offers it when the player comes back to it.
class StructureAutoSaveService : public Object, public IStructureAutoSaveService {
public:
    using Interfaces = Types<IStructureAutoSaveService>;

    StructureAutoSaveService(Container& container, AttractionAutoSaveRegistry& drafts,
                             IBuildModeBlockInventory& inventory, const WalletRecord& wallet,
                             BuildModeQuestions& questions, const BlockRichTable& blocks, IGameModeExit& gameModeExit,
                             BuildModeModel& model, SegmentGuid segment)
        : _container(container),
          _drafts(drafts),
          _inventory(inventory),
          _wallet(wallet),
          _questions(questions),
          _blocks(blocks),
          _gameModeExit(gameModeExit),
          _model(model),
          _segment(segment) {}

    Task<> TryLoadAutoSavedStructure(StructureModel originalStructure) override;
    bool AutoSaveStructure(const StructureModel& structure) override;
    void DeleteAutoSavedStructure() override;

private:
    // What the player lacks to have the draft instead of the original.
    struct Missing {
        std::vector<BlockKeyAndAmount> SpecialBlocks;
        // All that the draft costs, or zero.
        BlockPiece Pieces;
    };

    Missing FindMissing(const StructureModel& draft, const StructureModel& original) const;
    Task<> TellMissingAsync(Missing missing, StructureModel original);
    Task<> OfferAsync(StructureModel draft);

    Container& _container;
    AttractionAutoSaveRegistry& _drafts;
    IBuildModeBlockInventory& _inventory;
    const WalletRecord& _wallet;
    BuildModeQuestions& _questions;
    const BlockRichTable& _blocks;
    IGameModeExit& _gameModeExit;
    BuildModeModel& _model;
    const SegmentGuid _segment;
    // The player is on his way out, and needs no draft any more.
    bool _isDone = false;
};

}
