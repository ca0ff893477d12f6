/*
 * Declares the component that shows or hides the dot. Its lists are filled in OnStart, and its
 * subscriptions last until OnDestroy.
 */
#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Framework {
class GlobalEventBus;
}

namespace Nimb::Game {

// The dot on the button that leads to the machines.
class UISpecialBlockGachaShopMainNewDotPresenter : public Component {
public:
    void Refresh();

    void OnStart() override;
    // Before OnStart both lists are empty, and a refresh then just hides the dot.
    void OnEnable() override { Refresh(); }
    // The handlers capture this component, so they must be gone before it is.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UISpecialBlockGachaShopMainNewDotPresenter>& record);

private:
    Handle<SceneObject> _newDot;
    SpecialBlockMachineNewDotService* _newDots = nullptr;
    const SpecialBlockGachaMachineTabTable* _tabs = nullptr;
    const SpecialBlockGachaMachineTable* _machines = nullptr;
    Framework::GlobalEventBus* _globalEvents = nullptr;
    GameEventBus* _gameEvents = nullptr;

    std::vector<SpecialBlockMachineKey> _dailyResetMachineList, _newMachineList;
    Subscriptions _subscriptions;
};

}
