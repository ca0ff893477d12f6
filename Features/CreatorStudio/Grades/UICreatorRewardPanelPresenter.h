#pragma once

#include <memory>

#include "Base/Scenes/Actions.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

// What belongs to the panel alone. It needs what the studio knows of the player's sales.
class CreatorRewardPanelInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<CreatorRewardPanelInstaller>&) {}
};

// The whole way of a creator from node to node. He takes each reward by hand, and his next grade.
class UICreatorRewardPanelPresenter : public Component {
public:
    void OnStart() override;
    void HandleOnClickUpgrade();
    static void Describe(ComponentRecord<UICreatorRewardPanelPresenter>& record);

private:
    // What the button says of the next grade.
    enum class Upgrade { None, Possible, NeedsSales };

    void UpdateContents() const;
    // To what the player can take, or to where he stands.
    void MoveScroll() const;
    ListViewItem* GetCell(ListView& view, int index);
    RewardState StateOf(const CreatorExpInfo& node) const;

    void OnClickReward(const CreatorExpInfo& node);
    Task<> ReceiveRewardAsync(const CreatorExpInfo& node);
    Task<> UpgradeAsync(const CreatorGradeInfo& grade);
    template <class Request>
    Task<ItemUpdateCommitResult> RequestAsync(Request request);
    // Shows the node as taken, and gives where its reward is seen.
    Vector2 TakeFrom(const CreatorExpInfo& node) const;

    Handle<ListView> _rewardListView;
    Handle<Framework::SimpleFSMController> _upgradeButtonFSMController;
    Handle<UIMoveToCreatorExpCursorBehaviour> _moveToExpCursorBehaviour;
    const CreatorLadder* _ladder = nullptr;
    CreatorRewardPanelServant* _servant = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    Framework::Alert* _alert = nullptr;
    Container* _container = nullptr;

    OneFlow _flow;
};

class OpenCreatorRewardPanelActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<OpenCreatorRewardPanelActionBehaviour>& record);

private:
    Framework::PanelOpener* _panelOpener = nullptr;
    UITransitionPlayer* _transitions = nullptr;
    Container* _container = nullptr;
};

}
