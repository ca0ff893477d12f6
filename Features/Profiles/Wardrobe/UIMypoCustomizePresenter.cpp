/*
 * Drives the wardrobe's two pages, their tabs and lists, and the preview of the Pipo. Tab clicks
 * load the list of a category from the servant. Changes of looks are made in the servant, which
 * raises events on the bus, and the handlers here then redraw the preview, the modified state and
 * the selection. The component also remembers which costumes were listed, so that their new marks
 * can be removed once the player moves on or the wardrobe is destroyed.
 */
#include "Features/Profiles/Wardrobe/UIMypoCustomizePresenter.h"

#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Pipos/PipoFashionPartType.h"
#include "Features/Profiles/Wardrobe/Lists/UIMypoColorListPresenter.h"
#include "Features/Profiles/Wardrobe/Lists/UIMypoCostumeItemListPresenter.h"
#include "Features/Profiles/Wardrobe/Lists/UIMypoCostumeSlotListPresenter.h"
#include "Features/Profiles/Wardrobe/Lists/UIMypoCustomizeItemListPresenter.h"
#include "Features/Profiles/Wardrobe/MypoCustomizeServant.h"
#include "Features/Profiles/Wardrobe/NewCostumeItemRedDotFlag.h"
#include "Framework/Widgets/Previews/CostumeIconRotationStartTimeCache.h"

namespace Nimb::Game {

using Framework::Reselection;

namespace {
const RegisterComponent<UIMypoCustomizePresenter> registeredUIMypoCustomizePresenter;
}

void UIMypoCustomizePresenter::Construct() {
    // The tab's index is cast straight to the category, so the tabs must stand in the order of the
    // enum's values.
    _subscriptions += _costumeTabButtonGroup->OnSelectTab.Subscribe(
        [this](int tab) { HandleOnClickCostumeCategory(static_cast<CostumeCategoryType>(tab)); });
    _subscriptions += _customizeTabButtonGroup->OnSelectTab.Subscribe(
        [this](int tab) { HandleOnClickCustomizeCategory(static_cast<CustomizeCategoryType>(tab)); });
    FollowClothes();
    FollowBody();
    _subscriptions += _mypoCustomizeEventBus->OnResetCustomize.Subscribe([this] { HandleOnResetCustomize(); });
}

void UIMypoCustomizePresenter::FollowClothes() {
    const auto refresh = [this] {
        UpdatePipoBaseSkeleton();
        RefreshCostumeItemList();
    };
    MypoCustomizeEventBus& events = *_mypoCustomizeEventBus;
    _subscriptions += events.OnEquipCostume.Subscribe([refresh](auto, auto) { refresh(); });
    _subscriptions += events.OnUnEquipCostume.Subscribe([refresh](auto) { refresh(); });
    _subscriptions += events.OnClickCostumeSlot.Subscribe([this](auto slot) { HandleOnClickSlot(slot); });
}

void UIMypoCustomizePresenter::FollowBody() {
    MypoCustomizeEventBus& events = *_mypoCustomizeEventBus;
    // Colours and faces leave the worn costumes alone, so the item list needs no refresh here.
    _subscriptions += events.OnUpdateMypoHairColor.Subscribe([this](auto) { UpdatePipoBaseSkeleton(); });
    _subscriptions += events.OnUpdateMypoSkinColor.Subscribe([this] { UpdatePipoBaseSkeleton(); });
    _subscriptions += events.OnUpdateMypoFace.Subscribe([this] { UpdatePipoBaseSkeleton(); });
}

void UIMypoCustomizePresenter::OnEnable() {
    _customizeModifiedFSMController->SetStateWithoutTransition(_mypoCustomizeServant->IsChangedCustomize());
    _pipo->Skeleton().Animator->Play(_idleAnimation, 0);
}

void UIMypoCustomizePresenter::OnDestroy() {
    _subscriptions.Dispose();
    // No change of category follows that would remove the marks of the last list.
    RemoveAllNewDots();
}

void UIMypoCustomizePresenter::LoadContents() {
    ChangeContents(ContentsType::Costume);
    UpdatePipoBaseSkeleton();
    _mypoCostumeSlotListPresenter->LoadCostume();
    _mypoHairColorListPresenter->LoadContents(_mypoCustomizeServant->CostumeAppearance().HairColorFashionKey);
}

void UIMypoCustomizePresenter::ChangeContents(ContentsType type) {
    _contentsType = type;
    _contentsFSMController->SetStateWithoutTransition(static_cast<int>(type));
    const auto& tabs = type == ContentsType::Costume ? _costumeTabButtonGroup : _customizeTabButtonGroup;
    // Tab 0 may be the selected one already; Forced has it selected again, so that its list is
    // loaded for this page.
    tabs->SelectTab(0, Reselection::Forced);
}

void UIMypoCustomizePresenter::HandleOnClickCostumeCategory(CostumeCategoryType category) {
    if (_costumeCategoryType && _costumeCategoryType != category) {
        // Must run before _listedItems is replaced below, as it removes the marks of the list
        // being left. Going from category 1 to 2 clears those of 1; choosing 1 again, or the first
        // choice of all, clears none.
        RemoveAllNewDots();
        _costumeIconRotationStartTimeCache->ResetTime();
    }
    _costumeCategoryType = category;
    _mypoCostumeSlotListPresenter->SelectCostumeCategory(category);
    const auto list = _mypoCustomizeServant->GetCostumeItemListByCostumeCategoryType(category);
    _listedItems = list.Items;
    _mypoCostumeItemListPresenter->LoadContents(category, list.Items, list.Selected);
    _mypoCustomizeEventBus->OnChangeCostumeCategory(category);
}

void UIMypoCustomizePresenter::HandleOnClickCustomizeCategory(CustomizeCategoryType category) {
    _mypoCostumeSlotListPresenter->UnselectCostumeCategory();
    _mypoCustomizeItemListPresenter->LoadContents(category);
    _mypoCustomizeEventBus->OnChangeCustomizeCategory(category);
}

void UIMypoCustomizePresenter::RemoveAllNewDots() { _newCostumeItemRedDotFlag->Remove(_listedItems); }

void UIMypoCustomizePresenter::SetFocus(CostumeItemKey key) {
    const PipoFashionPartType part = (*_costumeItemTable)[key].Type;
    // A part of the face has no place in the costume list, so the tab that is open stays open.
    if (PipoFashionPartTypeExtension::IsFace(part)) return;
    SelectCategoryOf(PipoFashionPartTypeExtension::ToSlot(part));
    _mypoCostumeItemListPresenter->SetFocus(key);
}

void UIMypoCustomizePresenter::HandleOnClickSlot(CostumeEquipSlotType slot) {
    // The category stays set while the other page is open, so the page has to be checked as well.
    const bool isListed = _contentsType == ContentsType::Costume && _costumeCategoryType &&
                          CostumeCategoryTypeExtension::IsIncluded(*_costumeCategoryType, slot);
    if (!isListed) SelectCategoryOf(slot);
}

void UIMypoCustomizePresenter::SelectCategoryOf(CostumeEquipSlotType slot) {
    // Its list is on the page of the clothes.
    if (_contentsType != ContentsType::Costume) ChangeContents(ContentsType::Costume);
    // Runs after ChangeContents, which selects tab 0 and would override it. The result is used as
    // a tab index, which the handler in Construct casts back to a CostumeCategoryType.
    _costumeTabButtonGroup->SelectTab(static_cast<int>(CostumeCategoryTypeExtension::ToEquipSlotType(slot)));
}

void UIMypoCustomizePresenter::UpdatePipoBaseSkeleton() {
    _pipo->Skeleton().ResetAppearance();
    _pipo->Skeleton().ApplyAppearance(_mypoCustomizeServant->GetCurrentAppearanceAsset());
    // Compares with the saved looks, so undoing a change by hand also clears the modified state.
    _customizeModifiedFSMController->SetStateWithoutTransition(_mypoCustomizeServant->IsChangedCustomize());
}

void UIMypoCustomizePresenter::RefreshCostumeItemList() {
    if (!_costumeCategoryType) return;
    // The selection is enough: what is worn is listed with what is owned, so dressing does not
    // change which costumes are in the list.
    _mypoCostumeItemListPresenter->RefreshCostumeItemList(
        _mypoCustomizeServant->GetCostumeItemListByCostumeCategoryType(*_costumeCategoryType).Selected);
}

// Nothing is redrawn here; the servant's event leads to HandleOnResetCustomize, and does not come
// if nothing had changed.
void UIMypoCustomizePresenter::HandleOnClickResetCustomize() { _mypoCustomizeServant->ResetCustomize(); }

// The servant raises this one event for a reset and none for the single parts, so the preview and
// the lists are refreshed together here.
void UIMypoCustomizePresenter::HandleOnResetCustomize() {
    UpdatePipoBaseSkeleton();
    _mypoHairColorListPresenter->LoadContents(_mypoCustomizeServant->CostumeAppearance().HairColorFashionKey);
    _mypoCustomizeItemListPresenter->RefreshSelection();
    RefreshCostumeItemList();
    _mypoCostumeSlotListPresenter->LoadCostume();
}

void UIMypoCustomizePresenter::Describe(ComponentRecord<UIMypoCustomizePresenter>& record) {
    using Self = UIMypoCustomizePresenter;
    record.Fields<&Self::_contentsFSMController, &Self::_customizeModifiedFSMController, &Self::_pipo,
                  &Self::_mypoCostumeSlotListPresenter, &Self::_mypoCostumeItemListPresenter,
                  &Self::_mypoHairColorListPresenter, &Self::_mypoCustomizeItemListPresenter,
                  &Self::_costumeTabButtonGroup, &Self::_customizeTabButtonGroup, &Self::_idleAnimation>();
    record.Injects<&Self::_mypoCustomizeServant, &Self::_mypoCustomizeEventBus, &Self::_costumeItemTable,
                   &Self::_newCostumeItemRedDotFlag, &Self::_costumeIconRotationStartTimeCache>();
    record.Construct(&Self::Construct);
    record.Operations<&Self::HandleOnClickCostume, &Self::HandleOnClickCustomize, &Self::HandleOnClickResetCustomize>();
}

}
