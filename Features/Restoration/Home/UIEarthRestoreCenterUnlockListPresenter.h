/*
 * Declares the part of the popup that presents the next level and starts the work for it. It takes
 * the level and the conditions from the state provider, while the required time and the start
 * itself come from the servant.
 */
#pragma once

#include <vector>

#include "Engine/Interface/UIText.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Framework {
class UIElementTimeSpan;
}

namespace Nimb::Game {

class EarthRestoreCenterServant;
class EarthRestoreCenterUnlockChecker;
class UIEarthRestoreCenterLevelUpUnlockCellPresenter;

// What the next level brings and how long it takes, with the button that begins the work.
class UIEarthRestoreCenterUnlockListPresenter : public Component {
public:
    // Not at the highest level.
    void LoadContents();
    void HandleOnClickRestoreButton();
    static void Describe(ComponentRecord<UIEarthRestoreCenterUnlockListPresenter>& record);

private:
    // Serves as the template: one copy is made under the cell root for each unlocked thing.
    Handle<UIEarthRestoreCenterLevelUpUnlockCellPresenter> _unlockCell;
    Handle<Transform> _cellRoot;
    Handle<UIText> _nextLevelText;
    Handle<Framework::SimpleFSMController> _restoreFSMController;
    Handle<Framework::UIElementTimeSpan> _restoreTime;
    std::vector<Handle<Graphic>> _graphicsForSetColorWhenNotEnoughCleanRobot;
    // Until another color is set, a lack of robots makes no difference to the graphics.
    Color _notEnoughCleanRobotColor = Color::White;
    const EarthRestoreCenterStateProvider* _earthRestoreCenterStateProvider = nullptr;
    const EarthRestoreCenterUnlockChecker* _earthRestoreCenterUnlockChecker = nullptr;
    EarthRestoreCenterServant* _servant = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    Container* _diContainer = nullptr;
};

}
