/*
 * Unpacks the server's strings of flags into a set of unlocked block keys.
 */
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"

#include "Base/Types/Constants.h"
#include "Engine/Core/Text.h"
#include "Protocol/Entities/Block.pb.h"

namespace Nimb::Model {

BlockUnlockInfoRecord::BlockUnlockInfoRecord(const ProtoList<Protocol::ProtoBlockUnlockInfo>& infos) {
    for (const auto& info : infos) {
        // With a batch size of 100, shard 2 and flags "x1" would unlock only 201.
        int key = info.shardkey() * Const::BlockUnlockBatchSizePerShard;
        for (const char16_t flag : ToUtf16(info.flags())) {
            if (flag != u'x') Unlock(BlockKey(key));
            // Locked blocks use up a key too.
            ++key;
        }
    }
}

}
