/*
 * Holds the shapes of blocks and completes them. Both the constructor and the reading of the asset
 * run Complete, which fills in collision sizes and then indexes the shapes by key. A lookup hands
 * out a copy, and a shape made for an unknown key is not kept.
 */
#include "Data/Tables/Blocks/BlockTemplateTable.h"

#include "Base/Geometry/CoordForms.h"
#include "Engine/Assets/AssetKind.h"

namespace Nimb::Data {

BlockTemplateInfo BlockTemplateInfo::CreateDefault(std::string_view key) {
    constexpr int width = 4;
    BlockTemplateInfo info;
    info.Key = key;
    info.Size = info.CollisionSize = UMeter3::One * width;
    for (int x = 0; x < width; ++x) {
        // Gives 16 points, from (0, 0) to (3, 3).
        for (int z = 0; z < width; ++z) info.RootPoints.emplace_back(UMeter2(x, z));
    }
    return info;
}

void BlockTemplateInfo::CompleteCollisionSize() {
    // Zero stands for a size not given. With Size 4 and Offset 1 along one axis, a building part
    // gets 4 there and any other block 3.
    if (CollisionSize == UMeter3::Zero) CollisionSize = IsBuildingPart ? Size : Size - UMeter3(Offset);
}

BlockTemplateInfo::operator BlockGeometry() const {
    // Only building parts pass their offset on; the others get a default one.
    return {Size, IsBuildingPart ? UMeter3(Offset) : UMeter3(), IsBuildingPart};
}

void BlockTemplateInfo::Describe(Record<BlockTemplateInfo>& record) {
    using Self = BlockTemplateInfo;
    record.Fields<&Self::Key, &Self::IsBuildingPart, &Self::HardMagnets, &Self::RotationalSymmetryOrder,
                  &Self::IsUXChecked, &Self::Size, &Self::CollisionSize, &Self::Offset, &Self::RootPoints,
                  &Self::SoftMagnets>();
}

BlockTemplateTable::BlockTemplateTable(std::vector<BlockTemplateInfo> templates) : _templates(std::move(templates)) {
    Complete();
}

void BlockTemplateTable::Complete() {
    for (BlockTemplateInfo& info : _templates) info.CompleteCollisionSize();
    const auto key = [](const BlockTemplateInfo& info) { return std::string_view(info.Key); };
    // The keys are views into the templates' own strings, so those must not change after this.
    _byKey = IndexRows<BlockTemplateTable>(_templates, key, DuplicateKeys::Skip);
}

BlockTemplateInfo BlockTemplateTable::operator[](std::string_view key) const {
    const BlockTemplateInfo* found = _byKey.Find(key);
    return found ? *found : BlockTemplateInfo::CreateDefault(key);
}

void BlockTemplateTable::Describe(Record<BlockTemplateTable>& record) {
    using Self = BlockTemplateTable;
    record.Field("Templates", &Self::_templates);
    record.AfterReading<&Self::Complete>();
}

const RegisterSettings<BlockTemplateTable> registeredBlockTemplateTable;

}
