#pragma once

#include "Base/Records/Price.h"
#include "Base/Records/RewardGroup.h"
#include "Framework/Screens/Messages/CommonPopupBuilder.h"
#include "Framework/Widgets/Elements/UIElementPlusMinusInput.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Popups/Fwd.h"

namespace Nimb::Game {

// A common popup with prices. The player may choose how many to buy.
class UICommonPurchasePopup : public Framework::UICommonPopup {
public:
    void ShowPrice(const RewardGroup& price, Framework::Affordable affordable = Framework::Affordable::Yes);
    void ShowPrice(const RewardPair& price, Color amountColor);
    void ShowPriceNotice(const std::string& text, std::optional<Color> color = {});
    // The price follows the count.
    void ShowPlusMinus(int initial, int min, int max, std::function<Price(int)> price);
    int Amount() const { return _plusMinus->Current(); }

    void OnAwake() override;
    static void Describe(ComponentRecord<UICommonPurchasePopup>& record);

private:
    Framework::UIElementPrice& Add(const Price& price, Framework::Affordable affordable);
    void Purge();

    Handle<Framework::UIElementPrice> _priceTemplate;
    Handle<UIText> _noticeText;
    Handle<Framework::UIElementPlusMinusInput> _plusMinus;
    std::vector<Handle<Framework::UIElementPrice>> _prices;
    Subscription _amount;
    Container* _container = nullptr;
};

namespace CommonPopupPrices {

// Whether the player buys it, or how many. Nothing when the popup is closed otherwise.
Task<bool> BuyAsync(Framework::CommonPopupBuilder builder, std::string buy, Price price,
                    Framework::Affordable affordable = Framework::Affordable::Yes);
Task<std::optional<int>> BuyAsync(Framework::CommonPopupBuilder builder, std::string buy, int max,
                                  std::function<Price(int)> price);

}

}
