#pragma once

#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/CashShop/Details/CashShopDetailPopupOpener.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

class PackageRewardDetails;
class UICashShopDetailRewardPresenter;
class UICashShopPurchaseButton;

// One package in large: its picture, what is in it, and its price. Packages that come one after the other can be paged
// through.
class UICashShopPackageDetailPopupPresenter : public Component {
public:
    struct Services {
        const CashShopScriptRecord& Script;
        const MerchandiseAvailabilityRepo& Availabilities;
        CashShopImageRepo& Images;
        CashShopPurchaseFlow& Purchases;
        CashShopLoggingContextProvider& LoggingContexts;
        PackageRewardDetails& RewardDetails;
        Framework::ILoadingFlag& Loading;
        Framework::Alert& Alert;
        Framework::PanelStack& Panels;
        TransactionNotifier& Transactions;
        const TextRepo& Texts;
    };

    void LoadContents(const MerchandiseGroupInfo& groupInfo, MerchandiseKey package, Sprite* backgroundSprite,
                      StepButtons stepButtons);
    // Whether the player has bought it here. Ends when he has, or when the popup is gone.
    Task<bool> WaitForPurchaseResult() const { return _purchased.GetTask(); }

    void HandleOnClickGotoLeftStep() { GoTo(_currentPage - 1); }
    void HandleOnClickGotoRightStep() { GoTo(_currentPage + 1); }
    void HandleOnClickPurchase();
    void HandleOnClickShowRewardDetail();

    void OnDestroy() override;
    static void Describe(ComponentRecord<UICashShopPackageDetailPopupPresenter>& record);

private:
    const MerchandisePackageInfo& PackageAt(int page) const;
    void LoadPage(int page, Sprite* backgroundSprite);
    void ShowSteps() const;
    void GoTo(int page);
    Task<> LoadPageAsync(int page);
    void HandlePurchased();
    void HandleExpired();
    void Close();

    Handle<UICashShopPurchaseButton> _purchaseButton;
    Handle<UIText> _name;
    // Its states are the labels.
    Handle<Framework::SimpleFSMController> _labelController;
    Handle<Framework::UIElementImageAsync> _backgroundImage;
    Handle<SceneObject> _leftStepButtonGO, _rightStepButtonGO;
    Handle<UIText> _leftStepButtonText, _rightStepButtonText;
    Handle<SceneObject> _rewardDetailButtonGO;
    Handle<UICashShopDetailRewardPresenter> _rewardPresenter;
    Handle<UIText> _previousStepPurchaseRequiredText;
    const Services* _services = nullptr;

    MerchandiseGroupInfo _groupInfo;
    StepButtons _stepButtons = StepButtons::Hidden;
    int _currentPage = 0;
    // Of the page that was asked for last.
    int _pageRequest = 0;
    CompletionSource<bool> _purchased;
    Subscription _purchases;
};

}
