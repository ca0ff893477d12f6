/*
 * Declares the board's presenter, which draws one season from injected records and lets the player
 * claim what is reached. Injection comes first, then LoadContents, and only then the toggles,
 * since the first opening reads the season's rewards. It reads the records through a const
 * pointer; changes go through the transactor and come back by notification.
 */
#pragma once

#include <string>
#include <vector>

#include "Base/Types/Amounts.h"
#include "Engine/Animation/Fwd.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Engine/Tweens/Tween.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Game {

class UIAchievementBoardProgressRewardIconPresenter;
struct IRewardReceiveFlow;

// The player's points on their way from reward to reward, and a list of all rewards that unrolls below it.
class UIAchievementBoardProgressPresenter : public Component {
public:
    // Once.
    void LoadContents(const AchievementDataInfo& season);
    // The state is kept here and not asked from the animator, so two quick clicks cancel each
    // other out.
    void HandleOnToggleClick() { SetExpanded(!_isExpanded); }
    void HandleOnClickCollapse() { SetExpanded(false); }

    // Saves the scroll position in the session data, if the list has been opened.
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIAchievementBoardProgressPresenter>& record);

private:
    // AtOnce serves the first drawing and the one after a claim, Smooth the points that arrive in
    // between.
    enum class BarMove { AtOnce, Smooth };

    void Construct(Model::TransactionNotifier& notifier);
    ListViewItem* GetCell(ListView& view, int index);
    void AddIcons();
    void UpdateProgress(BarMove move);
    // From 0 to 1, in equal stretches per reward.
    float CalculateFill() const;
    void MoveBar(float fill, BarMove move);

    void SetExpanded(bool isExpanded);
    void RestorePosition();
    // The first one that the points do not reach yet. All of them when there is none.
    int FindFirstBeyond(AchievementPoint points) const;

    void ReceiveAll();
    Task<> ReceiveAchievementPointRewardAsync();
    void ShowReceived(int first, int last);

    Handle<UIText> _pointText;
    Handle<Framework::SimpleFSMController> _startDotFSMController;
    // The icons are spread on the straight line between the two dots and become children of the
    // bar root.
    Handle<RectTransform> _startDot, _endDot, _barRoot;
    Handle<SlicedFilledImage> _bar;
    Handle<ListView> _rewardListView;
    Handle<Animator> _pageAnimator;
    // Has to match a bool parameter of the page's animator.
    std::string _isExpandedParamName = "Expanded";
    Handle<UIAchievementBoardProgressRewardIconPresenter> _iconTemplate;
    float _progressTweenDuration = 0.5f;
    Ease _progressTweenEasingFunction = Ease::OutQuad;
    Container* _diContainer = nullptr;
    const AchievementRecordSet* _achievementRecordSet = nullptr;
    Network::IAchievementApi* _achievementApi = nullptr;
    Model::Transactor* _transactor = nullptr;
    IRewardReceiveFlow* _rewardReceiveFlow = nullptr;
    Model::SessionDataStore* _sessionDataStore = nullptr;

    // Null until there is something to show.
    const AchievementDataInfo* _achievementDataInfo = nullptr;
    // Runs parallel to PointRewardInfos: the same index means the same reward.
    std::vector<Handle<UIAchievementBoardProgressRewardIconPresenter>> _rewardIconPresenters;
    // The second flag turns true at the first opening and stays so. It also tells OnDisable that
    // there is a position worth saving.
    bool _isExpanded = false, _scrollPosInitialized = false;
    // At most one runs at a time; MoveBar ends the old one before it starts another.
    Tween _progressTween;
    OneFlow _receiving;
    Subscriptions _subscriptions;
};

}
