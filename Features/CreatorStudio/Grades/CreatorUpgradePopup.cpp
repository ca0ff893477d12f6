/*
 * Shows the old and the new grade in a popup that closes at a touch or after a while. OpenAsync
 * passes a callback that fills the view, and filling it also starts the timer. Both ways out use
 * the same popup exit.
 */
#include "Features/CreatorStudio/Grades/CreatorUpgradePopup.h"

#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Previews/Blueprints/CreatorGradeIcons.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorUpgradePopupPresenter> registeredUICreatorUpgradePopupPresenter;
}

Task<> CreatorUpgradePopupOpener::OpenAsync(const CreatorGradeInfo& newGrade) {
    using View = UICreatorUpgradePopupPresenter;
    // The callback holds the grade by reference, so the grade must live until the view is filled.
    return PopupViews::ShowAsync<View>(_popupOpener, "UICreatorUpgradePopup",
                                       [&newGrade](View& view) { view.LoadContents(newGrade); });
}

void UICreatorUpgradePopupPresenter::LoadContents(const CreatorGradeInfo& newGrade) {
    const int grade = static_cast<int>(newGrade.CreatorGrade);
    // The old grade is taken to be the value just below, so the values must follow each other
    // without gaps: a new grade of value 3 is shown next to 2.
    _currentGrade->SetGrade(static_cast<CreatorGrade>(grade - 1), 1);
    _nextGrade->SetGrade(newGrade.CreatorGrade, 1);
    _nextGradeNameText->Text = (*_textRepo)[newGrade.Desc];
    CloseLaterAsync();
}

void UICreatorUpgradePopupPresenter::HandleOnClickTouchScreen() { _popupExit->ExitAsync(); }

Task<> UICreatorUpgradePopupPresenter::CloseLaterAsync() {
    // The wait is tied to this component, because _popupExit is read after it and a touch may have
    // closed the popup by then.
    co_await IfAlive(*this, Delay(_duration));
    _popupExit->ExitAsync();
}

void UICreatorUpgradePopupPresenter::Describe(ComponentRecord<UICreatorUpgradePopupPresenter>& record) {
    using Self = UICreatorUpgradePopupPresenter;
    record.Fields<&Self::_currentGrade, &Self::_nextGrade, &Self::_nextGradeNameText, &Self::_duration>();
    record.Operations<&Self::HandleOnClickTouchScreen>();
    record.Injects<&Self::_textRepo, &Self::_popupExit>();
}

}
