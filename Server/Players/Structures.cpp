#include "Server/Players/Structures.h"

#include <map>

#include "Base/Records/StructureModelConverter.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Entities/Blueprint.pb.h"
#include "Entities/Segment.pb.h"
#include "Entities/Structure.pb.h"
#include "Protocol/Codecs.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"

namespace Nimb::Server::Structures {

StructureModel Of(const Protocol::Structure& message) {
    std::vector<BlockNode> blocks;
    for (const Protocol::Block& block : message.blocks()) {
        const BlockCoord3 place(block.pos().x(), block.pos().z(), block.pos().y());
        blocks.emplace_back(BlockKey(block.key()),
                            BlockPlacement(place, static_cast<PackedFixedRotation>(block.rot())));
    }
    return StructureModel(std::move(blocks));
}

StructureModel Of(const Protocol::ProtoBlueprint& blueprint) {
    std::vector<BlockNode> blocks;
    for (const Protocol::ProtoBlueprintStep& step : blueprint.steps()) {
        const StructureModel part = Protocol::StructureCodec::DecodeFromLZ4(step.stepblockbytes());
        blocks.insert(blocks.end(), part.begin(), part.end());
    }
    return StructureModel(std::move(blocks));
}

StructureModel Of(const Protocol::ProtoSegment& segment) {
    return Protocol::StructureCodec::DecodeFromLZ4(segment.blockbytes());
}

void Set(Protocol::ProtoSegment& segment, const StructureModel& structure) {
    segment.set_blockmodified(true);
    segment.set_blockbytes(Protocol::StructureCodec::EncodeToLZ4(structure));
}

void Pay(Belongings& belongings, const GameRules& rules, const StructureModel& before, const StructureModel& after) {
    const auto& blocks = rules.Get<Data::BlockDetailTable>();
    std::map<int, int> specialBlocks;
    std::int64_t blockPieces = 0;
    const auto count = [&](const StructureModel& structure, int direction) {
        for (const BlockNode& node : structure) {
            const Data::BlockDetailInfo& block = blocks[node.BlockKey];
            if (block.IsSpecialBlock()) {
                specialBlocks[node.BlockKey.GetValue()] += direction;
            } else {
                blockPieces += direction * static_cast<std::int64_t>(block.BlockPiecePrice.GetValue());
            }
        }
    };
    count(before, 1);
    count(after, -1);
    for (const auto& [key, amount] : specialBlocks) {
        if (amount != 0) belongings.Change(Protocol::SPECIAL_BLOCK, key, amount);
    }
    if (blockPieces != 0) belongings.Change(Protocol::ProtoCurrencyType::BlockPiece, blockPieces);
}

}
