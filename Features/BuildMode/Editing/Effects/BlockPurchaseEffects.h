/*
 * Listens for confirmed purchases and plays the effects for them. The many objects it reads from
 * are bundled in Services, while the essence pool is its own. Play runs once per confirmed group
 * and leaves the choice of the spending effect to ShowPrice.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/BuildMode/Structures/BlockGroup.h"
#include "Game/Previews/Rewards/GreenEssenceVfxPoolManager.h"

namespace Nimb::Data {
class BlockPieceSettings;
}

namespace Nimb::Game {

class SpendItemEffectPlayer;
class SpendSpecialBlockEffectPlayer;

// Shows on each new block what the player has given for it, and the essence that it will bring.
class BlockPurchaseEffects : public Object {
public:
    // Holds references only. The copy in _services keeps nothing alive, so what they refer to must
    // outlive the effects.
    struct Services {
        const BlockPropertyGetter& Getter;
        const IStructureRootProvider& Root;
        const IBuildModeBlockInventory& Inventory;
        const BlockRichTable& Blocks;
        const BlockPiecePriceTable& Prices;
        const BlockPieceSettings& Exchange;
        const CameraTranslator& Camera;
        const SpendItemEffectPlayer& SpentItems;
        const SpendSpecialBlockEffectPlayer& SpentBlocks;
    };

    BlockPurchaseEffects(const Services& services, Container& container,
                         const Data::GreenEssenceVFXSettings& essenceSettings, IBlockPurchaseContext& purchases);

private:
    void Play(Entity block);
    // The place is in world space.
    void ShowPrice(BlockKey key, BlockPiece price, Vector3 place) const;

    const Services _services;
    GreenEssenceVfxPoolManager _essence;
    // Declared after _essence, which its handler uses, so it starts later and ends earlier.
    Subscription _purchases;
};

}
