/*
 * Remembers by key which groups of blocks have paid their reward, filled from a server answer or
 * one by one through Add. Being a set, it ignores a second Add of the same key, and a lookup never
 * inserts.
 */
#pragma once

#include <unordered_set>

#include "Base/Types/BlockKeys.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// The groups of special blocks for which the player took the reward.
class CollectingBookRewardRecord {
public:
    CollectingBookRewardRecord() = default;
    explicit CollectingBookRewardRecord(
        const Protocol::ProtoGetReceivedBlockCollectingBookRewardGroupInfoRes& response);

    void Add(BlockGroupKey key) { _receivedRewardBlockGroupKeys.insert(key); }
    bool HasReceived(BlockGroupKey key) const { return _receivedRewardBlockGroupKeys.contains(key); }
    void Clear() { _receivedRewardBlockGroupKeys.clear(); }

private:
    std::unordered_set<BlockGroupKey> _receivedRewardBlockGroupKeys;
};

}
