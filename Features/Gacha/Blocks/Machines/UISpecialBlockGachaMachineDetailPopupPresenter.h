/*
 * Declares the popup that shows one machine and takes the player's taps. LoadContents comes first
 * and gives the machine; Refresh and the four handlers then work on it. The handles point at parts
 * of the screen and the plain pointers at services, both listed in Describe, while the last four
 * members are the popup's own state.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Gacha/Fwd.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Framework {
class GlobalEventBus;
class UIElementToggleGroupActive;
class UIPurchaseButtonElement;
}
namespace Nimb::Network {
struct ISeasonCurrencyApi;
}

namespace Nimb::Game {

class CommonPopupOpener;
class UISpecialBlockGachaGradeOnlyBadgePresenter;
class UISpecialBlockGachaMachineSeasonPresenter;
class UISpecialBlockGachaMachineTimeLimit;

// One machine: what it costs, what is in it and how likely that is, and the shop that takes its mileage.
class UISpecialBlockGachaMachineDetailPopupPresenter : public Component, public Framework::IPopupRefresh {
public:
    void LoadContents(const SpecialBlockGachaMachineInfo& machine, Sprite* background);
    // Only the prices are loaded again; the texts, the badges and the check for old mileage belong
    // to LoadContents.
    void Refresh() override { RefreshPriceInfos(); }

    void HandleOnClickPickup5();
    void HandleOnClickShowDetail();
    void HandleOnClickShowProbabilityTemp();
    void HandleOnClickShowMileageShop();

    void OnStart() override;
    // The subscription's handler captures this, so it has to end with the component, or the next
    // change of date would call into a dead object.
    void OnDestroy() override { _newDay.Dispose(); }
    static void Describe(ComponentRecord<UISpecialBlockGachaMachineDetailPopupPresenter>& record);

private:
    void RefreshPriceInfos();
    // Mileage of a season that is over changes into something else.
    void CheckAndRefreshSeasonBlockMileage();
    Task<> RefreshSeasonCurrenciesAsync();
    Task<> ProcessGachaPickUpAsync();

    Handle<UISpecialBlockGachaPriceInfoPresenter> _priceInfo;
    Handle<UISpecialBlockGachaMachineSeasonPresenter> _season;
    Handle<UISpecialBlockGachaMachineTimeLimit> _timeLimit;
    Handle<UISpecialBlockGachaGradeOnlyBadgePresenter> _gradeOnlyBadge;
    Handle<UIImage> _backgroundImage;
    Handle<UIText> _titleText, _descriptionText;
    Handle<Framework::UIPurchaseButtonElement> _x5Button;
    Handle<SceneObject> _mileageShopButton;
    Handle<Framework::UIElementToggleGroupActive> _remainToggle;

    SpecialBlockGachaFlow* _flow = nullptr;
    SpecialBlockMachineNewDotService* _newDots = nullptr;
    SpecialBlockMachineBlockListPopupOpener* _blockListPopupOpener = nullptr;
    SpecialBlockProbabilityInfoPopupOpener* _probabilityPopupOpener = nullptr;
    MileageShopPopupOpener* _mileageShopPopupOpener = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    INotEnoughOpener* _notEnoughOpener = nullptr;
    IAdService* _advertisements = nullptr;
    const SeasonCurrencyService* _seasonCurrencyService = nullptr;
    const SeasonCurrencyRecordSet* _seasonCurrencies = nullptr;
    Network::ISeasonCurrencyApi* _seasonCurrencyApi = nullptr;
    Transactor* _transactor = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::GlobalEventBus* _globalEvents = nullptr;
    const TextRepo* _textRepo = nullptr;

    // Not owned: LoadContents keeps the address of its argument, so the info must outlive the
    // popup's use of it. Null until then.
    const SpecialBlockGachaMachineInfo* _machine = nullptr;
    // One for draws and one shared by the three popups, so that the two kinds of taps are run
    // apart.
    OneFlow _drawing, _showing;
    Subscription _newDay;
};

}
