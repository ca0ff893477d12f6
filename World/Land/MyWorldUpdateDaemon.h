#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Keeps the lines on the own land up to date: after quests, building and level-ups. Several causes in one frame lead to
// one drawing in the next.
class MyWorldUpdateDaemon : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<MyWorldUpdateDaemon>& record);

private:
    void UpdateCleanableAndSiteGroupLine();
    void UpdateCleanableLine();
    Task<> RedrawCleanableSiteLinesAsync();
    Task<> RedrawSiteGroupLinesAsync();
    FCell2 FindCell() const;

    TransactionNotifier* _transactionNotifier = nullptr;
    MyVillageSiteFactory* _myVillageSiteFactory = nullptr;
    const VillageLayout* _villageLayout = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    const VillageRecord* _villageRecord = nullptr;
    const UserRecord* _userRecord = nullptr;
    const SiteGroupUnlockRecord* _siteGroupUnlockRecord = nullptr;
    GameEventBus* _gameEventBus = nullptr;

    Subscriptions _subscriptions;
    bool _isTriggeredCleanableSiteLines = false;
    bool _isTriggeredSiteGroupLines = false;
};

}
