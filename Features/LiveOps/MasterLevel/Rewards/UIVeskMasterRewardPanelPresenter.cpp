/*
 * Runs the list of level pages and the taking of rewards in it. OnStart sizes the pages, fills the
 * list and opens it at the level of the reward to take, or else at the player's own. When a
 * transition completes or the list comes to rest, OnFocusedPage updates the buttons that lead to
 * the reward and, a single time, lets the current level's gauge rise. A tapped bubble goes through
 * ReceiveRewardAsync, which refreshes the pages and may turn to the next level. Two cancellation
 * sources drop waits that newer input has overtaken.
 */
#include "Features/LiveOps/MasterLevel/Rewards/UIVeskMasterRewardPanelPresenter.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/SeasonPass/VeskMasterLevelTable.h"
#include "Engine/Injection/Container.h"
#include "Engine/Input/TouchManager.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Looks/Lists/ScrollRectCustomSnapBehaviour.h"
#include "Framework/Looks/Pointers/MovingDetectBehaviour.h"
#include "Game/Openers/Buildings.h"
#include "Game/Previews/Transitions/PanelExitWithUITransition.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger masterRewardLogger("UIVeskMasterRewardPanelPresenter");
const RegisterComponent<VeskMasterRewardPanelInstaller> registeredVeskMasterRewardPanelInstaller;
const RegisterComponent<UIVeskMasterRewardPanelPresenter> registeredUIVeskMasterRewardPanelPresenter;

// So that the player sees what he has taken before the page turns.
constexpr double timeBeforeNextLevel = 1;

// Levels count from 1 and list items from 0, so level 3 is item 2.
int IndexOf(Level level) { return level.GetValue() - 1; }

// A cancelled source stays cancelled; the fresh one gives the next wait a live token.
void Renew(CancellationSource& source) {
    source.CancelAndDispose();
    source = {};
}

}

void VeskMasterRewardPanelInstaller::InstallBindings(Container& container) {
    // The id has to match the name under which the servant's services ask for their panel.
    container.BindSingle(Owner().GetRectTransform()).WithId("VeskMasterLevelPanelRoot");
    container.BindSingle<VeskMasterRewardPanelServant>();
}

Level UIVeskMasterRewardPanelPresenter::CurrentVeskMasterLevel() const { return _user->VeskMasterLevel; }

void UIVeskMasterRewardPanelPresenter::OnStart() {
    _pageSize = GetComponentInParent<CanvasScaler>()->Owner().GetRectTransform().Size();
    _pageListView->Owner().GetRectTransform().Expand();
    // GetPage uses the page size and attaches the covers, so both must be ready before the list is
    // filled.
    for (const auto& cover : {_firstLevelCover, _lastLevelCover}) cover->GetRectTransform().SetSize(_pageSize);
    _pageListView->Initialize(CurrentVeskMasterLevel().GetValue(),
                              [this](ListView& view, int index) { return GetPage(view, index); });
    _pageListView->MoveToItem(IndexOf(_servant->GetFocusedLevelOnEntry()));
    _snapBehaviour->Init();
    _movingDetector->OnStartMoving = [this] { HandleMovementStart(); };
    _movingDetector->OnEndMoving = [this] { HandleMovementEndAsync(); };
    _transitions = _gameEventBus->OnCompleteUITransition.Subscribe([this] { OnFocusedPage(); });
    UpdateGoToRewardButton();
}

void UIVeskMasterRewardPanelPresenter::OnDestroy() {
    // The subscription and the waits lead back into this object, so they must end with it.
    _transitions.Dispose();
    _movementEnd.CancelAndDispose();
    _automaticSnap.CancelAndDispose();
}

ListViewItem* UIVeskMasterRewardPanelPresenter::GetPage(ListView& view, int index) {
    using enum UIVeskMasterRewardPagePresenter::Gauge;
    const Level level(1 + index), last = CurrentVeskMasterLevel();
    if (index < 0 || level > last) return nullptr;
    ListViewItem& item = view.NewListViewItem();
    item.Rectangle().SetSize(_pageSize);
    // Has to precede LoadContents, which reads the injected tables and the player's record.
    item.InjectOnce(*_container);
    // Until the gauge has risen once, the current level's page is loaded empty; afterwards it
    // shows its gauge at rest when it scrolls back in.
    item.GetComponent<UIVeskMasterRewardPagePresenter>()->LoadContents(
        level, _playedGaugeAnimation ? Still : WillRise,
        [this](UIVeskMasterRewardBubblePresenter& bubble) { HandleOnClickActivatedBubble(bubble); });
    PutCover(*_firstLevelCover, item, level == Level::One, -_pageSize.x);
    PutCover(*_lastLevelCover, item, level == last, _pageSize.x);
    return &item;
}

void UIVeskMasterRewardPanelPresenter::PutCover(SceneObject& cover, const ListViewItem& page, bool isBeside,
                                                float position) {
    RectTransform& place = cover.GetRectTransform();
    if (isBeside) {
        place.SetParent(&page.GetTransform());
        place.SetAnchoredPosition({position, 0});
        cover.SetActive(true);
    } else if (place.Parent() == &page.GetTransform()) {
        // A page can be used again for another level and must then drop the cover it carried.
        // Pages that do not carry it leave it alone, or they would hide it beside the page where
        // it belongs.
        cover.SetActive(false);
    }
}

UIVeskMasterRewardPagePresenter* UIVeskMasterRewardPanelPresenter::FindPage(Level level) const {
    const ListViewItem* item = _pageListView->FindShownItem(IndexOf(level));
    return item ? item->GetComponent<UIVeskMasterRewardPagePresenter>() : nullptr;
}

UIVeskMasterRewardPagePresenter* UIVeskMasterRewardPanelPresenter::FindFocusedPage() const {
    if (_pageListView->ShownItemCount() == 0) return nullptr;
    return FindPage(Level(_snapBehaviour->GetSnapNearestItemIndex() + 1));
}

void UIVeskMasterRewardPanelPresenter::MoveToLevel(int level) { _snapBehaviour->SetSnapTarget(level - 1); }

void UIVeskMasterRewardPanelPresenter::HandleMovementStart() { Renew(_automaticSnap); }

Task<> UIVeskMasterRewardPanelPresenter::HandleMovementEndAsync() {
    // A new stop replaces the wait of the one before. The list may also stand still under a finger
    // about to drag on, so it counts as resting only when nothing is pressed.
    Renew(_movementEnd);
    co_await WaitUntil([] { return TouchManager::Instance().PressedPointers().empty(); }, _movementEnd.Token());
    OnFocusedPage();
}

void UIVeskMasterRewardPanelPresenter::OnFocusedPage() {
    UpdateGoToRewardButton();
    UIVeskMasterRewardPagePresenter* page = FindFocusedPage();
    // The flag is set only with the current level's page in focus. If the panel opens at a reward
    // of an earlier level, the gauge waits until the player gets there.
    if (_playedGaugeAnimation || !page || page->ShowingLevel() != CurrentVeskMasterLevel()) return;
    _playedGaugeAnimation = true;
    page->PlayExpGaugeAnimation();
}

void UIVeskMasterRewardPanelPresenter::UpdateGoToRewardButton() const {
    const VeskMasterLevelRewardInfo* reward = _servant->TryGetActivatedRewardInfo();
    const UIVeskMasterRewardPagePresenter* page = FindFocusedPage();
    if (reward && !page) return masterRewardLogger.Error(this, "적당한 아이템을 찾지 못했습니다.");
    // Without a reward both conditions end at their first test, so a missing page is not touched
    // and both buttons go out. A reward on level 2 seen from level 4 shows the left one.
    _leftGotoRewardButton->SetActive(reward && reward->Level < page->ShowingLevel());
    _rightGotoRewardButton->SetActive(reward && reward->Level > page->ShowingLevel());
}

void UIVeskMasterRewardPanelPresenter::HandleOnClickGotoRewardButton() {
    const VeskMasterLevelRewardInfo* reward = _servant->TryGetActivatedRewardInfo();
    if (!reward) return;
    MoveToLevel(reward->Level.GetValue());
    _leftGotoRewardButton->SetActive(false);
    _rightGotoRewardButton->SetActive(false);
}

void UIVeskMasterRewardPanelPresenter::HandleOnClickActivatedBubble(UIVeskMasterRewardBubblePresenter& bubble) {
    _flow.Run([&] { return ReceiveRewardAsync(bubble); });
}

Task<> UIVeskMasterRewardPanelPresenter::ReceiveRewardAsync(Handle<UIVeskMasterRewardBubblePresenter> bubble) {
    // A page turn still pending from the reward before would pull this one out of sight.
    Renew(_automaticSnap);
    // Reward and place are read before the wait, since the page may be loaded anew and its bubbles
    // destroyed in the meantime.
    const VeskMasterLevelRewardInfo& reward = bubble->RewardInfo();
    const Vector2 place = bubble->GainEffectStartPosition();
    auto result = co_await IfAlive(*this, _servant->ReceiveRewardAsync(reward.Index));
    if (auto* page = FindPage(reward.Level)) page->RefreshActivatedBubble(reward.Index);
    // Somebody may have taken it on another device.
    if (!result.IsEmpty()) co_await IfAlive(*this, _servant->ShowRewardAsync(std::move(result), place));
    // The reward after the last of a level lies on the next page, where the refresh above does not
    // reach: if 7 ends level 3, reward 8 is on the page of level 4.
    if (auto* next = FindPage(reward.Level.Next())) next->TrySetActiveState(reward.Index + 1);
    if (reward.Index == _servant->GetLastRewardIndexOfLevel(reward.Level)) {
        TurnPageLaterAsync(reward.Level.Next());
    } else {
        UpdateGoToRewardButton();
    }
}

Task<> UIVeskMasterRewardPanelPresenter::TurnPageLaterAsync(Level level) {
    // Cancelled when the list starts to move or another reward is tapped within the second.
    co_await Delay(timeBeforeNextLevel, _automaticSnap.Token());
    MoveToLevel(level.GetValue());
}

void UIVeskMasterRewardPanelPresenter::HandleOnClickGoToCatalogBridgeButton() {
    // The opener is copied, so the callback does not need the panel to be there still. Without an
    // opener the panel just closes.
    _panelExit->OnFaded = [catalog = _catalogBridge]() -> Task<> {
        if (catalog) co_await catalog->OpenAsync();
    };
    _exit->ExitAsync();
}

void UIVeskMasterRewardPanelPresenter::Describe(ComponentRecord<UIVeskMasterRewardPanelPresenter>& record) {
    using Self = UIVeskMasterRewardPanelPresenter;
    record.Fields<&Self::_pageListView, &Self::_movingDetector, &Self::_leftGotoRewardButton,
                  &Self::_rightGotoRewardButton, &Self::_panelExit, &Self::_firstLevelCover, &Self::_lastLevelCover,
                  &Self::_snapBehaviour>();
    record.Operations<&Self::HandleOnClickGotoRewardButton, &Self::HandleOnClickGoToCatalogBridgeButton>();
    record.Injects<&Self::_servant, &Self::_user, &Self::_gameEventBus, &Self::_catalogBridge, &Self::_exit,
                   &Self::_container>();
}

}
