/*
 * Copies the group keys of the server's answer into the set, where a key listed twice counts once.
 */
#include "Model/Records/Progress/CollectingBookRewardRecord.h"

#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

CollectingBookRewardRecord::CollectingBookRewardRecord(
    const Protocol::ProtoGetReceivedBlockCollectingBookRewardGroupInfoRes& response) {
    for (const int key : response.groupkeylist()) Add(BlockGroupKey(key));
}

}
