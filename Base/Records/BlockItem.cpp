/*
 * Reads the key that a block item holds, as a value or as text, and lists its two optional keys as
 * the fields of its record. Both getters go through Require, which throws when the key asked for
 * is absent.
 */
#include "Base/Records/BlockItem.h"

#include "Engine/Core/Errors.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

namespace {

template <class Key>
Key Require(const std::optional<Key>& key) {
    if (!key) throw InvalidOperationException("Nullable object must have a value.");
    return *key;
}

}

BlockKey BlockItem::BlockKey() const { return Require(_blockKey); }

BlockPackageKey BlockItem::PackageKey() const { return Require(_packageKey); }

std::string BlockItem::ToString() const {
    // The block key is tried first; a default-constructed item has neither key and falls through
    // to the last text.
    if (_blockKey) return "(BlockKey)" + _blockKey->ToString();
    if (_packageKey) return "(PackageKey)" + _packageKey->ToString();
    return "InvalidBlockItem";
}

void BlockItem::Describe(Record<BlockItem>& record) {
    using Self = BlockItem;
    record.Fields<&Self::_blockKey, &Self::_packageKey>();
}

}
