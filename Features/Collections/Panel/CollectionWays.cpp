/*
 * Builds two ways, one for the block book and one for the Pipo book, and both lead to the bridge
 * panel.
 */
#include "Features/Collections/Panel/CollectionWays.h"

#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/System/IFeatureLock.h"

namespace Nimb::Game {

std::vector<Way> CollectionWays::GetWays() {
    using enum PlayEventType;
    // The feature is copied into the condition, as this call is over when it runs. The lock is
    // asked each time, so a later unlock counts without building the ways again.
    const auto to = [this](std::vector<PlayEventType> kinds, FeatureType feature) {
        return Way{
            std::move(kinds), [=, this](const PlayCondition&) { return _featureLock.IsUnlocked(feature); },
            [this](const PlayCondition&) { return WaitForEnd(_panelOpener.PushAsync("UICollectingBookBridgePanel")); },
            Way::Guide::Kind};
    };
    return {to({GetCollectingBookReward, EnterVeskCollectionBook, Event_VeskCollectionBook_ClientCheckOnly},
               FeatureType::BlockCollection),
            to({EnterPipoCollectionBook, Event_PipoCollectionBook_ClientCheckOnly}, FeatureType::PipoCollection)};
}

}
