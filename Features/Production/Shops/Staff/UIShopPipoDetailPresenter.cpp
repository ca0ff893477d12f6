/*
 * Shows one Pipo for one slot of a shop and sends the player's wish to place, swap or remove it.
 * The host first sets the segment and then loads a Pipo with its slot, and the click handlers work
 * on what was stored last. Requests go through the servant inside a single flow, while closing is
 * only announced on the event bus, so that the host hides the popup.
 */
#include "Features/Production/Shops/Staff/UIShopPipoDetailPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Production/Shops/ShopDetailPanelServant.h"
#include "Features/Production/Shops/ShopStaffChanges.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Game/Flows/Pipos/PipoViews.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Village/ShopProductionRecord.h"
#include "World/StreetLife/Portraits/PipoSources.h"

namespace Nimb::Game {

void UIShopPipoDetailPresenter::LoadContents(std::shared_ptr<PerkPipoRecord> pipo, int targetSlotIndex,
                                             ButtonState button, std::optional<MasteryPoint> delta) {
    // The inventory switches its panels off between uses, so each load has to switch this one on
    // again.
    Owner().SetActive(true);
    _perkPipoRecord = std::move(pipo);
    _targetSlotIndex = targetSlotIndex;
    _buttonTypeFSMController->SetStateWithoutTransition(static_cast<int>(button));
    ShowPipo();
    ShowDelta(delta);
}

void UIShopPipoDetailPresenter::ShowPipo() {
    const PerkKey key = _perkPipoRecord->PerkKey();
    const Level level = _perkPipoRecord->Level;
    const PerkPipoRichInfo& perk = (*_perks)[key];
    _pipoSkeletonImage->LoadContents(key, false, nullptr);
    // What was built for the Pipo shown before has to go first, or it would stay beside the new
    // one.
    _pipelineSystemFactory->Destroy(_pipelineDefComponent->Owner());
    _pipelineSystemFactory->Build(*_pipelineDefComponent).Add(SourceOption_PerkKey{key}).Connect();
    SetText(_masteryPointText, perk.Detail.GetMasteryPointFromLevel(level));
    for (int i = 0; i < std::ssize(_pipoLevel); ++i) {
        // Level 3 switches on entries 0 to 2 and switches the others off, which also clears what a
        // Pipo of a higher level left behind.
        _pipoLevel[static_cast<std::size_t>(i)]->SetActive(i < level.GetValue());
    }
    _talentFSMController->SetStateWithoutTransition(perk.Talent != nullptr);
    _pipoTalentInfoPresenter->LoadContents(perk.Talent, level, PipoGainState::None);
}

void UIShopPipoDetailPresenter::ShowDelta(std::optional<MasteryPoint> delta) {
    // No delta and a delta of zero look the same: the whole block is hidden, and its old text can
    // stay.
    const bool isShown = delta && *delta != MasteryPoint::Zero;
    _deltaMasteryPointRoot->SetActive(isShown);
    if (!isShown) return;
    // The state is true for a loss: a delta of -5 sets it, one of 5 clears it.
    _deltaMasteryPointTypeFSMController->SetStateWithoutTransition(*delta < MasteryPoint::Zero);
    SetText(_deltaMasteryPointText, *delta);
}

void UIShopPipoDetailPresenter::HandleOnClickPlaceInShopButton() {
    // Whether the slot is taken is read from the record at the tap, not from the button, and
    // decides between a swap and a plain placement. A slot index out of range throws here, before
    // any request is made.
    const auto slots = _production->GetSlotEntries(_segmentGuid);
    const bool isTaken = slots.at(static_cast<std::size_t>(_targetSlotIndex)).has_value();
    _change.Run([this, isTaken] {
        const auto change =
            isTaken ? &ShopDetailPanelServant::ReplacePipoFromShopAsync : &ShopDetailPanelServant::PlacePipoToShopAsync;
        return (_servant->*change)(_segmentGuid, _perkPipoRecord->Guid, _targetSlotIndex);
    });
}

void UIShopPipoDetailPresenter::HandleOnClickRemoveFromShopButton() {
    _change.Run([this] { return _servant->RemovePipoFromShopAsync(_segmentGuid, _targetSlotIndex); });
}

// Nothing is hidden here. The inventory and the staff board listen while they are enabled, and
// each closes its own popup.
void UIShopPipoDetailPresenter::HandleOnClickCloseButton() { _events->OnClickCloseButtonFromPipoDetail(); }

void UIShopPipoDetailPresenter::Describe(ComponentRecord<UIShopPipoDetailPresenter>& record) {
    using Self = UIShopPipoDetailPresenter;
    record.Fields<&Self::_pipoSkeletonImage, &Self::_pipelineDefComponent, &Self::_buttonTypeFSMController,
                  &Self::_talentFSMController, &Self::_masteryPointText, &Self::_pipoLevel,
                  &Self::_deltaMasteryPointRoot, &Self::_deltaMasteryPointTypeFSMController,
                  &Self::_deltaMasteryPointText, &Self::_pipoTalentInfoPresenter>();
    record.Injects<&Self::_pipelineSystemFactory, &Self::_perks, &Self::_production, &Self::_events, &Self::_servant>();
    record.Operations<&Self::HandleOnClickPlaceInShopButton, &Self::HandleOnClickRemoveFromShopButton,
                      &Self::HandleOnClickCloseButton>();
}

namespace {
const RegisterComponent<UIShopPipoDetailPresenter> registeredUIShopPipoDetailPresenter;
}

}
