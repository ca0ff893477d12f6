#pragma once

#include "Base/Geometry/BlockFaceCoord.h"
#include "Base/Geometry/BlockTransform.h"
#include "Base/Geometry/Direction.h"
#include "Data/Tables/Table.h"
#include "Engine/Objects/EngineObject.h"

namespace Nimb::Data {

// The turns about its own axis after which a block looks the same.
enum class RotationalSymmetryOrder { None, Two, Four };

// The shape that many blocks share.
struct BlockTemplateInfo {
    std::string Key;
    bool IsBuildingPart = false;
    // The faces on which other blocks can stand.
    std::vector<Dir3> HardMagnets;
    Data::RotationalSymmetryOrder RotationalSymmetryOrder{};
    // For those who make the shapes.
    bool IsUXChecked = false;
    UMeter3 Size, CollisionSize;
    UMeter2 Offset;
    // Where the block rests on others, and where it snaps to them.
    std::vector<BlockFaceCoord> RootPoints, SoftMagnets;

    // A cube of four metres that stands on its whole bottom.
    static BlockTemplateInfo CreateDefault(std::string_view key);
    void CompleteCollisionSize();
    // For all that places blocks of this shape.
    operator BlockGeometry() const;
    static void Describe(Record<BlockTemplateInfo>& record);
};

// An asset, since shapes are made together with the models.
class BlockTemplateTable : public Asset {
public:
    using Row = BlockTemplateInfo;

    BlockTemplateTable() = default;
    explicit BlockTemplateTable(std::vector<BlockTemplateInfo> templates);

    int Count() const { return static_cast<int>(_templates.size()); }
    auto begin() const { return _templates.begin(); }
    auto end() const { return _templates.end(); }
    // A default one where there is none.
    BlockTemplateInfo operator[](std::string_view key) const;
    static void Describe(Record<BlockTemplateTable>& record);

private:
    void Complete();

    std::vector<BlockTemplateInfo> _templates;
    RowIndex<std::string_view, BlockTemplateInfo> _byKey;
};

}
