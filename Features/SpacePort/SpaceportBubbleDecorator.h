#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/SpacePort/Fwd.h"
#include "Game/Previews/Bubbles/BuildingBubbles.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Framework {
class PinGroupRegistry;
}

namespace Nimb::Game {

class UISegmentBubble;

// Floats over the port when something new waits there, until the player has looked.
class SpaceportBubbleDecorator : public Component, public IMyVillageDecorator {
public:
    void Decorate() override;
    void Undecorate() override;

    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<SpaceportBubbleDecorator>& record);

private:
    void ShowBubble();

    Container* _container = nullptr;
    Framework::PinGroupRegistry* _pinGroupRegistry = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    const SegmentRecordSet* _segmentRecordSet = nullptr;
    TransactionNotifier* _transactionNotifier = nullptr;
    SpaceportNewStateChecker* _newStateChecker = nullptr;
    // It takes the camera of the village, which has to find its place first.
    Later<ISpacePortBridgePanelOpener> _spacePortBridgePanelOpener;

    std::unique_ptr<BuildingBubbles<UISegmentBubble>> _bubbles;
    Subscriptions _subscriptions;
};

}
