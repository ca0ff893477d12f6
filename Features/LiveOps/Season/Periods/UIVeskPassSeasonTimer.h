#pragma once

#include <functional>

#include "Engine/Core/Color.h"
#include "Features/LiveOps/Season/Fwd.h"
#include "Framework/Widgets/Timers/ScheduledCall.h"

namespace Nimb::Game {

// How long the season still lasts. Its colour warns when that is not much.
class UIVeskPassSeasonTimer : public Component {
public:
    // The first one is called at once when little is left already, and the second one when the time is over.
    void LoadContents(UtcTime endTime, std::function<void()> onNotMuchTimeLeft, std::function<void()> onComplete);
    static void Describe(ComponentRecord<UIVeskPassSeasonTimer>& record);

private:
    Handle<Framework::UIElementTimer> _timer;
    Color _normalColor, _notMuchTimeLeftColor;
    float _notMuchTimeLeftHours = 72;
    const IClock* _clock = nullptr;
    Scheduler* _scheduler = nullptr;
    const TextRepo* _textRepo = nullptr;

    Framework::ScheduledCall _notMuchTimeLeft;
};

}
