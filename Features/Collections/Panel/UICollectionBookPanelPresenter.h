/*
 * Declares the panel with the three books and the inventory of blocks that can be laid over them.
 * SelectTab is the way in for others, and the private ShowTab follows when the button group
 * reports the choice. The inventory is only switched on and off and leaves the active tab alone.
 */
#pragma once

#include "Base/Types/PlayEventType.h"
#include "Engine/Core/Event.h"
#include "Features/Collections/Fwd.h"
#include "Framework/Screens/Panels/PanelContext.h"

namespace Nimb::Data {
class PreferenceCollection;
}
namespace Nimb::Framework {
class GlobalEventBus;
class UIElementTabButtonGroup;
}

namespace Nimb::Game {

class CollectionDots;
class PipoCollectionBookPanelServant;

// The books of blocks, Pipos and badges, and a list of all blocks over them.
class UICollectionBookPanelPresenter : public Component, public Framework::IPanelRefresh {
public:
    // In the order of the tabs.
    enum class Tab { Blocks, Pipos, Badges };

    void SelectTab(Tab tab);
    void Refresh() override;
    void HandleOnClickBlockInventory() { _blockCollectionInventory->SetActive(true); }
    void HandleOnClickCloseInventory() { _blockCollectionInventory->SetActive(false); }

    void OnStart() override;
    void OnEnable() override;
    // The subscribed lambdas hold this, so they must end together with the component.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UICollectionBookPanelPresenter>& record);

private:
    // Asked both when a tab is clicked and when the first one is picked, so the two cannot
    // disagree.
    bool IsLocked(Tab tab) const;
    Tab FirstTab() const;
    void ShowTab(Tab tab);
    void RefreshDot();

    // Indexed by the values of Tab, so its buttons must stand in the order of that enum.
    Handle<Framework::UIElementTabButtonGroup> _tabButtonGroup;
    // Its states are the tabs.
    Handle<Framework::SimpleFSMController> _tabFSM;
    Handle<SceneObject> _blockCollectionInventory;
    Data::PreferenceCollection* _preference = nullptr;
    const Data::BadgeItemTable* _badgeItemTable = nullptr;
    const CollectionDots* _dots = nullptr;
    PipoCollectionBookPanelServant* _pipoCollectionBookPanelServant = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    SignalBus* _signalBus = nullptr;
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    Framework::Alert* _alert = nullptr;
    Subscriptions _subscriptions;
};

}
