/*
 * Keeps a list from being refreshed too often. An accepted click notes the time, puts the button
 * into its waiting state and raises OnRefresh, while a click during the pause brings only an
 * alert. OnUpdate makes the button usable again when the pause is over.
 */
#include "Features/PlaySquare/Panel/UIRefreshButtonPresenter.h"

#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Game {

bool UIRefreshButtonPresenter::IsWaiting() const {
    constexpr double pause = 5;
    // Without an earlier refresh there is nothing to wait for. After one at 100.0, a click at
    // 105.0 is still refused and one at 105.1 is taken.
    return _lastRefreshTime && Time::UnscaledNow() - *_lastRefreshTime <= pause;
}

void UIRefreshButtonPresenter::HandleOnClick() {
    if (IsWaiting()) return _alert->Pop(PlaySquareTextKeys::CannotUseRefreshButtonAlertText);
    _lastRefreshTime = Time::UnscaledNow();
    _fsmController->SetStateWithoutTransition(false);
    OnRefresh();
}

void UIRefreshButtonPresenter::OnUpdate() {
    // Looks at the state first, so that it is set once after the pause and not in every frame.
    if (_fsmController->CurrentState() == 0 && !IsWaiting()) _fsmController->SetStateWithoutTransition(true);
}

void UIRefreshButtonPresenter::Describe(ComponentRecord<UIRefreshButtonPresenter>& record) {
    using Self = UIRefreshButtonPresenter;
    record.Fields<&Self::_fsmController>();
    record.Injects<&Self::_alert>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UIRefreshButtonPresenter> registeredUIRefreshButtonPresenter;
const RegisterSign refreshSign("Glyph_Refresh", 0xF450);
}

}
