/*
 * Shows blocks one page at a time, with texts and properties from the block table and a preview of
 * the block. LoadContents stores the list and starts paging in the base class, which calls Show
 * for the first page at once and again after each tap that turns the page.
 */
#include "Game/Flows/Unlocks/UIUnlockBlockDetailPopupPresenter.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Previews/Blocks/BlockPreviewImage.h"

namespace Nimb::Game {

void UIUnlockBlockDetailPopupPresenter::LoadContents(std::vector<BlockKeyAndAmount> blockKeyAndAmounts) {
    _blockKeyAndAmounts = std::move(blockKeyAndAmounts);
    // The size is read from the member, as the argument has been moved from. The list must be
    // stored first because Show reads it during this call.
    ShowPages(static_cast<int>(_blockKeyAndAmounts.size()));
}

void UIUnlockBlockDetailPopupPresenter::Show(int index) {
    // The amount comes from the list, everything else from the table entry of the key.
    const auto& [key, amount] = _blockKeyAndAmounts[static_cast<std::size_t>(index)];
    const BlockDetailInfo& info = (*_blockDetailTable)[key];
    _blockCodeText->Text = "ID. " + info.CodeName;
    _blockNameText->Text = (*_textRepo)[info.Name];
    _blockDescriptionText->Text = (*_textRepo)[info.Desc];
    _gradeBadge->LoadContent(info.Grade);
    _blockPreviewImage->LoadBlock(key, info.IsWallPart);
    // Runs after each load, so that no change to the camera carries over from one page to the
    // next.
    _blockPreviewImage->ResetCamera();
    _hasSound->SetActive(info.IsSoundIncluded);
    _hasEmissive->SetActive(info.IsEmissive);
    ShowAmount(*_amountGO, *_amountText, amount);
}

void UIUnlockBlockDetailPopupPresenter::Describe(ComponentRecord<UIUnlockBlockDetailPopupPresenter>& record) {
    using Self = UIUnlockBlockDetailPopupPresenter;
    record.Extends<UIPagedPopup>();
    record.Fields<&Self::_blockCodeText, &Self::_blockNameText, &Self::_blockDescriptionText, &Self::_gradeBadge,
                  &Self::_blockPreviewImage, &Self::_amountText, &Self::_amountGO, &Self::_hasSound,
                  &Self::_hasEmissive>();
    record.Injects<&Self::_blockDetailTable, &Self::_textRepo>();
}

namespace {
// Registers the component when the program starts, through its constructor.
const RegisterComponent<UIUnlockBlockDetailPopupPresenter> registeredUIUnlockBlockDetailPopupPresenter;
}

}
