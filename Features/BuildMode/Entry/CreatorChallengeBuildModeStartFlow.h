/*
 * Declares the start of a creator challenge. StartAsync is the one way in, and the summary passed
 * to it decides whether the theme popup comes first. The flow remembers no theme itself: a choice
 * goes to the server and its blocks to the favourites.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Entry/Fwd.h"
#include "Game/Openers/BuildMode.h"

namespace Nimb::Data {
class BlockFavoriteRegistry;
class CreatorChallengeThemeTable;
}

namespace Nimb::Framework {
class PanelStack;
class PopupOpener;
}

namespace Nimb::Network {
struct ICreatorChallengeApi;
}

namespace Nimb::Game {

class UITransitionPlayer;

// Fills the bar with the blocks of the theme before the player builds.
class CreatorChallengeBuildModeStartFlow : public Object, public ICreatorChallengeBuildModeStartFlow {
public:
    using Interfaces = Types<ICreatorChallengeBuildModeStartFlow>;

    // Modes is the interface and not BuildModeStarter, so this flow can reach only the challenge
    // start.
    struct Services {
        ICreatorChallengeBuildModeStarter& Modes;
        BlockFavoriteRegistry& Favorites;
        Network::ICreatorChallengeApi& Api;
        Model::Transactor& Transactor;
        Framework::PopupOpener& Popups;
        Framework::PanelStack& Panels;
        const CreatorChallengeThemeTable& Themes;
        UITransitionPlayer& Transitions;
    };

    explicit CreatorChallengeBuildModeStartFlow(const Services& services) : _services(services) {}

    Task<> StartAsync(std::shared_ptr<SegmentRecord> segmentRecord, CreatorChallengeBuildSummary summary) override;

private:
    Task<> StartSelectThemeFlowAsync(std::shared_ptr<SegmentRecord> segmentRecord);
    // The result may be null, and the caller has to test it before looking for the selection in
    // it.
    Task<SceneObject*> OpenThemesAsync();
    void SetFavoriteSlotGroup(const CreatorChallengeThemeKey& theme);

    const Services _services;
};

}
