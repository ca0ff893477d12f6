/*
 * Answers how a block's own collider is scaled, shifted and turned. The colliders come either
 * through the constructor or by reading the asset, and both ways end in Index, without which no
 * lookup finds a row.
 */
#include "Data/Tables/Blocks/BlockCustomColliderTable.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

void BlockCustomColliderInfo::Describe(Record<BlockCustomColliderInfo>& record) {
    using Self = BlockCustomColliderInfo;
    record.Fields<&Self::Key, &Self::Scale, &Self::Offset, &Self::Rotation>();
}

BlockCustomColliderTable::BlockCustomColliderTable(std::vector<BlockCustomColliderInfo> colliders)
    : _colliders(std::move(colliders)) {
    Index();
}

void BlockCustomColliderTable::Index() {
    _byKey = IndexRows<BlockCustomColliderTable>(_colliders, &BlockCustomColliderInfo::Key, DuplicateKeys::Skip);
}

BlockCustomColliderInfo BlockCustomColliderTable::operator[](BlockKey key) const {
    const BlockCustomColliderInfo* found = TryGet(key);
    // Sets the key alone; the scale stays 1 on each axis and the rotation 0, so callers need no
    // check for a missing row.
    return found ? *found : BlockCustomColliderInfo{.Key = key};
}

void BlockCustomColliderTable::Describe(Record<BlockCustomColliderTable>& record) {
    using Self = BlockCustomColliderTable;
    record.Field("Colliders", &Self::_colliders);
    record.AfterReading<&Self::Index>();
}

const RegisterSettings<BlockCustomColliderTable> registeredBlockCustomColliderTable;

}
