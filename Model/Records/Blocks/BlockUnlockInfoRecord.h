#pragma once

#include <unordered_set>

#include "Base/Types/BlockKeys.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Model {

// The blocks that the player may build with.
class BlockUnlockInfoRecord {
public:
    BlockUnlockInfoRecord() = default;
    // Each entry has the blocks of one shard as characters.
    explicit BlockUnlockInfoRecord(const ProtoList<Protocol::ProtoBlockUnlockInfo>& infos);

    int Count() const { return static_cast<int>(_unlocked.size()); }
    const std::unordered_set<BlockKey>& Expose() const { return _unlocked; }
    bool IsUnlocked(BlockKey key) const { return _unlocked.contains(key); }
    void Unlock(BlockKey key) { _unlocked.insert(key); }
    void Clear() { _unlocked.clear(); }

private:
    std::unordered_set<BlockKey> _unlocked;
};

// Blocks that are sold together.
struct BlockPackageRecord {
    int SeasonPackageProductId = 0;
    Base::BlockPackageKey BlockPackageKey;
    bool IsSeasonPackage = false;
};

}
