#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Gacha/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Game {

// To the machines, for whatever counts draws and special blocks.
class BlockMachineWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    BlockMachineWays(SpecialBlockGachaShopPanelOpener& opener, const Framework::IFeatureLock& featureLock)
        : _opener(opener), _featureLock(featureLock) {}

    std::vector<Way> GetWays() override;

private:
    SpecialBlockGachaShopPanelOpener& _opener;
    const Framework::IFeatureLock& _featureLock;
};

}
