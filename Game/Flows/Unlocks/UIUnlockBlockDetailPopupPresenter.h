/*
 * Declares the popup that pages through blocks and their amounts. It keeps its own list, since
 * pages are filled one by one as the player taps, long after LoadContents has returned.
 */
#pragma once

#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Game/Flows/Unlocks/UIPagedPopup.h"

namespace Nimb::Game {

class UIUnlockBlockDetailPopupPresenter : public UIPagedPopup {
public:
    void LoadContents(std::vector<BlockKeyAndAmount> blockKeyAndAmounts);
    static void Describe(ComponentRecord<UIUnlockBlockDetailPopupPresenter>& record);

private:
    void Show(int index) override;

    Handle<UIText> _blockCodeText;
    Handle<UIText> _blockNameText;
    Handle<UIText> _blockDescriptionText;
    Handle<Framework::UIElementBlockGradeBadge> _gradeBadge;
    Handle<BlockPreviewImage> _blockPreviewImage;
    Handle<UIText> _amountText;
    Handle<SceneObject> _amountGO;
    Handle<SceneObject> _hasSound;
    Handle<SceneObject> _hasEmissive;
    const BlockDetailTable* _blockDetailTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    /* One entry for each page, in the order given. Equal keys are not merged. */
    std::vector<BlockKeyAndAmount> _blockKeyAndAmounts;
};

}
