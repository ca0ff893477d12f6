#pragma once

#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Framework {
struct ISoundPlayer;
}

namespace Nimb::Game {

// How building sounds. Parts of the shell are heavier than decorations.
class BuildModeSoundPlayer : public Object {
public:
    BuildModeSoundPlayer(Framework::ISoundPlayer& soundPlayer, const BlockGroupSystem& groups,
                         const CollisionStateSystem& collisionState, BlockSelection& selection,
                         BlockFavoriteService& favorites, const BuildModeFlagCollection& flags, SignalBus& signalBus);

    void PlayRegisterBlockFavorite();
    void PlayUnRegisterBlockFavorite();
    void PlayAssembleMagnet(bool isBuildingPart);
    // One tick for each step, but no more than can be told apart.
    void PlayDragMagnet(bool isBuildingPart);
    void PlayAutoPlayBlockPlaced();
    void PlayRemoveSelectedGroup();

private:
    Framework::ISoundPlayer& _soundPlayer;
    double _nextDragTime = 0;
    Subscriptions _subscriptions;
};

}
