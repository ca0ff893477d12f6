#pragma once

#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Shop/Costumes/CostumeShopItemCollection.h"
#include "Features/Shop/Costumes/UICostumeShopPurchaseCompletePopupPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

class CostumeShopLoggingContext;
class CostumeShopPanelServant;
class CostumeShopRedDotFlagRepo;
class UICostumeShopPipoPresenter;
class UICostumeShopTabListPresenter;
class WearingCostumeProvider;
struct CostumeShopEventBus;
struct CostumeShopTab;

// The shop for clothes: the player tries on what he likes, and pays for all of it at once.
class UICostumeShopPanelPresenter : public Component {
public:
    void LoadContents(bool selectFirstTab);
    // Where it is sold, if it is.
    void Show(CostumeItemKey key);
    // All services of the panel go with it.
    void OnDestroy() override { _closedPanels.Dispose(); }

    void HandleOnClickPurchaseButton();
    static void Describe(ComponentRecord<UICostumeShopPanelPresenter>& record);

private:
    void Construct(Framework::GlobalEventBus& events, CostumeShopLoggingContext& logContext);
    void HandleOnClosePanel(const std::string& panel);
    void HandleOnChangeTab(const CostumeShopTab& tab);
    void ShowLimitedStore(const ItemStoreInfo& store);
    Task<> HandleOnExpiredLimitedStoreAsync();
    // Puts it on, or takes it off when the player has put it on here.
    void HandleOnClickCostumeItem(CostumeItemKey key);
    void ShowTriedOn();
    StoreCostumes ListTriedOn() const;
    Task<> BuyAsync();
    Task<std::optional<StoreCostumes>> AskAsync();
    Task<CostumePurchaseCompletePopupResult> CelebrateAsync();

    // Shows the list and the head of one kind of store.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::SimpleFSMController> _purchaseButtonFSMController;
    // Of the limited store, of that for mileage, and of the standard one.
    std::vector<Handle<Framework::UICostumeItemListPresenter>> _lists;
    Handle<Framework::UIElementTimer> _limitedTimer;
    Handle<UIText> _titleText;
    Handle<UICostumeShopTabListPresenter> _tabListPresenter;
    Handle<UICostumeShopPipoPresenter> _pipoPresenter;
    Handle<Framework::ShowTopCurrencyListBehaviour> _topCurrencyListBehaviour;
    Container* _container = nullptr;
    CostumeShopPanelServant* _servant = nullptr;
    WearingCostumeProvider* _wearingCostumeProvider = nullptr;
    CostumeShopRedDotFlagRepo* _costumeShopRedDotFlagRepo = nullptr;
    CostumeShopEventBus* _costumeShopEventBus = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    Framework::Alert* _alert = nullptr;
    const TextRepo* _textRepo = nullptr;
    Optional<IMypoCustomizePopupOpener> _mypoCustomizePopupOpener;

    // The one in sight.
    Handle<Framework::UICostumeItemListPresenter> _list;
    // Those that he has put on here, and still wears.
    std::vector<CostumeItemKey> _selectedCostumeItemKeys;
    OneFlow _buying;
    Subscription _closedPanels;
};

}
