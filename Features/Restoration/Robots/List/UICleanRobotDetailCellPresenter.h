/*
 * Declares a cell that has two ways to be loaded and hands its taps to callbacks from its owner.
 * Init has to come before the first tap, since the handlers call the callbacks without checking
 * them.
 */
#pragma once

#include <functional>
#include <optional>

#include "Base/Types/CityKeys.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Framework {

class UIElementTimer;
class UIElementTimerFill;

}

namespace Nimb::Game {

// One robot and what it does, or the place of the next one.
class UICleanRobotDetailCellPresenter : public Component {
public:
    struct Clicks {
        // These two receive the id of the loaded robot; the other two need none, as they concern a
        // robot not yet owned.
        std::function<void(CleanRobotGuid robot)> MoveWorkPlace, UseTimeTicket;
        std::function<void()> Buy, Unlock;
    };

    void Init(Clicks clicks) { _clicks = std::move(clicks); }
    void LoadContents(const CleanRobotRecord& robot);
    void LoadContents(bool hasCleanRobotKit);

    // Needs a loaded robot, because the id is read without a check.
    void HandleOnClickMoveWorkPlace() { _clicks.MoveWorkPlace(*_robot); }
    void HandleOnClickUseTimeTicket() { _clicks.UseTimeTicket(*_robot); }
    void HandleOnClickBuy() { _clicks.Buy(); }
    void HandleOnClickUnlock() { _clicks.Unlock(); }
    static void Describe(ComponentRecord<UICleanRobotDetailCellPresenter>& record);

private:
    // The values are passed as state numbers, Robot being 0, Buy 1 and Unlock 2, so their order
    // must match the states of the controller.
    enum class Own { Robot, Buy, Unlock };
    enum class Work { Idle, Working, Completed };

    void Show(const CleanRobotRecord& robot, Work work);

    Handle<UIText> _workPlaceText;
    Handle<UIImage> _workIcon;
    Handle<Framework::UIElementTimer> _elementTimer;
    Handle<Framework::UIElementTimerFill> _timerFill;
    Handle<Framework::SimpleFSMController> _ownController;
    Handle<Framework::SimpleFSMController> _workingController;
    const CleanRobotUIInfoProvider* _uiInfoProvider = nullptr;
    const CleanRobotRecordSet* _robots = nullptr;
    const IClock* _clock = nullptr;

    // Empty while the cell offers the next robot.
    std::optional<CleanRobotGuid> _robot;
    Clicks _clicks;
};

}
