/*
 * Declares the cell for a membership of fixed length. It keeps the product it was loaded with but
 * not its availability, which is asked for again on a click.
 */
#pragma once

#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

class UICashShopPurchaseButton;

// Some days of membership for crystals.
class UICashShopLiteMembershipCellPresenter : public Component {
public:
    void LoadContents(const MerchandiseLiteMembershipInfo& info);
    void HandleOnClickPurchase();
    static void Describe(ComponentRecord<UICashShopLiteMembershipCellPresenter>& record);

private:
    // Tells an activated membership from one that is not.
    Handle<Framework::SimpleFSMController> _isActivatedSimpleFSMController;
    Handle<UIText> _titleWithDuration, _activatedTextWithDuration;
    Handle<UICashShopPurchaseButton> _purchaseButton;
    const MerchandiseAvailabilityRepo* _availabilityRepo = nullptr;
    SubscriptionPurchaseFlow* _purchases = nullptr;
    const TextRepo* _textRepo = nullptr;
    Framework::Alert* _alert = nullptr;

    // A copy of the product, so the caller's record need not outlive LoadContents. A click before
    // the first loading would use an empty record.
    MerchandiseLiteMembershipInfo _info;
};

}
