/*
 * Declares the popup of one block group and the bundle of services it works with. The current
 * group, its sorted blocks and the selected key belong together and are replaced together by
 * LoadContents. Refreshing, paging and claiming read them, so a group has to be loaded first.
 */
#pragma once

#include <optional>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Interface/VertexEffects.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Collections/Fwd.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Data {
struct BlockRichInfo;
struct CollectingBookInfo;
}

namespace Nimb::Game {

class CollectingBookRewardReceiver;
class CollectionGainFlow;

// A set of blocks, one of them in large, and what the whole set pays.
class UICollectingBookDetailPopup : public Component, public Framework::IPopupRefresh {
public:
    // Holds references only, so it owns nothing, and what it refers to has to outlive it.
    struct Services {
        SignalBus& Signals;
        const TextRepo& Texts;
        const BlockRichTable& Blocks;
        const CollectingBookTable& Books;
        const CollectingBookRichTable& Members;
        const SeasonTable& Seasons;
        CollectingBookRewardReceiver& Rewards;
        Data::NewBlockRegistry& NewBlocks;
        UpdateBlockGroupRegistry& SeenUpdates;
        Framework::Alert& Alert;
        CollectionGainFlow& Gains;
        const CollectingBookChecker& Checker;
    };

    // Begins with this block, or else with the first one.
    void LoadContents(BlockGroupKey key, std::optional<BlockKey> blockKey);
    void Refresh() override;
    void NextBlockGroup();
    void PreviousBlockGroup();
    void GetReward();

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UICollectingBookDetailPopup>& record);

private:
    // Passed to the reward controller as a number: OnProgress is 0, CanReceive 1, Received 2.
    enum class RewardState { OnProgress, CanReceive, Received };

    void TurnTo(const Data::CollectingBookInfo* book);
    void ListMembers();
    // The index counts in the sorted list, not in the order of the table.
    ListViewItem* GetCell(int index);
    // Leaves the cells alone, which suits a load, where the grid is refreshed afterwards;
    // HandleSelected also clears the old cell.
    void SelectBlock(BlockKey blockKey);
    void HandleSelected(BlockKey blockKey);
    void ShowName() const;
    void ShowReward() const;
    RewardState GetRewardState() const;
    Task<> ShowSeasonColorsAsync() const;
    // The player has seen what is new in the set.
    void RemoveAllNewBadges();
    Task<> GetRewardAsync();

    Handle<UIText> _groupName;
    Handle<Framework::UIElementImageAsync> _nameImageAsync;
    Handle<UIBlockDetailPresenter> _blockDetailPresenter;
    // Its states: normal sets, premium ones, and those of seasons.
    Handle<Framework::SimpleFSMController> _groupTypeFSMController;
    Handle<Framework::SimpleFSMController> _rewardFsmController;
    Handle<SlicedFilledImage> _rewardGaugeImage;
    Handle<Framework::UIContentsLoaderItemInfo> _rewardItemInfo;
    Handle<UIText> _collectingCountText;
    Handle<GridView> _loopGridView;
    Handle<SceneObject> _previousButtonGo, _nextButtonGo;
    Handle<GradientEffect> _gradient;
    Container* _container = nullptr;
    const Services* _services = nullptr;

    // Null until the first load, which OnDestroy tests before it clears marks.
    const Data::CollectingBookInfo* _collectingBookInfo = nullptr;
    // In their order.
    std::vector<const Data::BlockRichInfo*> _blockRichInfos;
    // Decides which cell GetCell draws as selected.
    BlockKey _selectedBlockKey;
    OneFlow _claiming;
    // Kept so that OnDestroy can end it, as its handler holds this popup.
    Subscription _selection;
};

}
