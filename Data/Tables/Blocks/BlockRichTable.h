#pragma once

#include "Data/Tables/Blocks/BlockCustomColliderTable.h"
#include "Data/Tables/Blocks/BlockTemplateTable.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"

namespace Nimb::Data {

// A block with its shape.
struct BlockRichInfo {
    const BlockDetailInfo& Detail;
    BlockTemplateInfo Template;
    // Nothing for blocks whose model is their collider.
    std::optional<BlockCustomColliderInfo> CustomColliderInfo;

    BlockKey Key() const { return Detail.Key; }
};

class BlockRichTable {
public:
    BlockRichTable(const BlockDetailTable& blocks, const BlockTemplateTable& templates,
                   const BlockCustomColliderTable& colliders);

    int Count() const { return static_cast<int>(_rows.size()); }
    auto begin() const { return _rows.begin(); }
    auto end() const { return _rows.end(); }
    // Of the catalogue's error row for a missing key.
    const BlockRichInfo& Get(BlockKey key) const;
    const BlockRichInfo& operator[](BlockKey key) const { return Get(key); }
    // Null when there is none.
    const BlockRichInfo* TryGetByArtAsset(std::string_view artAsset) const;
    // Colour variants and replacements have the collider of another block.
    BlockKey GetCustomColliderOriginal(const BlockDetailInfo& block) const;

private:
    BlockRichInfo Join(const BlockDetailInfo& block) const;

    const BlockDetailTable& _blocks;
    const BlockTemplateTable& _templates;
    const BlockCustomColliderTable& _colliders;
    ReplacementBlockTable _replacements;
    std::vector<BlockRichInfo> _rows;
    mutable RowIndex<BlockKey, BlockRichInfo> _byKey;
};

}
