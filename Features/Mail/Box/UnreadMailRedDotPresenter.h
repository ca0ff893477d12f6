#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Mail/Box/UnreadMailStatusUpdater.h"

namespace Nimb::Game {

// Says on the button that there is something in the mailbox.
class UnreadMailRedDotPresenter : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _status.Dispose(); }
    static void Describe(ComponentRecord<UnreadMailRedDotPresenter>& record);

private:
    Handle<SceneObject> _rewardBadge, _advertisementBadge;
    IUnreadMailStatusProvider* _unreadMailStatusProvider = nullptr;
    Subscription _status;
};

}
