#include "Features/Gacha/Blocks/Entrances/BlockMachineWays.h"

#include "Features/Gacha/Blocks/Shop/SpecialBlockGachaShopPanelOpener.h"
#include "Framework/System/IFeatureLock.h"

namespace Nimb::Game {

std::vector<Way> BlockMachineWays::GetWays() {
    using enum PlayEventType;
    return {
        {{SpecialBlockGachaCount, BlockGachaCount, Event_SpecialBlockGachaCount, Achievement_CollectSpecialBlockKey},
         [this](const PlayCondition&) { return _featureLock.IsUnlocked(FeatureType::SpecialBlockGacha); },
         [this](const PlayCondition&) { return _opener.OpenAsync(); }}};
}

}
