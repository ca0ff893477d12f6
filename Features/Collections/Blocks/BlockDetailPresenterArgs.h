#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Game {

// What is told of a block beside its looks, by where it is shown.
struct BlockDetailPresenterArgs {
    // Of a special block that the player has found.
    enum class UnlockSpecialBlockViewType { CompleteText, OwnedCount };

    UnlockSpecialBlockViewType UnlockSpecialBlockViewTypeValue = UnlockSpecialBlockViewType::OwnedCount;
    bool AlwaysHideAcquireButton = false;
    bool AlwaysHideLockAcquireArea = false;
    // Locked blocks look like all others.
    bool AlwaysLockAlpha1 = false;
    // How many there are, where that is not what the player has.
    Dictionary<BlockKey, int> OwnedOverrideValues;

    static BlockDetailPresenterArgs CreateBlueprintUsage(Dictionary<BlockKey, int> ownedOverrideValues) {
        return {.OwnedOverrideValues = std::move(ownedOverrideValues)};
    }
    static const BlockDetailPresenterArgs BlockCollectionInventory, CollectingBook, SaleProduct, BlueprintUsage;
};

inline const BlockDetailPresenterArgs BlockDetailPresenterArgs::BlockCollectionInventory{.AlwaysLockAlpha1 = true};
inline const BlockDetailPresenterArgs BlockDetailPresenterArgs::CollectingBook{
    .UnlockSpecialBlockViewTypeValue = UnlockSpecialBlockViewType::CompleteText};
inline const BlockDetailPresenterArgs BlockDetailPresenterArgs::SaleProduct{
    .UnlockSpecialBlockViewTypeValue = UnlockSpecialBlockViewType::CompleteText,
    .AlwaysHideAcquireButton = true,
    .AlwaysHideLockAcquireArea = true,
    .AlwaysLockAlpha1 = true};
inline const BlockDetailPresenterArgs BlockDetailPresenterArgs::BlueprintUsage{};

}
