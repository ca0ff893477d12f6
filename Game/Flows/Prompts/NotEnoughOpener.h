/*
 * Tells the player of shortages in two layers. The CheckAndAlert methods compare an amount or a
 * reward with the player's records and return true once they have told of a lack. The Ask, Alert
 * and Prompt methods compare nothing and tell it at once. The first layer ends in the second or in
 * a plain alert, so a caller that has already checked can use the second directly.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Game/Flows/Fwd.h"
#include "Game/Openers/INotEnoughOpener.h"

namespace Nimb::Game {

class EnoughChecker;
class RewardReceiveCapChecker;

// Says what the player lacks, and shows the way to the shop.
class NotEnoughOpener : public Object, public INotEnoughOpener {
public:
    using Interfaces = Types<INotEnoughOpener>;

    // Everything is kept by reference and must outlive the opener. The container comes in through
    // WithArguments where the opener is bound.
    NotEnoughOpener(Container& container, CommonPopupOpener& commonPopupOpener, Framework::ISoundPlayer& soundPlayer,
                    const RewardReceiveCapChecker& rewardReceiveCapChecker, const EnoughChecker& enoughChecker,
                    const ItemCurrencyTable& itemCurrencyTable, const Framework::IFeatureLock& featureLock,
                    Framework::Alert& alert)
        : _container(container),
          _commonPopupOpener(commonPopupOpener),
          _soundPlayer(soundPlayer),
          _rewardReceiveCapChecker(rewardReceiveCapChecker),
          _enoughChecker(enoughChecker),
          _itemCurrencyTable(itemCurrencyTable),
          _featureLock(featureLock),
          _alert(alert) {}

    bool CheckAndAlertNotEnoughGreenEssence(GreenEssence needAmount) override;
    bool CheckAndAlertNotEnoughCrystal(Crystal needAmount) override;
    bool CheckAndAlertNotEnoughBlockPiece(BlockPiece needAmount) override;
    bool CheckAndAlertNotEnoughTourToken(TourToken needAmount) override;
    bool CheckAndAlertNotEnoughCostumeMileage(CostumeMileage needAmount);
    bool CheckAndAlertNotEnoughSeasonCurrency(const SeasonCurrencyKey& seasonCurrencyKey, int needAmount);
    // These throw an Exception for a price that is no currency, and an ArgumentOutOfRangeException for one that is not
    // known here.
    bool CheckAndAlertNotEnough(const Price& price) override;
    bool CheckAndAlertNotEnough(const RewardGroup& priceGroup) override;
    // Prices in one currency count together, and the first shortfall ends the check. The first
    // price must be a currency; a later one that is none is passed over.
    bool CheckAndAlertNotEnough(std::span<const Price> prices) override;
    bool CheckAndAlertNotEnoughStorage(const RewardGroup& rewardGroup) override;
    bool CheckAndAlertNotEnoughToReceiveReward(const RewardGroup& rewardGroup, bool skipToastAlert) override;

    // This and the other Ask methods take what is missing, not the full price: for 100 needed and
    // 70 owned, pass 30.
    void AskAndGotoGreenEssenceShop(GreenEssence insufficientPrice) override;
    void AskAndGotoCrystalShop(Crystal insufficientPrice) override;
    void AskAndGotoBlockPieceShop(BlockPiece insufficientPrice) override;
    void AskAndGotoCashShop(const Price& price) override;
    void AlertNotEnoughTourToken() override;
    void AlertNotEnoughGreenEssenceStorage() override;
    // False when the player declines, when the cash shop is locked, or when the service that leads
    // there is not bound. Completes only after the player's answer, unless the shop is locked.
    Task<bool> PromptGotoCashShopAsync(CurrencyType currencyType, int insufficientAmount) override;
    Task<bool> PromptGotoCashShopAsync(const SeasonCurrencyKey& seasonCurrencyKey, int insufficientAmount) override;

private:
    // Defined in the .cpp, so it can be instantiated only there.
    template <class Currency>
    bool CheckAndAsk(Currency needAmount, void (NotEnoughOpener::*ask)(Currency));
    void AskAndGotoShop(CurrencyType currencyType, std::int64_t missing, std::string_view sound);
    void OpenClosable(const TextKey& title, const TextKey& description, std::string_view sound);
    Task<bool> AskForShopAsync(ItemKey missingItem, int missingAmount, TextKey description);

    // Where the shop is asked for when the player goes there, since it asks for this service itself.
    Container& _container;
    CommonPopupOpener& _commonPopupOpener;
    Framework::ISoundPlayer& _soundPlayer;
    const RewardReceiveCapChecker& _rewardReceiveCapChecker;
    const EnoughChecker& _enoughChecker;
    const ItemCurrencyTable& _itemCurrencyTable;
    const Framework::IFeatureLock& _featureLock;
    Framework::Alert& _alert;
};

}
