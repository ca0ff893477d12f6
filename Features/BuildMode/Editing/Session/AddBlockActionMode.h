#pragma once

#include <optional>

#include "Engine/Injection/Argument.h"
#include "Features/BuildMode/Editing/Session/IBuildActionMode.h"
#include "Features/BuildMode/Structures/IRaycaster.h"

namespace Nimb::Framework {
struct IAlert;
}

namespace Nimb::Game {

// Each tap places one more block of a kind.
class AddBlockActionMode : public Object, public IBuildActionMode {
public:
    // What it asks of build mode, in one place.
    struct Services {
        Optional<IEditWheel> Wheel;
        BlockSelection& Selection;
        const BlockPropertyGetter& Getter;
        const IRaycaster& Raycaster;
        const IBuildArea& BuildArea;
        BlockVertexCountSystem& VertexCount;
        IBlockPurchaseContext& Purchases;
        IBuildCommandRecorder& Recorder;
        BuildingPlacementFinderSystem& BuildingFinder;
        DecoPlacementFinderSystem& DecoFinder;
        const BlockRichTable& Blocks;
        SignalBus& Signals;
        IAlert& Alert;

        // Tells the player when the building holds all that it may.
        bool HasRoom() const;
    };

    AddBlockActionMode(const Services& services, BlockKey key);

    BuildActionType ActionType() const override { return BuildActionType::Add; }
    MagnetRenderMode RenderMode() const override;
    bool CanEnter() override;
    void Enter() override;
    void HandleBlockClickedSignal(const BlockClickedSignal& signal) override;
    void HandleBackgroundTapSignal(const BackgroundTapSignal& signal) override;
    void HandleConfirmPlacement() override;

private:
    bool PrepareToAdd();
    // The nearest face that takes the block. Parts of the shell hide what lies behind them.
    bool TryAddToBlocks(const Ray& ray);
    void TryAddToGround(const Ray& ray);
    void Finish();

    const Services _services;
    const BlockKey _blockKey;
    const bool _isBuildingPart;
    IPlacementFinder& _placementFinder;
};

}
