#pragma once

#include <map>

#include "Base/Time/Scheduler.h"
#include "Base/Types/CityKeys.h"
#include "Engine/Core/Event.h"
#include "Features/Restoration/Robots/Village/CleanRobotSiteCleanLongTakeCatalog.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Game {

// The robots themselves, as they come to a site, work there and wait for the player.
class CleanRobotLongTakeDecorator : public Component, public IMyVillageDecorator {
public:
    void Decorate() override;
    void Undecorate() override;
    static void Describe(ComponentRecord<CleanRobotLongTakeDecorator>& record);

private:
    struct LongTake {
        LongTakeType Type;
        Handle<SceneObject> Scene;
        // When the next one takes its place.
        TimedCall End;
    };

    void Show(const CleanRobotRecord& robot, LongTakeType type);
    // At work or done, as the time says.
    void ShowProgress(CleanRobotGuid robot);
    void ShowProgressAt(CleanRobotGuid robot, UtcTime time);
    void HandleUpdateTime(CleanRobotGuid robot);
    void Remove(CleanRobotGuid robot);
    CleanType GetCleanType(const CleanRobotRecord& robot) const;

    const CleanRobotSiteCleanLongTakeCatalog* _catalog = nullptr;
    TransactionNotifier* _transactionNotifier = nullptr;
    const CleanRobotRecordSet* _cleanRobotRecordSet = nullptr;
    const CleanRobotUIInfoProvider* _cleanRobotUIInfoProvider = nullptr;
    CleanRobotLongTakeVisibleFlag* _visibleFlag = nullptr;
    IScheduler* _scheduler = nullptr;

    std::map<CleanRobotGuid, LongTake> _longTakes;
    Subscriptions _subscriptions;
};

}
