#pragma once

#include <functional>
#include <optional>

#include "Base/Records/Price.h"
#include "Base/Records/RewardGroup.h"
#include "Framework/Pipeline/Actions/Widgets.h"
#include "Framework/Screens/Messages/CommonPopupBuilder.h"
#include "Framework/Widgets/Elements/UIElementPlusMinusInput.h"
#include "Game/Popups/Fwd.h"

// Further steps for common popups that show or ask a price:
//     if (co_await ShowBuyButton(opener.Open(title), {.Text = buy, .Price = price}).WaitAsync()) Buy();
namespace Nimb::Game {

using Framework::CommonPopupBuilder;
using Framework::PopupText;

const CommonPopupBuilder& ShowPrice(const CommonPopupBuilder& builder, const RewardGroup& price);
const CommonPopupBuilder& ShowPrice(const CommonPopupBuilder& builder, const Price& price);
const CommonPopupBuilder& ShowPrice(const CommonPopupBuilder& builder, const RewardPair& price,
                                    std::optional<Color> amountColor = {});
const CommonPopupBuilder& ShowPriceNotice(const CommonPopupBuilder& builder, const PopupText& text,
                                          std::optional<Color> color = {});

struct BuyButtonArgs {
    PopupText Text;
    Base::Price Price;
    Framework::Affordable IsEnough = Framework::Affordable::Yes;
    // That of the item when there is none.
    Handle<Sprite> Icon = {};
};

class CommonPopupWithBuyButtonBuilder {
public:
    CommonPopupWithBuyButtonBuilder(const CommonPopupBuilder& builder, BuyButtonArgs args)
        : _builder(builder), _args(std::move(args)) {}
    // Whether the player buys it.
    Task<bool> WaitAsync() const;
    // The popup stays open, so that the player can buy more.
    Task<> WaitAsync(std::function<void()> onBuy) const;

private:
    CommonPopupBuilder _builder;
    BuyButtonArgs _args;
};
CommonPopupWithBuyButtonBuilder ShowBuyButton(const CommonPopupBuilder& builder, BuyButtonArgs args);

// What so many cost.
using PriceOfAmount = std::function<Price(int amount)>;

class CommonPopupWithAmountButtonBuilder {
public:
    CommonPopupWithAmountButtonBuilder(const CommonPopupBuilder& builder,
                                       Handle<Framework::UIElementPlusMinusInput> amount, std::string buy,
                                       PriceOfAmount price, Framework::Affordable isEnough)
        : _builder(builder), _amount(amount), _buy(std::move(buy)), _price(std::move(price)), _isEnough(isEnough) {}
    // How many the player buys. Nothing when the popup is closed otherwise.
    Task<std::optional<int>> WaitAsync() const;
    // The popup stays open, so that the player can buy more.
    Task<> WaitAsync(std::function<void(int amount)> onBuy) const;

private:
    CommonPopupBuilder _builder;
    Handle<Framework::UIElementPlusMinusInput> _amount;
    std::string _buy;
    PriceOfAmount _price;
    Framework::Affordable _isEnough;
};

class CommonPopupWithAmountBuilder {
public:
    CommonPopupWithAmountBuilder(const CommonPopupBuilder& builder, Framework::UIElementPlusMinusInput& amount)
        : _builder(builder), _amount(amount) {}
    // The price follows the amount.
    CommonPopupWithAmountButtonBuilder ShowReactiveBuyButton(
        const PopupText& buy, PriceOfAmount price, Framework::Affordable isEnough = Framework::Affordable::Yes) const;

private:
    CommonPopupBuilder _builder;
    Handle<Framework::UIElementPlusMinusInput> _amount;
};
CommonPopupWithAmountBuilder ShowPlusMinus(const CommonPopupBuilder& builder, int initial, int min, int max);

}
