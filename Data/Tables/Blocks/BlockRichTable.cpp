/*
 * Joins block rows with their shape and collider, for the whole catalogue at once and for a
 * missing key on its first lookup. Joined rows refer to the catalogue's rows, so the catalogue has
 * to outlive them.
 */
#include "Data/Tables/Blocks/BlockRichTable.h"

namespace Nimb::Data {

BlockRichTable::BlockRichTable(const BlockDetailTable& blocks, const BlockTemplateTable& templates,
                               const BlockCustomColliderTable& colliders)
    : _blocks(blocks), _templates(templates), _colliders(colliders), _replacements(blocks) {
    _rows.reserve(blocks.Expose().size());
    for (const BlockDetailInfo& block : blocks) _rows.push_back(Join(block));
    _byKey = IndexRows<BlockRichTable>(_rows, &BlockRichInfo::Key);
}

BlockRichInfo BlockRichTable::Join(const BlockDetailInfo& block) const {
    BlockRichInfo joined{block, _templates[block.TemplateKey.empty() ? block.ArtAsset : block.TemplateKey], {}};
    // Whether the field is there decides; its text is not used, so an empty one still gets a
    // collider.
    if (block.CustomColliderKey) joined.CustomColliderInfo = _colliders[GetCustomColliderOriginal(block)];
    return joined;
}

const BlockRichInfo& BlockRichTable::Get(BlockKey key) const {
    const BlockRichInfo* row = _byKey.Find(key);
    // The new row goes into the index alone, so Count and iteration stay as they were.
    return row ? *row : _byKey.AddMadeUp(key, Join(_blocks[key]));
}

const BlockRichInfo* BlockRichTable::TryGetByArtAsset(std::string_view artAsset) const {
    const BlockDetailInfo* block = _blocks.TryGetByArtAsset(artAsset);
    return block ? &Get(block->Key) : nullptr;
}

BlockKey BlockRichTable::GetCustomColliderOriginal(const BlockDetailInfo& block) const {
    // The first row with the model counts as the base, so it has to precede its variants in the
    // table.
    return block.IsMembership ? _blocks.GetByArtAsset(block.ArtAsset).Key
                              : _replacements.GetOriginalBlockKey(block.Key);
}

}
