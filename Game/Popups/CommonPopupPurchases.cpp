/*
 * Adds prices and buy buttons to an open popup through the price view that belongs to it. The Show
 * functions either return the builder for further calls or a new builder that holds what its
 * WaitAsync needs. The waits with a callback leave the popup open after a purchase. Those that
 * return a result are built on them: their callback notes the purchase and closes the popup.
 */
#include "Game/Popups/CommonPopupPurchases.h"

#include "Game/Popups/UICommonPopupPriceView.h"

namespace Nimb::Game {

const CommonPopupBuilder& ShowPrice(const CommonPopupBuilder& builder, const RewardGroup& price) {
    UICommonPopupPriceView::Of(builder.Popup()).ShowPrice(price);
    return builder;
}

const CommonPopupBuilder& ShowPrice(const CommonPopupBuilder& builder, const Price& price) {
    return ShowPrice(builder, RewardGroup(price.Type, price.Amount));
}

const CommonPopupBuilder& ShowPrice(const CommonPopupBuilder& builder, const RewardPair& price,
                                    std::optional<Color> amountColor) {
    UICommonPopupPriceView::Of(builder.Popup()).ShowPrice(price, amountColor);
    return builder;
}

const CommonPopupBuilder& ShowPriceNotice(const CommonPopupBuilder& builder, const PopupText& text,
                                          std::optional<Color> color) {
    UICommonPopupPriceView::Of(builder.Popup()).ShowPriceNotice(builder.TextOf(text), color);
    return builder;
}

CommonPopupWithBuyButtonBuilder ShowBuyButton(const CommonPopupBuilder& builder, BuyButtonArgs args) {
    return {builder, std::move(args)};
}

// Members are read only before the suspension, so the builder may be a temporary that is gone
// while the popup is still open. A popup that has closed already ends the task at once.
Task<> CommonPopupWithBuyButtonBuilder::WaitAsync(std::function<void()> onBuy) const {
    if (!_builder.IsOpen()) co_return;
    Framework::UICommonPopup& popup = _builder.Popup();
    auto& view = UICommonPopupPriceView::Of(popup);
    view.ShowBuyPrice(_args.Price, _args.IsEnough, _args.Icon.Get());
    view.ShowBuyButton(_builder.TextOf(_args.Text), std::move(onBuy));
    co_await popup.WaitAsync();
}

Task<bool> CommonPopupWithBuyButtonBuilder::WaitAsync() const {
    // Shared, because the view keeps the callback and may hold it longer than this coroutine runs.
    // It stays false when the popup closes without a purchase.
    const auto isBought = std::make_shared<bool>(false);
    const Task<> end = WaitAsync([isBought, builder = _builder] {
        *isBought = true;
        builder.Popup().ClosePopup();
    });
    co_await end;
    co_return *isBought;
}

CommonPopupWithAmountBuilder ShowPlusMinus(const CommonPopupBuilder& builder, int initial, int min, int max) {
    // The view hides this input again when a price is shown after it.
    return {builder, UICommonPopupPriceView::Of(builder.Popup()).ShowPlusMinus(initial, min, max)};
}

CommonPopupWithAmountButtonBuilder CommonPopupWithAmountBuilder::ShowReactiveBuyButton(
    const PopupText& buy, PriceOfAmount price, Framework::Affordable isEnough) const {
    return {_builder, _amount, _builder.TextOf(buy), std::move(price), isEnough};
}

Task<> CommonPopupWithAmountButtonBuilder::WaitAsync(std::function<void(int amount)> onBuy) const {
    if (!_builder.IsOpen()) co_return;
    Framework::UICommonPopup& popup = _builder.Popup();
    auto& view = UICommonPopupPriceView::Of(popup);
    // The count is read at the click, so a player who has stepped from 1 to 3 buys 3.
    view.ShowBuyButton(_buy, [onBuy = std::move(onBuy), amount = _amount] { onBuy(amount->Current()); });
    // The subscription lives in the coroutine, so the price on the button follows the count until
    // the popup ends and no longer.
    const Subscription followAmount =
        _amount->SubscribeCurrent([view = Handle(&view), price = _price, isEnough = _isEnough](int amount) {
            view->ShowBuyPrice(price(amount), isEnough);
        });
    co_await popup.WaitAsync();
}

Task<std::optional<int>> CommonPopupWithAmountButtonBuilder::WaitAsync() const {
    // Stays empty unless the button is tapped, which tells a closed popup from any amount.
    const auto bought = std::make_shared<std::optional<int>>();
    const Task<> end = WaitAsync([bought, builder = _builder](int amount) {
        *bought = amount;
        builder.Popup().ClosePopup();
    });
    co_await end;
    co_return *bought;
}

}
