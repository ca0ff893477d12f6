/*
 * Maps kinds of play events to ways into the block machines. Events that count draws lead to the
 * shop as such, while the one for collecting a block leads to a machine that offers it.
 */
#include "Features/Gacha/Blocks/Entrances/BlockMachineWays.h"

#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Features/Gacha/Blocks/Shop/SpecialBlockGachaShopPanelOpener.h"
#include "Framework/System/IFeatureLock.h"

namespace Nimb::Game {

std::vector<Way> BlockMachineWays::GetWays() {
    using enum PlayEventType;
    // A local that the checks below capture by value, since they outlive this call. It asks the
    // lock anew each time.
    const auto isOpen = [this] { return _featureLock.IsUnlocked(FeatureType::SpecialBlockGacha); };
    return {{{SpecialBlockGachaCount, BlockGachaCount, Event_SpecialBlockGachaCount},
             [=](const PlayCondition&) { return isOpen(); },
             [this](const PlayCondition&) { return _opener.OpenAsync(); }},
            {{Achievement_CollectSpecialBlockKey},
             [=, this](const PlayCondition& condition) { return isOpen() && FindMachine(condition); },
             [this](const PlayCondition& condition) { return _opener.OpenAsync(FindMachine(condition)); }}};
}

// Runs once for the check and again on opening, so the machine is the one that fits at that
// moment.
std::optional<SpecialBlockMachineKey> BlockMachineWays::FindMachine(const PlayCondition& condition) const {
    return _machines.FindKeyByBlockKey(_tabs, _pools, PlayConditionUtils::GetValue1AsBlockKey(condition));
}

}
