/*
 * Declares the component behind the season board. The caller hands over the season once through
 * LoadContents; after that the tab choices, the dot events and the timer drive the private methods
 * until OnDestroy. The pages are kept by group key, beside the key of the page on view and the key
 * last asked for.
 */
#pragma once

#include <optional>
#include <string>
#include <unordered_map>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {
class UIElementTimer;
}

namespace Nimb::Game {

class AchievementBoardDesignSettings;
class AchievementBoardDotService;
class AchievementBoardGroupPresenter;
class CommonPopupOpener;
class UIAchievementBoardProgressPresenter;

// The board of a season: its points and what they bring, and a page for each kind of achievements.
class UIAchievementBoardPopupPresenter : public Component {
public:
    // Once.
    void LoadContents(const AchievementDataInfo& season);

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIAchievementBoardPopupPresenter>& record);

private:
    // Adds subscriptions without dropping earlier ones, so a second call would make each event run
    // its handler twice.
    void LoadTabs();
    void ShowDots() const;
    void HandleOnSelectTab(int index);
    // Several of these may be under way at once; the two keys below decide which one may show its
    // page.
    Task<> SwitchTabContentsAsync(AchievementGroupKey key);
    AchievementBoardGroupPresenter& AddPage(const AchievementGroupKey& key, const SceneObject& original);
    // The page that is left counts as seen.
    void ResolveCurrentTab();
    Task<> OpenSeasonExpiredPopupAndExitAsync();

    Handle<Framework::UIElementTabButtonGroup> _tabButtonGroup;
    Handle<RectTransform> _tabContentRoot;
    Handle<Framework::UIElementImageAsync> _seasonTitleImage;
    Handle<UIAchievementBoardProgressPresenter> _progressPresenter;
    Handle<UIImage> _backgroundImage;
    Handle<Graphic> _backgroundColorImage;
    Handle<Framework::UIElementTimer> _timer;
    const AchievementGroupTable* _achievementGroupTable = nullptr;
    const SeasonTable* _seasonTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    const AchievementBoardDesignSettings* _designSettings = nullptr;
    AchievementBoardDotService* _dotService = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
    Container* _diContainer = nullptr;

    // Null until LoadContents. Just the address is kept, so the season's data must outlive the
    // board.
    const AchievementDataInfo* _achievementDataInfo = nullptr;
    // What is shown, and what the player wants to see, which may still be loading.
    std::optional<AchievementGroupKey> _currentTabGroupKey, _chosenGroupKey;
    // Pages are added and not removed. Those that are not on view stay here inactive.
    std::unordered_map<AchievementGroupKey, Handle<AchievementBoardGroupPresenter>> _tabPresenterDict;
    // The handlers hold this, so they must be dropped no later than the component goes.
    Subscriptions _subscriptions;
};

}
