/*
 * Checks structures as sets of blocks, their JSON and packed file forms, and blueprints that build
 * them in steps. A file is first read into a serde object and then unmarshalled; some broken input
 * fails in the first stage and some in the second, with different exceptions. Equality ignores the
 * order of the blocks, which lets the tests compare a structure with one rebuilt in another way.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <random>

#include "Base/Records/StructureFiles.h"
#include "Engine/Core/Base64.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

namespace {

BlockNode Block(int key, int x = 0) { return {BlockKey(key), {{x, 2, 3}, FixedRotation::UpZero.Pack()}}; }

}

// Equal structures must also have equal hash codes, whatever the order of their blocks. Moving one
// block from x 1 to 2, or adding one, makes them differ.
TEST(StructureModel, IsTheSameInAnyOrder) {
    const StructureModel structure({Block(7), Block(3), Block(7, 1)});
    const StructureModel shuffled({Block(7, 1), Block(7), Block(3)});
    EXPECT_EQ(structure, shuffled);
    EXPECT_EQ(structure.GetHashCode(), shuffled.GetHashCode());
    EXPECT_NE(structure, StructureModel({Block(7), Block(3), Block(7, 2)}));
    EXPECT_NE(structure, structure.Concat(std::vector{Block(1)}));
    // Counts blocks by key: the two with key 7 stand at different places but fall into one entry.
    EXPECT_EQ((std::vector<BlockKeyAndAmount>{{BlockKey(7), 2}, {BlockKey(3), 1}}), structure.GetBlockKeyAndAmounts());
    EXPECT_EQ("3", structure.ToString());
    EXPECT_THROW(structure[3], ArgumentOutOfRangeException);
    EXPECT_TRUE(StructureModel::IsNullOrEmpty(StructureModel()) && StructureModel::IsNullOrEmpty(std::nullopt));
}

TEST(StructureModel, IsWrittenAsItsBlocks) {
    const StructureModel structure({Block(7, 1)});
    const std::string text = R"([{"BlockKey":7,"Placement":{"Pos":[1,2,3],"Rot":4}}])";
    EXPECT_EQ(text, Json::Write(structure));
    EXPECT_EQ(structure, Json::Read<StructureModel>(text));
    // A missing rotation is read as 0, which is not the same as the upright rotation used above,
    // written as 4.
    const auto unturned = Json::Read<StructureModel>(R"([{"BlockKey":7,"Placement":{"Pos":[1,2,3]}}])");
    EXPECT_EQ(PackedFixedRotation(0), unturned[0].Placement.Rot);
}

TEST(StructureFiles, PreferPackedBlocks) {
    // Two records of 14 bytes.
    const char* text = R"({"Meta":{"SegmentLayout":{"GridWidth":2}},"Blocks":[],
        "BlockBytes":"BAAAAAMAAgABAAcAAAAEAAAAAwACAAAAAwAAAA=="})";
    // Both forms are present here. The packed bytes win over the empty list, which would otherwise
    // give a structure without blocks.
    const auto file = Json::Read<StructureModelSerde>(text);
    EXPECT_EQ(StructureModel({Block(7, 1), Block(3)}), file.Unmarshal());
    EXPECT_EQ(2, file.Meta->SegmentLayout.GridWidth);
}

TEST(StructureFiles, RefuseBrokenBlocks) {
    const auto read = [](const char* text) { return Json::Read<StructureModelSerde>(text).Unmarshal(); };
    // With neither form there is nothing to build from. This shows up when unmarshalling, as does
    // a byte count that is no multiple of 14: eight Base64 characters hold just 6 bytes.
    EXPECT_THROW(read("{}"), ArgumentNullException);
    EXPECT_THROW(read(R"({"BlockBytes":"BAAAAAMA"})"), IndexOutOfRangeException);
    // Invalid Base64 and a position of two numbers fail while the JSON is read, hence the other
    // exception.
    EXPECT_THROW(read(R"({"BlockBytes":"?"})"), JsonException);
    EXPECT_THROW(read(R"({"Blocks":[{"BlockKey":7,"Placement":{"Pos":[1,2]}}]})"), JsonException);
}

TEST(StructureFiles, SurviveAnyPackedBytes) {
    std::mt19937 random(7);
    for (int round = 0; round < 300; ++round) {
        std::vector<std::uint8_t> bytes(random() % 60);
        std::ranges::generate(bytes, [&] { return static_cast<std::uint8_t>(random()); });
        StructureModelSerde file;
        file.BlockBytes = bytes;
        // Files are stricter than StructureModelConverter::FromBytes: 28 bytes give two blocks,
        // but 27 throw where the converter would return one. An empty array is valid and gives no
        // blocks.
        if (bytes.size() % SegmentBlock::BytesSize == 0) {
            EXPECT_EQ(bytes.size() / SegmentBlock::BytesSize, file.Unmarshal().Blocks().size());
        } else {
            EXPECT_THROW(file.Unmarshal(), IndexOutOfRangeException);
        }
    }
}

TEST(BuildingBlueprint, IsReadAsItWasWritten) {
    const BuildingBlueprint blueprint{"Cafe", {{{Block(7)}, false}, {{Block(3), Block(4)}, true}}};
    const std::string text = Json::Write(blueprint.MarshalToPoco());
    // Length is the number of steps, not of blocks, and AutoPlay is written when true and left out
    // when false.
    EXPECT_EQ(R"({"BuildingTemplate":"Cafe","Length":2,"Steps":[)"
              R"({"BlockNodes":[{"BlockKey":7,"Placement":{"Pos":[0,2,3],"Rot":4}}]},)"
              R"({"BlockNodes":[{"BlockKey":3,"Placement":{"Pos":[0,2,3],"Rot":4}},)"
              R"({"BlockKey":4,"Placement":{"Pos":[0,2,3],"Rot":4}}],"AutoPlay":true}]})",
              text);
    EXPECT_EQ(blueprint, Json::Read<BuildingBlueprintSerde>(text).Unmarshal());
    EXPECT_EQ(3, blueprint.TotalBlockCount());

    // Puts all blocks into one step. The division into steps is lost, the structure stays equal.
    const auto oneStep = BuildingBlueprint::ForceConvert("Cafe", blueprint.GetStructure());
    EXPECT_EQ(1, oneStep.Count());
    EXPECT_EQ(blueprint.GetStructure(), oneStep.GetStructure());
}

}
