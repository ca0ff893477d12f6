#include "Data/Tables/Blocks/BlockCustomColliderTable.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

void BlockCustomColliderInfo::Describe(Record<BlockCustomColliderInfo>& record) {
    record.Field<&BlockCustomColliderInfo::Key>();
    record.Field<&BlockCustomColliderInfo::Scale>();
    record.Field<&BlockCustomColliderInfo::Offset>();
    record.Field<&BlockCustomColliderInfo::Rotation>();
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
    return found ? *found : BlockCustomColliderInfo{.Key = key};
}

void BlockCustomColliderTable::Describe(Record<BlockCustomColliderTable>& record) {
    record.Field("Colliders", &BlockCustomColliderTable::_colliders);
    record.AfterReading<&BlockCustomColliderTable::Index>();
}

const RegisterSettings<BlockCustomColliderTable> registeredBlockCustomColliderTable;

}
