/*
 * Declares two components for the button: one opens the panel and hides itself without a running
 * port, the other shows a dot for news. Each holds its subscription from OnStart to OnDestroy,
 * since the callbacks capture this.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Features/SpacePort/Fwd.h"

// The way to the port from the head-up display.
namespace Nimb::Game {

// Hidden until there is a port.
class OpenSpacePortBridgePanelActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;

    void OnStart() override;
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<OpenSpacePortBridgePanelActionBehaviour>& record);

private:
    void Refresh() const;

    const SegmentRecordSet* _segmentRecordSet = nullptr;
    TransactionNotifier* _transactionNotifier = nullptr;
    Later<ISpacePortBridgePanelOpener> _spacePortBridgePanelOpener;
    Subscription _changes;
};

class SpacePortForButtonRedDotPresenter : public Component {
public:
    void OnStart() override;
    // Sets the dot on each enabling, because OnStart only subscribes and does not read the present
    // state.
    void OnEnable() override { Refresh(); }
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<SpacePortForButtonRedDotPresenter>& record);

private:
    void Refresh() const;

    Handle<SceneObject> _newDot;
    SpaceportNewStateChecker* _newStateChecker = nullptr;
    Subscription _changes;
};

}
