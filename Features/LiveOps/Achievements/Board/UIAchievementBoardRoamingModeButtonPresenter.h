/*
 * Declares the button that leads to the season board. It remembers the season it was drawn for, so
 * that Refresh can tell a change and a click can tell that the button is out of date.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/LayoutElement.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Game {

class AchievementBoardDotService;
class AchievementBoardPopupOpener;

// Leads to the board while there is a season.
class UIAchievementBoardRoamingModeButtonPresenter : public Component {
public:
    void HandleOnClick();

    // The season may have changed while the button was disabled, so it is looked up anew.
    void OnEnable() override { Refresh(); }
    void OnDestroy() override { _dots.Dispose(); }
    static void Describe(ComponentRecord<UIAchievementBoardRoamingModeButtonPresenter>& record);

private:
    void Refresh();
    void ShowDots() const;
    const AchievementDataInfo* FindSeason() const;
    Task<> OpenAsync();

    Handle<Framework::UIElementImageAsync> _seasonIconImage;
    Handle<SceneObject> _buttonRoot, _greenDotGO, _newDotGO;
    Handle<LayoutElement> _layoutElement;
    const IClock* _clock = nullptr;
    const AchievementDataTable* _achievementDataTable = nullptr;
    AchievementBoardDotService* _dotService = nullptr;
    AchievementBoardPopupOpener* _opener = nullptr;
    Framework::Alert* _alert = nullptr;

    // Null while the button is hidden.
    const AchievementDataInfo* _achievementDataInfo = nullptr;
    OneFlow _opening;
    // Filled while a season is shown. The handlers hold this, hence the disposal in OnDestroy.
    Subscriptions _dots;
};

}
