/*
 * Declares a cell that shows one block for sale and passes clicks on to two callbacks. It does not
 * buy anything itself, but hands over the block, the size of the set and whether the player can
 * pay, and leaves the rest to its owner.
 */
#pragma once

#include <functional>
#include <optional>

#include "Base/Types/Amounts.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Framework {
class SimpleFSMController;
class UIElementAmount;
class UISeasonCurrencyIconPresenter;
}

namespace Nimb::Game {

class UIBlockUnlockCellPresenter;

// A block that mileage buys.
class UIMileageShopCellPresenter : public Component {
public:
    using OnPurchase = std::function<void(BlockKey, int countOfSet, bool isEnough)>;

    void Init(std::function<void(BlockKey)> onClickDetail, OnPurchase onClickPurchase);
    // The price is that of a single block.
    void LoadContents(const std::optional<SeasonCurrencyKey>& season, BlockKey block, int countOfSet,
                      BlockMileage price);
    // Called even when the player cannot pay, so the callback has to look at the flag. Without
    // Init the function is empty, and calling it throws std::bad_function_call.
    void HandleOnClick() { _onClickPurchase(_blockKey, _countOfSet, _isEnough); }
    void HandleOnClickDetail() { _onClickDetail(_blockKey); }
    static void Describe(ComponentRecord<UIMileageShopCellPresenter>& record);

private:
    // Its second state is for what the player can afford.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIBlockUnlockCellPresenter> _blockCell;
    Handle<Framework::UISeasonCurrencyIconPresenter> _seasonCurrencyIcon;
    Handle<Framework::UIElementPrice> _price;
    Handle<SceneObject> _ownedMark;
    Handle<Framework::UIElementAmount> _setAmount;
    const EnoughChecker* _enoughChecker = nullptr;
    const BlockUnlockInfoRecord* _unlocked = nullptr;

    // These three are what a click reports, as they were at the last LoadContents.
    BlockKey _blockKey;
    int _countOfSet = 0;
    bool _isEnough = false;
    std::function<void(BlockKey)> _onClickDetail;
    OnPurchase _onClickPurchase;
};

}
