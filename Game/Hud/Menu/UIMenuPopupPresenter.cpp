/*
 * Builds the main menu from its table and leads each button to what it opens. Enabling subscribes
 * to events and touches and then fills the groups; a click comes back as a key to
 * HandleMenuButtonEvent, which chooses a web address, a screen or the opener of another feature.
 * Screens and openers wait for the menu's exit, so whatever they need is fetched before that wait.
 * When a screen or an opener is not found, an alert appears and the menu stays.
 */
#include "Game/Hud/Menu/UIMenuPopupPresenter.h"

#include <algorithm>

#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Platform/Device.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Hud/Menu/MenuPopupListButtonPresenter.h"
#include "Game/Hud/Opening.h"
#include "Game/Hud/TabBar/HudBadges.h"
#include "Game/Hud/TabBar/HudButtons.h"
#include "Game/Openers/Screens.h"
#include "Game/Openers/VillageModes.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Events/VariousUrlCollectionConfig.h"

namespace Nimb::Game {

using Framework::PopupUtils::ExitNearestPopupAsync;

namespace {

const RegisterComponent<UIMenuPopupPresenter> registeredUIMenuPopupPresenter;
const RegisterHudButton menuButton("Menu", [](Container& container) {
    container.Resolve<PopupOpener>().OpenAsync("UIMenuPopup");
});

// The menu is gone by the time that its exit ends.
template <class Opener>
Task<> RunAfter(Task<> exit, Opener& opener, Task<> (Opener::*open)()) {
    // Nothing of the menu is touched after this wait. The opener is held by reference and has to
    // outlive it.
    co_await exit;
    co_await (opener.*open)();
}

}

// Runs at each enabling. OnDisable disposes the subscriptions, including those that AddButton
// makes, so they do not pile up.
void UIMenuPopupPresenter::OnEnable() {
    if (_gameEventBus) {
        _subscriptions += _gameEventBus->PleaseCloseMenuPopup.Subscribe([this] { Close(); });
    }
    _subscriptions += TouchManager::Instance().PointersPressed.Subscribe(
        [this](const TouchPointers& pointers) { HandlePointingOutside(pointers); });
    LoadContents();
}

void UIMenuPopupPresenter::LoadContents() {
    if (!_menuStructureTable || _menuStructureTable->GroupIndexList().empty()) return;
    // Objects and groups are matched by their distance from the first number: if that is 10,
    // objects 0, 1 and 2 take groups 10, 11 and 12. Groups past the last object are not shown.
    const int first = _menuStructureTable->GroupIndexList().front();
    for (std::size_t i = 0; i < _groupObjects.size(); ++i) {
        SceneObject& group = *_groupObjects[i];
        // Counts down, so that a child taken away cannot shift those still to come: three children
        // are visited as 2, 1, 0.
        for (int child = group.GetTransform().ChildCount(); child-- > 0;) {
            Destroy(&group.GetTransform().GetChild(child).Owner());
        }
        const auto rows = _menuStructureTable->GetGroup(first + static_cast<int>(i));
        group.SetActive(!rows.empty());
        for (const MenuStructureRow& row : rows) AddButton(row, i == 0 ? _buttonBigTemplate : _buttonTemplate, group);
    }
}

void UIMenuPopupPresenter::AddButton(const MenuStructureRow& row, const Handle<MenuPopupListButtonPresenter>& original,
                                     SceneObject& group) {
    auto& button = Templates::Instantiate(*original, &group.GetTransform(), *_diContainer);
    button.LoadContents([this](MenuStructureKey key) { HandleMenuButtonEvent(key); }, row);
    if (row.Key == MenuStructureKey::Achievement && _accountAchievementDotService) {
        // Keeps a Handle and tests it at each call, because the button can be destroyed while the
        // subscription lives on. A captured reference would then dangle.
        const auto show = [button = Handle(&button), service = _accountAchievementDotService] {
            if (button) button->SetGreenDot(service->CachedGreenDot());
        };
        _subscriptions += _accountAchievementDotService->Subscribe(show);
        // Shown once right away, so that the dot need not wait for the next notice.
        show();
    }
    // Read once and without a subscription, so this dot stays as it is until the menu is filled
    // again.
    if (row.Key == MenuStructureKey::CollectionBook && _collectionRewardChecker) {
        button.SetGreenDot(_collectionRewardChecker->HasReward());
    }
}

void UIMenuPopupPresenter::HandleMenuButtonEvent(MenuStructureKey key) {
    switch (key) {
        case MenuStructureKey::Announcement: return CloseAndRun(&IAnnouncementPopupOpener::OpenAsync);
        // The three community rows share one set of addresses; which of them is opened is left to
        // urls.Get().
        case MenuStructureKey::Community_EN:
        case MenuStructureKey::Community_KO:
        case MenuStructureKey::Community_JA: return CloseAndOpenUrl(_variousUrlCollectionConfig->Community);
        case MenuStructureKey::EnterCoupon: return CloseAndOpenUrl(_variousUrlCollectionConfig->Coupon);
        case MenuStructureKey::Setting: return CloseAndRun(&ISettingsPopupOpener::OpenAsync);
        case MenuStructureKey::CleanRobot: return CloseAndOpen("UICleanRobotListPopup");
        case MenuStructureKey::Guide: return CloseAndRun(&IGuideReplay::RunAsync);
        case MenuStructureKey::Achievement: return CloseAndOpen("UIAchievementPanel");
        case MenuStructureKey::CollectionBook: return CloseAndOpen("UICollectionBookPanel");
    }
    // Reached by keys without a case above, as each case returns. The menu stays open.
    AlertNotYetImplemented(*_diContainer);
}

// The type of the opener is deduced from the pointer to its method, so callers name just the
// method. The lookup comes before the exit begins, which is why a missing opener leaves the menu
// in place.
template <class Opener>
void UIMenuPopupPresenter::CloseAndRun(Task<> (Opener::*open)()) {
    if (auto* opener = FindOrAlert<Opener>(_diContainer)) RunAfter(ExitNearestPopupAsync(Owner()), *opener, open);
}

void UIMenuPopupPresenter::CloseAndOpenUrl(const LocalizedImageUrls& urls) {
    Close();
    // The menu closes even when the address is empty; then nothing is opened.
    if (const std::string& url = urls.Get(); !url.empty()) OpenUrl(url);
}

// Existence is tested before the kind. A panel is then pushed by the PanelOpener, and an address
// of any other kind goes to the PopupOpener.
void UIMenuPopupPresenter::CloseAndOpen(const std::string& address) {
    if (!ScreenExists(address)) {
        AlertNotYetImplemented(*_diContainer);
    } else if (KindOfAddress(address) == ScreenKind::Panel) {
        CloseAndOpenPanelAsync(address);
    } else {
        CloseAndOpenPopupAsync(address);
    }
}

void UIMenuPopupPresenter::Close() { ExitNearestPopupAsync(Owner()); }

// The address is taken by value, since the task lives on after the caller's string may be gone.
Task<> UIMenuPopupPresenter::CloseAndOpenPopupAsync(std::string address) {
    // Resolved before the wait, because _diContainer belongs to the menu and cannot be read once
    // the menu is gone.
    auto& opener = _diContainer->Resolve<PopupOpener>();
    co_await ExitNearestPopupAsync(Owner());
    co_await opener.OpenAsync(std::move(address));
}

Task<> UIMenuPopupPresenter::CloseAndOpenPanelAsync(std::string address) {
    // Fetched ahead of the exit for the same reason as with popups.
    auto& opener = _diContainer->Resolve<PanelOpener>();
    co_await ExitNearestPopupAsync(Owner());
    co_await opener.PushAsync(std::move(address));
}

// One finger outside is enough: with one on a button and another beside the menu, it closes. A
// press that hit no target counts as outside, and an empty list closes nothing.
void UIMenuPopupPresenter::HandlePointingOutside(const TouchPointers& pointers) {
    const auto isInside = [](const TouchPointer* pointer) {
        return pointer->PressTarget && pointer->PressTarget->GetComponentInParent<UIMenuPopupPresenter>();
    };
    if (!std::ranges::all_of(pointers, isInside)) Close();
}

void UIMenuPopupPresenter::Describe(ComponentRecord<UIMenuPopupPresenter>& record) {
    using Self = UIMenuPopupPresenter;
    record.Fields<&Self::_buttonTemplate, &Self::_buttonBigTemplate, &Self::_groupObjects>();
    record.Injects<&Self::_diContainer, &Self::_gameEventBus, &Self::_menuStructureTable,
                   &Self::_variousUrlCollectionConfig, &Self::_accountAchievementDotService,
                   &Self::_collectionRewardChecker>();
}

}
