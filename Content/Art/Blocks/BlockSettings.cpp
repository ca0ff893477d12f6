/*
 * Turns the world's block table into two pieces of JSON, one with a palette index for each block
 * and one with the way trains take over each track. Both functions read the rows afresh and add an
 * entry with a comma for each row they use, then drop or replace the last comma, so they count on
 * at least one such row. Only the colours need the models, which are looked up by ArtAsset.
 */
#include "Content/Art/Blocks/BlockSettings.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "Content/Art/Tools/TableFile.h"

namespace Nimb::Content {

namespace {

struct BlockRow {
    int Key = 0;
    std::string ArtAsset;
    bool IsColorVariant = false;
    int ColorKey = 0;

    static void Describe(Record<BlockRow>& record) {
        using Self = BlockRow;
        record.Field("Key", &Self::Key);
        record.Field("ArtAsset", &Self::ArtAsset);
        record.Field("IsColorVariant", &Self::IsColorVariant);
        record.Field("ColorKey", &Self::ColorKey);
    }
};

// Numbers texels row by row. The row is cut to a whole number before it is multiplied: on a
// palette 8 wide, {0.3, 0.5} would give 4 * 8 + 2 = 34.
int TexelAt(Vector2 uv) {
    return static_cast<int>(uv.y * Palette::Size) * Palette::Size + static_cast<int>(uv.x * Palette::Size);
}

// The colour of what is seen from above and from the side.
int MainTexel(const Model& model) {
    std::map<int, float> areas;
    const std::vector<std::uint32_t>& triangles = model.Triangles();
    for (std::size_t i = 0; i < triangles.size(); i += 3) {
        const Vector3 corner = model.Vertices()[triangles[i]];
        const Vector3 across = model.Vertices()[triangles[i + 1]] - corner;
        const Vector3 along = model.Vertices()[triangles[i + 2]] - corner;
        // Tops weigh 1.5, walls 0.5 and undersides nothing. On a cube the four walls together thus
        // outweigh the top, 2 to 1.5, if they share a texel.
        const float visible = std::max(model.Normals()[triangles[i]].y + 0.5f, 0.0f);
        areas[TexelAt(model.Uv()[triangles[i]])] += Cross(across, along).Length() * visible;
    }
    return std::ranges::max_element(areas, {}, [](const auto& entry) { return entry.second; })->first;
}

}

std::string DescribeFarColors(const BlockModels& models, const std::filesystem::path& world) {
    std::string text = R"({"Colors":[)";
    for (const BlockRow& block : ReadTable<BlockRow>(world, "ItemTable_Block")) {
        const auto model = models.find(block.ArtAsset);
        if (model == models.end()) throw KeyNotFoundException("There is no model for the block " + block.ArtAsset);
        const int color =
            block.IsColorVariant ? TexelAt(Palette::TexelOfBlock(block.ColorKey)) : MainTexel(model->second);
        text += fmt::format(R"({{"BlockKey":{},"ColorIndex":{}}},)", block.Key, color);
    }
    text.back() = ']';
    return text + "}";
}

std::string DescribeTrainRails(const std::filesystem::path& world) {
    std::string keys, rails;
    for (const BlockRow& block : ReadTable<BlockRow>(world, "ItemTable_Block")) {
        if (!block.ArtAsset.starts_with("track_")) continue;
        keys += fmt::format("{},", block.Key);
        // Straight tracks end opposite to where they begin, while a curve ends towards +X.
        const char* end = block.ArtAsset == "track_curve" ? "2,1,0" : "0,1,2";
        rails += fmt::format(R"({{"OffsetPointA":[0,1,-2],"OffsetPointB":[{}]}},)", end);
    }
    keys.pop_back(), rails.pop_back();
    return fmt::format(R"({{"TrainRails":{{"keyData":[{}],"valueData":[{}]}}}})", keys, rails);
}

}
