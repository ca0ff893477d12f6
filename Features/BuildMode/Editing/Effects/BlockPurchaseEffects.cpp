/*
 * Shows two effects on top of a block once its purchase is confirmed: what was spent and the
 * essence it yields. Play finds the price and the place, ShowPrice picks the effect for the
 * spending, and the essence comes from a pool and is placed under the structure root.
 */
#include "Features/BuildMode/Editing/Effects/BlockPurchaseEffects.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Game/Previews/Rewards/BuildModeBlockPlaceEffectCatalog.h"
#include "Game/Previews/Spending/SpendEffectPlayers.h"

namespace Nimb::Game {

BlockPurchaseEffects::BlockPurchaseEffects(const Services& services, Container& container,
                                           const Data::GreenEssenceVFXSettings& essenceSettings,
                                           IBlockPurchaseContext& purchases)
    : _services(services),
      _essence(container, GreenEssenceVfxPoolType::World, essenceSettings,
               *AssetCatalog::Instance().Find<BuildModeBlockPlaceEffectCatalog>("BuildModeBlockPlaceEffectCatalog"),
               10),
      _purchases(purchases.OnConfirmSpawnedBlock.Subscribe(
          [this](const BlockGroup::Pointer& group) { Play(group->Representative()); })) {}

// Called with the representative of a group, so a group of several blocks shows one price and one
// essence.
void BlockPurchaseEffects::Play(Entity block) {
    const BlockKey key = _services.Getter.GetBlockComponent(block).Key;
    const BlockPiece price = _services.Prices[key];
    // The top is the foot mirrored at the centre. With the foot at height 0 and the centre at 1.5,
    // it lies at 2 * 1.5 - 0 = 3, straight above the foot.
    const BlockCube bound =
        CollisionBoundOf(_services.Getter.GetBlockGeometry(block), _services.Getter.GetBlockTransform(block));
    // Within the block nobody would see it.
    const Vector3 top = bound.Center() * 2 - bound.BottomCenter();
    // The top is in the space of the structure. The price effects need a world position, while the
    // essence below hangs under the root and takes the local one.
    ShowPrice(key, price, _services.Root.Get().TransformPoint(top));
    _essence.Borrow(_services.Exchange.ExchangeBlockPieceToGreenEssence(price), _services.Root.Get())
        .GetTransform()
        .SetLocalPosition(top);
}

void BlockPurchaseEffects::ShowPrice(BlockKey key, BlockPiece price, Vector3 place) const {
    const BlockDetailInfo& block = _services.Blocks[key].Detail;
    // A special block is shown as itself, whatever the price or the inventory. For others pieces
    // fly only if the inventory is finite and the price above zero, so a free block shows no
    // spending.
    if (block.IsSpecialBlock()) {
        _services.SpentBlocks.Play(block, 1, _services.Camera.WorldPositionToUIPosition(place));
    } else if (!_services.Inventory.IsInfinite() && price > BlockPiece::Zero) {
        _services.SpentItems.PlayToWorldPosition(ItemKey(ItemCurrencyType::BlockPiece),
                                                 static_cast<int>(price.GetValue()), place, SpendItemEffectType::Spend);
    }
}

}
