/*
 * Merges the steps of a group where it can, and captures where a building stands before and after
 * a move.
 */
#include "Features/VillageEdit/History/EditCommands.h"

#include "Features/VillageEdit/Editing/SegmentProxy.h"

namespace Nimb::Game {

void EditGroupCommand::Add(EditCommandPointer command) {
    // Only the last step is asked, which keeps the order: road, site, road stays three.
    auto* last = Commands.empty() ? nullptr : dynamic_cast<IAppendableEditCommand*>(Commands.back().get());
    if (!last || !last->TryAppend(*command)) Commands.push_back(std::move(command));
}

// Before reads the member, as the parameter has been moved from by then.
SegmentPlacementEditCommand::SegmentPlacementEditCommand(std::shared_ptr<SegmentProxy> segment)
    : Segment(std::move(segment)), Before(Segment->Placement()) {}

void SegmentPlacementEditCommand::Capture() { After = Segment->Placement(); }

}
