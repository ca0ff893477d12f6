/*
 * Turns buildings from messages and saves into block structures and back, decides which blocks a
 * building shows, and settles what a change of blocks costs. A segment shows its own compressed
 * blocks if it is marked as modified or has level 0, and otherwise the template of its kind and
 * level. Setting blocks and repairing damaged ones therefore keep the mark and the bytes in step.
 * Payment splits a structure into special blocks, counted by key, and all others, valued in block
 * pieces, so that no block is paid for twice.
 */
#include "Server/Players/Structures.h"

#include <algorithm>
#include <map>

#include "Base/Records/StructureModelConverter.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Entities/Blueprint.pb.h"
#include "Entities/Segment.pb.h"
#include "Entities/Structure.pb.h"
#include "Features/BuildMode/Steps/Substeps.h"
#include "Protocol/Codecs.h"
#include "Protocol/Compression.h"
#include "Saves.pb.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"

namespace Nimb::Server::Structures {

namespace {

// Empty for buildings that look as their builder likes.
std::string TemplateOf(const GameRules& rules, const Protocol::ProtoSegment& segment) {
    // Kind and level are spread over eight tables, which this joins so that one key finds the
    // template.
    const Data::BuildingTable buildings(
        rules.Get<Data::SpecialBuildingTable>(), rules.Get<Data::ResidenceBuildingTable>(),
        rules.Get<Data::ShopBuildingTable>(), rules.Get<Data::AttractionBuildingTable>(),
        rules.Get<Data::SpecialBuildingLevelTable>(), rules.Get<Data::ResidenceLevelTable>(),
        rules.Get<Data::ShopLevelTable>(), rules.Get<Data::AttractionLevelTable>());
    const BuildingLevelKey level(BuildingKey(segment.buildingkey()), Level(segment.level()));
    return buildings[level].BuildingTemplate.value_or("");
}

// Keeps the order of the blocks. The predicate gets a block's entry in the detail table, not the
// placed block.
StructureModel Select(const GameRules& rules, const StructureModel& structure, auto matches) {
    const auto& blocks = rules.Get<Data::BlockDetailTable>();
    std::vector<BlockNode> selected;
    std::ranges::copy_if(structure, std::back_inserter(selected),
                         [&](const BlockNode& node) { return matches(blocks[node.BlockKey]); });
    return StructureModel(std::move(selected));
}

}

StructureModel Of(const Protocol::Structure& message) {
    std::vector<BlockNode> blocks;
    for (const Protocol::Block& block : message.blocks()) {
        // The message's y goes last, after x and z. In plain order the building would lie on its
        // side.
        const BlockCoord3 place(block.pos().x(), block.pos().z(), block.pos().y());
        blocks.emplace_back(BlockKey(block.key()),
                            BlockPlacement(place, static_cast<PackedFixedRotation>(block.rot())));
    }
    return StructureModel(std::move(blocks));
}

StructureModel Of(const Protocol::ProtoBlueprint& blueprint) { return StepsOf(blueprint).GetStructure(); }

// Each step is compressed on its own and stays apart from the others, as PriceOfRest needs the
// borders between steps to count what is left.
BuildingBlueprint StepsOf(const Protocol::ProtoBlueprint& blueprint) {
    BuildingBlueprint steps;
    for (const Protocol::ProtoBlueprintStep& step : blueprint.steps()) {
        const StructureModel blocks = Protocol::StructureCodec::DecodeFromLZ4(step.stepblockbytes());
        steps.Steps.push_back({{blocks.begin(), blocks.end()}, step.autoplay()});
    }
    return steps;
}

StructureModel Of(const Protocol::ProtoSegment& segment) {
    return Protocol::StructureCodec::DecodeFromLZ4(segment.blockbytes());
}

StructureModel Standing(const GameRules& rules, const Protocol::ProtoSegment& segment) {
    // At level 0 the building's own blocks count even without the mark, so the template is asked
    // for only from level 1 on.
    if (segment.blockmodified() || segment.level() == 0) return Of(segment);
    const std::string shape = TemplateOf(rules, segment);
    return shape.empty() ? StructureModel() : rules.Structure(shape);
}

void Set(Protocol::ProtoSegment& segment, const StructureModel& structure) {
    // Without the mark, Standing would pass over these bytes and show the template for any level
    // above 0.
    segment.set_blockmodified(true);
    segment.set_blockbytes(Protocol::StructureCodec::EncodeToLZ4(structure));
}

namespace {

// Empty bytes count as readable, since they merely mean that nothing is there. Otherwise this
// tries the decompression and does not decode the blocks.
bool IsReadable(const std::string& compressed) { return compressed.empty() || Protocol::TryDecompress(compressed); }

}

bool AreReadable(const Saves::Player& player) {
    const Protocol::ProtoVillageDetail& village = player.world().villagedetailinfo();
    return IsReadable(village.roadbytes()) && IsReadable(village.sitetilebytes()) &&
           std::ranges::all_of(village.segments(), &IsReadable, &Protocol::ProtoSegment::blockbytes);
}

void RenewUnreadable(Saves::Player& player, const GameRules& rules) {
    Protocol::ProtoVillageDetail& village = *player.mutable_world()->mutable_villagedetailinfo();
    if (!IsReadable(village.roadbytes())) village.clear_roadbytes();
    if (!IsReadable(village.sitetilebytes())) village.clear_sitetilebytes();
    for (Protocol::ProtoSegment& segment : *village.mutable_segments()) {
        if (IsReadable(segment.blockbytes())) continue;
        // The mark has to follow the cleared bytes. With a template it becomes false and Standing
        // shows the template; without one it becomes true and Standing reads the empty bytes. At
        // level 0 it stays as it was, since Standing does not depend on it there.
        segment.clear_blockbytes();
        if (segment.level() > 0) segment.set_blockmodified(TemplateOf(rules, segment).empty());
    }
}

StructureModel WithOriginals(const GameRules& rules, const StructureModel& structure) {
    return Data::ReplacementBlockTable(rules.Get<Data::BlockDetailTable>())
        .CreateStructureWithOriginalBlocks(structure);
}

// Together with OtherBlocksOf this splits a structure without overlap or remainder, as both ask
// the same question with opposite answers.
StructureModel SpecialBlocksOf(const GameRules& rules, const StructureModel& structure) {
    return Select(rules, structure, [](const auto& block) { return block.IsSpecialBlock(); });
}

StructureModel OtherBlocksOf(const GameRules& rules, const StructureModel& structure) {
    return Select(rules, structure, [](const auto& block) { return !block.IsSpecialBlock(); });
}

BlockPiece WorthOf(const GameRules& rules, const StructureModel& structure) {
    const auto& blocks = rules.Get<Data::BlockDetailTable>();
    return Data::BlockPiecePriceTable(blocks, Data::ReplacementBlockTable(blocks)).Sum(structure);
}

Crystal PriceOfRest(const GameRules& rules, const BuildingBlueprint& blueprint, const StructureModel& built,
                    const std::optional<Data::BuildTutorialModeSettings>& settings) {
    // Without these settings there is no price for skipping, and the blueprint is not looked at.
    if (!settings) return Crystal::Zero;
    const int most = rules.Get<Data::GeneralSettings>().BuildMode.MaxBlockPerSubstep;
    // Replacements are turned back into originals before the comparison with the blueprint. With 5
    // substeps left at 2 crystals each, the price is 10.
    const int left = Nimb::Game::CountLeftSubsteps(blueprint, WithOriginals(rules, built), most);
    return Crystal(settings->SkipCrystalPricePerSubstep.GetValue() * left);
}

void Pay(Belongings& belongings, const GameRules& rules, const StructureModel& before, const StructureModel& after) {
    PaySpecialBlocks(belongings, rules, before, after);
    PayBlockPieces(belongings, rules, before, after);
}

// Special blocks are left out on both sides, because PaySpecialBlocks accounts for them by count.
// Blocks worth 100 before and 130 after give a change of -30, and the reverse gives 30 back.
void PayBlockPieces(Belongings& belongings, const GameRules& rules, const StructureModel& before,
                    const StructureModel& after) {
    const auto price = [&](const StructureModel& structure) {
        return WorthOf(rules, OtherBlocksOf(rules, structure)).GetValue();
    };
    belongings.Change(Protocol::ProtoCurrencyType::BlockPiece, price(before) - price(after));
}

void PaySpecialBlocks(Belongings& belongings, const GameRules& rules, const StructureModel& before,
                      const StructureModel& after) {
    // Net amount by block key, positive for what returns to the player. Two of a key before and
    // three after leave -1, so one is taken.
    std::map<int, int> amounts;
    const auto count = [&](const StructureModel& structure, int direction) {
        for (const BlockNode& node : SpecialBlocksOf(rules, structure)) {
            amounts[node.BlockKey.GetValue()] += direction;
        }
    };
    count(before, 1);
    count(after, -1);
    for (const auto& [key, amount] : amounts) {
        // Blocks that were only moved or turned cancel out to 0 and cause no change. The others go
        // out in ascending order of their keys.
        if (amount != 0) belongings.Change(Protocol::SPECIAL_BLOCK, key, amount, Belongings::Source::OwnBuilding);
    }
}

}
