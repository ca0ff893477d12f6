/*
 * Declares the icon for achievement points, whose look comes from the design settings of the
 * board.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIImage.h"
#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Framework {
class UIItemSimpleTooltipOpener;
}

namespace Nimb::Game {

class AchievementBoardDesignSettings;

// The points of the season. A long press tells what they are.
class UIAchievementPointIconPresenter : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _presses.Dispose(); }
    static void Describe(ComponentRecord<UIAchievementPointIconPresenter>& record);

private:
    Handle<UIImage> _iconImage;
    // Shown in Describe as a field, so it can differ from one icon to another. OnStart reads it
    // once; a later change has no effect.
    bool _showTooltipOnLongPress = true;
    const AchievementBoardDesignSettings* _designSettings = nullptr;
    Framework::UIItemSimpleTooltipOpener* _tooltipOpener = nullptr;
    Subscriptions _presses;
};

}
