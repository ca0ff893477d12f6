/*
 * Turns a guide entry into an action that opens the shop at a machine. The static provider reads
 * the machine from the entry, the dynamic one reads a block and searches for a machine that offers
 * it.
 */
#include "Features/Gacha/Blocks/Entrances/BlockMachineGuides.h"

#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/Text.h"
#include "Features/Gacha/Blocks/Shop/SpecialBlockGachaShopPanelOpener.h"
#include "Framework/System/IFeatureLock.h"

namespace Nimb::Game {

TextKey AcquisitionGuideActionProvider_StaticBlockMachine::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_StaticBlockMachine;
}
TextKey AcquisitionGuideActionProvider_DynamicBlockMachine::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_DynamicBlockMachine;
}

std::optional<IAcquisitionGuideActionProvider::Action> AcquisitionGuideActionProvider_StaticBlockMachine::TryGetAction(
    const AcquisitionGuideEntry& entry) {
    // An empty result means that there is no action to offer while the feature is locked.
    if (_featureLock.IsLocked(FeatureType::SpecialBlockGacha)) return {};
    // The action keeps a pointer to this provider and its own copy of the key, so the provider
    // must outlive it, but the entry need not.
    return [this, machine = SpecialBlockMachineKey(entry.Value)] { return _opener.OpenAsync(machine); };
}

std::optional<IAcquisitionGuideActionProvider::Action> AcquisitionGuideActionProvider_DynamicBlockMachine::TryGetAction(
    const AcquisitionGuideEntry& entry) {
    const auto block = ParseInt(entry.Value);
    // The lock and the number are checked before the search, so the tables are asked only with a
    // parsed block.
    if (!block || _featureLock.IsLocked(FeatureType::SpecialBlockGacha)) return {};
    const auto machine = _machines.FindKeyByBlockKey(_tabs, _pools, BlockKey(*block));
    if (!machine) return {};
    // The machine is fixed when the action is made, and running it later does not search again.
    return [this, machine = *machine] { return _opener.OpenAsync(machine); };
}

}
