/*
 * Carries structures and building blueprints between the game and the server. A structure goes out
 * as one message per block, while a blueprint packs the blocks of each step into LZ4 bytes beside
 * the autoplay flag of the step. Reading a blueprint unpacks the steps in the order in which they
 * were sent. The reward types share one table for both directions.
 */
#include "Model/Records/Wire/Blueprints.h"

#include "Base/Records/BuildingBlueprint.h"
#include "Model/Records/Wire/EnumPairs.h"
#include "Model/Records/Wire/Places.h"
#include "Protocol/Codecs.h"
#include "Protocol/Entities/Blueprint.pb.h"
#include "Protocol/Entities/Structure.pb.h"

namespace Nimb::Model {

namespace {

constexpr std::pair<BlueprintRewardType, Protocol::ProtoBlueprintRewardType> blueprintRewardTypes[] = {
    {BlueprintRewardType::Registration, Protocol::BlueprintRegistration},
    {BlueprintRewardType::SellReward, Protocol::BlueprintSellReward},
    {BlueprintRewardType::GradeUp, Protocol::BlueprintGradeUp},
};

}

Protocol::Structure Marshal(const StructureModel& structure) {
    Protocol::Structure message;
    for (const BlockNode& block : structure) *message.add_blocks() = Marshal(block);
    return message;
}

Protocol::Block Marshal(const BlockNode& block) {
    Protocol::Block message;
    message.set_key(block.BlockKey.GetValue());
    *message.mutable_pos() = Marshal(block.Placement.Pos);
    // The rotation travels as the enum's own number, without a table, so renumbering that enum
    // changes what is sent.
    message.set_rot(static_cast<int>(block.Placement.Rot));
    return message;
}

Protocol::ProtoBlueprint Marshal(const BuildingBlueprint& blueprint) {
    Protocol::ProtoBlueprint message;
    for (const BuildingBlueprint::Step& step : blueprint) {
        Protocol::ProtoBlueprintStep& added = *message.add_steps();
        added.set_autoplay(step.AutoPlay);
        // The codec takes a whole structure, so the nodes of the step are wrapped in one first.
        added.set_stepblockbytes(Protocol::StructureCodec::EncodeToLZ4(StructureModel(step.BlockNodes)));
    }
    return message;
}

BuildingBlueprint Unmarshal(const Protocol::ProtoBlueprint& blueprint) {
    BuildingBlueprint result;
    for (const auto& step : blueprint.steps()) {
        // Kept in a variable because both iterators below must come from the same living object.
        const StructureModel structure = Protocol::StructureCodec::DecodeFromLZ4(step.stepblockbytes());
        result.Steps.push_back({{structure.begin(), structure.end()}, step.autoplay()});
    }
    return result;
}

Protocol::ProtoBlueprintRewardType Marshal(BlueprintRewardType type) {
    return ToTheirs(blueprintRewardTypes, type, "proto");
}
BlueprintRewardType Unmarshal(Protocol::ProtoBlueprintRewardType type) {
    return ToOwn(blueprintRewardTypes, type, "proto");
}

}
