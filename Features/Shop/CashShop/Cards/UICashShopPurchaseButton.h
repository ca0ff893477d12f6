#pragma once

#include <functional>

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

// What an offer costs, or why it cannot be bought. It follows the player's purse. What a tap does is up to its owner.
class UICashShopPurchaseButton : public Component {
public:
    void LoadContents(const MerchandiseGroupInfo& groupInfo, const MerchandisePackageInfo& packageInfo,
                      const MerchandiseAvailability& availability, TimeLimitBadge timeLimitBadge);
    void LoadContents(const MerchandisePeriodicInfo& deal, const MerchandisePeriodicAvailability& availability);
    // The period, such as "P7D", passes before the first payment where the store tells of none.
    void LoadContents(const MerchandiseMembershipInfo& membership, const MembershipPurchaseInfo& purchase,
                      const std::string& fallbackIntroductoryPeriod);
    void LoadContents(const MerchandiseLiteMembershipInfo& membership,
                      const MerchandiseLiteMembershipAvailability& availability);

    void Construct(DisplayRecordValue& display, GameEventBus& events);
    void OnUpdate() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UICashShopPurchaseButton>& record);

private:
    enum class Tap { Buys, DoesNothing };

    void ShowPrice();
    // Neither cheaper nor for a short time.
    void ShowPlain(Tap tap);
    void ShowLitePrice(const MerchandiseLiteMembershipInfo& membership) const;
    void SetSound(Tap tap) const;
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
    const LiteMembershipRecord* _liteMembershipRecord = nullptr;
    const VeskPassRecord* _veskPassRecord = nullptr;
    const TextRepo* _textRepo = nullptr;
    const IClock* _clock = nullptr;

    // Of what was loaded last, where it can change by itself.
    std::function<void()> _refreshPrice;
    MerchandiseGroupInfo _groupInfo;
    MerchandisePackageInfo _packageInfo;
    MerchandiseAvailability _availability;
    TimeLimitBadge _timeLimitBadge = TimeLimitBadge::WhenItMatters;
    Subscriptions _subscriptions;
};

}
