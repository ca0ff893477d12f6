#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Game {

// To the studio of creators. All others are led to the challenge that makes them creators.
class CreatorWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    CreatorWays(const CreatorChallengeRecord& challenge, ICreatorChallengeFlow& challengeFlow,
                CreatorStudioBridgePanelOpener& studio, IBlueprintMagazineBridgePanelOpener& magazine)
        : _challenge(challenge), _challengeFlow(challengeFlow), _studio(studio), _magazine(magazine) {}

    std::vector<Way> GetWays() override;

private:
    Task<> GoToStudioAsync();
    // Those who are no creators yet build after blueprints.
    Task<> GoToAttractionsAsync();

    const CreatorChallengeRecord& _challenge;
    ICreatorChallengeFlow& _challengeFlow;
    CreatorStudioBridgePanelOpener& _studio;
    IBlueprintMagazineBridgePanelOpener& _magazine;
};

}
