/*
 * Declares the component that starts its watch in OnStart and cancels it in OnDestroy. Its waits
 * share one cancellation token, and the robot is looked up anew through the record set instead of
 * being stored.
 */
#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Base {
class ICoordTranslator;
}
namespace Nimb::Data {
class CameraConfigTable;
}
namespace Nimb::Framework {
struct IPopupExit;
}
namespace Nimb::Model {
class CleanRobotRecord;
class CleanRobotRecordSet;
struct VillageRecord;
}

namespace Nimb::Game {

class CleanRobotUIInfoProvider;

// A popup without anything on it: the player watches the robot until it has cleaned the site.
class FocusCleanSiteEventPresenter : public Component {
public:
    void OnStart() override { RunAsync(_cancellation.Token()); }
    // The waits run lambdas that capture this, so they must be cancelled before the component
    // goes.
    void OnDestroy() override { _cancellation.CancelAndDispose(); }
    static void Describe(ComponentRecord<FocusCleanSiteEventPresenter>& record);

private:
    Task<> RunAsync(CancellationToken token);
    Task<> WatchAsync(CancellationToken token);
    // The first robot that is cleaning a site, or null when there is none. Callers have to wait
    // for one before they dereference it.
    const Model::CleanRobotRecord* Robot() const;
    XZ PlaceOf(const Model::CleanRobotRecord& robot) const;

    const Model::CleanRobotRecordSet* _robots = nullptr;
    const CleanRobotUIInfoProvider* _works = nullptr;
    const Model::VillageRecord* _village = nullptr;
    const ICoordTranslator* _coords = nullptr;
    CameraSystem* _camera = nullptr;
    Data::CameraConfigTable* _cameraConfigs = nullptr;
    const IClock* _clock = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    CancellationSource _cancellation;
};

}
