#include "Game/Popups/CommonPopupPrices.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Game {

namespace {
const RegisterScreen<UICommonPurchasePopup> registeredPopup("UICommonPurchasePopup");
}

void UICommonPurchasePopup::OnAwake() {
    for (const Component* part :
         std::initializer_list<Component*>{_priceTemplate.Get(), _noticeText.Get(), _plusMinus.Get()}) {
        SetGOActive(*part, false);
    }
}

void UICommonPurchasePopup::Add(const Price& price) {
    auto& shown = Templates::Instantiate(*_priceTemplate, _priceTemplate->GetTransform().Parent(), *_container);
    SetGOActive(shown, true);
    shown.LoadContents(price, Framework::Affordable::Yes);
    _prices.emplace_back(shown);
}

void UICommonPurchasePopup::Purge() {
    for (const auto& price : std::exchange(_prices, {})) Destroy(&price->Owner());
}

void UICommonPurchasePopup::ShowPrice(const RewardGroup& price) {
    Purge();
    for (const RewardPair& item : price.Iterate()) Add(Price(item));
}

void UICommonPurchasePopup::ShowPriceNotice(const std::string& text) {
    _noticeText->Text = text;
    SetGOActive(*_noticeText, true);
}

void UICommonPurchasePopup::ShowPlusMinus(int initial, int min, int max, std::function<Price(int)> price) {
    SetGOActive(*_plusMinus, true);
    _plusMinus->LoadContents(initial, min, max);
    Purge();
    Add(price(initial));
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

Task<std::optional<int>> CommonPopupPrices::BuyAsync(Framework::CommonPopupBuilder builder, std::string buy, int max,
                                                     std::function<Price(int)> price) {
    auto& view = dynamic_cast<UICommonPurchasePopup&>(builder.Popup());
    view.ShowPlusMinus(1, 1, max, std::move(price));
    // The popup is gone when its wait ends.
    int amount = 0;
    co_await builder.ShowActionButton(std::move(buy)).WaitAsync([&] { amount = view.Amount(); });
    co_return amount > 0 ? std::optional(amount) : std::nullopt;
}

}
