/*
 * Opens the popups that show blocks a player has gained. The special and the unlocked variant each
 * build a BlockRewardPopupContent and pass it with a popup address to the shared ShowAsync, while
 * the mannequin variant has a view of its own and fills it directly.
 */
#include "Features/Collections/Rewards/BlockRewardPopups.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Features/Collections/Rewards/UIBlockRewardPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

Task<> BlockRewardPopups::ShowMannequinAsync(BlockKey block, int amount) {
    using View = UIMannequinBlockRewardPopupPresenter;
    // Copies the block and amount into the callback, so it does not depend on this call's
    // parameters still being there.
    return PopupViews::ShowAsync<View>(_popupOpener, "UIRewardMannequinBlockPopup",
                                       [=](View& view) { view.LoadContents(block, amount); });
}

Task<> BlockRewardPopups::ShowSpecialAsync(std::vector<BlockKeyAndAmount> blocks, std::vector<BlockKey> newBlocks) {
    BlockRewardPopupContent content{.NoticeFormatTextKey = NewVeskPopupTextKeys::SpecialBlockFound};
    int total = 0;
    // Sorts by ascending Grade value; blocks of the same grade keep the order in which they came.
    std::ranges::stable_sort(blocks, {}, [this](const BlockKeyAndAmount& block) { return _blocks[block.Key].Grade; });
    for (const BlockKeyAndAmount& block : blocks) {
        const bool isNew = std::ranges::find(newBlocks, block.Key) != newBlocks.end();
        content.Blocks.push_back({block.Key, block.Amount, isNew});
        // Sums the amounts, not the kinds: three of one block and one of another make 4 in the
        // description.
        total += block.Amount;
    }
    content.Description = TextRepoUtils::Format(_texts, NewVeskPopupTextKeys::SpecialBlockRewarded, total);
    return ShowAsync("UIBlockCollectPopup", std::move(content));
}

Task<> BlockRewardPopups::ShowUnlockedAsync(std::vector<BlockKey> blocks) {
    // The account's creator grade picks the text: without one, the blocks are announced for
    // renovation instead of the creator studio.
    const bool isCreator = _user.Creator.Grade != CreatorGrade::None;
    BlockRewardPopupContent content{.NoticeFormatTextKey = NewVeskPopupTextKeys::NormalBlockFound,
                                    .Description = _texts[isCreator ? NewVeskPopupTextKeys::AvailableInCreatorStudio
                                                                    : NewVeskPopupTextKeys::AvailableInRenovation]};
    // Unlocked blocks all count as new, and no amount is set for them.
    for (const BlockKey block : blocks) content.Blocks.push_back({.Key = block, .IsNew = true});
    return ShowAsync("UIBlockUnlockPopup", std::move(content));
}

Task<> BlockRewardPopups::ShowAsync(const char* address, BlockRewardPopupContent content) {
    using View = UIBlockRewardPopupPresenter;
    // The callback owns the content, which therefore lives on after this function has returned its
    // task.
    return PopupViews::ShowAsync<View>(_popupOpener, address,
                                       [content = std::move(content)](View& view) { view.LoadContents(content); });
}

}
