/*
 * Leads from play events to the tab of the social popup that fits them. SocialWays supplies the
 * conditions and leaves the opening to SocialPopupOpener.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Profiles/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Game {

// To other players, for whatever is done for them.
class SocialWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    SocialWays(SocialPopupOpener& opener, const Framework::IFeatureLock& featureLock)
        : _opener(opener), _featureLock(featureLock) {}

    std::vector<Way> GetWays() override;

private:
    SocialPopupOpener& _opener;
    const Framework::IFeatureLock& _featureLock;
};

}
