#pragma once

#include <vector>

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Records/StructureModel.h"
#include "Base/Types/Amounts.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Game {

// Which special blocks an attraction lacks, and which of them the player has filled since it was loaded. These are not
// sent one by one, so that neither the attraction's record nor the inventory knows of them yet.
class FillSpecialBlockContext : public Object {
public:
    // In the order in which lists show them.
    enum class FilledState { Enable, NotEnoughBlock, Complete };

    // One kind of special blocks.
    struct Kind {
        std::vector<BlockNode> Special;
        // Replacements that stand for more of them, with their places in the structure. The player fills them from the
        // first one on, and gifts from the last one.
        std::vector<IndexedBlockNode> Alternates;
        int Filled = 0;
        int Sent = 0;
        // Of the special ones, those that others have given since it was loaded.
        int FilledByHelp = 0;

        int Remaining() const { return static_cast<int>(Alternates.size()) - Filled; }
    };

    FillSpecialBlockContext(const SpecialBlockInventory& inventory, const ReplacementBlockTable& replacements,
                            const BlockDetailTable& blocks, const BlockPiecePriceTable& prices)
        : _inventory(inventory), _replacements(replacements), _blocks(blocks), _prices(prices) {}

    void Reset(const StructureModel& structure);
    void Clear() { Reset({}); }

    const std::vector<BlockNode>& NormalBlocks() const { return _normalBlocks; }
    const Dictionary<BlockKey, Kind>& Kinds() const { return _kinds; }
    // Of all special blocks there, filled ones included.
    BlockPiece AcquireBlockPiece() const { return _acquireBlockPiece; }

    int TotalCount() const;
    int CurrentFilledCount() const;
    bool AllFilled() const { return CurrentFilledCount() == TotalCount(); }
    int GetMaxCount(BlockKey key) const { return GetFilledCount(key) + GetRemainAltBlockCount(key); }
    int GetFilledCount(BlockKey key) const;
    int GetFilledByHelpCount(BlockKey key) const;
    int GetRemainAltBlockCount(BlockKey key) const;
    int GetOwnedCount(BlockKey key) const;
    FilledState GetFilledState(BlockKey key) const;
    // What can be filled comes first, and what is complete last.
    std::vector<BlockKey> GetSortedBlockKeys() const;
    std::vector<BlockNode> GetRemainAltBlockNodeList(BlockKey key) const;

    // Gives the special block at its place. One has to be missing, and the player has to have one.
    BlockNode Fill(BlockKey key);
    // The same for gifts, of which no more may come than are missing.
    std::vector<IndexedBlockNode> FillToOriginal(BlockKey key, int amount);
    // All that the player has filled since the last time.
    std::vector<IndexedBlockNode> TakeUnsentBlocks();

private:
    const SpecialBlockInventory& _inventory;
    const ReplacementBlockTable& _replacements;
    const BlockDetailTable& _blocks;
    const BlockPiecePriceTable& _prices;
    std::vector<BlockNode> _normalBlocks;
    Dictionary<BlockKey, Kind> _kinds;
    BlockPiece _acquireBlockPiece;
};

}
