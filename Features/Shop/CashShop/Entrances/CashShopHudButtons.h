#pragma once

#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/LayoutElement.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Fwd.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"

// What leads to the shop from the village.
namespace Nimb::Game {

// Shows one package beside the village, and leads to its card.
class UICashShopRoamingModeButtonPresenter : public Component {
public:
    void LoadContents(const CashShopRoamingModeSingleButtonInfo& info);
    MerchandiseKey DisplayingMerchandiseKey() const { return _merchandiseKey; }
    void HandleOnClick();
    static void Describe(ComponentRecord<UICashShopRoamingModeButtonPresenter>& record);

private:
    Handle<Framework::UIElementImageAsync> _image;
    VisitCashShopSource _visitCashShopSource = VisitCashShopSource::PackageButton;
    const CashShopScriptRecord* _cashShopScriptRecord = nullptr;
    const MerchandiseAvailabilityRepo* _merchandiseAvailabilityRepo = nullptr;
    ICashShopOpener* _cashShopOpener = nullptr;
    Framework::Alert* _alert = nullptr;

    MerchandiseKey _merchandiseKey;
};

// Of each list, the first package that can be bought has its button. Without any there is no room for them.
class UICashShopRoamingModeButtonGroupPresenter : public Component {
public:
    void Refresh();

    void OnEnable() override;
    void OnDisable() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UICashShopRoamingModeButtonGroupPresenter>& record);

private:
    using Button = Handle<UICashShopRoamingModeButtonPresenter>;

    // Whether there is one.
    bool Load(const Button& button, const std::vector<CashShopRoamingModeSingleButtonInfo>& infos) const;

    Button _iconButton, _bannerButton;
    Handle<LayoutElement> _layoutElement;
    const CashShopRoamingModeButtonTable* _cashShopRoamingModeButtonTable = nullptr;
    MerchandiseAvailabilityRepo* _merchandiseAvailabilityRepo = nullptr;
    Framework::IFeatureLock* _featureLock = nullptr;
    Subscriptions _subscriptions;
};

// Says that something in the shop waits for the player.
class UICashShopGlobalDotPresenter : public Component {
public:
    void Construct(CashShopPanelNewDotService& newDots, MerchandiseAvailabilityRepo& repo);
    void OnStart() override { UpdateAllDots(); }
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UICashShopGlobalDotPresenter>& record);

private:
    void UpdateAllDots() const;

    Handle<SceneObject> _newDotGO, _greenDotGO, _advertisementDotGo;
    CashShopPanelNewDotService* _cashShopPanelNewDotService = nullptr;
    Subscriptions _subscriptions;
};

}
