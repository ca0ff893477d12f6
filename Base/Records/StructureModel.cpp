/*
 * Gives access to a shared, unchanging list of blocks, and joins, counts, compares, hashes and
 * serializes it. Equality and hash code both rest on the sorted bytes of StructureModelConverter,
 * so they have to change together. In JSON a structure is a bare array of its blocks.
 */
#include "Base/Records/StructureModel.h"

#include "Base/Records/StructureModelConverter.h"
#include "Base/Types/Hashing.h"
#include "Engine/Records/Record.h"

namespace Nimb {

namespace Base {

const StructureModel StructureModel::Empty;
const StructureModel StructureModel::Error({{BlockKey::Error, {{24, 24, 0}, PackedFixedRotation{}}}});

const BlockNode& StructureModel::operator[](int index) const {
    // The sign is checked before the cast, which would turn -1 into a huge index.
    if (index < 0 || index >= Count()) ThrowOutOfRange("index", index);
    return (*_blocks)[static_cast<std::size_t>(index)];
}

// Builds a new list, since the present one may be shared with copies.
StructureModel StructureModel::Concat(std::span<const BlockNode> blocks) const {
    std::vector<BlockNode> all;
    all.reserve(_blocks->size() + blocks.size());
    all.insert(all.end(), begin(), end());
    all.insert(all.end(), blocks.begin(), blocks.end());
    return StructureModel(std::move(all));
}

Dictionary<BlockKey, int> StructureModel::BakeBlockKeyAmountMap() const {
    Dictionary<BlockKey, int> amounts;
    // Counts on a new key starting at zero.
    for (const BlockNode& node : *_blocks) ++amounts[node.BlockKey];
    return amounts;
}

std::vector<BlockKeyAndAmount> StructureModel::GetBlockKeyAndAmounts() const {
    const auto amounts = BakeBlockKeyAmountMap();
    return {amounts.begin(), amounts.end()};
}

bool operator==(const StructureModel& left, const StructureModel& right) {
    // A shared list or a different count settles it without sorting. Repeated blocks matter: A, A,
    // B is not equal to A, B, B.
    if (left._blocks == right._blocks) return true;
    return left.Count() == right.Count() && StructureModelConverter::ToBytesWithSorting(left.Blocks()) ==
                                                StructureModelConverter::ToBytesWithSorting(right.Blocks());
}

int StructureModel::GetHashCode() const {
    const std::uint64_t hash = NimbCommon::Djb2::Hash(StructureModelConverter::ToBytesWithSorting(*_blocks));
    // Folds the upper half into the lower, as the shift binds tighter than the xor:
    // 0x0000000100000002 gives 2 ^ 1 = 3.
    return static_cast<int>(hash ^ hash >> 32);
}

}

namespace Engine {

void JsonForm<Base::StructureModel>::Read(JsonReader& reader, Base::StructureModel& value) {
    std::vector<Base::BlockNode> blocks;
    JsonForm<std::vector<Base::BlockNode>>::Read(reader, blocks);
    // Assigned last, so a reading that throws leaves the old value in place.
    value = Base::StructureModel(std::move(blocks));
}

void JsonForm<Base::StructureModel>::Write(JsonWriter& writer, const Base::StructureModel& value) {
    writer.WriteArray([&] {
        for (const Base::BlockNode& node : value) JsonForm<Base::BlockNode>::Write(writer, node);
    });
}

}

}
