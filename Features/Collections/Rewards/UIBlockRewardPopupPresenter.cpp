/*
 * Fills and runs two popups for blocks just received: one with a cell for each block, one with a
 * single block and its count. LoadContents has to come first, since it makes the cells and counts
 * the blocks that the notice depends on. After that the timeline and the player's taps drive the
 * handlers: a tap skips the timeline while it can be skipped, and closes the popup once it is
 * finished.
 */
#include "Features/Collections/Rewards/UIBlockRewardPopupPresenter.h"

#include <algorithm>

#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Screens/Notices/UINoticeOpener.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"
#include "Game/Flows/Rewards/UIBlockUnlockCellPresenter.h"
#include "Game/Flows/Rewards/UIRewardAppearEffector.h"
#include "World/Cutscenes/SkippableTimeline.h"

namespace Nimb::Game {

// Meant for one call per popup, as cells are added to those already there.
void UIBlockRewardPopupPresenter::LoadContents(const BlockRewardPopupContent& content) {
    for (const BlockRewardPopupContent::Block& block : content.Blocks) AddCell(block);
    _text->Text = content.Description;
    _noticeFormatTextKey = content.NoticeFormatTextKey;
    // Counts entries that are new and also belong to a book. Of three blocks with two new ones,
    // one of them in a book, the count is 1. A key listed twice counts twice.
    _newBlocksOfBooks = static_cast<int>(std::ranges::count_if(
        content.Blocks, [this](const auto& block) { return block.IsNew && _members->TryGet(block.Key); }));
    _rewardEffector->Initialize(*_contentRoot, _scrollRect.Get());
}

void UIBlockRewardPopupPresenter::AddCell(const BlockRewardPopupContent::Block& block) {
    auto& cell = Templates::Instantiate(*_cellTemplate, _contentRoot.Get(), *_container);
    cell.Owner().SetActive(true);
    cell.LoadContents(block.Key, block.Amount, block.IsNew);
    // Cells stand still until HandleStartRotation sets all of them turning together, which is why
    // _cells keeps them.
    cell.UseRotation(false);
    _cells.emplace_back(cell);
}

void UIBlockRewardPopupPresenter::HandleStartRotation() {
    for (const auto& cell : _cells) cell->UseRotation(true);
}

void UIBlockRewardPopupPresenter::HandleOnTap() {
    if (_directorStateBehaviour->IsSkippable()) {
        _rewardEffector->ForceFinish();
        _directorStateBehaviour->Skip();
    } else if (_directorStateBehaviour->IsFinished()) {
        Framework::PopupUtils::ExitNearestPopupAsync(Owner());
    }
    // Reached on every tap, even one that closes the popup, so a player who skips the entrance
    // still gets the notice.
    ShowNotice();
}

void UIBlockRewardPopupPresenter::ShowNotice() {
    // The first call sets the flag even when there is nothing to announce. A count of 0 opens no
    // notice.
    if (std::exchange(_noticeOpened, true) || _newBlocksOfBooks == 0) return;
    _noticeOpener->Open(TextRepoUtils::Format(*_textRepo, _noticeFormatTextKey, _newBlocksOfBooks),
                        Framework::UINoticeOpener::IconType::CollectingBook);
}

void UIBlockRewardPopupPresenter::Describe(ComponentRecord<UIBlockRewardPopupPresenter>& record) {
    using Self = UIBlockRewardPopupPresenter;
    record.Fields<&Self::_scrollRect, &Self::_contentRoot, &Self::_cellTemplate, &Self::_text, &Self::_rewardEffector,
                  &Self::_directorStateBehaviour>();
    record.Operations<&Self::HandleOnTap, &Self::HandleStartGainEffect, &Self::HandleStartRotation>();
    record.Injects<&Self::_container, &Self::_textRepo, &Self::_members, &Self::_noticeOpener>();
}

void UIMannequinBlockRewardPopupPresenter::LoadContents(BlockKey block, int count) {
    _blockMesh->LoadContents(block);
    _text->Text = std::to_string(count);
}

// Same rule for taps as in the popup above, but with no effect to finish and no notice.
void UIMannequinBlockRewardPopupPresenter::HandleOnTap() {
    if (_directorStateBehaviour->IsSkippable()) {
        _directorStateBehaviour->Skip();
    } else if (_directorStateBehaviour->IsFinished()) {
        Framework::PopupUtils::ExitNearestPopupAsync(Owner());
    }
}

void UIMannequinBlockRewardPopupPresenter::Describe(ComponentRecord<UIMannequinBlockRewardPopupPresenter>& record) {
    using Self = UIMannequinBlockRewardPopupPresenter;
    record.Fields<&Self::_text, &Self::_blockMesh, &Self::_directorStateBehaviour>();
    record.Operations<&Self::HandleOnTap>();
}

namespace {
const RegisterComponent<UIBlockRewardPopupPresenter> registeredUIBlockRewardPopupPresenter;
const RegisterComponent<UIMannequinBlockRewardPopupPresenter> registeredUIMannequinBlockRewardPopupPresenter;
}

}
