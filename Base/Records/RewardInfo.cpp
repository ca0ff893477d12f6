/*
 * Turns a row of the reward table into a reward group on demand: reading the record fills only the
 * script, and the first call of RewardGroup parses it.
 */
#include "Base/Records/RewardInfo.h"

#include "Engine/Records/Record.h"

namespace Nimb::Base {

RewardInfo RewardInfo::CreateError(int key) {
    RewardInfo info;
    info.RewardKey = key;
    info._rewardGroupBacking = RewardPair::One(ItemCurrencyType::GreenEssence);
    return info;
}

const RewardGroup& RewardInfo::RewardGroup() const {
    if (_rewardScript) {
        _rewardGroupBacking = Base::RewardGroup::Parse(*_rewardScript);
        // Follows the parse, so that a script that throws is kept and throws again on the next
        // call.
        _rewardScript.reset();
    }
    return _rewardGroupBacking;
}

void RewardInfo::Describe(Record<RewardInfo>& record) {
    using Self = RewardInfo;
    record.Fields<&Self::RewardKey>();
    record.Field("RewardScript", &Self::_rewardScript);
}

}
