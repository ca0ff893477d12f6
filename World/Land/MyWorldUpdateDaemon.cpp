/*
 * Gathers causes for redrawing the lines on the own land and draws them one frame later through
 * the site factory. A level change asks for both kinds of lines, a finished quest or a changed
 * segment only for the cleanable ones. Each kind has a flag that is set by the first cause and
 * cleared by the waiting task, so further causes in between start no second task.
 */
#include "World/Land/MyWorldUpdateDaemon.h"

#include "Base/Geometry/Cell.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Records/VillageLayout.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Land/MyVillageSiteFactory.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MyWorldUpdateDaemon> registeredMyWorldUpdateDaemon;
}

void MyWorldUpdateDaemon::OnEnable() {
    _subscriptions +=
        _gameEventBus->OnLevelChangeComplete.Subscribe([this](const Level&) { UpdateCleanableAndSiteGroupLine(); });
    const auto update = [this] { UpdateCleanableLine(); };
    _subscriptions += _transactionNotifier->Subscribe<CompleteQuestCommand>(update);
    _subscriptions += _transactionNotifier->Subscribe<UpdateSegmentStateCommand>(update);
    // Draws once without a cause, as the subscriptions only tell of later changes.
    UpdateCleanableAndSiteGroupLine();
}

void MyWorldUpdateDaemon::UpdateCleanableAndSiteGroupLine() {
    if (_isTriggeredSiteGroupLines) return;
    _isTriggeredSiteGroupLines = true;
    // Goes through the other flag too, so a quest that has already asked in this frame does not
    // lead to a second drawing of the cleanable lines.
    UpdateCleanableLine();
    RedrawSiteGroupLinesAsync();
}

void MyWorldUpdateDaemon::UpdateCleanableLine() {
    if (_isTriggeredCleanableSiteLines) return;
    _isTriggeredCleanableSiteLines = true;
    RedrawCleanableSiteLinesAsync();
}

// Both are free for the next cause before they draw, so that one error does not end them for good.
Task<> MyWorldUpdateDaemon::RedrawCleanableSiteLinesAsync() {
    // The wait is tied to this component, because the steps after it use its members.
    co_await IfAlive(*this, NextFrame());
    _isTriggeredCleanableSiteLines = false;
    _myVillageSiteFactory->RefreshCleanableSiteLines(FindCell());
}

Task<> MyWorldUpdateDaemon::RedrawSiteGroupLinesAsync() {
    co_await IfAlive(*this, NextFrame());
    _isTriggeredSiteGroupLines = false;
    // The records are read here and not at the cause, so the drawing shows their state after the
    // wait.
    _myVillageSiteFactory->RefreshSiteGroupLine(FindCell(), _villageRecord->LayoutName(), *_villageLayout, *_userRecord,
                                                *_siteGroupUnlockRecord);
}

FCell2 MyWorldUpdateDaemon::FindCell() const { return _coordTranslator->ToFloating(_villageRecord->CellCoord()); }

void MyWorldUpdateDaemon::Describe(ComponentRecord<MyWorldUpdateDaemon>& record) {
    using Self = MyWorldUpdateDaemon;
    record.Injects<&Self::_transactionNotifier, &Self::_myVillageSiteFactory, &Self::_villageLayout,
                   &Self::_coordTranslator, &Self::_villageRecord, &Self::_userRecord, &Self::_siteGroupUnlockRecord,
                   &Self::_gameEventBus>();
}

}
