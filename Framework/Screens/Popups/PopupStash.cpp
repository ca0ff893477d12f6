/*
 * Sets open popups aside under a token and brings them back or closes them later. Stash moves them
 * below _stashedPopupRoot and files them by token. Restore and Discard both fetch them through
 * TakeStashed, which takes the entry out, so a token works once.
 */
#include <algorithm>

#include "Engine/Core/Log.h"
#include "Framework/Screens/Popups/PopupContainer.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/BackKey/BackKeyManager.h"

// Popups that wait for their panel to come back.
namespace Nimb::Framework {

std::optional<StashedPopupToken> PopupStack::Stash() {
    if (!_stashedPopupRoot) return {};
    Containers stashed;
    for (const Handle<PopupContainer>& container : ListContainers()) {
        const bool isOpen = container && container->GetTransform().Parent() == _root.Get();
        if (!isOpen || container->Exit().IsExitRequested()) continue;
        const auto* config = container->GetComponentInChildren<PopupConfigBehaviour>(Inactive::Included);
        // The first popup taken must ask to be restored. Those listed after it then go along,
        // whatever their config says.
        if (stashed.empty() && !(config && config->RestoreIfPanelReactivated)) continue;
        // First out of the way of what it may open as it is hidden.
        container->GetTransform().SetParent(_stashedPopupRoot.Get());
        container->Owner().SetActive(false);
        stashed.push_back(container);
    }
    if (stashed.empty()) return {};
    // Restore walks this list from its start, so the popup listed first comes back last and ends
    // up with the back key.
    std::ranges::reverse(stashed);
    const StashedPopupToken token{++_nextToken};
    _stashedPopupContainers.emplace(token, std::move(stashed));
    return token;
}

PopupStack::Containers PopupStack::TakeStashed(StashedPopupToken token) {
    auto found = _stashedPopupContainers.extract(token);
    if (found) return std::move(found.mapped());
    throw ArgumentException("토큰 " + std::to_string(static_cast<unsigned>(token)) + "이 유효하지 않습니다.");
}

void PopupStack::Restore(StashedPopupToken token) {
    for (const Handle<PopupContainer>& container : TakeStashed(token)) {
        // A popup may have been destroyed while it waited.
        if (!container) continue;
        container->GetTransform().SetParent(_root.Get());
        container->Owner().SetActive(true);
        // What is in front has the back key.
        _backKeyManager.Remove(container->GetBackKeyHandler());
        _backKeyManager.Add(container->GetBackKeyHandler());
        if (auto* refreshed = container->GetComponentInChildren<IPopupRefresh>(Inactive::Included)) {
            RunLogged([&] { refreshed->Refresh(); });
        }
    }
}

void PopupStack::Discard(StashedPopupToken token) {
    // Once the stack is disposed the token is not looked up, so a late call does not throw.
    if (_isDisposed) return;
    for (const Handle<PopupContainer>& container : TakeStashed(token)) {
        if (container) container->Exit().ExitAsync();
    }
}

}
