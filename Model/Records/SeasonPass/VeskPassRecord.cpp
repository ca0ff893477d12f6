/*
 * Copies the server's answer about the pass field by field, and later changes it in parts: reward
 * levels are overwritten as given, even by lower ones, while SetNone resets just the key and the
 * paid flag.
 */
#include "Model/Records/SeasonPass/VeskPassRecord.h"

#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

VeskPassRecord::VeskPassRecord(const Protocol::ProtoGetVeskPassInfoRes& response)
    : VeskPassKey(response.veskpasskey()),
      VeskPassExp(response.veskpassexp()),
      LastReceivedFreeRewardLevel(response.finalfreerewardedlevel()),
      LastReceivedSpecialRewardLevel(response.finalspecialrewardlevel()),
      IsActivatedPaidVeskPass(response.isactivatedveskpass()) {}

void VeskPassRecord::UpdateReceivedRewardLevel(Level free, Level special) {
    LastReceivedFreeRewardLevel = free;
    LastReceivedSpecialRewardLevel = special;
}

void VeskPassRecord::SetNone() {
    VeskPassKey = Base::VeskPassKey::None;
    IsActivatedPaidVeskPass = false;
}

}
