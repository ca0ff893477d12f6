/*
 * Offers the ways to the two books through IWayProvider. The ways it returns hold a pointer to
 * this object, so it must live as long as they are used.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Collections/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Framework {
class PanelOpener;
}

namespace Nimb::Game {

// To the two books.
class CollectionWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    CollectionWays(Framework::PanelOpener& panelOpener, const Framework::IFeatureLock& featureLock)
        : _panelOpener(panelOpener), _featureLock(featureLock) {}

    std::vector<Way> GetWays() override;

private:
    Framework::PanelOpener& _panelOpener;
    const Framework::IFeatureLock& _featureLock;
};

}
