/*
 * Records the groups and buttons of the tab bar and handles the clicks on three kinds of button.
 * The home and explore buttons look up their service in the container at the moment of the click,
 * while a screen button chooses an opener by its address. A service or opener that is not there is
 * passed over, and the click does nothing. The tasks are started without being awaited.
 */
#include "Game/Hud/UIGlobalTabBar.h"

#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Injection/Container.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Openers/WorldEnterFlows.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIGlobalTabBar> registeredUIGlobalTabBar;
const RegisterComponent<UIHomeButton> registeredUIHomeButton;
const RegisterComponent<UIExploreButton> registeredUIExploreButton;
const RegisterComponent<UIScreenButton> registeredUIScreenButton;
}

// The bar has no behaviour of its own here. A handle added to the class needs its own line to be
// recorded.
void UIGlobalTabBar::Describe(ComponentRecord<UIGlobalTabBar>& record) {
    record.Field<&UIGlobalTabBar::MyVillageGroup>();
    record.Field<&UIGlobalTabBar::SomeoneVillageGroup>();
    record.Field<&UIGlobalTabBar::CityRatingVillageGroup>();
    record.Field<&UIGlobalTabBar::EmptyCellGroup>();
    record.Field<&UIGlobalTabBar::UnknownWaitingGroup>();
    record.Field<&UIGlobalTabBar::ExploreButton>();
    record.Field<&UIGlobalTabBar::HomeButton>();
    record.Field<&UIGlobalTabBar::SocialButton>();
    record.Field<&UIGlobalTabBar::CameraResetButton>();
    record.Field<&UIGlobalTabBar::PipoControlButton>();
    record.Field<&UIGlobalTabBar::BuildButton>();
    record.Field<&UIGlobalTabBar::DeliveryCenterButton>();
    record.Field<&UIGlobalTabBar::BlockStoreButton>();
    record.Field<&UIGlobalTabBar::VillageEditButton>();
}

void UIHomeButton::HandleOnClick() {
    constexpr float duration = 0.6f;
    // Nothing is kept between clicks, so a service that was missing at one click can be found at
    // the next.
    auto* service = _container ? _container->TryResolve<IGoToMySignatureBuildingService>() : nullptr;
    if (service) service->GoAsync(duration);
}
void UIHomeButton::Describe(ComponentRecord<UIHomeButton>& record) {
    // The string is the recorded name and does not change when the method is renamed.
    record.Operation("HandleOnClick", &UIHomeButton::HandleOnClick);
    record.Inject(&UIHomeButton::_container);
}

void UIExploreButton::HandleOnClick() {
    auto* flow = _container ? _container->TryResolve<IExploreWorldEnterFlow>() : nullptr;
    if (flow) flow->EnterAsync();
}
void UIExploreButton::Describe(ComponentRecord<UIExploreButton>& record) {
    record.Operation("HandleOnClick", &UIExploreButton::HandleOnClick);
    record.Inject(&UIExploreButton::_container);
}

void UIScreenButton::HandleOnClick() {
    // Asked first, so that an address without a registered screen ends with the notice and does
    // not reach an opener.
    if (!ScreenEntry::Find(_address)) {
        if (_alert) _alert->Pop_NotYetImplemented();
    } else if (KindOfAddress(_address) == ScreenKind::Panel) {
        if (_panelOpener) _panelOpener->PushAsync(_address);
    } else if (_popupOpener) {
        // Every kind other than Panel comes here, so a new kind of screen opens as a popup unless
        // it gets a branch of its own.
        _popupOpener->OpenAsync(_address);
    }
}
void UIScreenButton::Describe(ComponentRecord<UIScreenButton>& record) {
    record.Field<&UIScreenButton::_address>();
    record.Operation("HandleOnClick", &UIScreenButton::HandleOnClick);
    record.Inject(&UIScreenButton::_panelOpener);
    record.Inject(&UIScreenButton::_popupOpener);
    record.Inject(&UIScreenButton::_alert);
}

}
