/*
 * Declares a scene component that shows machines under tabs and can also be asked for the scene
 * object of one of them. Tab buttons, a list view and a currency list on top make up its screen,
 * and the state between calls is the list of machines in the shown tab together with the index of
 * the last selected one. The pointers to tables, services and event buses begin as null, so
 * nothing may use them before they are set.
 */
#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Gacha/Fwd.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"

namespace Nimb::Framework {
class GlobalEventBus;
class UIElementTabButtonGroup;
}

namespace Nimb::Game {

// Only a pointer to it is named below, so the full definition is not needed here.
class UISpecialBlockGachaMachineCellPresenter;

// All machines, in tabs. Guides find one by the number of its tab and its key: "2.Railway".
class UISpecialBlockGachaShopPanelPresenter : public Component, public Framework::ISceneObjectResolver {
public:
    void LoadContents();
    // Opens the machine as well.
    void LoadContents(SpecialBlockMachineKey machine);
    // The argument may be absent, so a request that names no machine has to be handled too.
    Task<SceneObject*> GetAsync(std::optional<std::string> argument) override;

    void OnAwake() override;
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UISpecialBlockGachaShopPanelPresenter>& record);

private:
    void UpdateTabs();
    void UpdateTopCurrencyList();
    void SelectTab(int index);
    void ShowTab(int index);
    void MarkShownAsSeen();
    // Handed out by reference, so whoever wants to keep the list longer than its source must copy
    // it.
    const std::vector<SpecialBlockMachineKey>& MachinesOf(const SpecialBlockGachaMachineTabInfo& tab) const;
    // -1 when the tab that is shown does not have it.
    int IndexOf(SpecialBlockMachineKey machine) const;
    // Null for a machine out of sight.
    UISpecialBlockGachaMachineCellPresenter* FindCell(SpecialBlockMachineKey machine) const;
    ListViewItem* GetCell(int index);
    Task<> OpenMachineAsync(SpecialBlockMachineKey machine);
    Task<SceneObject*> ScrollToAsync(int index);
    void HandleOnGameDatePassed();

    Handle<ListView> _listView;
    Handle<Framework::UIElementTabButtonGroup> _tabButtonGroup;
    Handle<Framework::ShowTopCurrencyListBehaviour> _topCurrencyList;

    const SpecialBlockGachaMachineTabTable* _tabs = nullptr;
    const SpecialBlockGachaRecommendTable* _recommendations = nullptr;
    const SpecialBlockGachaMachineTable* _machines = nullptr;
    const SeasonCurrencyTable* _seasonCurrencies = nullptr;
    SpecialBlockMachineNewDotService* _newDots = nullptr;
    SpecialBlockGachaMachineDetailPopupOpener* _detailPopupOpener = nullptr;
    TransactionNotifier* _notifier = nullptr;
    Framework::GlobalEventBus* _globalEvents = nullptr;
    GameEventBus* _gameEvents = nullptr;
    const TextRepo* _textRepo = nullptr;
    const IClock* _clock = nullptr;
    Container* _container = nullptr;

    std::vector<SpecialBlockMachineKey> _machineListInTab;
    // Begins at -1, which differs from the index of any real tab, 0 included.
    int _lastSelectedTab = -1;
    OneFlow _opening;
    Subscriptions _subscriptions;
};

}
