/*
 * Shows the construction date of an attraction and, on demand, the date of its last change.
 * LoadContents stores the optional edit time, which later decides whether SetToggleState does
 * anything. Each load starts folded.
 */
#include "Features/BuildingDetail/Attractions/UIAttractionEditTimeHistoryPresenter.h"

#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UIAttractionEditTimeHistoryPresenter::LoadContents(UtcTime constructionCompleteTime,
                                                        std::optional<UtcTime> lastEditTime) {
    _lastEditTime = lastEditTime;
    _constructionDateText->Text = FormatDate(constructionCompleteTime);
    // Without an edit the old text stays, but it cannot be seen, since SetToggleState refuses to
    // unfold it.
    if (lastEditTime) _lastEditDateText->Text = FormatDate(*lastEditTime);
    _stateController->SetStateWithoutTransition(lastEditTime ? 1 : 0);
    _expanded = false;
    // Folded directly and not through SetToggleState(false), which returns early without an edit
    // time and would leave the date of a previously shown attraction open.
    _lastEditDate->SetActive(false);
}

void UIAttractionEditTimeHistoryPresenter::SetToggleState(bool expanded) {
    if (!_lastEditTime) return;
    _expanded = expanded;
    _lastEditDate->SetActive(expanded);
}

std::string UIAttractionEditTimeHistoryPresenter::FormatDate(UtcTime time) const {
    return TextRepoUtils::Format(*_textRepo, AttractionTextKeys::DateFormat, time.ToLocalDateTime());
}

void UIAttractionEditTimeHistoryPresenter::Describe(ComponentRecord<UIAttractionEditTimeHistoryPresenter>& record) {
    using Self = UIAttractionEditTimeHistoryPresenter;
    record.Fields<&Self::_stateController, &Self::_constructionDateText, &Self::_lastEditDateText,
                  &Self::_lastEditDate>();
    record.Operations<&Self::HandleOnClickToggle>();
    record.Injects<&Self::_textRepo>();
}

namespace {
const RegisterComponent<UIAttractionEditTimeHistoryPresenter> registeredUIAttractionEditTimeHistoryPresenter;
}

}
