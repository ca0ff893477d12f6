/*
 * Keeps the draft of one segment and settles what becomes of it when the player returns. A missing
 * draft is replaced by the original, an equal one is passed over, and a different one is offered
 * if the player can pay for it, or else reported as out of reach. The popups are awaited in
 * coroutines, which check that the service is still alive before they touch its members again.
 */
#include "Features/BuildMode/Editing/Saving/StructureAutoSaveService.h"

#include "Data/Preferences/AutoSaves.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/BuildModeQuestions.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Game/Flows/Prompts/CommonPopupBuilderExtension.h"
#include "Game/Modes/GameModeExits.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Game {

bool StructureAutoSaveService::AutoSaveStructure(const StructureModel& structure) {
    // After the draft is deleted this returns false without asking the registry, so a late save on
    // the way out cannot bring it back.
    return !_isDone && _drafts.TrySave(_segment, structure);
}
void StructureAutoSaveService::DeleteAutoSavedStructure() {
    _isDone = true;
    _drafts.Delete(_segment);
}

Task<> StructureAutoSaveService::TryLoadAutoSavedStructure(StructureModel originalStructure) {
    const std::optional<StructureModel> draft = _drafts.TryGet(_segment);
    if (!draft) {
        AutoSaveStructure(originalStructure);
        return {};
    }
    if (*draft == originalStructure) return {};
    Missing missing = FindMissing(*draft, originalStructure);
    if (missing.SpecialBlocks.empty() && missing.Pieces == BlockPiece()) return OfferAsync(*draft);
    return TellMissingAsync(std::move(missing), std::move(originalStructure));
}

// What the original has would come back to the player.
StructureAutoSaveService::Missing StructureAutoSaveService::FindMissing(const StructureModel& draft,
                                                                        const StructureModel& original) const {
    const Dictionary<BlockKey, int> present = original.BakeBlockKeyAmountMap();
    // With 10 pieces in the wallet and two cubes of 4 in the original, 18 are available: a draft
    // of four cubes for 16 passes, one of five for 20 does not.
    BlockPiece available = _wallet.BlockPiece.Total();
    for (const auto& [key, count] : present) {
        const BlockDetailInfo& detail = _blocks[key].Detail;
        if (!detail.IsSpecialBlock()) available += detail.BlockPiecePrice * count;
    }
    Missing missing;
    BlockPiece price;
    for (const auto& [key, count] : draft.BakeBlockKeyAmountMap()) {
        const BlockDetailInfo& detail = _blocks[key].Detail;
        if (!detail.IsSpecialBlock()) {
            price += detail.BlockPiecePrice * count;
            continue;
        }
        const int* inOriginal = present.Find(key);
        // With 5 in the draft, 1 in stock and 2 in the original, 2 are lacking.
        const int lacking = count - _inventory.Count(key) - (inOriginal ? *inOriginal : 0);
        if (lacking > 0) missing.SpecialBlocks.push_back({key, lacking});
    }
    if (price > available) missing.Pieces = price;
    return missing;
}

// Both arguments are taken by value, since they are used after the wait, when those of the caller
// may be gone.
Task<> StructureAutoSaveService::TellMissingAsync(Missing missing, StructureModel original) {
    using namespace CommonPopupBuilderExtension;
    // The missing amounts are worked out already, so clearing the inventory does not alter what is
    // listed below.
    _inventory.Clear();
    const CommonPopupBuilder popup = _questions.Open(BuildModeTextKeys::CannotRestoreAutosavedTitle);
    popup.ShowDescription(BuildModeTextKeys::CannotRestoreAutosavedDesc);
    for (const auto& [key, amount] : missing.SpecialBlocks) ShowNotEnoughItem(popup, ItemKey(key), amount, _container);
    if (missing.Pieces != BlockPiece()) {
        const auto pieces = static_cast<int>(missing.Pieces.GetValue());
        ShowNotEnoughItem(popup, ItemKey(ItemCurrencyType::BlockPiece), pieces, _container);
    }
    const bool givesUp = co_await popup
                             .ShowActionButtonWithClose(BuildModeTextKeys::CannotRestoreAutosavedDelete,
                                                        BuildModeTextKeys::CannotRestoreAutosavedClose)
                             .WaitAsync();
    if (!IsAlive()) co_return;
    if (givesUp) {
        // The next visit finds the draft equal to the original and asks nothing.
        AutoSaveStructure(original);
    } else {
        // The stored draft is left as it is.
        _gameModeExit.RequestExit();
    }
}

Task<> StructureAutoSaveService::OfferAsync(StructureModel draft) {
    auto answer = CommonPopupResult::Cancel;
    // The draft would be lost with the next one, so the player has to decide.
    while (answer == CommonPopupResult::Cancel) {
        answer = co_await _questions.Open(BuildModeTextKeys::RestoreAutosavedTitle)
                     .ShowDescription(BuildModeTextKeys::RestoreAutosavedDesc)
                     .ShowActionButtonWithClose(TermTextKeys::Yes, TermTextKeys::No)
                     .WaitWithCancelAsync();
        if (!IsAlive()) co_return;
    }
    if (answer != CommonPopupResult::Action1) co_return;
    // The original has to go first, or the draft would be added on top of it.
    _model.DestroyAll();
    _model.AddStructure(draft);
}

}
