/*
 * Holds either a block key or a package key in two optionals, and pairs such an item with an
 * amount. The constructors set at most one of the two, so callers ask IsSingleBlock before they
 * read a key. A default-constructed item has neither, and then both getters throw.
 */
#pragma once

#include <optional>
#include <string>

#include "Base/Records/KeyAndAmount.h"

namespace Nimb::Base {

// One block, or one package of blocks that are granted together.
class BlockItem {
public:
    constexpr BlockItem() = default;
    constexpr BlockItem(Base::BlockKey key) : _blockKey(key) {}
    constexpr explicit BlockItem(BlockPackageKey key) : _packageKey(key) {}

    constexpr bool IsSingleBlock() const { return _blockKey.has_value(); }
    // Both throw an InvalidOperationException for the other kind.
    Base::BlockKey BlockKey() const;
    BlockPackageKey PackageKey() const;

    constexpr bool operator==(const BlockItem&) const = default;
    constexpr int GetHashCode() const {
        // An absent key counts as 0, and the product is taken before the XOR: block 1 gives 397,
        // package 1 gives 1.
        return (_blockKey ? _blockKey->GetValue() : 0) * 397 ^ (_packageKey ? _packageKey->GetValue() : 0);
    }
    // "(BlockKey)1234"
    std::string ToString() const;
    static void Describe(Record<BlockItem>& record);

private:
    std::optional<Base::BlockKey> _blockKey;
    std::optional<BlockPackageKey> _packageKey;
};

struct BlockItemAndAmount {
    Base::BlockItem BlockItem;
    int Amount = 0;

    constexpr BlockItemAndAmount() = default;
    constexpr BlockItemAndAmount(const Base::BlockItem& blockItem, int amount) : BlockItem(blockItem), Amount(amount) {}
    // Wraps the package key here, because BlockItem takes one only explicitly.
    constexpr BlockItemAndAmount(BlockPackageKey key, int amount) : BlockItem(key), Amount(amount) {}

    constexpr bool operator==(const BlockItemAndAmount&) const = default;
    constexpr int GetHashCode() const { return BlockItem.GetHashCode() * 397 ^ Amount; }
    std::string ToString() const { return BlockItem.ToString() + ":" + std::to_string(Amount); }
};

}
