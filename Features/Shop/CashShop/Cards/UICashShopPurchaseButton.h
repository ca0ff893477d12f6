#pragma once

#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Offers/MerchandiseAvailability.h"
#include "Framework/Widgets/Prices/UIPurchaseButtonElement.h"

namespace Nimb::Framework {
class SoundPlayOneShotBehaviour;
}

namespace Nimb::Game {

// Whether the player sees how long an offer lasts before its last days.
enum class TimeLimitBadge { WhenItMatters, Always };

// The price of a package, or why it cannot be bought. It follows the player's purse. What a tap does is up to its
// owner.
class UICashShopPurchaseButton : public Component {
public:
    void LoadContents(const MerchandiseGroupInfo& groupInfo, const MerchandisePackageInfo& packageInfo,
                      const MerchandiseAvailability& availability, TimeLimitBadge timeLimitBadge);

    void Construct(DisplayRecordValue& display);
    void OnUpdate() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UICashShopPurchaseButton>& record);

private:
    void ShowPrice();
    void ShowEnabled(const Framework::PurchasePriceModel& price) const;
    // The text of a price that is no amount may be any other.
    void ShowDisabled(const Framework::PurchasePriceModel& price) const;
    void ShowDiscount() const;
    void ShowTimeLimit();
    bool ShouldShowTimeLimitBadge() const;
    std::string GetPurchasableCountText() const;

    Handle<Framework::UIPurchaseButtonElement> _button;
    Handle<Framework::UIPriceBadgeElement> _badge;
    Handle<SceneObject> _timeLimitGO;
    Handle<Framework::UIElementTimer> _timeLimitTimer;
    // Of taps on the owner.
    Handle<Framework::SoundPlayOneShotBehaviour> _soundPlayOneShotBehaviour;
    const CashShopPurchaseService* _purchaseService = nullptr;
    const CashShopPurchaseRecord* _purchaseRecord = nullptr;
    const TextRepo* _textRepo = nullptr;
    const IClock* _clock = nullptr;

    MerchandiseGroupInfo _groupInfo;
    MerchandisePackageInfo _packageInfo;
    MerchandiseAvailability _availability;
    TimeLimitBadge _timeLimitBadge = TimeLimitBadge::WhenItMatters;
    Subscriptions _subscriptions;
};

}
