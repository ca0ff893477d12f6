#pragma once

#include <memory>

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Season/Pass/Purchases/ActivateVeskPassService.h"

namespace Nimb::Game {

// Offers the pass of the season. It closes when the season ends, and when the pass was bought elsewhere.
class UIVeskPassPurchasePopupPresenter : public Component {
public:
    void Construct(TransactionNotifier& notifier);
    // The row stays with its table.
    void LoadContents(const VeskPassPeriodInfo& period, std::unique_ptr<Framework::ManagedTexture> picture);
    // Cancelled when the popup goes without one.
    Task<ActivateVeskPassResult> WaitForResult() const { return _result.GetTask(); }

    void HandleOnClickPurchaseButton();
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIVeskPassPurchasePopupPresenter>& record);

private:
    Task<> BuyAsync();

    Handle<Framework::UIElementRawImageAsync> _background;
    Handle<UIText> _price, _purchaseCount;
    Handle<Framework::UIElementTimer> _remainingTime;
    ActivateVeskPassService* _service = nullptr;
    CashShopPurchaseFlow* _purchases = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    const TextRepo* _textRepo = nullptr;

    const VeskPassPeriodInfo* _period = nullptr;
    std::shared_ptr<VeskPassPurchaseLoggingContext> _visit;
    CompletionSource<ActivateVeskPassResult> _result;
    Subscription _activation;
    bool _isBuying = false;
};

}
