/*
 * Passes a tap on a cell, with the block key stored there, to a single receiver, or logs an error
 * if there is none.
 */
#include "Game/Previews/Lists/BlockListCellClickActionBehaviour.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<BlockListCellClickActionBehaviour> registeredBlockListCellClickActionBehaviour;
}

void BlockListCellClickActionBehaviour::HandleOnClick() {
    // The injected handler goes first; a listener set on the cell is not called then.
    if (_blockListCellClickHandler) {
        _blockListCellClickHandler->HandleOnClickBlock(BlockKey);
    } else if (_onClick) {
        _onClick(BlockKey);
    } else {
        DebugLogger("BlockListCellClickActionBehaviour").Error("블록 클릭이 핸들링되지 않았습니다.");
    }
}

void BlockListCellClickActionBehaviour::Describe(ComponentRecord<BlockListCellClickActionBehaviour>& record) {
    using Self = BlockListCellClickActionBehaviour;
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_blockListCellClickHandler>();
}

}
