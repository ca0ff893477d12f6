#pragma once

#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Restoration/Fwd.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Network {
class ArchivedAttractionRepo;
}

namespace Nimb::Game {

// The level of the home among the buttons over the world, in a ring that fills with the missions.
class UIEarthRestoreButtonPresenter : public Component {
public:
    void OnEnable() override { LoadContents(); }
    void HandleOnClick();
    static void Describe(ComponentRecord<UIEarthRestoreButtonPresenter>& record);

private:
    enum class ButtonState { NotReady, Ready, Working };

    void Construct(TransactionNotifier& transactions, DisplayRecordValue& display,
                   IPlayConditionRecalculateNotifier& conditions);
    void LoadContents();
    void SetProgressRate();
    void SetFSMState();
    ButtonState FindState() const;
    // Stored attractions count as well, and only the server knows them.
    Task<> CountAnewAsync();

    Handle<UIText> _currentLevelText;
    Handle<Framework::SimpleFSMController> _upgradableController;
    Handle<UIImage> _progressImage;
    const EarthRestoreCenterStateProvider* _earthRestoreCenterStateProvider = nullptr;
    IEarthRestoreCenterPopupOpener* _earthRestoreCenterPopupOpener = nullptr;
    Network::ArchivedAttractionRepo* _archivedAttractionRepo = nullptr;
    IScheduler* _scheduler = nullptr;

    Subscriptions _subscriptions;
    TimedCall _workEnd{*this};
    OneFlow _count;
    bool _isCountStale = false;
};

}
