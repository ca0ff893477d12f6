/*
 * Declares the component that joins the cells of the daily missions, the group that pays for
 * finishing them all, and the season pass with its banner, level display and page. The group and
 * the banner pass a tap on through callbacks, and the click handlers here have signatures that fit
 * those callbacks. Claims, refreshes and the start and end of a season run as tasks, so what has
 * to last while they wait is held in members.
 */
#pragma once

#include <vector>

#include "Base/Types/PlayEventType.h"
#include "Base/Types/PlayerTypes.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Vector.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Season/Missions/DailyMissionCellItem.h"

namespace Nimb::Framework {
class UIElementTabButtonGroup;
}

namespace Nimb::Game {

class UIDailyMissionCellPresenter;
class UIDailyMissionRewardGroupPresenter;
class UIHudSlot;
class UIVeskPassBannerPresenter;
class UIVeskPassLevelAndExpPresenter;
class UIVeskPassPanelPresenter;
class UIVeskPassSeasonTimer;
class VeskPassSeasonPopups;

// A scoped enum has int beneath it unless told otherwise, so it can be declared here without its
// values and still be passed by value. A source that names a value, such as AdBadge::Shown, has to
// include the header of the reward group, and for SeasonPicture that of the banner.
enum class AdBadge;
enum class SeasonPicture;
// What the player sees of a change.
enum class MissionChange { Unseen, Claimed, AllClaimed };
// In the order of the tabs.
enum class DailyMissionPanelType { DailyMission, VeskPass };

// The missions of the day, and beside them the pass that they fill.
class UIDailyMissionPanelPresenter : public Component {
public:
    void LoadContents(SeasonPicture picture);
    void LoadContents_MissionAndRewardGroup(MissionChange change);

    void HandleOnTogglePanel(int type);
    void HandleOnClickDailyMissionRewardButton(DailyMissionKey key, Vector2 hudPosition);
    void HandleOnClickDailyMissionGoToButton(PlayEventType playEventType);
    // Both flags can be true at once: the button for the paid part also asks for the free part if
    // that has not been received yet.
    void HandleOnClickReceiveCompleteRewardButton(bool wantToReceiveFreeReward, bool wantToReceivePaidReward);
    void HandleOnClickPurchaseVeskPassButton();
    void HandleOnClickUnlockNextSpecialReward(Level level);
    void HandleOnRefreshUISignal(RefreshRecordReason reason);
    void HandleOnVeskPassSeasonNotMuchTimeLeft();
    void HandleOnVeskPassSeasonExpired();

    void OnAwake() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIDailyMissionPanelPresenter>& record);

private:
    void SetUp();
    void LoadPass(SeasonPicture picture);
    void LoadPassPage();
    void LoadTimers(const VeskPassPeriodInfo& season);
    // The result is already in the form that the reward group takes as withAd. The group hides the
    // badge by itself once the paid part has been received.
    AdBadge NeedsAdvertisement() const;
    void KeepPlaces(std::vector<DailyMissionCellItem>& items) const;

    Task<> ClaimAsync(DailyMissionKey key, Vector2 hudPosition);
    Task<> ShowClaimAsync(DailyMissionKey key, bool reachedMaxLevel);
    Task<> ClaimAllAsync(bool wantToReceiveFreeReward, bool wantToReceivePaidReward);
    Task<> RefreshAsync(RefreshRecordReason reason);
    Task<> RefreshRecordsAndRefreshAsync();
    Task<> ShowStartOfSeasonAsync(const VeskPassPeriodInfo& season);
    Task<> ShowEndOfSeasonAsync(const VeskPassPeriodInfo& season);

    // At least as many as there are missions in a day.
    std::vector<Handle<UIDailyMissionCellPresenter>> _missionCells;
    Handle<UIDailyMissionRewardGroupPresenter> _rewardGroup;
    Handle<Framework::UIElementTimer> _remainTimer;
    Handle<UIVeskPassSeasonTimer> _seasonTimer;
    Handle<Framework::UIElementTabButtonGroup> _tabButtonGroup;
    // Its states are the tabs.
    Handle<Framework::SimpleFSMController> _mainFSMController;
    // 0 for owners of the pass.
    Handle<Framework::SimpleFSMController> _paidPassFSMController;
    Handle<UIHudSlot> _bannerSlot, _passPageSlot;

    DailyMissionPanelServant* _servant = nullptr;
    VeskPassPanelServant* _passServant = nullptr;
    VeskPassSeasonPopups* _seasonPopups = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    const Calendar* _calendar = nullptr;
    const TextRepo* _textRepo = nullptr;
    Optional<IForceUIMoveService> _forceUIMoveService;

    Handle<UIVeskPassBannerPresenter> _banner;
    Handle<UIVeskPassLevelAndExpPresenter> _levelAndExp;
    Handle<UIVeskPassPanelPresenter> _passPage;
    std::vector<DailyMissionCellItem> _items;
    // Those whose reward is on its way, in the order of the taps.
    std::vector<DailyMissionKey> _claimed;
    // Claims of single missions have no flow among these; several can be under way at once, which
    // is why _claimed is a list.
    OneFlow _claimingAll, _refreshing, _starting, _ending;
    Subscriptions _subscriptions;
};

}
