/*
 * Shows prices in a purchase popup and waits for the player to buy. BuyAsync fills the popup
 * through ShowPrice or ShowPlusMinus, then adds the action button and awaits it. Both of these
 * clear the old rows with Purge and build new ones with Add, which clones a template.
 */
#include "Game/Popups/CommonPopupPrices.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Game {

namespace {
const RegisterScreen<UICommonPurchasePopup> registeredPopup("UICommonPurchasePopup");
}

// The template stays hidden for good, as Add activates the clones and not the template. The notice
// and the count input wait for their Show methods.
void UICommonPurchasePopup::OnAwake() {
    for (const Component* part :
         std::initializer_list<Component*>{_priceTemplate.Get(), _noticeText.Get(), _plusMinus.Get()}) {
        SetGOActive(*part, false);
    }
}

Framework::UIElementPrice& UICommonPurchasePopup::Add(const Price& price, Framework::Affordable affordable) {
    auto& shown = Templates::Instantiate(*_priceTemplate, _priceTemplate->GetTransform().Parent(), *_container);
    SetGOActive(shown, true);
    shown.LoadContents(price, affordable);
    _prices.emplace_back(shown);
    return shown;
}

void UICommonPurchasePopup::Purge() {
    // The list is emptied before the rows go, so _prices holds no handle to a destroyed row. The
    // owner is destroyed, not just its component.
    for (const auto& price : std::exchange(_prices, {})) Destroy(&price->Owner());
}

void UICommonPurchasePopup::ShowPrice(const RewardGroup& price, Framework::Affordable affordable) {
    Purge();
    for (const RewardPair& item : price.Iterate()) Add(Price(item), affordable);
}

void UICommonPurchasePopup::ShowPrice(const RewardPair& price, Color amountColor) {
    Purge();
    auto& shown = Add(Price(price), Framework::Affordable::Yes);
    // Add has loaded the row already, so the new colour has to be applied afterwards.
    shown.EnoughColor = amountColor;
    shown.SetEnoughColor();
}

void UICommonPurchasePopup::ShowPriceNotice(const std::string& text, std::optional<Color> color) {
    _noticeText->Text = text;
    // Without a colour the text keeps the one it has, even one from an earlier notice.
    if (color) _noticeText->Color = *color;
    SetGOActive(*_noticeText, true);
}

void UICommonPurchasePopup::ShowPlusMinus(int initial, int min, int max, std::function<Price(int)> price) {
    SetGOActive(*_plusMinus, true);
    _plusMinus->LoadContents(initial, min, max);
    Purge();
    // The row must exist before the subscription, since the handler reloads _prices.front().
    Add(price(initial), Framework::Affordable::Yes);
    _amount = _plusMinus->SubscribeCurrent([this, price = std::move(price)](int amount) {
        _prices.front()->LoadContents(price(amount), Framework::Affordable::Yes);
    });
}

void UICommonPurchasePopup::Describe(ComponentRecord<UICommonPurchasePopup>& record) {
    record.Extends<UICommonPopup>();
    record.Field<&UICommonPurchasePopup::_priceTemplate>();
    record.Field<&UICommonPurchasePopup::_plusMinus>();
    record.Field<&UICommonPurchasePopup::_noticeText>();
    record.Inject(&UICommonPurchasePopup::_container);
}

Task<bool> CommonPopupPrices::BuyAsync(Framework::CommonPopupBuilder builder, std::string buy, Price price,
                                       Framework::Affordable affordable) {
    // A popup of another type makes this cast throw std::bad_cast.
    dynamic_cast<UICommonPurchasePopup&>(builder.Popup()).ShowPrice(RewardGroup(price.Type, price.Amount), affordable);
    co_return co_await builder.ShowActionButton(std::move(buy)).WaitAsync();
}

Task<std::optional<int>> CommonPopupPrices::BuyAsync(Framework::CommonPopupBuilder builder, std::string buy, int max,
                                                     std::function<Price(int)> price) {
    auto& view = dynamic_cast<UICommonPurchasePopup&>(builder.Popup());
    view.ShowPlusMinus(1, 1, max, std::move(price));
    // The popup is gone when its wait ends.
    int amount = 0;
    // The reference to amount stays valid because this coroutine is suspended until the wait ends.
    // If the action never runs, amount stays 0 and the result is empty.
    co_await builder.ShowActionButton(std::move(buy)).WaitAsync([&] { amount = view.Amount(); });
    co_return amount > 0 ? std::optional(amount) : std::nullopt;
}

}
