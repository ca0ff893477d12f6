#pragma once

#include <vector>

#include "Base/Records/PlayCondition.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Vector.h"
#include "Engine/Interface/ListItems.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Game {

class AchievementBoardDesignSettings;
class GainFlow;
class UIAchievementBoardMemberBaseCellPresenter;
enum class SwapAnimationType;
struct IRewardReceiveFlow;

// A page of the board: a cell for each chain of achievements, with the one that the player is at.
class AchievementBoardGroupPresenter : public Component {
public:
    // Once, when the page is made.
    virtual void Init() = 0;
    // Each time that it is shown. What can be taken stands first, and what is done last.
    void LoadContentsBase(const AchievementGroupInfo& group);
    // The position is that of the cell's icon. While points are on their way, no others can be taken.
    Task<> ReceiveAchievementPointAsync(AchievementMemberKey key, Vector2 position);
    static void Describe(ComponentRecord<AchievementBoardGroupPresenter>& record);

protected:
    const std::vector<AchievementMemberKey>& MemberKeysToDisplay() const { return _memberKeysToDisplay; }
    virtual void LoadContents(const AchievementGroupInfo& group) = 0;
    // Null when the cell is out of sight.
    virtual ListViewItem* FindShownItem(int index) const = 0;
    // What a cell of this page shows besides.
    virtual void LoadExtraPart(SceneObject&, const AchievementMemberInfo&) {}
    void FillCell(ListViewItem& item, int index);
    // What the achievements are about, in the order of their cells, so that the player can go through all of it.
    template <class Key>
    std::vector<Key> ListSubjects(Key (*subjectOf)(const PlayCondition& condition)) const {
        std::vector<Key> subjects;
        for (const PlayCondition& condition : ListConditions()) subjects.push_back(subjectOf(condition));
        return subjects;
    }

private:
    std::vector<PlayCondition> ListConditions() const;
    Task<> ReceiveAsync(AchievementMemberKey key, Vector2 position);
    // The cell stays where it is.
    void ShowNextOf(const AchievementMemberKey& key);
    void RefreshIndex(int index, SwapAnimationType animationType);
    Task<> SwapAsync(int index, SwapAnimationType animationType);

    const AchievementMemberProgressChecker* _progressChecker = nullptr;
    const AchievementMemberTable* _achievementMemberTable = nullptr;
    Network::IAchievementApi* _achievementApi = nullptr;
    Model::Transactor* _transactor = nullptr;
    GainFlow* _gainFlow = nullptr;
    IRewardReceiveFlow* _rewardReceiveFlow = nullptr;
    const AchievementBoardDesignSettings* _designSettings = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    Container* _diContainer = nullptr;

    const AchievementGroupInfo* _groupInfo = nullptr;
    std::vector<AchievementMemberKey> _memberKeysToDisplay;
    OneFlow _receiving;
};

// The pages differ in how their cells lie.
template <class View>
class AchievementBoardViewPresenter : public AchievementBoardGroupPresenter {
public:
    void Init() override {
        _view->Initialize(0, [this](View& view, int index, auto...) -> ListViewItem* {
            if (index < 0 || index >= std::ssize(MemberKeysToDisplay())) return nullptr;
            ListViewItem& item = view.NewListViewItem();
            FillCell(item, index);
            return &item;
        });
    }
    static void Describe(ComponentRecord<AchievementBoardViewPresenter>& record) {
        record.template Extends<AchievementBoardGroupPresenter>();
        record.Field("_view", &AchievementBoardViewPresenter::_view);
    }

protected:
    void LoadContents(const AchievementGroupInfo&) override {
        _view->SetItemCount(static_cast<int>(MemberKeysToDisplay().size()));
        _view->RefreshAllShownItems();
    }
    ListViewItem* FindShownItem(int index) const override { return _view->FindShownItem(index); }

private:
    Handle<View> _view;
};

}
