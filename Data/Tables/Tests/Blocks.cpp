/*
 * Checks the block tables and those built on top of them: replacements, prices, shapes with
 * colliders, and the palette. The fixture's five blocks serve most lookups, and the derived tables
 * are built from references to them within a test. Where a key is missing, some tables make up an
 * error row and log it while others throw, and the tests pin down which does what. Taking the log
 * empties it, so the place of each log check matters.
 */
#include "Data/Tables/Blocks/BlockCategoryTable.h"
#include "Data/Tables/Blocks/BlockMembershipTable.h"
#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Engine/Assets/AssetKind.h"

namespace Nimb::Data {

class Blocks : public TableTest {
protected:
    // An omitted collision size is zero, which leaves it to the template table to work one out.
    static BlockTemplateInfo Template(const char* key, UMeter2 offset, bool isBuildingPart,
                                      UMeter3 collisionSize = {}) {
        BlockTemplateInfo info = BlockTemplateInfo::CreateDefault(key);
        info.CollisionSize = collisionSize;
        info.Offset = offset;
        info.IsBuildingPart = isBuildingPart;
        return info;
    }

    // 2 is a colour variant of 1, and 4 stands in for the special block 3.
    std::shared_ptr<BlockDetailTable> blocks = Parse<BlockDetailTable>(R"([
        {"Key":1,"ArtAsset":"Wall","Grade":-1,"BlockPiecePrice":5,"CustomColliderKey":""},
        {"Key":2,"ArtAsset":"Wall","Grade":-1,"BlockPiecePrice":6,"CustomColliderKey":"","IsMembership":true},
        {"Key":3,"ArtAsset":"Gem","Grade":1,"BlockPiecePrice":7,"AltBlockKey":4,"CustomColliderKey":"Gem",
         "AcquisitionGuide":[["DynamicBlockMachine","77"],["Building","sShop"]]},
        {"Key":4,"ArtAsset":"Glass","TemplateKey":"Flat","Grade":-1,"BlockPiecePrice":8,"CustomColliderKey":"Gem"},
        {"Key":5,"ArtAsset":"Plain"}])");
};

TEST_F(Blocks, AreFoundByKeyAndModel) {
    // Blocks 1 and 2 share this model. The first row is the answer.
    EXPECT_EQ(BlockKey(1), blocks->GetByArtAsset("Wall").Key);
    EXPECT_EQ(nullptr, blocks->TryGetByArtAsset("Lost"));
    EXPECT_TRUE((*blocks)[BlockKey(3)].IsSpecialBlock());
    EXPECT_FALSE((*blocks)[BlockKey(4)].IsSpecialBlock());
    // The block machine's entry comes out with the block's own key, 3, in place of the 77 in the
    // file. The building's entry stays as written.
    EXPECT_EQ(
        (AcquisitionGuide{{AcquisitionGuideType::DynamicBlockMachine, "3"}, {AcquisitionGuideType::Building, "sShop"}}),
        (*blocks)[BlockKey(3)].AcquisitionGuide);
    EXPECT_EQ(BlockPiece(5 * 2 + 7), blocks->CalculateBlockPiecePrice(std::array{BlockKeyAndAmount(BlockKey(1), 2),
                                                                                 BlockKeyAndAmount(BlockKey(3), 1)}));
    EXPECT_EQ("", TakeLog());
    // A key that is given twice fails the whole table.
    EXPECT_THROW(Parse<BlockDetailTable>(R"([{"Key":1},{"Key":1}])"), ArgumentException);
}

TEST_F(Blocks, AreErrorRowsWhereTheyAreMissing) {
    // The made-up row is kept: the second lookup gives the same address, and the log holds one
    // line for both.
    const BlockDetailInfo& missing = (*blocks)[BlockKey(9)];
    EXPECT_EQ(&missing, &(*blocks)[BlockKey(9)]);
    EXPECT_EQ("[BlockDetailTable] 주어진 키에 해당하는 값을 찾지 못했습니다: 9 (BlockKey)\n", TakeLog());
    EXPECT_EQ("ERROR: fieldName=ArtAsset, traceId=9", missing.ArtAsset);
    // Made-up rows are found by Contains but left out of Count.
    EXPECT_TRUE(blocks->Contains(BlockKey(9)));
    EXPECT_EQ(5, blocks->Count());

    const BlockDetailInfo& lost = blocks->GetByArtAsset("Lost");
    EXPECT_EQ(&lost, &blocks->GetByArtAsset("Lost"));
    // A row made up for a lost model gets a key of its own, by which it can be found again.
    EXPECT_EQ(&lost, &(*blocks)[lost.Key]);
    EXPECT_EQ(2, std::ranges::count(TakeLog(), '\n'));
}

TEST_F(Blocks, AreReplacedInBuildings) {
    const ReplacementBlockTable replacements(*blocks);
    const BlockPiecePriceTable prices(*blocks, replacements);
    const BlockPlacement placement({2, 4, 6});
    const StructureModel structure({{BlockKey(4), placement}, {BlockKey(1), placement}});
    EXPECT_TRUE(replacements.HasAltBlock(structure));
    EXPECT_FALSE(replacements.HasAltBlock(std::nullopt));
    // Block 4 stands in for another and adds nothing here, whatever its own price of 8 says. The 5
    // is that of block 1.
    EXPECT_EQ(BlockPiece(5), prices.Sum(structure));

    const StructureModel original = replacements.CreateStructureWithOriginalBlocks(structure);
    EXPECT_EQ(StructureModel({{BlockKey(3), placement}, {BlockKey(1), placement}}), original);
    EXPECT_FALSE(replacements.HasAltBlock(original));
    // With the original back in place its price counts: 7 + 5.
    EXPECT_EQ(BlockPiece(12), prices.Sum(original));
    EXPECT_THROW(replacements.GetOriginalBlockKeyByReplacementBlockKey(BlockKey(3)), KeyNotFoundException);
}

TEST_F(Blocks, LieWhereTheirShapePutsThem) {
    const auto placementOf = [](const BlockTemplateInfo& shape) {
        return BlockTransform({0, 0, 0}, FixedRotation::UpZero).ToPlacement(shape).Pos;
    };
    BlockTemplateInfo wall = Template("Wall", {3, 0}, true);
    wall.Size = {1, 4, 3};
    // A building part is moved back by its offset, so x is 1 - 3 = -2. The same shape without the
    // flag stays at 1.
    EXPECT_EQ(BlockCoord3(-2, 4, 0), placementOf(wall));
    wall.IsBuildingPart = false;
    EXPECT_EQ(BlockCoord3(1, 4, 0), placementOf(wall));
}

TEST_F(Blocks, HaveTheShapesAndCollidersOfOthers) {
    const BlockTemplateTable templates(std::vector{Template("Flat", {1, 0}, false), Template("Wall", {1, 0}, true)});
    const BlockCustomColliderTable colliders(
        std::vector<BlockCustomColliderInfo>{{.Key = BlockKey(1), .Rotation = 1}, {.Key = BlockKey(3), .Rotation = 3}});
    const BlockRichTable rich(*blocks, templates, colliders);

    std::vector<int> rotations;
    for (const BlockRichInfo& block : rich) {
        rotations.push_back(block.CustomColliderInfo ? block.CustomColliderInfo->Rotation : -1);
    }
    // Blocks 1 and 3 have colliders of their own. Block 2 gets that of 1, whose model it shares,
    // and block 4 that of 3, whose model its CustomColliderKey names. Block 5 has none, hence the
    // -1 from the loop.
    EXPECT_THAT(rotations, testing::ElementsAre(1, 1, 3, 3, -1));
    EXPECT_EQ("Flat", rich[BlockKey(4)].Template.Key);
    // Block 1 names no template and gets the one called like its model.
    EXPECT_EQ("Wall", rich.TryGetByArtAsset("Wall")->Template.Key);
    // Neither a template key nor the model leads to a template for block 5. It gets a default
    // shape, and nothing is logged for that.
    EXPECT_EQ(16U, rich[BlockKey(5)].Template.RootPoints.size());
    EXPECT_EQ("", TakeLog());
    EXPECT_EQ(&rich[BlockKey(9)], &rich[BlockKey(9)]);
    EXPECT_EQ(5, rich.Count());
}

TEST_F(Blocks, CollideWithinTheirSizeUnlessToldOtherwise) {
    const BlockTemplateTable templates(std::vector{Template("Part", {1, 2}, true), Template("Block", {1, 2}, false),
                                                   Template("Told", {1, 2}, false, {1, 1, 1})});
    // A building part collides over the full 4 x 4 x 4.
    EXPECT_EQ(UMeter3(4, 4, 4), templates["Part"].CollisionSize);
    // For other shapes the offset comes off the size: 4 - 1 and 4 - 2, with the third side left
    // whole.
    EXPECT_EQ(UMeter3(3, 2, 4), templates["Block"].CollisionSize);
    EXPECT_EQ(UMeter3(1, 1, 1), templates["Told"].CollisionSize);
}

TEST_F(Blocks, TakeTheirShapesFromAnAsset) {
    const AssetKind* kind = AssetKind::Find("BlockTemplateTable");
    ASSERT_TRUE(kind);
    // Read gives back a function that makes the asset, called here at once with an empty argument.
    const LoadedAsset asset =
        kind->Read(R"({"Templates":[{"Key":"Cube","Size":[2,3,4],"RootPoints":[[1,0,-1]]}]})")({});
    // The cast to a reference throws if the asset is of another type, so the test can't go on with
    // a wrong table.
    const BlockTemplateInfo cube = dynamic_cast<BlockTemplateTable&>(*asset)["Cube"];
    EXPECT_EQ(UMeter3(2, 3, 4), cube.CollisionSize);
    EXPECT_EQ(std::vector{BlockFaceCoord(1, 0, -1)}, cube.RootPoints);
}

TEST_F(Blocks, ComeInTheColorsOfThePalette) {
    const auto colors = Parse<BlockColorTable>(R"([{"Key":7,"AmbientR":255,"EffectG":255}])");
    const auto memberships = Parse<BlockMembershipTable>(R"([
        {"Key":1,"Sortby":3,"ColorKey":7,"UIR":255,"UIG":128}, {"Key":2,"Sortby":1,"ColorKey":8}])");
    // Channels are scaled from 0-255 to 0-1. The missing blue counts as 0, and alpha is 1.
    EXPECT_EQ(Color(1, 128 / 255.0f, 0, 1), (*memberships)[BlockColorKey(7)].ColorForUI());
    // Memberships are looked up by their color, not by their own key, and a missing color throws
    // instead of making up a row.
    EXPECT_THROW((*memberships)[BlockColorKey(9)], KeyNotFoundException);

    const BlockMembershipRichTable palette(*memberships, *colors);
    // The palette is ordered by Sortby, so the second row of the file comes first.
    EXPECT_EQ(BlockMembershipColorKey(2), palette[0].Key());
    // Color 8 is not in the color table. Magenta takes its place.
    EXPECT_EQ(Color(1, 0, 1, 1), palette[0].ColorInfo.GetDiffuse());
    EXPECT_EQ(Color::Red, palette[1].ColorInfo.GetLuminance());
    EXPECT_EQ(Color(0, 1, 0, 1), palette[1].ColorInfo.GetEffect());
    // The keys differ, but two memberships may not share a color, since the color is what they are
    // looked up by.
    EXPECT_THROW(Parse<BlockMembershipTable>(R"([{"Key":1,"ColorKey":7},{"Key":2,"ColorKey":7}])"), ArgumentException);
}

TEST_F(Blocks, HaveCategoriesThatKeepTheirPlaces) {
    const auto categories = Parse<BlockCategoryTable>(R"([{"CategoryKey":"Wall"},{"CategoryKey":"Floor"}])");
    EXPECT_EQ("ERROR: fieldName=Icon, traceId=Lost", (*categories)[BlockCategoryKey("Lost")].Icon);
    // The made-up category goes to the end of the list, so those from the file keep their
    // positions. Count leaves it out.
    EXPECT_EQ((std::vector{BlockCategoryKey("Wall"), BlockCategoryKey("Floor"), BlockCategoryKey("Lost")}),
              categories->GetAllCategoryKeys());
    EXPECT_EQ(2, categories->Count());
}

}
