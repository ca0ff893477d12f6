#pragma once

#include <optional>

#include "Base/Records/Price.h"
#include "Base/Records/RewardGroup.h"
#include "Framework/Screens/Messages/UICommonPopup.h"
#include "Framework/Widgets/Elements/UIElementPlusMinusInput.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Popups/Fwd.h"

namespace Nimb::Game {

// An amount of something, in its own colours.
class UICommonPopupPriceItemPresenter : public Component {
public:
    void Set(const std::string& amount, Sprite* icon, Color amountColor, Color bgColor);
    static void Describe(ComponentRecord<UICommonPopupPriceItemPresenter>& record);

private:
    Handle<UIImage> _icon;
    Handle<UIText> _price;
    Handle<UIImage> _bg;
};

// What a common popup costs or brings, how many the player wants of it, and the button that buys it.
class UICommonPopupPriceView : public Component {
public:
    // The one in the popup, which gets it when it is first asked for.
    static UICommonPopupPriceView& Of(Framework::UICommonPopup& popup);

    void ShowPrice(const RewardGroup& price);
    void ShowPrice(const RewardPair& price, std::optional<Color> amountColor = {});
    void ShowPriceNotice(const std::string& text, std::optional<Color> color = {});
    Framework::UIElementPlusMinusInput& ShowPlusMinus(int initial, int min, int max);
    void ShowBuyButton(const std::string& text, std::function<void()> onClick);
    // On the button. Without an icon it takes that of the item.
    void ShowBuyPrice(const Price& price, Framework::Affordable affordable, Sprite* icon = nullptr);

    void HandleOnClickBuy();
    static void Describe(ComponentRecord<UICommonPopupPriceView>& record);

private:
    void Add(const RewardPair& price, std::optional<Color> amountColor);
    void Purge();

    Handle<UICommonPopupPriceItemPresenter> _priceTemplate;
    Handle<UIText> _noticeText;
    Handle<Framework::UIElementPlusMinusInput> _plusMinus;
    Handle<Framework::UIElementPrice> _buyPrice;
    Handle<Button> _buttonBuy;
    Handle<UIText> _buttonBuyText;
    std::vector<Handle<UICommonPopupPriceItemPresenter>> _prices;
    std::function<void()> _onClickBuy;
    Framework::IItemIconRepo* _itemIcons = nullptr;
    Container* _container = nullptr;
};

}
