/*
 * Draws one block of a grid and handles a tap on it. LoadContents keeps a pointer to the block's
 * data and sets the parts of the cell from it. A tap selects this cell at once and then fires a
 * signal; the listener has to deselect the cell that was chosen before.
 */
#include "Features/Collections/Books/UICollectingBookBlockCell.h"

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/Collections/Books/CollectingBookNewFlagPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"

namespace Nimb::Game {

void UICollectingBookBlockCell::LoadContents(const BlockRichInfo& info, bool isSelected) {
    _blockRichInfo = &info;
    const BlockDetailInfo& detail = info.Detail;
    _newFlagPresenter->SetKey(detail.Key.GetValue());
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(FSMState()));
    _emissive->SetActive(detail.IsEmissive);
    // Both backgrounds are set on each load, so a cell that is filled again keeps nothing from its
    // former block.
    _specialBgGo->SetActive(detail.IsSpecialBlock());
    _normalBgGo->SetActive(!detail.IsSpecialBlock());
    // For a normal block the badge is hidden and not loaded, so a grade left in it is not seen.
    _blockGradeBadge->Owner().SetActive(detail.IsSpecialBlock());
    if (detail.IsSpecialBlock()) _blockGradeBadge->LoadContent(detail.Grade);
    _uiContentsLoaderBlockMesh->LoadContents(detail);
    SetSelected(isSelected);
}

UICollectingBookBlockCell::State UICollectingBookBlockCell::FSMState() const {
    // Asked first, so a block that cannot be unlocked shows as ToCome whatever the unlock record
    // holds.
    if (!_blockRichInfo->Detail.Unlockable) return State::ToCome;
    return _blockUnlockInfoRecord->IsUnlocked(_blockRichInfo->Key()) ? State::Unlocked : State::Locked;
}

void UICollectingBookBlockCell::SetSelected(bool isSelected) {
    _isSelected = isSelected;
    _selectedGo->SetActive(isSelected);
}

void UICollectingBookBlockCell::OnClickBlockCell() {
    if (!_blockRichInfo->Detail.Unlockable) return _alert->Pop(CollectingBookTextKeys::NotReleased);
    // A second tap on the chosen block fires no signal.
    if (_isSelected) return;
    SetSelected(true);
    // Hidden directly, without asking the registry, from which the block is only removed when the
    // popup handles the signal below.
    _newFlagPresenter->SetActive(false);
    _signalBus->Fire(Framework::SelectedCollectingBookBlockCellSignal{_blockRichInfo->Key()});
}

void UICollectingBookBlockCell::Describe(ComponentRecord<UICollectingBookBlockCell>& record) {
    using Self = UICollectingBookBlockCell;
    record.Fields<&Self::_simpleFSMController, &Self::_uiContentsLoaderBlockMesh, &Self::_newFlagPresenter,
                  &Self::_blockGradeBadge, &Self::_emissive, &Self::_selectedGo, &Self::_normalBgGo,
                  &Self::_specialBgGo>();
    record.Operations<&Self::OnClickBlockCell>();
    record.Injects<&Self::_signalBus, &Self::_alert, &Self::_blockUnlockInfoRecord>();
}

namespace {
const RegisterComponent<UICollectingBookBlockCell> registeredUICollectingBookBlockCell;
}

}
