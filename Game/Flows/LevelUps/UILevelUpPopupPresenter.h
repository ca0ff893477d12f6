#pragma once

#include <vector>

#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Timelines/Director.h"
#include "Game/Flows/LevelUps/EarthRestoreCenterUnlockChecker.h"

namespace Nimb::Game {

class UIEarthRestoreCenterLevelUpUnlockCellPresenter;

// The parts of the level-up popup.
struct UILevelUpPopupView : Component {
    Handle<UIText> LevelText;
    // The popup's entrance.
    Handle<Director> LevelUpLongTake;
    Handle<SkippableTimelineDirectorStateBehaviour> DirectorStateBehaviour;
    // Whether it lists what the level brings.
    bool ExistReward = false;
    Handle<UIEarthRestoreCenterLevelUpUnlockCellPresenter> UnlockCell;
    Handle<Engine::ScrollRect> ScrollRect;
    Handle<Transform> Contents;
    Handle<UIRewardAppearEffector> RewardAppearEffector;

    static void Describe(ComponentRecord<UILevelUpPopupView>& record);
};

// Counts up to the new level of the home.
class UILevelUpPopupPresenter : public Component {
public:
    void LoadContents(Level previous, Level current);
    void LoadContents(Level previous, Level current, const std::vector<UnlockInfoHolder>& unlockList);
    // Called by the entrance at the moment of the new number.
    void HandleSetLevel();
    void HandleClickClose();
    static void Describe(ComponentRecord<UILevelUpPopupPresenter>& record);

private:
    Handle<UILevelUpPopupView> _view;
    Framework::IPopupExit* _popupExit = nullptr;
    Container* _diContainer = nullptr;
    Level _currentLevel;
};

}
