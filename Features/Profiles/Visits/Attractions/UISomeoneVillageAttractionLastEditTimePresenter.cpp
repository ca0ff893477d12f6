/*
 * Shows a date for an attraction that its owner designed or edited, and only a state for one left
 * as it was. LoadContents picks the state through StateOf and keeps it in _state, which
 * HandleOnClick reads later to decide whether a tap opens the tooltip.
 */
#include "Features/Profiles/Visits/Attractions/UISomeoneVillageAttractionLastEditTimePresenter.h"

#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Core/DateTime.h"
#include "Framework/Widgets/Tooltips/UICommonTooltipOpener.h"
#include "Model/Records/Buildings/AttractionRecords.h"

namespace Nimb::Game {

using Data::SomeoneVillageAttractionListTextKeys;

UISomeoneVillageAttractionLastEditTimePresenter::State UISomeoneVillageAttractionLastEditTimePresenter::StateOf(
    Mid owner, const Model::AttractionInfoRecord& info) {
    // Asked first, so the owner's own design stays OwnDesign even after an edit.
    if (info.IsOriginMaker(owner)) return State::OwnDesign;
    return info.LastEditedTime ? State::Edited : State::Unchanged;
}

void UISomeoneVillageAttractionLastEditTimePresenter::LoadContents(Mid owner, UtcTime buildCompleteTime,
                                                                   const Model::AttractionInfoRecord& info) {
    _state = StateOf(owner, info);
    _stateFSMController->SetStateWithoutTransition(static_cast<int>(_state));
    if (_state == State::Unchanged) return;
    // Only OwnDesign can fall back to the completion time, because Edited requires an edit time.
    const UtcTime time = info.LastEditedTime.value_or(buildCompleteTime);
    // The day is that of the local time zone: 20:00 UTC on 1 May 2024 reads 2024.05.02 at UTC+9.
    _dateText->Text = time.ToDateTime().ToLocalTime().ToString("yyyy.MM.dd");
}

void UISomeoneVillageAttractionLastEditTimePresenter::HandleOnClick() {
    // The tooltip is about edits, so the other two states ignore the tap.
    if (_state != State::Edited) return;
    _commonTooltipOpener->Open(Owner().GetRectTransform(), SomeoneVillageAttractionListTextKeys::LastEditTooltipTitle,
                               SomeoneVillageAttractionListTextKeys::LastEditTooltipMessage);
}

void UISomeoneVillageAttractionLastEditTimePresenter::Describe(
    ComponentRecord<UISomeoneVillageAttractionLastEditTimePresenter>& record) {
    using Self = UISomeoneVillageAttractionLastEditTimePresenter;
    record.Fields<&Self::_dateText, &Self::_stateFSMController>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_commonTooltipOpener>();
}

namespace {
const RegisterComponent<UISomeoneVillageAttractionLastEditTimePresenter>
    registeredUISomeoneVillageAttractionLastEditTimePresenter;
}

}
