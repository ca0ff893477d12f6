/*
 * Turns structures and blueprints from their file records into the models used in memory, and
 * blueprints back again. The Describe methods tell the record code which fields a file has, and
 * the Unmarshal methods then build the models from the filled records. Both kinds of Unmarshal get
 * their blocks through ReadBlocks, which chooses between the plain and the packed form. Blueprints
 * are marshalled with plain blocks.
 */
#include "Base/Records/StructureFiles.h"

#include "Engine/Core/Base64.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

namespace {

// Write dereferences the value without looking, so there must be bytes when it is called.
struct Base64Form {
    static void Read(JsonReader& reader, OptionalBytes& value) { value = Base64::Decode(reader.ReadText()); }
    static void Write(JsonWriter& writer, const OptionalBytes& value) { writer.WriteText(Base64::Encode(*value)); }
};

// Presence decides, not content: an empty plain list is a valid structure without blocks, and
// packed bytes win even over a longer plain list.
std::vector<BlockNode> ReadBlocks(const OptionalBytes& bytes, const OptionalBlocks& blocks) {
    if (!bytes && !blocks) throw ArgumentNullException("The file holds no blocks.");
    if (!bytes) return *blocks;
    const std::vector<SegmentBlock> records = SegmentBlock::FromBytes(*bytes);
    return {records.begin(), records.end()};
}

}

void SegmentConstraint::Describe(Record<SegmentConstraint>& record) {
    using Self = SegmentConstraint;
    record.Fields<&Self::GridWidth, &Self::GridLength, &Self::HeightLimit, &Self::BlockVertexMax>();
}

void MetaPoco::Describe(Record<MetaPoco>& record) { record.Fields<&MetaPoco::SegmentLayout>(); }

// Meta does not go into the model, so whoever needs the limits must take them from the record.
StructureModel StructureModelSerde::Unmarshal() const { return StructureModel(ReadBlocks(BlockBytes, Blocks)); }

void StructureModelSerde::Describe(Record<StructureModelSerde>& record) {
    using Self = StructureModelSerde;
    record.Fields<&Self::Meta, &Self::Blocks>();
    record.Field<&Self::BlockBytes>().As<Base64Form>();
}

// The middle value leaves the packed bytes out. A false AutoPlay is left empty too, and Unmarshal
// turns the missing value back into false.
BuildingBlueprintSerde::Step BuildingBlueprintSerde::Step::Marshal(const BuildingBlueprint::Step& step) {
    return {step.BlockNodes, std::nullopt, step.AutoPlay ? std::optional(true) : std::nullopt};
}

BuildingBlueprint::Step BuildingBlueprintSerde::Step::Unmarshal() const {
    return {ReadBlocks(BlockBytes, BlockNodes), AutoPlay.value_or(false)};
}

void BuildingBlueprintSerde::Step::Describe(Record<Step>& record) {
    using Self = Step;
    record.Fields<&Self::BlockNodes>();
    record.Field<&Self::BlockBytes>().As<Base64Form>();
    record.Fields<&Self::AutoPlay>();
}

BuildingBlueprintSerde BuildingBlueprint::MarshalToPoco() const {
    BuildingBlueprintSerde file{BuildingTemplate, Count(), {}};
    for (const Step& step : Steps) file.Steps.push_back(BuildingBlueprintSerde::Step::Marshal(step));
    return file;
}

// Length is not consulted: the list of steps alone decides how many there are, even if the number
// in the file differs.
BuildingBlueprint BuildingBlueprintSerde::Unmarshal() const {
    BuildingBlueprint blueprint{BuildingTemplate, {}};
    for (const Step& step : Steps) blueprint.Steps.push_back(step.Unmarshal());
    return blueprint;
}

void BuildingBlueprintSerde::Describe(Record<BuildingBlueprintSerde>& record) {
    using Self = BuildingBlueprintSerde;
    record.Fields<&Self::BuildingTemplate, &Self::Length, &Self::Steps>();
}

void MannequinNodeSerde::Describe(Record<MannequinNodeSerde>& record) {
    using Self = MannequinNodeSerde;
    record.Fields<&Self::BlockKey, &Self::Placement, &Self::Pose>();
}

void MannequinModelSerde::Describe(Record<MannequinModelSerde>& record) {
    record.Fields<&MannequinModelSerde::Blocks>();
}

}
