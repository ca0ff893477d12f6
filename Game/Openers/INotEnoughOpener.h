#pragma once

#include <span>

#include "Base/Records/Price.h"
#include "Base/Records/RewardGroup.h"
#include "Base/Types/Amounts.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

namespace Nimb::Game {

// Asked before anything is paid or received. The checks return true when the player cannot go on, and have told him
// why by then.
struct INotEnoughOpener {
    virtual ~INotEnoughOpener() = default;
    virtual bool CheckAndAlertNotEnoughGreenEssence(GreenEssence needAmount) = 0;
    virtual bool CheckAndAlertNotEnoughCrystal(Crystal needAmount) = 0;
    virtual bool CheckAndAlertNotEnoughBlockPiece(BlockPiece needAmount) = 0;
    virtual bool CheckAndAlertNotEnoughTourToken(TourToken needAmount) = 0;
    virtual bool CheckAndAlertNotEnough(const Price& price) = 0;
    virtual bool CheckAndAlertNotEnough(const RewardGroup& priceGroup) = 0;
    virtual bool CheckAndAlertNotEnough(std::span<const Price> prices) = 0;
    virtual bool CheckAndAlertNotEnoughStorage(const RewardGroup& rewardGroup) = 0;
    virtual bool CheckAndAlertNotEnoughToReceiveReward(const RewardGroup& rewardGroup, bool skipToastAlert) = 0;

    // These only open what they say.
    virtual void AskAndGotoGreenEssenceShop(GreenEssence insufficientPrice) = 0;
    virtual void AskAndGotoCrystalShop(Crystal insufficientPrice) = 0;
    virtual void AskAndGotoBlockPieceShop(BlockPiece insufficientPrice) = 0;
    virtual void AskAndGotoCashShop(const Price& price) = 0;
    virtual void AlertNotEnoughTourToken() = 0;
    virtual void AlertNotEnoughGreenEssenceStorage() = 0;
    // True when the player goes to the shop.
    virtual Task<bool> PromptGotoCashShopAsync(CurrencyType currencyType, int insufficientAmount) = 0;
    virtual Task<bool> PromptGotoCashShopAsync(const SeasonCurrencyKey& seasonCurrencyKey, int insufficientAmount) = 0;
};

}
