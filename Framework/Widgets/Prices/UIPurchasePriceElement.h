#pragma once

#include "Engine/Interface/UIImage.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Framework/Widgets/PlayerServices.h"
#include "Framework/Widgets/Prices/PurchasePriceModel.h"

namespace Nimb::Framework {

class UIElementSameTextGroup;

enum class PriceIcon { Hidden, Shown };

// The price on a purchase button.
class UIPurchasePriceElement : public Component {
public:
    void LoadContents(const PurchasePriceModel& price, PriceIcon icon);
    void LoadContents(const std::string& text);
    // Leaves the colour as it is.
    void SetForceAmountText(const std::string& text) { _amountText->SetTextOnly(text); }
    static void Describe(ComponentRecord<UIPurchasePriceElement>& record);

private:
    std::string GetAmountText(const PurchasePriceModel& price) const;

    Handle<UIImage> _currencyIcon;
    Handle<UIElementEnoughText> _amountText;
    Handle<UIText> _discountOriginText;
    const TextRepo* _textRepo = nullptr;
    IItemIconRepo* _itemIcons = nullptr;
};

// A percentage that is taken off a price or added to what it buys.
class UIPriceBadgeElement : public Component {
public:
    enum class ViewType { Discount, Profit };

    void LoadContents(ViewType type, int valuePercent);
    void LoadContentsNotUse();
    static void Describe(ComponentRecord<UIPriceBadgeElement>& record);

private:
    Handle<SimpleFSMController> _fsmController;
    Handle<UIElementSameTextGroup> _textGroup;
};

}
