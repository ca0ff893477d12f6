/*
 * Answers a click on a block: one that the repo knows is selected alone, while a negative index,
 * as for a wall, leads to TryDeselect instead.
 */
#include "Features/BuildMode/PipoPlacement/Session/PlacePipoActionMode.h"

#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementRepo.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"

namespace Nimb::Game {

void PlacePipoActionMode::HandleBlockClickedSignal(const BlockClickedSignal& signal) {
    const bool isMannequin = _repo.IndexOf(_getter.GetBlockComponent(signal.BlockModel).BlockId) >= 0;
    isMannequin ? Select(signal.BlockModel, &BlockSelection::SelectSingle) : TryDeselect();
}

}
