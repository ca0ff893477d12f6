#pragma once

#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Fwd.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Data {
struct MembershipSettings;
}

namespace Nimb::Game {

class FullButtonPresetApplier;
class UICashShopPurchaseButton;

// A card of the shop. It shows the step of its group that the player can buy next.
class UICashShopPackageCellPresenter : public Component {
public:
    struct Services {
        const CashShopScriptRecord& Script;
        MerchandiseAvailabilityRepo& Availabilities;
        CashShopImageRepo& Images;
        CashShopPanelNewDotService& NewDots;
        CashShopPurchaseFlow& Purchases;
        CashShopDetailPopupOpener& DetailPopups;
        CashShopLoggingContextProvider& LoggingContexts;
        IAcquisitionGuideService& Guides;
        const MembershipSettings& Memberships;
        const IMembershipChecker& MembershipChecker;
        const SeasonTable& Seasons;
        const TextRepo& Texts;
        const BlockUnlockInfoRecord& Blocks;
        Framework::Alert& Alert;
    };

    void LoadContents(const MerchandiseGroupInfo& groupInfo);
    void OnClickPurchase();

    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UICashShopPackageCellPresenter>& record);

private:
    void HandleGroupUpdate();
    void ShowPackage(const MerchandisePackageInfo& package);
    void ShowDescription() const;
    void ShowSeason() const;
    void ShowBonus() const;
    void UpdateAvailability();
    void ShowMembership() const;
    void UpdateDots() const;
    bool HasDetails() const;
    void Buy();

    Handle<Framework::UIElementImageAsync> _image;
    Handle<UIText> _name, _desc;
    // Its states are the labels.
    Handle<Framework::SimpleFSMController> _labelController;
    Handle<UICashShopPurchaseButton> _cashShopPurchaseButton;
    Handle<Framework::UIElementImageAsync> _seasonBadgeImage;
    Handle<SceneObject> _stepGO, _bonusGO;
    Handle<UIText> _stepText, _bonusAmountText;
    Handle<SceneObject> _newDotGO, _greenDotGO;
    Handle<FullButtonPresetApplier> _buttonPresetApplier;
    // Of packages for members. The second state of the cover is for those who may buy them.
    Handle<SceneObject> _membershipIconGO;
    Handle<Framework::SimpleFSMController> _membershipCoverController;
    // Over the price, where that alone may be tapped.
    Handle<SceneObject> _payButtonGO;
    // Its second state is for what cannot be bought.
    Handle<Framework::SimpleFSMController> _dimmedController;
    const Services* _services = nullptr;

    MerchandiseGroupInfo _groupInfo;
    MerchandisePackageInfo _currentPackageInfo;
    Subscriptions _subscriptions;
};

}
