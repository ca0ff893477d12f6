/*
 * Declares the provider of ways to the block machines. GetWays hands out functions that use the
 * members later on, long after the call itself has returned.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Gacha/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Game {

// To the machines, for whatever counts draws and special blocks.
class BlockMachineWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    // Holds references only; what is passed in must live as long as the provider.
    BlockMachineWays(SpecialBlockGachaShopPanelOpener& opener, const Framework::IFeatureLock& featureLock,
                     const SpecialBlockGachaMachineTable& machines, const SpecialBlockGachaMachineTabTable& tabs,
                     const SpecialBlockGachaPoolTable& pools)
        : _opener(opener), _featureLock(featureLock), _machines(machines), _tabs(tabs), _pools(pools) {}

    // The functions in the result point back to this object, so it must outlive them.
    std::vector<Way> GetWays() override;

private:
    // Where the block that the condition names can be drawn.
    std::optional<SpecialBlockMachineKey> FindMachine(const PlayCondition& condition) const;

    SpecialBlockGachaShopPanelOpener& _opener;
    const Framework::IFeatureLock& _featureLock;
    // These three tables are used together by FindMachine and by nothing else here.
    const SpecialBlockGachaMachineTable& _machines;
    const SpecialBlockGachaMachineTabTable& _tabs;
    const SpecialBlockGachaPoolTable& _pools;
};

}
