/*
 * Shows price rows, a notice, a count input and a buy button inside a common popup. A popup gets
 * one view, made at the first call of Of and returned by later ones, so separate steps fill the
 * same view. ShowPrice and ShowPlusMinus replace each other's content by calling Purge first. The
 * buy button keeps its callback in the view, and HandleOnClickBuy runs it.
 */
#include "Game/Popups/UICommonPopupPriceView.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Game/Popups/CommonPopupPriceUIInfoCatalog.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UICommonPopupPriceView> registeredPriceView;
const RegisterComponent<UICommonPopupPriceItemPresenter> registeredPriceItem;

// A missing catalog is no error: the row then gets the theme's colours from a default PriceInfo.
PriceInfo LookOf(const ItemKey& item) {
    const auto* looks = AssetCatalog::Instance().Find<CommonPopupPriceUIInfoCatalog>("CommonPopupPriceUIInfoCatalog");
    return looks ? (*looks)[item] : PriceInfo{};
}

}

void UICommonPopupPriceItemPresenter::Set(const std::string& amount, Sprite* icon, Color amountColor, Color bgColor) {
    _price->Text = amount;
    _price->Color = amountColor;
    _icon->Sprite = icon;
    _bg->Color = bgColor;
}

void UICommonPopupPriceItemPresenter::Describe(ComponentRecord<UICommonPopupPriceItemPresenter>& record) {
    using Self = UICommonPopupPriceItemPresenter;
    record.Fields<&Self::_icon, &Self::_price, &Self::_bg>();
}

UICommonPopupPriceView& UICommonPopupPriceView::Of(Framework::UICommonPopup& popup) {
    if (auto* view = popup.FindRow<UICommonPopupPriceView>()) return *view;
    // The added row must carry the view component, as the result is dereferenced without a check.
    return *popup.AddRow("UICommonPopupPriceView").GetComponent<UICommonPopupPriceView>();
}

void UICommonPopupPriceView::Purge() {
    // The count input goes with the rows, so ShowPrice after ShowPlusMinus hides it. The notice
    // and the buy button are left as they are.
    SetGOActive(*_plusMinus, false);
    for (const auto& price : std::exchange(_prices, {})) Destroy(&price->Owner());
}

void UICommonPopupPriceView::Add(const RewardPair& price, std::optional<Color> amountColor) {
    // The clone is placed under the template's own parent and then activated.
    auto& item = Templates::Instantiate(*_priceTemplate, _priceTemplate->GetTransform().Parent(), *_container);
    SetGOActive(item, true);
    const PriceInfo look = LookOf(price.Key);
    // A given colour replaces that of the amount alone. The background still comes from the item's
    // look.
    item.Set(std::to_string(price.Amount), _itemIcons->Load(price.Key), amountColor.value_or(look.AmountColor),
             look.BgColor);
    _prices.emplace_back(item);
}

void UICommonPopupPriceView::ShowPrice(const RewardGroup& price) {
    Purge();
    for (const RewardPair& item : price.Iterate()) Add(item, {});
}

// Makes one row even when the amount is 0.
void UICommonPopupPriceView::ShowPrice(const RewardPair& price, std::optional<Color> amountColor) {
    Purge();
    Add(price, amountColor);
}

void UICommonPopupPriceView::ShowPriceNotice(const std::string& text, std::optional<Color> color) {
    _noticeText->Text = text;
    if (color) _noticeText->Color = *color;
    SetGOActive(*_noticeText, true);
}

Framework::UIElementPlusMinusInput& UICommonPopupPriceView::ShowPlusMinus(int initial, int min, int max) {
    Purge();
    // Comes after Purge, which has just hidden the input.
    SetGOActive(*_plusMinus, true);
    _plusMinus->LoadContents(initial, min, max);
    return *_plusMinus;
}

void UICommonPopupPriceView::ShowBuyButton(const std::string& text, std::function<void()> onClick) {
    _buttonBuyText->Text = text;
    // Replaces the earlier callback, so a click runs the latest one only.
    _onClickBuy = std::move(onClick);
    SetGOActive(*_buttonBuy, true);
}

void UICommonPopupPriceView::ShowBuyPrice(const Price& price, Framework::Affordable affordable, Sprite* icon) {
    _buyPrice->LoadContents(icon, price, affordable);
}

void UICommonPopupPriceView::HandleOnClickBuy() {
    const auto* popup = GetComponentInParent<Framework::UICommonPopup>();
    // Clicks while the popup is closing are dropped. Otherwise a quick second click could buy
    // again after the first had closed the popup.
    if (!_onClickBuy || (popup && popup->IsClosing())) return;
    // A copy, since a click may fill the popup anew.
    const std::function<void()> onClick = _onClickBuy;
    onClick();
}

void UICommonPopupPriceView::Describe(ComponentRecord<UICommonPopupPriceView>& record) {
    using Self = UICommonPopupPriceView;
    // The rows and the click callback are not listed, as Add and ShowBuyButton fill them at run
    // time.
    record.Fields<&Self::_priceTemplate, &Self::_noticeText, &Self::_plusMinus, &Self::_buyPrice, &Self::_buttonBuy,
                  &Self::_buttonBuyText>();
    record.Operations<&Self::HandleOnClickBuy>();
    record.Injects<&Self::_itemIcons, &Self::_container>();
}

}
