/*
 * Checks how BlockInfoMapProvider combines block details, template shapes and custom colliders
 * into maps by block key.
 */
#include <gtest/gtest.h>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "World/Core/BlockInfoMapProvider.h"

namespace Nimb::Game::Tests {
namespace {

TEST(BlockInfoMapProvider, SaysWhatPartsOfTheShellLackAndOthersHave) {
    // Block 3 has neither a shape nor a collider, and the count of 2 below shows that the collider
    // map leaves it out.
    const auto blocks = TableLoadUtils::ParseTable<BlockDetailTable>(R"([
        {"Key": 1, "ArtAsset": "Wall", "CustomColliderKey": "BoxCollider"},
        {"Key": 2, "ArtAsset": "Chair", "CustomColliderKey": "Chair", "ShowTemplateArea": true},
        {"Key": 3, "ArtAsset": "Lamp"}])");
    // Both shapes get the same numbers, so that differences in size and offset below come from
    // IsBuildingPart.
    const auto shape = [](const char* key, bool isBuildingPart) {
        BlockTemplateInfo info = BlockTemplateInfo::CreateDefault(key);
        info.Size = {4, 1, 4};
        info.CollisionSize = {2, 1, 3};
        info.Offset = {1, 2};
        info.IsBuildingPart = isBuildingPart;
        return info;
    };
    const BlockTemplateTable shapes(std::vector{shape("Wall", true), shape("Chair", false)});
    const BlockCustomColliderTable colliders(std::vector<BlockCustomColliderInfo>{
        {.Key = BlockKey(1), .Scale = {1, 0.5f, 2}}, {.Key = BlockKey(2), .Offset = {1, 3}, .Rotation = 2}});
    const BlockRichTable table(*blocks, shapes, colliders);
    BlockInfoMapProvider provider(table);

    const auto& geometry = provider.GetGeometryMap();
    // A building part keeps its offset as Offset and collides with its full size, not with {2, 1,
    // 3}.
    EXPECT_EQ(geometry[BlockKey(1)],
              (BlockGeometryComponent{
                  .Size = {4, 1, 4}, .Offset = {1, 2, 0}, .CollisionSize = {4, 1, 4}, .IsBuildingPart = true}));
    // For other blocks the same offset {1, 2} becomes the CollisionOffset, and the smaller
    // CollisionSize stays.
    EXPECT_EQ(
        geometry[BlockKey(2)],
        (BlockGeometryComponent{
            .Size = {4, 1, 4}, .CollisionSize = {2, 1, 3}, .CollisionOffset = {1, 2, 0}, .ShowTemplateArea = true}));
    const auto& custom = provider.GetCustomColliderMap();
    EXPECT_EQ(custom.Count(), 2);
    EXPECT_FALSE(custom[BlockKey(1)].UseCustomColliderMesh);
    // The scale {1, 0.5, 2} acts on 4 along each axis, height included.
    EXPECT_EQ(custom[BlockKey(1)].Size, (Vector3{4, 2, 8}));
    EXPECT_TRUE(custom[BlockKey(2)].UseCustomColliderMesh);
    EXPECT_EQ(custom[BlockKey(2)].Offset, XZ(1, 3));
    provider.Dispose();
    // The maps have to be available again after Dispose.
    EXPECT_TRUE(provider.GetIsBuildingPartMap()[BlockKey(1)]);
}

}
}
