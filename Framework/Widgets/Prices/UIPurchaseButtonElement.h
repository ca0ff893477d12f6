#pragma once

#include "Base/Types/Flags.h"
#include "Framework/Widgets/Prices/UIPurchasePriceElement.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Framework {

enum class PaidVeskPass { None, Active };

// The face of a button that buys something. What a tap does is up to its owner.
class UIPurchaseButtonElement : public Component {
public:
    enum class FsmState { Price, PriceWithPurchaseInfo, DisabledWithTimer, DisabledPrice, Advertisement, Free, Pass };
    enum class UsageAdditionalFlag { None = 0, Badge = 1, TimeLimitWarning = 2 };

    FsmState FSMState() const;
    // That of the state. Nothing while the button is disabled.
    std::optional<PurchasePriceModel> PriceModel;

    void SetUpPrice(const PurchasePriceModel& price, const std::string& purchaseInfoText, PriceIcon icon);
    // Only switches the state. Throws an ArgumentOutOfRangeException for a price in items.
    void SetUpPrice(const PurchasePriceModel& price, PaidVeskPass pass);
    // Disabled until then.
    void SetUpPrice(UtcTime resetTime, const std::string& textFormat);
    void SetUpDisablePrice(const std::string& text);
    void SetPriceFSMState(FsmState state);

    // These do nothing but hide where the button does not use them.
    void SetUpBadge(UIPriceBadgeElement::ViewType type, int valuePercent);
    void SetupTimeLimitWarning(UtcTime startTime, UtcTime endTime);
    void TryCancelTimeLimitStart() { _timeLimitStart.Cancel(); }
    void SetTimeLimitEnd();
    void ResetAdditionalInfo();

    static void Describe(ComponentRecord<UIPurchaseButtonElement>& record);

private:
    bool Uses(UsageAdditionalFlag flag) const;
    void HideTimeLimit();

    Handle<SimpleFSMController> _fsmController;
    Handle<UIPurchasePriceElement> _price;
    Handle<UIText> _purchasableCountText;
    UsageAdditionalFlag _additionalFlag = UsageAdditionalFlag::None;
    Handle<UIElementTimer> _needToResetTimer;
    Handle<UIPriceBadgeElement> _badge;
    Handle<SceneObject> _timeLimitGO;
    Handle<UIElementTimer> _timeLimitTimer;
    const IClock* _clock = nullptr;
    const TextRepo* _textRepo = nullptr;
    Scheduler* _scheduler = nullptr;

    ScheduledCall _timeLimitStart;
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Framework::UIPurchaseButtonElement::UsageAdditionalFlag> = true;
