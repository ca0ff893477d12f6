#pragma once

#include <functional>

#include "Base/Records/StructureModel.h"
#include "Engine/Core/Dictionary.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// Replacements stand in buildings for special blocks that their player lacks.
enum class AltBlocks { Stay, CountAsSpecial };

// Tells apart the normal and the special blocks of a building, in the order in which they first occur.
class StructureBlockTypeAnalyzeService : public Object {
public:
    using Blocks = std::vector<BlockKeyAndAmount>;
    struct BlockInfos {
        Blocks Normal, Special;
    };

    explicit StructureBlockTypeAnalyzeService(const BlockDetailTable& blocks);

    Blocks GetSpecialBlockInfo(const StructureModel& structure) const;
    Blocks GetNormalBlockInfo(const StructureModel& structure) const;
    BlockInfos GetBlockInfos(const StructureModel& structure, AltBlocks altBlocks) const;
    static Blocks GetBlockInfo(const StructureModel& structure, const std::function<bool(BlockKey)>& predicate);

private:
    const BlockDetailTable& _blocks;
    Dictionary<BlockKey, BlockKey> _specialByAlt;
};

}
