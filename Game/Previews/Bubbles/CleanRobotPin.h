#pragma once

#include <functional>
#include <string>

#include "Base/Scenes/SceneObjectPool.h"
#include "Base/Types/CityKeys.h"
#include "Engine/Animation/Fwd.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIImage.h"
#include "Framework/Widgets/Timers/ScheduledCall.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Framework {
class UIElementTimerFill;
}

namespace Nimb::Game {

enum class CompleteTween { Skipped, Shown };

// Floats over a robot that works, fills with the time, and shows then what the robot has got.
class CleanRobotPin : public Component, public IRecyclable {
public:
    using OnClick = std::function<void(CleanRobotGuid robot)>;

    // The icon is that of what the robot collects, null for other work.
    void LoadContents(const CleanRobotRecord& robot, Sprite* collectIcon, CompleteTween completeTween);
    void SetOnClick(OnClick onClick) { _onClick = std::move(onClick); }
    void HandleOnClick() { _onClick(_guid); }
    void Purge() override;
    static void Describe(ComponentRecord<CleanRobotPin>& record);

private:
    enum class PinState { Working, Completed, Collected };

    void Construct(SiteCleanEventBus& siteCleanEvents);
    void SetCompleteWork();
    void OnProgressToCompleteWork();

    Handle<Framework::SimpleFSMController> _workingController;
    Handle<Framework::UIElementTimerFill> _timerFill;
    Handle<UIImage> _collectIcon;
    Handle<Animator> _animator;
    std::string _showTriggerName = "Show";
    std::string _disableTriggerName = "Disable";
    Scheduler* _scheduler = nullptr;

    CleanRobotGuid _guid;
    OnClick _onClick;
    Framework::ScheduledCall _workEnd;
    Subscription _disabled;
};

}
