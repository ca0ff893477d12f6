/*
 * Declares the presenter behind the block list: it holds the widgets, the services it asks and the
 * little state that decides what is listed. Event handlers change the category type, the content
 * or the selected category, and Refresh rebuilds the list from these. DragOut is the way in for
 * other code, which passes on a press that began in the list.
 */
#pragma once

#include <unordered_map>
#include <vector>

#include "Data/Tables/Blocks/BlockCategoryTable.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/Fwd.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Dragging/UIDragOutAndClick.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Data {
class BlockFirstUseRegistry;
}

namespace Nimb::Framework {
class SimpleFSMController;
class UIElementTabButtonGroup;
}

namespace Nimb::Game {

class BlockFavoriteService;
class BlockFavoriteState;
class BlockInventoryScrollView;
class BlockListSortComparer;
class UIBlockInventoryColorPalettePresenter;
class UIBlockInventoryDoubleTabButtonGroup;
class UIPanelBlockInventoryModel;
struct IBlockUnlockedChecker;
struct IBuildModeMembershipBlockAvailability;

// All blocks that the player may use, by category, and those of members by colour. A tap puts one into the bar, or
// takes it out again.
class UIBlockInventoryPanelPresenter : public Component {
public:
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;
    // Closes the list, and goes on with what is pressed in it as with a drag out of the bar.
    void DragOut(PointerEventData& press, BlockKey block);
    void HandleOnClickNormalCategoryType();
    void HandleOnClickMembershipCategoryType();
    static void Describe(ComponentRecord<UIBlockInventoryPanelPresenter>& record);

private:
    // The values are passed to the state controller as numbers, so reordering them changes what is
    // displayed.
    enum class Content { Normal, Membership, NoMembership };

    void Subscribe();
    void BuildTabs(BlockCategoryType type);
    // Tabs and Keys pick the row and the key list for a type. Whatever is not Membership gets the
    // ordinary one, None included.
    Framework::UIElementTabButtonGroup& Tabs(BlockCategoryType type) const;
    std::vector<BlockCategoryKey>& Keys(BlockCategoryType type);
    bool HasNewBlocks(const BlockCategoryKey& category) const;
    void Show(Content content);
    void SelectCategoryType(BlockCategoryType type);
    void ToggleCategoryType();
    void HandleTabSelected(BlockCategoryType type, int index);
    void SelectCategory(const BlockCategoryKey& category);
    void HandleMembershipChanged();
    // Says whether a refresh works out the new marks afresh or leaves them as they are.
    enum class NewMarks { Kept, Updated };
    void Refresh(NewMarks newMarks);
    // The filter for a single block. It depends on the selected category, the current type and,
    // for membership blocks, the chosen colour.
    bool IsShown(const BlockDetailInfo& block) const;
    std::vector<BlockKey> FindBlocks() const;
    // Special blocks are not sold by the piece.
    bool IsUsedUp(BlockKey block) const;
    void HandleCellSelected(BlockKey block);

    Handle<Framework::UIElementTabButtonGroup> _normalCategoryTabButtonGroup, _membershipCategoryTabButtonGroup;
    Handle<UIBlockInventoryDoubleTabButtonGroup> _doubleTabButtonGroup;
    Handle<Framework::SimpleFSMController> _contentFSMController;
    Handle<UIText> _blockCategoryTitle;
    Handle<UIBlockInventoryColorPalettePresenter> _colorPalettePresenter;
    Handle<BlockInventoryScrollView> _scrollView;
    // Stays when the list is closed.
    Handle<UIDragOutAndClick> _dragOut;
    // The pointers from here on are set from outside through Describe and are not owned.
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
    IBuildModeMembershipBlockAvailability* _membershipBlocks = nullptr;
    const BlockListSortComparer* _comparer = nullptr;
    // None until OnStart, so that the first selection is not taken for a repeated one.
    BlockCategoryType _currentCategoryType = BlockCategoryType::None;
    // Can be NoMembership while the type above is still Normal: the notice is only a look, not a
    // change of type.
    Content _content = Content::Normal;
    // Filled once by BuildTabs in the order of the category table, and indexed by tab position.
    std::vector<BlockCategoryKey> _normalBlockCategoryKeys, _membershipBlockCategoryKeys;
    // Lives as long as the presenter, so a category is found where it was left even after the list
    // was closed. A category without an entry starts at 1.
    std::unordered_map<BlockCategoryKey, float> _scrollPositions;
    // The handlers capture this, so the subscriptions belong to the object they call.
    Subscriptions _subscriptions;
    // Guards OnEnable and OnDisable, which may run before the tabs and keys exist.
    bool _isInitialized = false;
};

}
