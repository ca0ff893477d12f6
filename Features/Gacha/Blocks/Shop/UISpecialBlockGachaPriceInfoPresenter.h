#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Gacha/Fwd.h"
#include "Framework/Widgets/Prices/PurchasePriceModel.h"
#include "Framework/Widgets/Timers/ScheduledCall.h"
#include "Model/Records/Shops/SpecialBlockGachaRecords.h"

namespace Nimb::Framework {
class GlobalEventBus;
class UIElementToggleGroupActive;
class UIPriceBadgeElement;
class UIPurchaseButtonElement;
class UISeasonCurrencyIconPresenter;
}

namespace Nimb::Game {

// What the next draw on a machine costs, how many are left today, and what the player has of all that counts there.
class UISpecialBlockGachaPriceInfoPresenter : public Component {
public:
    // When the player's mileage is shown.
    enum class TopCurrencyMileageCheckType { UseMileageShop, AcquireMileage };
    // Where a discount is shown: beside the button, or on it where the price is a currency.
    enum class PriceBadgeAdditionalConditionType { None, x5ButtonPrice };

    void LoadContents(const SpecialBlockGachaMachineInfo& machine, TopCurrencyMileageCheckType mileageCheckType,
                      PriceBadgeAdditionalConditionType priceBadgeCondition);
    // While the button is hidden.
    void LoadContentsInactive(const SpecialBlockGachaMachineInfo& machine, TopCurrencyMileageCheckType mileageCheckType,
                              PriceBadgeAdditionalConditionType priceBadgeCondition);
    void Refresh();
    void RefreshPickupButton(const SpecialBlockGachaMachineInfo& machine, const Framework::PurchasePriceModel& price,
                             Framework::UIPurchaseButtonElement& target, int dailyRemainCount);
    void UpdateMileageIcons();
    UICurrencyType GetTopCurrencyFlag() const;
    void OnDeactivatedPaidVeskPass() { Refresh(); }

    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UISpecialBlockGachaPriceInfoPresenter>& record);

private:
    using RemainCount = SpecialBlockGachaDailyLimitRecord::Draws;

    void Construct(Framework::GlobalEventBus& globalEvents, GameEventBus& gameEvents);
    void AwaitEndOfDiscount();
    void ShowDailyCount(RemainCount remaining) const;
    void ShowDiscount(const Framework::PurchasePriceModel& price) const;
    void ShowMembershipBonus(RemainCount remaining) const;

    Handle<Framework::ShowTopCurrencyListBehaviour> _topCurrencyList;
    Handle<Framework::UIPurchaseButtonElement> _x5Button;
    Handle<Framework::UIPriceBadgeElement> _priceBadge;
    // May be missing.
    Handle<Framework::UISeasonCurrencyIconPresenter> _seasonCurrencyIcon;
    Handle<Framework::UIElementToggleGroupActive> _toggleGroup;
    Handle<SceneObject> _dailyCountRoot;
    Handle<UIText> _dailyCountText;
    // May be missing.
    Handle<SceneObject> _membershipBonusRoot;
    Handle<UIText> _membershipBonusText;
    // Of a count that a membership has raised.
    Color _bonusAppliedCountTextColor = Color::White;

    const SpecialBlockGachaPriceModelFactory* _prices = nullptr;
    const IMembershipChecker* _memberships = nullptr;
    const VeskPassRecord* _veskPass = nullptr;
    const SeasonCurrencyService* _seasonCurrencies = nullptr;
    SpecialBlockMachineNewDotService* _newDots = nullptr;
    const IClock* _clock = nullptr;
    const Calendar* _calendar = nullptr;
    const TextRepo* _textRepo = nullptr;
    Scheduler* _scheduler = nullptr;

    const SpecialBlockGachaMachineInfo* _machine = nullptr;
    TopCurrencyMileageCheckType _mileageCheckType{};
    PriceBadgeAdditionalConditionType _priceBadgeCondition{};
    Subscriptions _subscriptions;
    Framework::ScheduledCall _endOfDiscount;
};

}
