/*
 * Declares the popup that leads to the home's next level, as a component whose page controller
 * shows one of three pages at a time. One call to LoadContents fills the pages; the two button
 * handlers then only switch between them and load nothing again.
 */
#pragma once

#include <vector>

#include "Base/Records/PlayCondition.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Data {
class PreferenceCollection;
}

namespace Nimb::Game {

class BuildingPreviewImage;
class UIEarthRestoreCenterMissionCellPresenter;
class UIEarthRestoreCenterUnlockListPresenter;

// The way to the next level of the home: its missions on one page, and what it brings on the other.
class UIEarthRestoreCenterPopupPresenter : public Component {
public:
    // Has to be called from outside, as the class does not do it by itself when it is enabled.
    void LoadContents();
    void HandleOnClickRestoreInformationButton() { ShowPage(Page::Information); }
    void HandleOnClickMissionListButton() { ShowPage(Page::Missions); }
    static void Describe(ComponentRecord<UIEarthRestoreCenterPopupPresenter>& record);

private:
    // The values are passed to the page controller as state numbers, so their order must match its
    // states: 0, 1 and 2.
    enum class Page { Missions, Information, MaxLevel };

    void ShowPage(Page page);
    void ShowHome();
    void ShowMissions();
    // Moves on from what the player has seen the last time.
    void ShowProgress();
    void SetProgress(float rate);
    void HandleProgressCompleteStateUpdate();
    void HandleOnClickImmediateMoveOfCell(const PlayCondition& condition);

    Handle<UIEarthRestoreCenterUnlockListPresenter> _unlockListPresenter;
    // A fixed set that is reused, not created on demand. Its size is the highest number of
    // missions the popup can show.
    std::vector<Handle<UIEarthRestoreCenterMissionCellPresenter>> _cellPresenters;
    Handle<Framework::SimpleFSMController> _pageController;
    Handle<Framework::SimpleFSMController> _restoreButtonFSMController;
    Handle<UIText> _missionTitleText;
    // All of these get the same level text.
    std::vector<Handle<UIText>> _currentLevelText;
    Handle<UIText> _currentProgressText;
    Handle<SlicedFilledImage> _progressImage;
    Handle<BuildingPreviewImage> _homePreview;
    const EarthRestoreCenterStateProvider* _currentStateProvider = nullptr;
    const PlayerHomeLevelTable* _homeLevels = nullptr;
    StructureRepo* _structures = nullptr;
    PreferenceCollection* _preferenceCollection = nullptr;
    const TextRepo* _textRepo = nullptr;
    // May be empty. The missions are then shown without move buttons.
    Optional<IForceUIMoveService> _forceUIMoveService;
    Framework::IFeatureLock* _featureLock = nullptr;
    Framework::Alert* _alert = nullptr;
};

}
