/*
 * Keeps what a row needs between loads: the block it shows, whether gifts were left for the day,
 * and three callbacks that get the cell itself. Init has to come before the first click, because
 * calling an empty std::function throws.
 */
#pragma once

#include <functional>

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Fwd.h"
#include "Features/Profiles/Visits/Gifts/SomeoneVillageAttractionAltBlockInfo.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

// A kind of special blocks: how many there are of how many, and a way to give one.
class UISendSpecialBlockGiftCellPresenter : public Component {
public:
    using Action = std::function<void(UISendSpecialBlockGiftCellPresenter& cell)>;

    void Init(Action onClickCell, Action onClickBlock, Action onClickSendButton);
    void LoadContents(const SomeoneVillageAttractionAltBlockInfo& info, int ownedAmount, bool canSendGift,
                      bool isSelected);
    // Only switches the mark; which row is selected is kept by the panel.
    void SetSelect(bool isSelected) { _selectionMark->SetActive(isSelected); }
    // A callback asks for this at the click, since the same cell may show another block by then.
    Base::BlockKey BlockKey() const { return _blockKey; }
    // While there are gifts left for today.
    bool CanSendGift() const { return _canSendGift; }
    // The bar of filled and waiting blocks together, at whose middle the panel plays the spending
    // effect.
    const RectTransform& ProgressBarRT() const;
    // Where rewards come from.
    const RectTransform& BlockMileageGainFlowRT() const { return Owner().GetRectTransform(); }

    void HandleOnClickCell() { _onClickCell(*this); }
    void HandleOnClickBlock() { _onClickBlock(*this); }
    void HandleOnClickSend() { _onClickSendButton(*this); }
    static void Describe(ComponentRecord<UISendSpecialBlockGiftCellPresenter>& record);

private:
    // Of the controller, whose first state is empty.
    enum class State { Complete = 1, Sendable, NotSendable };

    static State StateOf(const SomeoneVillageAttractionAltBlockInfo& info, int ownedAmount, bool canSendGift);

    Handle<Framework::UIContentsLoaderItemInfo> _blockInfo;
    Handle<SceneObject> _selectionMark, _redDot;
    Handle<SlicedFilledImage> _coveredProgressBar, _filledProgressBar;
    Handle<UIText> _progressText, _ownedAmountText;
    Handle<Framework::SimpleFSMController> _stateController;
    Action _onClickCell, _onClickBlock, _onClickSendButton;
    Base::BlockKey _blockKey;
    // As of the last LoadContents, so the cell has to be loaded again when the daily count runs
    // out or is restored.
    bool _canSendGift = false;
};

}
