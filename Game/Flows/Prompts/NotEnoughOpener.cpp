/*
 * Compares what something costs with what the player owns, and tells the player when it is too
 * little. The checks return true after they have told of a lack, so a caller stops on true. A
 * mixed price is added up by currency first, then goes to the check for each currency, which hands
 * the shortfall to a prompt. The prompts that lead to a shop wait for the player's answer and look
 * up the service that leads there only after a yes. The checks themselves don't wait for that
 * answer.
 */
#include "Game/Flows/Prompts/NotEnoughOpener.h"

#include <limits>

#include "Base/Types/Value.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Engine/Injection/Container.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Flows/Prompts/CommonPopupBuilderExtension.h"
#include "Game/Openers/Shops.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Rules/Payments/EnoughChecker.h"

namespace Nimb::Game {

// Runs the check and the prompt for one currency. The prompt gets the shortfall, not the price:
// with 70 owned and 100 needed it gets 30.
template <class Currency>
bool NotEnoughOpener::CheckAndAsk(Currency needAmount, void (NotEnoughOpener::*ask)(Currency)) {
    // Zero means that the balance suffices, so an exact match opens nothing: 70 owned and 70
    // needed gives false.
    const Currency missing = _enoughChecker.GetInsufficient(needAmount);
    if (missing == Currency::Zero) return false;
    (this->*ask)(missing);
    return true;
}

bool NotEnoughOpener::CheckAndAlertNotEnoughGreenEssence(GreenEssence needAmount) {
    return CheckAndAsk(needAmount, &NotEnoughOpener::AskAndGotoGreenEssenceShop);
}
bool NotEnoughOpener::CheckAndAlertNotEnoughCrystal(Crystal needAmount) {
    return CheckAndAsk(needAmount, &NotEnoughOpener::AskAndGotoCrystalShop);
}
bool NotEnoughOpener::CheckAndAlertNotEnoughBlockPiece(BlockPiece needAmount) {
    return CheckAndAsk(needAmount, &NotEnoughOpener::AskAndGotoBlockPieceShop);
}

// There is no way to a shop for these, so a plain yes or no is enough and the popup names no
// amount.
bool NotEnoughOpener::CheckAndAlertNotEnoughTourToken(TourToken needAmount) {
    if (_enoughChecker.Check(needAmount)) return false;
    AlertNotEnoughTourToken();
    return true;
}

bool NotEnoughOpener::CheckAndAlertNotEnoughCostumeMileage(CostumeMileage needAmount) {
    if (_enoughChecker.Check(needAmount)) return false;
    // Goes through the alert instead of the popup opener, with no amount and no sound from here.
    _alert.Pop(NotEnoughTextKeys::NotEnoughCostumeMileage);
    return true;
}

bool NotEnoughOpener::CheckAndAlertNotEnoughSeasonCurrency(const SeasonCurrencyKey& seasonCurrencyKey, int needAmount) {
    const std::int64_t missing = _enoughChecker.GetInsufficient(Price(seasonCurrencyKey, needAmount));
    if (missing == 0) return false;
    // The task is dropped, so true says that there is a shortfall, not what the player chose.
    // Unlike the prompts that go through AskAndGotoShop, this one adds no sound.
    PromptGotoCashShopAsync(seasonCurrencyKey, static_cast<int>(missing));
    return true;
}

bool NotEnoughOpener::CheckAndAlertNotEnough(const Price& price) {
    // Season currencies have a key type of their own and must be tried first, since the Cast below
    // throws for whatever is no ItemCurrencyType.
    if (const auto season = price.Type.TryCast<SeasonCurrencyKey>()) {
        return CheckAndAlertNotEnoughSeasonCurrency(*season, price.Amount);
    }
    const auto currency = price.Type.Cast<ItemCurrencyType>();
    // Inside the switch, `using enum` makes GreenEssence and the others name enumerators, hence
    // the Base:: before the amount types.
    switch (currency) {
        using enum ItemCurrencyType;
        case GreenEssence: return CheckAndAlertNotEnoughGreenEssence(Base::GreenEssence(price.Amount));
        // Both kinds are checked as one Crystal amount. PaidCrystal has no case and throws.
        case FreeCrystal:
        case Crystal: return CheckAndAlertNotEnoughCrystal(Base::Crystal(price.Amount));
        case BlockPiece: return CheckAndAlertNotEnoughBlockPiece(Base::BlockPiece(price.Amount));
        case TourToken: return CheckAndAlertNotEnoughTourToken(Base::TourToken(price.Amount));
        case CostumeMileage: return CheckAndAlertNotEnoughCostumeMileage(Base::CostumeMileage(price.Amount));
        default: ThrowOutOfRange("price", static_cast<int>(currency));
    }
}

// Turns the rewards into prices and leaves the rest to the span overload, so an empty group gives
// false.
bool NotEnoughOpener::CheckAndAlertNotEnough(const RewardGroup& priceGroup) {
    std::vector<Price> prices;
    for (const RewardPair& price : priceGroup) prices.emplace_back(price);
    return CheckAndAlertNotEnough(std::span<const Price>(prices));
}

namespace {

// Several prices in one currency are one higher price.
std::vector<Price> AddUp(std::span<const Price> prices) {
    // Sums stay in the order in which their types first appear, so the front one belongs to the
    // first price. The span overload relies on that.
    std::vector<Price> sums;
    for (const Price& price : prices) {
        const auto same = std::ranges::find(sums, price.Type, &Price::Type);
        if (same == sums.end()) {
            sums.push_back(price);
        } else {
            same->Amount += price.Amount;
        }
    }
    return sums;
}

// TryCast comes back empty where Cast would throw, so item keys can be asked about here.
bool IsCurrency(const Price& price) {
    return price.Type.TryCast<ItemCurrencyType>() || price.Type.TryCast<SeasonCurrencyKey>();
}

}

// Stops at the first shortfall, so the player gets one popup even when several currencies are
// short. With 70 GreenEssence owned, prices of 40 and 40 become 80 and 10 are missing, though each
// alone would pass. Without prices the lambda never runs, so front() is not called on an empty
// vector, and the result is false.
bool NotEnoughOpener::CheckAndAlertNotEnough(std::span<const Price> prices) {
    const std::vector<Price> sums = AddUp(prices);
    return std::ranges::any_of(sums, [&](const Price& price) {
        // Items may come on top of a price. Whoever asks for them checks them.
        const bool isOnTop = &price != &sums.front() && !IsCurrency(price);
        // The first sum is checked whatever it is, so an item in front ends in the throw of Cast.
        // The test for the front compares addresses, which works only while the lambda takes its
        // price by reference.
        return !isOnTop && CheckAndAlertNotEnough(price);
    });
}

// Looks at the GreenEssence in the group and at nothing else, so a group of blocks passes as a sum
// of zero.
bool NotEnoughOpener::CheckAndAlertNotEnoughStorage(const RewardGroup& rewardGroup) {
    if (_rewardReceiveCapChecker.CanReceiveReward(GreenEssence(rewardGroup.Sum(ItemCurrencyType::GreenEssence)))) {
        return false;
    }
    AlertNotEnoughGreenEssenceStorage();
    return true;
}

bool NotEnoughOpener::CheckAndAlertNotEnoughToReceiveReward(const RewardGroup& rewardGroup, bool) {
    const CannotReceiveRewardReason reason = _rewardReceiveCapChecker.CanReceiveReward(rewardGroup);
    // Without a default a compiler can warn of a reason that has no case. At run time such a value
    // ends in the throw below.
    switch (reason) {
        case CannotReceiveRewardReason::None: return false;
        case CannotReceiveRewardReason::FullGreenEssence: AlertNotEnoughGreenEssenceStorage(); return true;
    }
    ThrowOutOfRange("reason", static_cast<int>(reason));
}

void NotEnoughOpener::AskAndGotoShop(CurrencyType currencyType, std::int64_t missing, std::string_view sound) {
    // The popup takes an int, so a larger shortfall is capped: 5,000,000,000 is shown as
    // 2,147,483,647.
    const std::int64_t shown = std::min<std::int64_t>(missing, std::numeric_limits<int>::max());
    // Not awaited, so the sound plays while the popup is still waiting for the player.
    PromptGotoCashShopAsync(currencyType, static_cast<int>(shown));
    _soundPlayer.PlayOneShot(sound);
}

void NotEnoughOpener::AskAndGotoGreenEssenceShop(GreenEssence insufficientPrice) {
    AskAndGotoShop(CurrencyType::GreenEssence, insufficientPrice.GetValue(),
                   Framework::SoundEventNames::NotEnoughGreenEssence);
}
void NotEnoughOpener::AskAndGotoCrystalShop(Crystal insufficientPrice) {
    AskAndGotoShop(CurrencyType::Crystal, insufficientPrice.GetValue(), Framework::SoundEventNames::AlertNegative);
}
void NotEnoughOpener::AskAndGotoBlockPieceShop(BlockPiece insufficientPrice) {
    AskAndGotoShop(CurrencyType::BlockPiece, insufficientPrice.GetValue(), Framework::SoundEventNames::AlertNegative);
}

// The amount of the price is taken as the shortfall, with no look at the balance. TourToken and
// CostumeMileage have no prompt for a shop and throw here.
void NotEnoughOpener::AskAndGotoCashShop(const Price& price) {
    const auto currency = price.Type.Cast<ItemCurrencyType>();
    switch (currency) {
        using enum ItemCurrencyType;
        case GreenEssence: return AskAndGotoGreenEssenceShop(Base::GreenEssence(price.Amount));
        case FreeCrystal:
        case Crystal: return AskAndGotoCrystalShop(Base::Crystal(price.Amount));
        case BlockPiece: return AskAndGotoBlockPieceShop(Base::BlockPiece(price.Amount));
        default: ThrowOutOfRange("price", static_cast<int>(currency));
    }
}

void NotEnoughOpener::OpenClosable(const TextKey& title, const TextKey& description, std::string_view sound) {
    _commonPopupOpener.Open(title)
        .ShowDescription(_commonPopupOpener[description])
        .ShowCloseButton(_commonPopupOpener[TermTextKeys::OK]);
    _soundPlayer.PlayOneShot(sound);
}

void NotEnoughOpener::AlertNotEnoughTourToken() {
    OpenClosable(NotEnoughTextKeys::NotEnoughTourToken_Title, NotEnoughTextKeys::NotEnoughTourToken_Desc,
                 Framework::SoundEventNames::AlertNegative);
}
void NotEnoughOpener::AlertNotEnoughGreenEssenceStorage() {
    OpenClosable(NotEnoughTextKeys::GreenEssenceStorageFull_Title, NotEnoughTextKeys::GreenEssenceStorageFull_Desc,
                 Framework::SoundEventNames::OverGreenEssenceCapacity);
}

// True means that the player chose to go to the shop. While the shop is locked the popup has just
// an OK button, and the answer is false at once, with the popup still open.
Task<bool> NotEnoughOpener::AskForShopAsync(ItemKey missingItem, int missingAmount, TextKey description) {
    const Framework::CommonPopupBuilder builder = _commonPopupOpener.Open(NotEnoughTextKeys::FailedToPurchase);
    CommonPopupBuilderExtension::ShowNotEnoughItem(builder, missingItem, missingAmount, _container)
        .ShowDescription(_commonPopupOpener[description]);
    if (_featureLock.IsLocked(FeatureType::CashShop)) {
        builder.ShowCloseButton(_commonPopupOpener[TermTextKeys::OK]);
        co_return false;
    }
    co_return co_await builder.ShowActionButton(_commonPopupOpener[NotEnoughTextKeys::GoToCashShop]).WaitAsync();
}

namespace {

TextKey ShortfallOf(CurrencyType currency) {
    switch (currency) {
        case CurrencyType::GreenEssence: return NotEnoughTextKeys::NotEnoughGreenEssenceDesc;
        case CurrencyType::Crystal: return NotEnoughTextKeys::NotEnoughCrystal_Desc;
        case CurrencyType::BlockPiece: return NotEnoughTextKeys::NotEnoughBlockPiece_Desc;
        default: ThrowOutOfRange("currencyType", static_cast<int>(currency));
    }
}

}

// True means that the player agreed and the guide service was there, whatever that service
// answers. ShortfallOf runs before AskForShopAsync, so a currency without a text throws before a
// popup opens.
Task<bool> NotEnoughOpener::PromptGotoCashShopAsync(CurrencyType currencyType, int insufficientAmount) {
    const ItemCurrencyType item = CurrencyTypeParser::ToRepresentativeItemCurrencyType(currencyType);
    if (!co_await AskForShopAsync(item, insufficientAmount, ShortfallOf(currencyType))) co_return false;
    // The service may not be bound. Then the player gets a notice instead, and the result is
    // false.
    auto* guides = _container.TryResolve<IAcquisitionGuideService>();
    if (guides) {
        co_await guides->ExecuteOrCommonErrorAlertAsync(_itemCurrencyTable[item].AcquisitionGuide);
    } else {
        _alert.Pop_NotYetImplemented();
    }
    co_return guides != nullptr;
}

// Takes the same steps as the overload above, but opens the cash shop itself instead of following
// a guide from the currency table.
Task<bool> NotEnoughOpener::PromptGotoCashShopAsync(const SeasonCurrencyKey& seasonCurrencyKey,
                                                    int insufficientAmount) {
    if (!co_await AskForShopAsync(seasonCurrencyKey, insufficientAmount,
                                  NotEnoughTextKeys::NotEnoughSeasonCurrency_Desc)) {
        co_return false;
    }
    auto* shop = _container.TryResolve<ICashShopOpener>();
    if (shop) {
        co_await shop->OpenAsync(VisitCashShopSource::AcquisitionGuide, std::nullopt);
    } else {
        _alert.Pop_NotYetImplemented();
    }
    co_return shop != nullptr;
}

}
