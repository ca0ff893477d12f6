/*
 * Declares the popup of payment rewards, the cell for one of its rows and the opener that starts
 * it. The popup owns the pools and lends them to its cells, which keep only a pointer, so cells
 * that have been filled depend on the popup's pools staying where they are.
 */
#pragma once

#include "Base/Records/RewardGroup.h"
#include "Base/Scenes/SceneObjectPool.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

class UIBlockItemCell;

// What members get after so many payments.
class UIMembershipAccumulatedPaymentRewardPopupCellPresenter : public Component {
public:
    // Shared by all rows of a popup, so that cells given back by one row can serve another.
    struct Pools {
        SceneObjectPool<Framework::UIContentsLoaderItemInfo> Items;
        SceneObjectPool<UIBlockItemCell> Blocks;
    };

    // The pools have to outlive what is shown.
    void LoadContents(int orderCount, const RewardGroup& rewardGroup, const Pools& pools);
    static void Describe(ComponentRecord<UIMembershipAccumulatedPaymentRewardPopupCellPresenter>& record);

private:
    void Clear();
    void AddBlock(BlockKey block, int amount);
    void HandleOnClickBlock(BlockKey block) const;

    Handle<UIText> _orderText;
    Handle<Transform> _itemCellRoot;
    const TextRepo* _textRepo = nullptr;
    Optional<IBlockDetailPopupOpener> _blockDetailPopupOpener;

    // The pools the present cells were borrowed from. Null until the first loading.
    const Pools* _pools = nullptr;
    // The blocks in the order they were added, which is also the order the detail popup gets them
    // in.
    std::vector<BlockKey> _totalBlockKeys;
};

class UIMembershipAccumulatedPaymentRewardPopupPresenter : public Component {
public:
    void LoadContents(const std::vector<AccumulatedPaymentRewardInfo>& infos, int orderCount);
    static void Describe(ComponentRecord<UIMembershipAccumulatedPaymentRewardPopupPresenter>& record);

private:
    // The kinds of rows, in the order of the list's templates.
    enum class RewardRow { Earned, Next, Later };
    ListViewItem* OnGetItemByIndex(int index);
    template <class Cell>
    SceneObjectPool<Cell> PoolOf(const Handle<SceneObject>& original) const;

    Handle<ListView> _listView;
    Handle<SceneObject> _itemCellTemplate, _blockItemCellTemplate;
    Container* _diContainer = nullptr;

    // A copy, because the list asks for rows after LoadContents has returned.
    std::vector<AccumulatedPaymentRewardInfo> _infos;
    // Equals the number of rows when every reward has been reached.
    int _nextRewardIndex = 0;
    // Empty until LoadContents, since the pools need the injected container and the cell
    // templates.
    std::optional<UIMembershipAccumulatedPaymentRewardPopupCellPresenter::Pools> _pools;
};

// The task ends when the popup is there.
class MembershipAccumulatedPaymentRewardPopupOpener : public Object {
public:
    explicit MembershipAccumulatedPaymentRewardPopupOpener(Framework::PopupOpener& popupOpener)
        : _popupOpener(popupOpener) {}

    // Takes the rows by value so that they live in the coroutine while the popup opens; a
    // reference might outlast the caller's vector.
    Task<> OpenAsync(std::vector<AccumulatedPaymentRewardInfo> infos, int orderCount);

private:
    Framework::PopupOpener& _popupOpener;
};

}
