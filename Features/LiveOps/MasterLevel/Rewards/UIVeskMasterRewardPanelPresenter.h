#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/MasterLevel/Rewards/UIVeskMasterRewardPagePresenter.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Game {

// What belongs to the panel alone.
class VeskMasterRewardPanelInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<VeskMasterRewardPanelInstaller>&) {}
};

// A page for each master level that the player has reached, side by side.
class UIVeskMasterRewardPanelPresenter : public Component {
public:
    Level CurrentVeskMasterLevel() const;
    void MoveToLevel(int level);
    void HandleOnClickGotoRewardButton();
    void HandleOnClickGoToCatalogBridgeButton();
    void HandleOnClickActivatedBubble(UIVeskMasterRewardBubblePresenter& bubble);

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIVeskMasterRewardPanelPresenter>& record);

private:
    ListViewItem* GetPage(ListView& view, int index);
    // Goes on beside the page while that shows the level, and is hidden with it.
    static void PutCover(SceneObject& cover, const ListViewItem& page, bool isBeside, float position);
    // Null while it is not shown.
    UIVeskMasterRewardPagePresenter* FindPage(Level level) const;
    UIVeskMasterRewardPagePresenter* FindFocusedPage() const;

    void HandleMovementStart();
    Task<> HandleMovementEndAsync();
    void OnFocusedPage();
    void UpdateGoToRewardButton() const;

    Task<> ReceiveRewardAsync(Handle<UIVeskMasterRewardBubblePresenter> bubble);
    Task<> TurnPageLaterAsync(Level level);

    Handle<ListView> _pageListView;
    Handle<Framework::MovingDetectBehaviour> _movingDetector;
    Handle<SceneObject> _leftGotoRewardButton, _rightGotoRewardButton;
    Handle<PanelExitWithUITransition> _panelExit;
    // What is seen beside the first and the last page when the list is pulled too far.
    Handle<SceneObject> _firstLevelCover, _lastLevelCover;
    Handle<Framework::ScrollRectCustomSnapBehaviour> _snapBehaviour;
    VeskMasterRewardPanelServant* _servant = nullptr;
    const UserRecord* _user = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    Optional<IBuildingCatalogBridgePanelOpener> _catalogBridge;
    Framework::IPanelExit* _exit = nullptr;
    Container* _container = nullptr;

    Vector2 _pageSize;
    bool _playedGaugeAnimation = false;
    Subscription _transitions;
    CancellationSource _movementEnd, _automaticSnap;
    OneFlow _flow;
};

}
