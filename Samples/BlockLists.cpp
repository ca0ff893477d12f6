/*
 * Shows the block list popup for a made-up building. The screen binds its services and unlocks
 * part of the blocks first, then ShowAsync opens the popup and hands it a StructureModel computed
 * from the block table.
 */
#include "Base/Records/StructureModel.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Injection/Container.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Previews/Lists/UIBlockListPresenter.h"
#include "Game/Rules/Collections/BlockListSortComparer.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"
#include "Game/Rules/Structures/StructureBlockTypeAnalyzeService.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "Samples/GameScreens.h"

// What a building is made of.
namespace Nimb::Samples {

using namespace Game;

namespace {

// Every seventh block of the game, and all special ones.
StructureModel MixedBuilding(const Data::BlockDetailTable& blocks) {
    std::vector<BlockNode> nodes;
    for (const Data::BlockDetailInfo& block : blocks) {
        const int key = block.Key.GetValue();
        // The whole condition is tested before the choice: key 14 is a multiple of 7 and gives 14
        // % 12 + 1 = 3 blocks, key 15 gives none unless it is special.
        const int amount = block.IsSpecialBlock() || key % 7 == 0 ? key % 12 + 1 : 0;
        nodes.insert(nodes.end(), static_cast<std::size_t>(amount), BlockNode(block.Key, {}));
    }
    return StructureModel(std::move(nodes));
}

Task<> ShowAsync(Container& container) {
    const SceneObject* popup = co_await container.Resolve<Framework::PopupOpener>().OpenAsync("UIBlockListPopup");
    const auto& blocks = container.Resolve<Data::BlockDetailTable>();
    popup->GetComponentInChildren<UIBlockListPresenter>()->LoadContents(MixedBuilding(blocks),
                                                                        AltBlocks::CountAsSpecial);
}

const RegisterGameScreens blockList("block-list", [](Container& container) {
    container.BindSingle<StructureBlockTypeAnalyzeService>();
    container.BindSingle<BlockListSortComparer>();
    container.BindInterfacesSingle<BlockUnlockedChecker>();
    auto& unlocked = container.Resolve<Model::BlockUnlockInfoRecord>();
    // Keys that 4 divides are left as they are: 8 is skipped, while 9, 10 and 11 are unlocked.
    for (const Data::BlockDetailInfo& block : container.Resolve<Data::BlockDetailTable>()) {
        if (block.Key.GetValue() % 4 > 0) unlocked.Unlock(block.Key);
    }
    // Nothing awaits the task, and it holds the container by reference, so the container has to
    // outlive the opening of the popup.
    ShowAsync(container);
});

}

}
