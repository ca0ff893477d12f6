#pragma once

#include <unordered_map>
#include <vector>

#include "Data/Tables/Blocks/BlockCategoryTable.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Data {
class BlockFirstUseRegistry;
}

namespace Nimb::Framework {
class UIElementTabButtonGroup;
}

namespace Nimb::Game {

class BlockFavoriteService;
class BlockFavoriteState;
class BlockInventoryScrollView;
class BlockListSortComparer;
class UIPanelBlockInventoryModel;
struct IBlockUnlockedChecker;

// All blocks that the player may use, by category. A tap puts one into the bar, or takes it out again.
class UIBlockInventoryPanelPresenter : public Component {
public:
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UIBlockInventoryPanelPresenter>& record);

private:
    void BuildTabs();
    bool HasNewBlocks(const BlockCategoryKey& category) const;
    void SelectCategory(const BlockCategoryKey& category);
    enum class NewMarks { Kept, Updated };
    void Refresh(NewMarks newMarks);
    std::vector<BlockKey> FindBlocks() const;
    void HandleCellSelected(BlockKey block);

    Handle<Framework::UIElementTabButtonGroup> _normalCategoryTabButtonGroup;
    Handle<BlockInventoryScrollView> _scrollView;
    Container* _container = nullptr;
    SignalBus* _signalBus = nullptr;
    IAlert* _alert = nullptr;
    const TextRepo* _textRepo = nullptr;
    const BlockCategoryTable* _blockCategoryTable = nullptr;
    const BlockRichTable* _blockRichTable = nullptr;
    IBuildModeBlockInventory* _inventory = nullptr;
    UIPanelBlockInventoryModel* _model = nullptr;
    BlockFavoriteService* _favorites = nullptr;
    BlockFavoriteState* _favoriteState = nullptr;
    BlockFirstUseRegistry* _firstUses = nullptr;
    const IBlockUnlockedChecker* _unlockedChecker = nullptr;
    const BlockListSortComparer* _comparer = nullptr;
    std::vector<BlockCategoryKey> _categories;
    std::unordered_map<BlockCategoryKey, float> _scrollPositions;
    Subscriptions _subscriptions;
    bool _isInitialized = false;
};

}
