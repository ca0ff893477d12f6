/*
 * Views for rewards that deserve more than a plain icon: one with a row of reward cells, the other
 * with large special blocks. Both first try to show a lone preset through the shared base, which
 * also keeps the subscriptions for long presses. LoadContents returns whether there was something
 * to show, and the day cell picks its view by that. Both can be loaded repeatedly, and
 * TryShowPreset has to come first, as it begins with Dispose.
 */
#include "Features/LiveOps/Events/Days/UIEventSpecialRewardPresenter.h"

#include "Base/Interface/PointerStreams.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Collections/Blocks/BlockPopupOpeners.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Features/LiveOps/Events/Rewards/UIEventRewardCellPresenter.h"
#include "Framework/Looks/Lists/SceneObjectUtils.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"
#include "Game/Flows/Rewards/UIBlockUnlockCellPresenter.h"
#include "Game/Previews/Labels/TitledViews.h"

namespace Nimb::Game {

bool UIEventSpecialRewardPresenterBase::TryShowPreset(const RewardGroup& rewardGroup) {
    Dispose();
    // The count is checked first, so an empty group isn't indexed. A preset that comes with a
    // second reward is not treated as one and leaves this view hidden.
    const auto preset = rewardGroup.Count() == 1 ? rewardGroup[0].Key.TryCast<BlueprintPresetKey>()
                                                 : std::optional<BlueprintPresetKey>();
    _blueprintPreset->Owner().SetActive(preset.has_value());
    if (!preset) return false;
    _blueprintPreset->LoadContents(*preset);
    // The key is copied into the handler, which may run long after the caller's reward group is
    // gone. Letting go hides the tooltip again.
    SetHandleOnLongPress(
        *_blueprintPreset,
        [this, key = rewardGroup[0].Key] { _itemSimpleTooltipOpener->Open(Owner().GetRectTransform(), key); },
        [this] { _itemSimpleTooltipOpener->Hide(); });
    return true;
}

// Either handler may be empty, and then nothing is subscribed for it. The subscriptions are
// collected, so that they can be ended together before the next load adds new ones.
void UIEventSpecialRewardPresenterBase::SetHandleOnLongPress(const Component& target,
                                                             std::function<void()> onLongPressDown,
                                                             std::function<void()> onPointerUp) {
    if (onLongPressDown) {
        _disposables += OnLongPointerDownAsObservable(target).Subscribe([onLongPressDown](Unit) { onLongPressDown(); });
    }
    if (onPointerUp) {
        _disposables += OnPointerUpAsObservable(target).Subscribe([onPointerUp](PointerEventData*) { onPointerUp(); });
    }
}

void UIEventSpecialRewardPresenterBase::Describe(ComponentRecord<UIEventSpecialRewardPresenterBase>& record) {
    using Self = UIEventSpecialRewardPresenterBase;
    record.Fields<&Self::_blueprintPreset>();
    record.Injects<&Self::_blockDetailPopupOpener, &Self::_blockDetailTable, &Self::_itemSimpleTooltipOpener>();
}

bool UIEventSpecialRewardPresenter::LoadContents(const RewardGroup& rewardGroup) {
    const bool hasPreset = TryShowPreset(rewardGroup);
    // Rewards beyond the number of cells are left out: 5 rewards in 3 cells show the first 3. With
    // 2 rewards the third cell is turned off.
    const auto shown = std::min(_eventRewardCells.size(), static_cast<std::size_t>(rewardGroup.Count()));
    Framework::SceneObjectUtils::ActivateGivenCount(_eventRewardCells, static_cast<int>(shown));
    for (std::size_t i = 0; i < shown; ++i) {
        _eventRewardCells[i]->Init(*_blockDetailTable, *_blockDetailPopupOpener);
        // Progress keeps these cells to showing the gift, as taking it is up to the day around
        // them.
        _eventRewardCells[i]->LoadContents(rewardGroup[static_cast<int>(i)], EventMemberState::Progress);
    }
    // A lone preset also counts as a reward, so it fills the first cell too where there are cells.
    // The result is false if there is neither a preset nor a filled cell.
    return hasPreset || shown > 0;
}

void UIEventSpecialRewardPresenter::Describe(ComponentRecord<UIEventSpecialRewardPresenter>& record) {
    record.Extends<UIEventSpecialRewardPresenterBase>();
    record.Fields<&UIEventSpecialRewardPresenter::_eventRewardCells>();
}

bool UIEventSpecialRewardAttendance7ThPresenter::LoadContents(const RewardGroup& rewardGroup) {
    bool hasSomething = TryShowPreset(rewardGroup);
    // Goes through the views and not the rewards, so that views without a reward are hidden too.
    // Places are kept: if rewards 0 and 2 are special blocks and 1 is not, view 1 stays empty
    // between them.
    for (std::size_t i = 0; i < _specialBlocks.size(); ++i) {
        const bool exists = static_cast<int>(i) < rewardGroup.Count();
        // Avoids reading past the end of the group when there are more views than rewards.
        const RewardPair reward = exists ? rewardGroup[static_cast<int>(i)] : RewardPair();
        const auto block = reward.Key.TryCast<BlockKey>();
        // The table is asked once the key is known to be a block, as other kinds of reward have no
        // entry to look up.
        const bool isSpecial = block && (*_blockDetailTable)[*block].IsSpecialBlock();
        _specialBlocks[i]->Owner().SetActive(isSpecial);
        if (!isSpecial) continue;
        hasSomething = true;
        _specialBlocks[i]->LoadContents(*block, reward.Amount, false);
        // There is no handler for letting go, so unlike the tooltip of a preset the popup isn't
        // closed by it.
        SetHandleOnLongPress(*_specialBlocks[i],
                             [this, key = *block] { _blockDetailPopupOpener->OpenForSaleProductAsync({key}, 0); }, {});
    }
    // False if there was neither a preset nor a special block. The day cell then hides this view
    // and falls back to its item info, if it has one.
    return hasSomething;
}

void UIEventSpecialRewardAttendance7ThPresenter::Describe(
    ComponentRecord<UIEventSpecialRewardAttendance7ThPresenter>& record) {
    record.Extends<UIEventSpecialRewardPresenterBase>();
    record.Fields<&UIEventSpecialRewardAttendance7ThPresenter::_specialBlocks>();
}

namespace {
const RegisterComponent<UIEventSpecialRewardPresenter> registeredUIEventSpecialRewardPresenter;
const RegisterComponent<UIEventSpecialRewardAttendance7ThPresenter>
    registeredUIEventSpecialRewardAttendance7ThPresenter;
}

}
