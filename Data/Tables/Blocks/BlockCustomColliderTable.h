#pragma once

#include "Base/Geometry/FixedRotation.h"
#include "Base/Types/BlockKeys.h"
#include "Data/Tables/Table.h"
#include "Engine/Core/Vector.h"
#include "Engine/Objects/EngineObject.h"

namespace Nimb::Data {

// How the collider model of a block lies on it.
struct BlockCustomColliderInfo {
    Base::BlockKey Key;
    Vector3 Scale{1, 1, 1};
    Vector2 Offset;
    // In quarter turns.
    int Rotation = 0;

    Base::FixedAngle FixedAngle() const { return Base::FixedAngle(Rotation); }
    static void Describe(Record<BlockCustomColliderInfo>& record);
};

class BlockCustomColliderTable : public Asset {
public:
    using Row = BlockCustomColliderInfo;

    BlockCustomColliderTable() = default;
    explicit BlockCustomColliderTable(std::vector<BlockCustomColliderInfo> colliders);

    auto begin() const { return _colliders.begin(); }
    auto end() const { return _colliders.end(); }
    // Null when there is none.
    const BlockCustomColliderInfo* TryGet(BlockKey key) const { return _byKey.Find(key); }
    // One that lies plainly on its block where there is none.
    BlockCustomColliderInfo operator[](BlockKey key) const;
    static void Describe(Record<BlockCustomColliderTable>& record);

private:
    void Index();

    std::vector<BlockCustomColliderInfo> _colliders;
    RowIndex<BlockKey, BlockCustomColliderInfo> _byKey;
};

}
