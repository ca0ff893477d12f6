#pragma once

#include <functional>

#include "Base/Types/BlockKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// The screen around a list of blocks binds itself as this in the container from which the cells come.
struct IBlockListCellClickHandler {
    virtual ~IBlockListCellClickHandler() = default;
    virtual void HandleOnClickBlock(BlockKey blockKey) = 0;
};

// Tells the screen around a cell, or else whoever has filled it, that it was tapped.
class BlockListCellClickActionBehaviour : public Component {
public:
    Base::BlockKey BlockKey;

    void SetOnClickListener(std::function<void(Base::BlockKey)> onClick) { _onClick = std::move(onClick); }
    void HandleOnClick();
    static void Describe(ComponentRecord<BlockListCellClickActionBehaviour>& record);

private:
    Optional<IBlockListCellClickHandler> _blockListCellClickHandler;
    std::function<void(Base::BlockKey)> _onClick;
};

}
