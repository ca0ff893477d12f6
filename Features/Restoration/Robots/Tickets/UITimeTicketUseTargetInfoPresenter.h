#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Framework {

class UIElementTimer;
class UIElementTimerFill;

}

namespace Nimb::Game {

struct ITimeTicketServant;

// What the tickets are for, and how long it still takes.
class UITimeTicketUseTargetInfoPresenter : public Component {
public:
    // The servant stays as long as this does.
    void LoadContents(const ITimeTicketServant& servant);
    static void Describe(ComponentRecord<UITimeTicketUseTargetInfoPresenter>& record);

private:
    void Show(bool isComplete);

    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIText> _workText;
    Handle<UIImage> _icon;
    Handle<Framework::UIElementTimer> _timer;
    Handle<Framework::UIElementTimerFill> _timerFill;
    const IClock* _clock = nullptr;
    const ITimeTicketServant* _servant = nullptr;
};

}
