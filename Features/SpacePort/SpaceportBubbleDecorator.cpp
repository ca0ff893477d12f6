/*
 * Keeps a bubble over the port in step with the game. Decorate subscribes to the events that can
 * change the answer, and each of them leads to ShowBubble, which decides anew from the records and
 * the checker. Opening the panel takes the bubble away, and Undecorate ends it all.
 */
#include "Features/SpacePort/SpaceportBubbleDecorator.h"

#include "Base/Records/PinGroupKey.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/SpacePort/SpaceportNewStateChecker.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Openers/Attractions.h"
#include "Game/Previews/Bubbles/UISegmentBubble.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void SpaceportBubbleDecorator::Decorate() {
    // Made once and kept through Undecorate, so decorating again reuses the same pool.
    if (!_bubbles) {
        const SceneObject& original = *AssetCatalog::Instance().Load<SceneObject>("SpaceportBubble");
        _bubbles = std::make_unique<BuildingBubbles<UISegmentBubble>>(
            SceneObjectPool(*_container, *original.GetComponent<UISegmentBubble>()), GetTransform());
    }
    _pinGroupRegistry->Register(Owner(), PinGroupKey::SpecialBuilding);
    _subscriptions += _newStateChecker->OnChange().Subscribe([this](bool) { ShowBubble(); });
    _subscriptions += _globalEventBus->OnGameDatePassed.Subscribe([this](GameDate) { ShowBubble(); });
    _subscriptions += _transactionNotifier->Subscribe<UpdateSegmentStateCommand>([this] { ShowBubble(); });
    // Fired by the panel when it is enabled. The bubble goes even if the flags are still set, and
    // the next of the events above may bring it back.
    _subscriptions += _gameEventBus->OnAfterOpenSpacePortPanel.Subscribe([this] { _bubbles->ReturnAll(); });
    ShowBubble();
}

// Needs an earlier Decorate, which creates the bubbles. Subscriptions end before the bubbles go
// back, so no event can show one again.
void SpaceportBubbleDecorator::Undecorate() {
    _pinGroupRegistry->Unregister(Owner());
    _subscriptions.Dispose();
    _bubbles->ReturnAll();
}

void SpaceportBubbleDecorator::ShowBubble() {
    const auto port = _segmentRecordSet->TryGetFirst(BuildingKeys::SpacePort);
    if (!port || !port->IsRunning() || !_newStateChecker->IsShowSpaceportBubble()) return _bubbles->ReturnAll();
    // The handler is assigned, not added, so showing the bubble repeatedly still opens the panel
    // once per click.
    _bubbles->Show(port).OnClick = [this](const auto&) { _spacePortBridgePanelOpener->OpenAsync(); };
}

void SpaceportBubbleDecorator::Describe(ComponentRecord<SpaceportBubbleDecorator>& record) {
    using Self = SpaceportBubbleDecorator;
    record.Injects<&Self::_container, &Self::_pinGroupRegistry, &Self::_gameEventBus, &Self::_globalEventBus,
                   &Self::_segmentRecordSet, &Self::_transactionNotifier, &Self::_newStateChecker,
                   &Self::_spacePortBridgePanelOpener>();
}

namespace {
const RegisterComponent<SpaceportBubbleDecorator> registeredSpaceportBubbleDecorator;
}

}
