#pragma once

#include <functional>

#include "Engine/Interface/UIText.h"
#include "Features/BuildingDetail/Filling/FillSpecialBlockContext.h"

namespace Nimb::Framework {
class SimpleFSMController;
class UIContentsLoaderItemInfo;
}

namespace Nimb::Game {

// A kind of special blocks: how many there are of how many, and how to get more of them there.
class UIFillSpecialBlockCellPresenter : public Component {
public:
    // They get the kind.
    std::function<void(Base::BlockKey)> OnClickCell, OnClickBlock, OnClickFillButton;

    void LoadContents(Base::BlockKey blockKey, const FillSpecialBlockContext& context);
    void UpdateProgress(const FillSpecialBlockContext& context);
    void SetSelect(bool selected) { _selectionMark->SetActive(selected); }
    Base::BlockKey BlockKey() const { return _blockKey; }

    void HandleOnClickCell() { OnClickCell(_blockKey); }
    void HandleOnClickBlock() { OnClickBlock(_blockKey); }
    void HandleOnClickFillButton() { OnClickFillButton(_blockKey); }
    static void Describe(ComponentRecord<UIFillSpecialBlockCellPresenter>& record);

private:
    Handle<Framework::UIContentsLoaderItemInfo> _blockInfo;
    Handle<SceneObject> _selectionMark;
    // The second one lies behind the first, and is longer by what others have given.
    Handle<SlicedFilledImage> _progressBar, _progressBarWithHelp;
    Handle<UIText> _progressText, _ownedAmountText;
    // For each FilledState.
    Handle<Framework::SimpleFSMController> _stateController;
    Base::BlockKey _blockKey;
};

}
