/*
 * Declares two providers of actions for acquisition guides, told apart by their Type. Both give an
 * action only while the gacha feature is unlocked, and both open the same shop panel; they differ
 * in how they come to the machine. The static one needs no tables, the dynamic one needs three of
 * them for its search.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Gacha/Fwd.h"
#include "Game/Openers/Guides.h"

// Lead players to the machines who lack a block.
namespace Nimb::Game {

// The guide names the machine.
class AcquisitionGuideActionProvider_StaticBlockMachine : public Object, public IAcquisitionGuideActionProvider {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;
    // Keeps references, so the opener and the lock must outlive the provider.
    AcquisitionGuideActionProvider_StaticBlockMachine(SpecialBlockGachaShopPanelOpener& opener,
                                                      const Framework::IFeatureLock& featureLock)
        : _opener(opener), _featureLock(featureLock) {}

    // Ties this provider to entries whose value is a machine key.
    AcquisitionGuideType Type() const override { return AcquisitionGuideType::StaticBlockMachine; }
    TextKey ActionButtonTextKey() const override;
    // The lock is asked at each call, so an action must be fetched again after the feature has
    // been unlocked.
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override;

private:
    SpecialBlockGachaShopPanelOpener& _opener;
    const Framework::IFeatureLock& _featureLock;
};

// The guide names the block, for which the first machine is found that has it now.
class AcquisitionGuideActionProvider_DynamicBlockMachine : public Object, public IAcquisitionGuideActionProvider {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;
    AcquisitionGuideActionProvider_DynamicBlockMachine(SpecialBlockGachaShopPanelOpener& opener,
                                                       const Framework::IFeatureLock& featureLock,
                                                       const SpecialBlockGachaMachineTable& machines,
                                                       const SpecialBlockGachaMachineTabTable& tabs,
                                                       const SpecialBlockGachaPoolTable& pools)
        : _opener(opener), _featureLock(featureLock), _machines(machines), _tabs(tabs), _pools(pools) {}

    // Ties this provider to entries whose value is the number of a block.
    AcquisitionGuideType Type() const override { return AcquisitionGuideType::DynamicBlockMachine; }
    TextKey ActionButtonTextKey() const override;
    // Nothing when the value is not a number, the feature is locked or no machine is found for the
    // block.
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override;

private:
    SpecialBlockGachaShopPanelOpener& _opener;
    const Framework::IFeatureLock& _featureLock;
    // The three tables serve only the search from block to machine and are passed to it together.
    const SpecialBlockGachaMachineTable& _machines;
    const SpecialBlockGachaMachineTabTable& _tabs;
    const SpecialBlockGachaPoolTable& _pools;
};

}
