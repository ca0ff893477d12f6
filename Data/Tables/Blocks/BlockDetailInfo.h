#pragma once

#include <optional>

#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/BlockKeys.h"
#include "Data/Tables/BlockGrade.h"
#include "Data/Tables/Items/ItemInfo.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

// A kind of block that buildings are made of.
struct BlockDetailInfo : IItemInfo {
    BlockDetailInfo() { Icon = "_block_common"; }
    static BlockDetailInfo CreateErrorInfo(Base::BlockKey key);

    Base::BlockKey Key;
    // Names the block's shape. Empty where the model's name does.
    std::string TemplateKey;
    BlockCategoryKey Category;
    bool IsEmissive = false;
    bool IsSoundIncluded = false;

    // The model, which colour variants share with their base block, and others that replace it at times.
    std::string ArtAsset;
    std::string RoamingModeArtAsset, ControlModeArtAsset, BlockGachaResultArtAsset;
    // There only for blocks with a collider of their own, though it may be empty.
    std::optional<std::string> CustomColliderKey;
    int Verts = 0;

    bool IsWallPart = false;
    // Pipos can stand on it.
    bool IsMannequin = false;
    bool IsMembership = false;
    bool ShowOutlineWhenSelect = false;
    bool IsColorVariant = false;
    bool ShowTemplateArea = false;
    bool Existable = false;
    bool Unlockable = false;

    // Stands in for this block where a player has none, or is zero.
    Base::BlockKey AltBlockKey;
    BlockPiece BlockPiecePrice;
    BlockMileage BlockMileagePrice, SeasonBlockMileagePrice;
    BlockGrade Grade{};
    Base::AcquisitionGuide AcquisitionGuide;
    BlockColorKey ColorKey;
    // For links and the search.
    std::string CodeName;
    // The server pays it.
    BlockMileage AcquireBlockMileageAmountByGift;

    bool IsSpecialBlock() const { return static_cast<int>(Grade) > 0; }
    bool ExistableAndUnlockable() const { return Existable && Unlockable; }
    // Machines that draw different blocks over time are found by the block.
    void InitAcquisitionGuide();
    static void Describe(Record<BlockDetailInfo>& record);
};

}
