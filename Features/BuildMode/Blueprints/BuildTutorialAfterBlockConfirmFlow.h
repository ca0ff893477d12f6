#pragma once

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Types/Flags.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Data {
struct BuildModeSettings;
}

namespace Nimb::Game {

class HiddenBlockChecker;
enum class BuildTutorialAfterBlockConfirmOptions { None = 0, AutoPlaceRepeatedBlocks = 1, AutoPlaceHiddenBlocks = 2 };

// Once the player has put a block to its place, the game goes on with its like, and with what no hand can place.
class BuildTutorialAfterBlockConfirmFlow : public Object {
public:
    struct Services {
        const IBuildArea& BuildArea;
        const ReplacementBlockTable& ReplacementBlocks;
        const BlockRichTable& Blocks;
        const IBuildModeBlockInventory& Inventory;
        BuildTutorialProgress& Progress;
        BuildTutorialAutoPlayApplier& AutoPlay;
        const BuildModeSettings& Settings;
        SpaceOccupancySystem& Space;
        const HiddenBlockChecker& HiddenBlocks;
        BlockSelection& Selection;
    };

    BuildTutorialAfterBlockConfirmFlow(const Services& services, BuildTutorialAfterBlockConfirmOptions options)
        : _services(services), _options(options) {}

    Task<> AfterBlockConfirmAsync(BlockKey blockKey);
    // Whether it has placed any.
    Task<bool> PlaceHiddenBlocksAsync();
    // Whether the player could put the block there.
    bool CheckBlockIsPlacable(const BlockNode& block) const;

private:
    // How many blocks have followed.
    Task<int> AutoPlaceRepeatedBlocksAsync(BlockKey originalBlockKey);
    Task<> PlaceAsync(std::vector<BlockNode> blocks, AutoPlayOptions options);
    bool Has(BuildTutorialAfterBlockConfirmOptions option) const;

    const Services _services;
    const BuildTutorialAfterBlockConfirmOptions _options;
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::BuildTutorialAfterBlockConfirmOptions> = true;
