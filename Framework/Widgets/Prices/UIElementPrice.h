#pragma once

#include "Engine/Interface/UIImage.h"
#include "Framework/Pipeline/Actions/Widgets.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Framework/Widgets/PlayerServices.h"

namespace Nimb::Framework {

class UISeasonCurrencyIconPresenter;

// An amount of a currency that something costs.
class UIElementPrice : public Component, public EnoughColors, public IPriceWidget {
public:
    // Without an icon it takes that of the currency.
    void LoadContents(Sprite* icon, const Price& price, Affordable affordable = Affordable::Yes);
    void LoadContents(const Price& price, Affordable affordable) override { LoadContents(nullptr, price, affordable); }

    void SetEnoughState(Affordable affordable);
    // These two also colour a text that keeps its colour otherwise.
    void SetEnoughColor() { SetColor(true); }
    void SetNotEnoughColor() { SetColor(false); }
    static void Describe(ComponentRecord<UIElementPrice>& record);

private:
    friend class PriceLook;
    void ShowIcon(Sprite* icon, const ItemKey& item);
    void SetColor(bool isEnough);

    Handle<UIImage> _currencyIcon;
    Handle<UIText> _amountText;
    Handle<UISeasonCurrencyIconPresenter> _seasonCurrencyIcon;
    bool _controlColor = true;
    IItemIconRepo* _itemIcons = nullptr;
};

}
