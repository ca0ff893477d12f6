/*
 * Drives the port's button and its red dot. The action behaviour shows its object only while a
 * port is running and opens the panel when executed. The dot presenter mirrors the state checker.
 * Both subscribe in OnStart and read the state afresh on each notice instead of keeping a copy.
 */
#include "Features/SpacePort/SpacePortHudButton.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/SpacePort/SpaceportNewStateChecker.h"
#include "Game/Openers/Attractions.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void OpenSpacePortBridgePanelActionBehaviour::Execute() { _spacePortBridgePanelOpener->OpenAsync(); }

void OpenSpacePortBridgePanelActionBehaviour::OnStart() {
    _changes = _transactionNotifier->Subscribe<UpdateSegmentStateCommand>([this] { Refresh(); });
    // The subscription reports only later changes, so the present state has to be read once here.
    Refresh();
}

void OpenSpacePortBridgePanelActionBehaviour::Refresh() const {
    const auto port = _segmentRecordSet->TryGetFirst(BuildingKeys::SpacePort);
    // A port that exists but isn't running hides the button too. The subscription is kept while
    // hidden, which lets a later command bring the button back.
    Owner().SetActive(port && port->IsRunning());
}

void OpenSpacePortBridgePanelActionBehaviour::Describe(
    ComponentRecord<OpenSpacePortBridgePanelActionBehaviour>& record) {
    using Self = OpenSpacePortBridgePanelActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_segmentRecordSet, &Self::_transactionNotifier, &Self::_spacePortBridgePanelOpener>();
}

void SpacePortForButtonRedDotPresenter::OnStart() {
    // The bool that comes with the event is ignored; Refresh asks the checker itself.
    _changes = _newStateChecker->OnChange().Subscribe([this](bool) { Refresh(); });
}

void SpacePortForButtonRedDotPresenter::Refresh() const {
    _newDot->SetActive(_newStateChecker->IsShowSpaceportBubble());
}

void SpacePortForButtonRedDotPresenter::Describe(ComponentRecord<SpacePortForButtonRedDotPresenter>& record) {
    using Self = SpacePortForButtonRedDotPresenter;
    record.Fields<&Self::_newDot>();
    record.Injects<&Self::_newStateChecker>();
}

namespace {
const RegisterComponent<OpenSpacePortBridgePanelActionBehaviour> registeredOpenSpacePortBridgePanelActionBehaviour;
const RegisterComponent<SpacePortForButtonRedDotPresenter> registeredSpacePortForButtonRedDotPresenter;
}

}
