#pragma once

#include <vector>

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Types/Flags.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Framework {
class BackKeyIgnoreFlag;
struct ISoundPlayer;
}

namespace Nimb::Game {

enum class AutoPlayOptions {
    None = 0,
    // Stops before the first block that nothing would hold.
    CheckMagnets = 1,
    // All blocks at once.
    Immediately = 2,
    // The player may cut it short, since all of it is done already as far as the server knows.
    CompleteOnSkip = 4
};

// Puts blocks where the plan wants them, one after the other, while the player looks on.
class BuildTutorialAutoPlayApplier : public Object {
public:
    struct Services {
        BuildModeModel& Model;
        BuildTutorialProgress& Progress;
        const BlockRichTable& Blocks;
        MagnetOccupancySystem& Magnets;
        IBlockPurchaseContext& Purchases;
        const IBuildModeBlockInventory& Inventory;
        BuildModeFlagCollection& Flags;
        Framework::BackKeyIgnoreFlag& BackKeyIgnoreFlag;
        Framework::ISoundPlayer& Sounds;
        SignalBus& Signals;
    };

    explicit BuildTutorialAutoPlayApplier(const Services& services) : _services(services) {}

    // False when the player has cut it short.
    Task<bool> TryApplyAutoPlay(std::vector<BlockNode> blocks, AutoPlayOptions options);
    void TrySkipAutoPlay() { _skipRequested = true; }

private:
    // How many of the blocks are dealt with.
    Task<std::size_t> AddStructureWithAnimation(std::vector<BlockNode> blocks, bool checkMagnets);
    Subscriptions HoldInput(bool isInputOpen);
    void Place(const BlockNode& block);
    bool IsHeld(const BlockNode& block) const;

    const Services _services;
    bool _skipRequested = false;
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::AutoPlayOptions> = true;
