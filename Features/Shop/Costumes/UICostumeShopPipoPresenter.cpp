/*
 * Shows the Pipo in what it wears at the moment, with one cell for each equipment slot around it.
 * LoadContents reads the wearing provider and hands each visible cell its costume; the cell keeps
 * a copy, which its click and long press handlers use later. A click changes nothing here but goes
 * to the callback from Init, whose owner has to call LoadContents again to show the result.
 */
#include "Features/Shop/Costumes/UICostumeShopPipoPresenter.h"

#include "Base/Collections/Sequences.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"

namespace Nimb::Game {

void UICostumeShopPipoItemCellPresenter::LoadContents(const WearingCostumeProvider::WornCostume& costume,
                                                      PipoFashionKey hairColor) {
    _costume = costume;
    // State 1 for a filled slot, 0 for an empty one.
    _simpleFSMController->SetStateWithoutTransition(costume.Key.has_value());
    _changedMark->SetActive(costume.Key && costume.IsChanged);
    if (costume.Key) _originalCostume->LoadContents(*costume.Key, hairColor);
}

void UICostumeShopPipoItemCellPresenter::HandleOnClickSlot() {
    // Only a costume that is being tried on can be taken off: a click on the player's own clothes,
    // or on an empty slot, does nothing.
    if (_onClickUnEquip && _costume.Key && _costume.IsChanged) _onClickUnEquip(*_costume.Key);
}

void UICostumeShopPipoItemCellPresenter::HandleOnLongPointDownSlot() {
    if (_costume.Key && _itemSimpleTooltipOpener) {
        _itemSimpleTooltipOpener->Open(Owner().GetRectTransform(), *_costume.Key);
    }
}

void UICostumeShopPipoItemCellPresenter::HandleOnLongPointUpSlot() {
    if (_costume.Key && _itemSimpleTooltipOpener) _itemSimpleTooltipOpener->Hide();
}

void UICostumeShopPipoItemCellPresenter::Describe(ComponentRecord<UICostumeShopPipoItemCellPresenter>& record) {
    using Self = UICostumeShopPipoItemCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_originalCostume, &Self::_changedMark,
                  &Self::_costumeEquipSlotType>();
    record.Injects<&Self::_itemSimpleTooltipOpener>();
    record.Operations<&Self::HandleOnClickSlot, &Self::HandleOnLongPointDownSlot, &Self::HandleOnLongPointUpSlot>();
}

void UICostumeShopPipoPresenter::Init(const UICostumeShopPipoItemCellPresenter::UnEquip& onClickUnEquip) {
    for (const auto& slot : _slots) slot->Init(onClickUnEquip);
}

void UICostumeShopPipoPresenter::LoadContents() {
    using enum Base::CostumeEquipSlotType;
    const auto costumes = _wearingCostumeProvider->GetCostumeItems();
    // The provider's costumes are indexed by the number of the slot type, so their order must
    // follow that enum.
    const bool hasCoat = costumes[static_cast<std::size_t>(Coat)].Key.has_value();
    for (const auto& cell : _slots) {
        const auto slot = cell->CostumeEquipSlotType();
        // A coat takes the place of top and bottom. With one, the Top and Bottom cells are hidden
        // and Coat is shown; without one, it is the other way round. Other slots are shown in both
        // cases.
        const bool isCovered = hasCoat ? slot == Top || slot == Bottom : slot == Coat;
        cell->Owner().SetActive(!isCovered);
        // A hidden cell is not loaded and keeps its former costume, which does not matter until it
        // is shown, for then it is loaded as well.
        if (isCovered) continue;
        cell->LoadContents(costumes[static_cast<std::size_t>(slot)],
                           _wearingCostumeProvider->GetCurrentHairFashionKey());
    }
    // Reset first, so that nothing of the former appearance stays on where the new one has nothing
    // to put.
    _pipo->Skeleton().ResetAppearance();
    _pipo->Skeleton().ApplyAppearance(_wearingCostumeProvider->GetCurrentAppearanceAsset());
}

void UICostumeShopPipoPresenter::PlayPipoRandomAnimation() {
    // The list is filled in the template and may be empty; then there is nothing to pick from and
    // the Pipo stays as it is.
    if (!_randomAnimationList.empty()) _pipo->Skeleton().Animator->Play(PickRandom(_randomAnimationList), 0);
}

void UICostumeShopPipoPresenter::Describe(ComponentRecord<UICostumeShopPipoPresenter>& record) {
    using Self = UICostumeShopPipoPresenter;
    record.Fields<&Self::_pipo, &Self::_slots, &Self::_randomAnimationList>();
    record.Injects<&Self::_wearingCostumeProvider>();
}

namespace {
const RegisterComponent<UICostumeShopPipoItemCellPresenter> registeredUICostumeShopPipoItemCellPresenter;
const RegisterComponent<UICostumeShopPipoPresenter> registeredUICostumeShopPipoPresenter;
}

}
