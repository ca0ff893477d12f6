/*
 * Fills the board of a season and switches between its pages. LoadContents sets up tabs, title,
 * background, progress and timer, then selects the first tab; from there the selection event
 * drives HandleOnSelectTab, which marks the page being left as seen and shows the chosen one. A
 * page is built when it is first shown and afterwards just hidden and shown again. As loading
 * takes time, the shown key and the chosen key are kept apart, and a load that ends too late is
 * dropped.
 */
#include "Features/LiveOps/Achievements/Board/UIAchievementBoardPopupPresenter.h"

#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/LiveOps/Achievements/Board/AchievementBoardDesignSettings.h"
#include "Features/LiveOps/Achievements/Board/AchievementBoardDotService.h"
#include "Features/LiveOps/Achievements/Pages/AchievementBoardGroupPresenter.h"
#include "Features/LiveOps/Achievements/Track/UIAchievementBoardProgressPresenter.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

void UIAchievementBoardPopupPresenter::LoadContents(const AchievementDataInfo& season) {
    // Comes first, because LoadTabs and ShowDots read the season from this field.
    _achievementDataInfo = &season;
    LoadTabs();
    _seasonTitleImage->SetCataloguedSpriteAsync((*_seasonTable)[season.SeasonKey].TitleImageAssetInfo.Get(),
                                                Framework::Placeholder::Shown);
    _backgroundImage->Sprite = _designSettings->BackgroundImage;
    // The catalogue of colours is optional. Without it the colours that the board came with stay,
    // here and on the tabs.
    if (const auto& colors = _designSettings->ColorCatalog)
        _backgroundColorImage->Color = colors->TabContentsBackground;
    _progressPresenter->LoadContents(season);
    // A season without a period has no end to count down to, so the timer is left unset.
    if (const auto period = season.Period()) {
        _timer->SetTimer(period->To(), {}, [this] { OpenSeasonExpiredPopupAndExitAsync(); });
    }
    // Stays last: LoadTabs must have subscribed to the selection by now, or the choice of tab 0
    // would reach nobody and no page would load.
    _tabButtonGroup->SelectTab(0);
}

void UIAchievementBoardPopupPresenter::LoadTabs() {
    const auto& groups = _achievementDataInfo->GroupKeys;
    _tabButtonGroup->Resize(static_cast<int>(groups.size()));
    // Tab i stands for GroupKeys[i]. ShowDots and HandleOnSelectTab count on the same order.
    for (int i = 0; i < std::ssize(groups); ++i) {
        Framework::UIElementTabButton& tab = (*_tabButtonGroup)[i];
        tab.SetText((*_textRepo)[(*_achievementGroupTable)[groups[static_cast<std::size_t>(i)]].Name]);
        const auto& colors = _designSettings->ColorCatalog;
        if (colors) tab.SetBackgroundGradient(colors->TabColorLeft, colors->TabColorRight);
    }
    ShowDots();
    _subscriptions += _dotService->OnNewDotChanged.Subscribe([this] { ShowDots(); });
    _subscriptions += _dotService->OnGreenDotChanged.Subscribe([this] { ShowDots(); });
    _subscriptions += _tabButtonGroup->OnSelectTab.Subscribe([this](int index) { HandleOnSelectTab(index); });
}

// Walks the groups in the order of the tabs: the first group marks button 0, the second button 1.
// The answers come from sets that the dot service has cached, so redrawing all tabs on either
// event costs little.
void UIAchievementBoardPopupPresenter::ShowDots() const {
    int tab = 0;
    for (const AchievementGroupKey& group : _achievementDataInfo->GroupKeys) {
        Framework::UIElementTabButton& button = (*_tabButtonGroup)[tab++];
        button.SetActiveGreenDot(_dotService->CheckGreenDot(group));
        button.SetActiveNew(_dotService->CheckNewDot(group));
    }
}

void UIAchievementBoardPopupPresenter::HandleOnSelectTab(int index) {
    // Must run before the switch, while the current key still names the page being left. On the
    // first selection there is no such page and nothing is marked.
    ResolveCurrentTab();
    Framework::LoadingFlagUtils::WithLoading(
        SwitchTabContentsAsync(_achievementDataInfo->GroupKeys.at(static_cast<std::size_t>(index))), *_loadingFlag);
}

// The key is taken by value, so it lives in the coroutine's frame across the await.
Task<> UIAchievementBoardPopupPresenter::SwitchTabContentsAsync(AchievementGroupKey key) {
    // Noted even if the page is already shown. With A shown and B loading, a return to A leaves at
    // the next line, but the choice of A is what makes B's load give up when it ends.
    _chosenGroupKey = key;
    if (_currentTabGroupKey == key) co_return;
    const AchievementGroupInfo& group = (*_achievementGroupTable)[key];
    if (!_tabPresenterDict.contains(key)) {
        const SceneObject* original =
            co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<SceneObject>(group.AchievementPageCatalogued));
        // The player may have chosen another one meanwhile, or this one twice.
        if (_chosenGroupKey != key || _currentTabGroupKey == key) co_return;
        AddPage(key, *original);
    }
    // Empty until a first page has been shown. Any key stored here has its page in the dictionary,
    // so at() finds it.
    if (_currentTabGroupKey) _tabPresenterDict.at(*_currentTabGroupKey)->Owner().SetActive(false);
    _currentTabGroupKey = key;
    AchievementBoardGroupPresenter& page = *_tabPresenterDict.at(key);
    page.Owner().SetActive(true);
    // Runs at each switch, also for a page that was built before, so a page that comes back is
    // filled anew.
    page.LoadContentsBase(group);
}

AchievementBoardGroupPresenter& UIAchievementBoardPopupPresenter::AddPage(const AchievementGroupKey& key,
                                                                          const SceneObject& original) {
    SceneObject& page = Templates::Instantiate(original, _tabContentRoot.Get(), *_diContainer);
    // The loaded object must carry the group presenter on its root, as the result is dereferenced
    // unchecked.
    auto& presenter = *page.GetComponent<AchievementBoardGroupPresenter>();
    // Once for a page, unlike LoadContentsBase, which follows on each switch to it.
    presenter.Init();
    _tabPresenterDict.emplace(key, presenter);
    return presenter;
}

void UIAchievementBoardPopupPresenter::ResolveCurrentTab() {
    if (_currentTabGroupKey) _dotService->ResolveNewDot(*_currentTabGroupKey);
}

Task<> UIAchievementBoardPopupPresenter::OpenSeasonExpiredPopupAndExitAsync() {
    // The message is awaited first; the board is left after it has ended.
    co_await IfAlive(*this, _commonPopupOpener->OpenOkPopupAsync(AchievementTextKeys::SeasonEndTitle,
                                                                 AchievementTextKeys::SeasonEndDesc));
    Framework::PopupUtils::ExitNearestPopupAsync(Owner());
}

void UIAchievementBoardPopupPresenter::OnDestroy() {
    // Dropped before the page is resolved, so that a dot event which follows from it no longer
    // redraws a board that is going away.
    _subscriptions.Dispose();
    // The last page is not left through another tab, so closing the board is what counts it as
    // seen.
    ResolveCurrentTab();
}

void UIAchievementBoardPopupPresenter::Describe(ComponentRecord<UIAchievementBoardPopupPresenter>& record) {
    using Self = UIAchievementBoardPopupPresenter;
    record.Fields<&Self::_tabButtonGroup, &Self::_tabContentRoot, &Self::_seasonTitleImage, &Self::_progressPresenter,
                  &Self::_backgroundImage, &Self::_backgroundColorImage, &Self::_timer>();
    // These pointers start as null. A service added to the class has to be named here too before
    // the methods can use it.
    record.Injects<&Self::_achievementGroupTable, &Self::_seasonTable, &Self::_textRepo, &Self::_designSettings,
                   &Self::_dotService, &Self::_commonPopupOpener, &Self::_loadingFlag, &Self::_diContainer>();
}

namespace {
const RegisterComponent<UIAchievementBoardPopupPresenter> registeredUIAchievementBoardPopupPresenter;
}

}
