/*
 * Fills the block list of build mode and keeps it in step with what the player picks. Two rows of
 * tabs, for ordinary and for membership blocks, are built once from the category table. Later
 * changes of tab, colour, favourites or membership arrive as events, and those that alter the list
 * end in Refresh, which filters and sorts the block table anew and hands the result to the scroll
 * view. The selected category lives in the model, while the category type and the visible content
 * live in the presenter. Tabs must be built before a category is selected, because keys are looked
 * up by tab index.
 */
#include "Features/BuildMode/Editing/Lists/UIBlockInventoryPanelPresenter.h"

#include <algorithm>

#include "Data/Preferences/QueuedMarks.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockMembershipTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Sprite.h"
#include "Features/BuildMode/Editing/Lists/BlockFavoriteService.h"
#include "Features/BuildMode/Editing/Lists/BlockInventoryScrollView.h"
#include "Features/BuildMode/Editing/Lists/Colors/UIBlockInventoryColorPalettePresenter.h"
#include "Features/BuildMode/Editing/Lists/MembershipBlocks.h"
#include "Features/BuildMode/Editing/Lists/UIBlockInventoryDoubleTabButtonGroup.h"
#include "Features/BuildMode/Editing/Lists/UIPanelBlockInventoryModel.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/System/IAlert.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Game/Rules/Collections/BlockListSortComparer.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"

namespace Nimb::Game {

using Framework::UIElementTabButtonGroup;

// The tabs come first, since selecting needs their keys. The current type is still None here, so
// selecting Normal counts as a change and loads the first list. The last call brings the buttons
// to the present membership state, as no event has told of it yet.
void UIBlockInventoryPanelPresenter::OnStart() {
    BuildTabs(BlockCategoryType::Normal);
    BuildTabs(BlockCategoryType::Membership);
    Subscribe();
    _isInitialized = true;
    SelectCategoryType(BlockCategoryType::Normal);
    HandleMembershipChanged();
}

void UIBlockInventoryPanelPresenter::Subscribe() {
    _subscriptions += _signalBus->Subscribe<BlockInventoryCellSelectedSignal>(
        [this](const auto& signal) { HandleCellSelected(signal.BlockKey); });
    _subscriptions +=
        _signalBus->Subscribe<BlockDragInterruptSignal>([this](const auto&) { _dragOut->CompleteDrag(); });
    // Favourites do not change which blocks are listed, so these two refreshes leave the new marks
    // alone.
    _subscriptions += _favorites->OnRemove.Subscribe([this](int) { Refresh(NewMarks::Kept); });
    _subscriptions += _favorites->OnReplaceAll.Subscribe([this] { Refresh(NewMarks::Kept); });
    for (const BlockCategoryType type : {BlockCategoryType::Normal, BlockCategoryType::Membership}) {
        // The type is captured by value because the loop variable is gone when the event comes.
        _subscriptions += Tabs(type).OnSelectTab.Subscribe([this, type](int index) { HandleTabSelected(type, index); });
    }
    // Another colour brings other membership blocks into the list, so the new marks are worked out
    // again.
    _subscriptions +=
        _colorPalettePresenter->OnClickColor.Subscribe([this](const auto&) { Refresh(NewMarks::Updated); });
    _subscriptions += _membershipBlocks->OnUpdate.Subscribe([this] { HandleMembershipChanged(); });
}

UIElementTabButtonGroup& UIBlockInventoryPanelPresenter::Tabs(BlockCategoryType type) const {
    return type == BlockCategoryType::Membership ? *_membershipCategoryTabButtonGroup : *_normalCategoryTabButtonGroup;
}
// Runs parallel to the tabs of the same type: the key at index i belongs to tab i.
std::vector<BlockCategoryKey>& UIBlockInventoryPanelPresenter::Keys(BlockCategoryType type) {
    return type == BlockCategoryType::Membership ? _membershipBlockCategoryKeys : _normalBlockCategoryKeys;
}

void UIBlockInventoryPanelPresenter::BuildTabs(BlockCategoryType type) {
    UIElementTabButtonGroup& tabs = Tabs(type);
    for (const BlockCategoryInfo& category : *_blockCategoryTable) {
        if (category.Type != type) continue;
        Keys(type).push_back(category.CategoryKey);
        // The row grows with the keys, so its last tab is the one for the key just added. With a
        // third matching category there are 3 keys, the row is resized to 3, and tab 2 is filled
        // in.
        tabs.Resize(static_cast<int>(Keys(type).size()), *_container);
        Framework::UIElementTabButton& tab = tabs[tabs.Count() - 1];
        tab.SetText((*_textRepo)[category.Name]);
        if (!category.Icon.empty()) tab.SetIconAsync(AssetCatalog::Instance().LoadAsync<Sprite>(category.Icon));
        // Only ordinary categories get the mark, which is why OnDisable clears it on that row
        // alone.
        tab.SetActiveNew(type == BlockCategoryType::Normal && HasNewBlocks(category.CategoryKey));
    }
    // No event is wanted here: the list is loaded later, by SelectCategoryType.
    tabs.SelectTabWithoutNotify(0);
    // One alone is no choice.
    tabs.Owner().SetActive(tabs.Count() > 1);
}

// Under All a single block not yet used is enough, whatever its category. With no such blocks left
// the answer is false for All too.
bool UIBlockInventoryPanelPresenter::HasNewBlocks(const BlockCategoryKey& category) const {
    return std::ranges::any_of(*_firstUses, [&](BlockKey block) {
        return category == BlockCategoryKey::All || (*_blockRichTable)[block].Detail.Category == category;
    });
}

void UIBlockInventoryPanelPresenter::Show(Content content) {
    _content = content;
    // The enum value serves as the state number, so the order of Content has to match the states
    // of this controller.
    _contentFSMController->SetStateWithoutTransition(static_cast<int>(content));
}

void UIBlockInventoryPanelPresenter::SelectCategoryType(BlockCategoryType type) {
    // Stores the new type and compares the old one in one step. Choosing the type that is already
    // current therefore does nothing, and the list keeps its place.
    if (std::exchange(_currentCategoryType, type) == type) return;
    const bool isNormal = type == BlockCategoryType::Normal;
    Show(isNormal ? Content::Normal : Content::Membership);
    _doubleTabButtonGroup->SetShowNormalButtonGroup(isNormal);
    // None is selected after a look at what only members have.
    if (Tabs(type).ActiveIndex() == UIElementTabButtonGroup::None) Tabs(type).SelectTabWithoutNotify(0);
    // The tab index is turned into a key. at() throws if the type has no categories, instead of
    // reading past the end.
    SelectCategory(Keys(type).at(static_cast<std::size_t>(Tabs(type).ActiveIndex())));
}

// Both click handlers lead here while membership blocks are available, so either of them switches
// to the other type, whichever that is.
void UIBlockInventoryPanelPresenter::ToggleCategoryType() {
    SelectCategoryType(_currentCategoryType == BlockCategoryType::Normal ? BlockCategoryType::Membership
                                                                         : BlockCategoryType::Normal);
}

void UIBlockInventoryPanelPresenter::HandleOnClickNormalCategoryType() {
    if (_membershipBlocks->Available()) ToggleCategoryType();
}

void UIBlockInventoryPanelPresenter::HandleOnClickMembershipCategoryType() {
    if (_membershipBlocks->Available()) return ToggleCategoryType();
    // Only the content changes. The category type stays as it was, so that SelectCategoryType can
    // still see a change when the player becomes a member.
    Show(Content::NoMembership);
    // With no tab active, picking one is what leads back to the blocks, through HandleTabSelected.
    _normalCategoryTabButtonGroup->SelectTabWithoutNotify(UIElementTabButtonGroup::None);
}

void UIBlockInventoryPanelPresenter::HandleMembershipChanged() {
    _doubleTabButtonGroup->SetMembershipAvailability(_membershipBlocks->Available());
    // Someone who becomes a member while looking at the notice for non-members is taken straight
    // to the membership blocks. In other cases only the buttons change.
    if (_membershipBlocks->Available() && _content == Content::NoMembership) {
        SelectCategoryType(BlockCategoryType::Membership);
    }
}

void UIBlockInventoryPanelPresenter::HandleTabSelected(BlockCategoryType type, int index) {
    // A row that is not current must not change the list, and None is a deselection with no key
    // behind it, so it may not reach the unchecked index below.
    if (type != _currentCategoryType || index == UIElementTabButtonGroup::None) return;
    // SelectCategory does not touch the content, so the notice for non-members has to be replaced
    // here.
    if (_content == Content::NoMembership) Show(Content::Normal);
    SelectCategory(Keys(type)[static_cast<std::size_t>(index)]);
}

// The order matters: the old position is stored under the old key before the key changes, and the
// new position is set after the new contents are loaded. Leaving category A at 0.4 for a category
// B not seen before starts B at 1, and going back to A restores 0.4.
void UIBlockInventoryPanelPresenter::SelectCategory(const BlockCategoryKey& category) {
    _scrollPositions[_model->SelectedCategoryKey] = _scrollView->NormalizedScrollPosition();
    _model->SelectedCategoryKey = category;
    Refresh(NewMarks::Updated);
    const auto position = _scrollPositions.find(category);
    _scrollView->SetNormalizedScrollPosition(position == _scrollPositions.end() ? 1 : position->second);
}

// Updated is for a list with other contents, Kept for the same list drawn again. Updating twice on
// one list would wipe its marks, because the registry hands out a block as new only once.
void UIBlockInventoryPanelPresenter::Refresh(NewMarks newMarks) {
    const std::vector<BlockKey> blocks = FindBlocks();
    if (newMarks == NewMarks::Updated) _model->UpdateNewBlockKey(blocks);
    // Comes after the marks are settled, so that loading finds those of this list.
    _scrollView->LoadContents(blocks, _favorites->GetAll(), _inventory->IsInfinite());
    _blockCategoryTitle->Text = (*_textRepo)[(*_blockCategoryTable)[_model->SelectedCategoryKey].Name];
}

// A block must exist for players, be no mannequin and fit the category. The membership list then
// asks for the chosen colour but not for unlocking, while the ordinary list asks for unlocking but
// not for colour. A membership block in blue is thus missing while red is chosen, even under All.
bool UIBlockInventoryPanelPresenter::IsShown(const BlockDetailInfo& block) const {
    const BlockCategoryKey& category = _model->SelectedCategoryKey;
    if (!block.Existable || block.IsMannequin || (!IsAll(category) && block.Category != category)) return false;
    if (_currentCategoryType == BlockCategoryType::Membership) {
        return block.IsMembership && block.ColorKey == _colorPalettePresenter->SelectedColorInfo().ColorInfo.Key;
    }
    return !block.IsMembership && _unlockedChecker->IsUnlocked(block.Key);
}

std::vector<BlockKey> UIBlockInventoryPanelPresenter::FindBlocks() const {
    std::vector<BlockKey> blocks;
    for (const BlockRichInfo& block : *_blockRichTable) {
        if (IsShown(block.Detail)) blocks.push_back(block.Key());
    }
    // Table order means nothing to the player; the comparer alone decides the order shown.
    std::ranges::sort(blocks, [this](BlockKey a, BlockKey b) { return (*_comparer)(a, b); });
    return blocks;
}

// Only special blocks can run out here. At a count of 0 a special block is used up, an ordinary
// one is not.
bool UIBlockInventoryPanelPresenter::IsUsedUp(BlockKey block) const {
    return (*_blockRichTable)[block].Detail.IsSpecialBlock() && _inventory->Count(block) <= 0;
}

// A tap on a favourite takes it out, and the OnRemove subscription refreshes the list. Removal is
// tried first, so it works even when the block is used up or the bar is full. The signal comes
// over the bus and can arrive while the panel is closed, hence the check for being active.
void UIBlockInventoryPanelPresenter::HandleCellSelected(BlockKey block) {
    if (!Owner().IsActiveInHierarchy() || _favorites->Remove(block)) return;
    if (IsUsedUp(block)) return _alert->Pop(BlockInventoryTextKeys::AlertNotEnoughSpecialBlockForFavorite);
    if (_favorites->IsFull()) return _alert->Pop(BlockInventoryTextKeys::AlertFavoriteBlockFull);
    _favorites->Add(block);
    _model->RemoveNewBlockKey(block);
    // Nothing here listens for additions, so the refresh is made by hand. The other new marks
    // stay.
    Refresh(NewMarks::Kept);
}

void UIBlockInventoryPanelPresenter::DragOut(PointerEventData& press, BlockKey block) {
    // The pressed cell gets its pointer up before the target changes; afterwards it would be left
    // waiting for one.
    PointerEvents::Send(press.PressTarget.Get(), &IPointerUpHandler::OnPointerUp, press);
    if (!_inventory->IsInfinite() && IsUsedUp(block)) {
        // Without targets the rest of this press reaches nothing, so no drag can follow the alert.
        press.PressTarget = press.DragTarget = nullptr;
        return _alert->Pop(BlockInventoryTextKeys::AlertNotEnoughSpecialBlockForFavorite);
    }
    press.PressTarget = press.DragTarget = _dragOut->Owner();
    // The plot behind the list is free then.
    _signalBus->Fire(OpenBlockInventorySignal());
    // The subscription lasts for this call only, so it hears a first drag out raised within
    // OnPointerDown below. The handler captures the block by reference and must not be kept
    // longer.
    const Subscription begin = _dragOut->OnFirstDragOut.Subscribe(
        [&](const DragStream& drag) { _signalBus->Fire(BeginBlockDragSignal{drag, BlockItem(block)}); });
    _dragOut->OnPointerDown(press);
}

void UIBlockInventoryPanelPresenter::OnEnable() {
    // Enabling can come before the dependencies are set, and also before OnStart. In the second
    // case edit mode is switched on, but the first load is left to OnStart, since there are no
    // tabs yet.
    if (!_favoriteState) return;
    _favoriteState->SetEditMode(true);
    if (_isInitialized) Refresh(NewMarks::Updated);
}

// Whatever was in the lists is not new any more.
void UIBlockInventoryPanelPresenter::OnDisable() {
    if (!_isInitialized) return;
    _favoriteState->SetEditMode(false);
    // This also covers blocks in categories the player did not open, so the marks on the tabs can
    // go below. Flush follows so that it includes these removals.
    _firstUses->RemoveAllToReserve();
    _firstUses->Flush();
    for (int i = 0; i < _normalCategoryTabButtonGroup->Count(); ++i) {
        (*_normalCategoryTabButtonGroup)[i].SetActiveNew(false);
    }
}

void UIBlockInventoryPanelPresenter::Describe(ComponentRecord<UIBlockInventoryPanelPresenter>& record) {
    using Self = UIBlockInventoryPanelPresenter;
    // A new handle or pointer has to be named in this method as well. Nothing else in this class
    // sets them, so one left out would stay null.
    record.Fields<&Self::_normalCategoryTabButtonGroup, &Self::_membershipCategoryTabButtonGroup,
                  &Self::_doubleTabButtonGroup, &Self::_contentFSMController, &Self::_blockCategoryTitle,
                  &Self::_colorPalettePresenter, &Self::_scrollView, &Self::_dragOut>();
    record.Injects<&Self::_container, &Self::_signalBus, &Self::_alert, &Self::_textRepo, &Self::_blockCategoryTable,
                   &Self::_blockRichTable, &Self::_inventory, &Self::_model, &Self::_favorites, &Self::_favoriteState,
                   &Self::_firstUses, &Self::_unlockedChecker, &Self::_membershipBlocks, &Self::_comparer>();
    // The click handlers have no caller in this class and are made known by this entry.
    record.Operations<&Self::HandleOnClickNormalCategoryType, &Self::HandleOnClickMembershipCategoryType>();
}

namespace {
// Constructing this constant during static initialization registers the component; nothing refers
// to it by name.
const RegisterComponent<UIBlockInventoryPanelPresenter> registeredUIBlockInventoryPanelPresenter;
}

}
