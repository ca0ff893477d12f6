/*
 * Shows the current season's Pipo on the gacha button. On each enabling it searches the gate table
 * for an open season gate and switches the button on or off by the result. If there is one, its
 * main Pipo, name, passport picture and term are filled in, with the animation and check mark
 * depending on whether the player owns that Pipo.
 */
#include "Features/SpacePort/UISpacePortBridgePerkPipoGachaButtonPresenter.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Gacha/PipoGachaGateTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

void UISpacePortBridgePerkPipoGachaButtonPresenter::OnEnable() {
    const PipoGachaGateInfo* gate = FindSeasonGate();
    // The bool serves as the state number: 1 with a gate, 0 without. In state 0 the contents are
    // not refreshed.
    _onOffFsmController->SetStateWithoutTransition(gate != nullptr);
    if (gate) Show(*gate);
}

// Picks the open season gate that started earliest, or null if none is open. With open gates from
// 1 May and 10 May it returns the first. On equal start dates the strict comparison keeps the one
// that comes first in the table.
const PipoGachaGateInfo* UISpacePortBridgePerkPipoGachaButtonPresenter::FindSeasonGate() const {
    const PipoGachaGateInfo* first = nullptr;
    for (const PipoGachaGateInfo& gate : *_pipoGachaGateTable) {
        const bool isOpen = gate.GateVisualType == PipoGachaGateInfo::GateVisual::Season &&
                            gate.IsAvailableAt(ClockUtils::Now(*_clock));
        if (isOpen && (!first || gate.AvailableTerm.StartDate < first->AvailableTerm.StartDate)) first = &gate;
    }
    return first;
}

void UISpacePortBridgePerkPipoGachaButtonPresenter::Show(const PipoGachaGateInfo& gate) const {
    // One answer decides both the animation and the check mark, so the two can't disagree.
    const bool isOwned = _perkPipoRecordSet->Has(gate.MainPerkPipoKey);
    _pipoSkeletonImage->LoadContents(gate.MainPerkPipoKey, false, {});
    _pipoSkeletonImage->PlayAnimation(isOwned ? gate.Animation.AfterAcquire : gate.Animation.BeforeAcquire);
    _pipoNameText->Text = (*_textRepo)[(*_perkPipoDetailTable)[gate.MainPerkPipoKey].Name];
    _checkImage->SetActive(isOwned);
    _passportProfileImage->SetCataloguedSpriteAsync(gate.BridgePassPortAsset, Framework::Placeholder::Shown);
    ShowTerm(gate);
}

void UISpacePortBridgePerkPipoGachaButtonPresenter::ShowTerm(const PipoGachaGateInfo& gate) const {
    const auto& term = gate.AvailableTerm.FromTo;
    // A gate without a term hides the whole text object, so no old dates stay on the screen.
    _pickupTimeText->Owner().SetActive(term.has_value());
    if (!term) return;
    // The stored values are milliseconds in UTC; they are turned into local time only for the
    // text.
    const auto read = [](UtcTime time) { return DateTime::FromMilliseconds(time.GetValue(), DateTimeKind::Utc); };
    const DateTime start = read(term->From), end = read(term->To());
    const bool isWithinYear = start.Date().Year == end.Date().Year;
    // The end leaves out a year that it shares with the start: 5 to 19 March 2024 reads 24.3.05 ~
    // 3.19, while 10 June 2024 to 9 June 2025 reads 24.6.10 ~ 25.6.09.
    _pickupTimeText->Text = (*_textRepo)[PipoGachaTextKeys::PerkPipoSeasonInfoText] + " " +
                            start.ToLocalTime().ToString("yy.M.dd") + " ~ " +
                            end.ToLocalTime().ToString(isWithinYear ? "M.dd" : "yy.M.dd");
}

void UISpacePortBridgePerkPipoGachaButtonPresenter::Describe(
    ComponentRecord<UISpacePortBridgePerkPipoGachaButtonPresenter>& record) {
    using Self = UISpacePortBridgePerkPipoGachaButtonPresenter;
    record.Fields<&Self::_pipoSkeletonImage, &Self::_pickupTimeText, &Self::_pipoNameText, &Self::_checkImage,
                  &Self::_passportProfileImage, &Self::_onOffFsmController>();
    record.Injects<&Self::_clock, &Self::_perkPipoDetailTable, &Self::_pipoGachaGateTable, &Self::_perkPipoRecordSet,
                   &Self::_textRepo>();
}

namespace {
const RegisterComponent<UISpacePortBridgePerkPipoGachaButtonPresenter>
    registeredUISpacePortBridgePerkPipoGachaButtonPresenter;
}

}
