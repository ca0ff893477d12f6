#pragma once

#include <functional>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Event.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Flows/Fwd.h"

// How flows show popups and wait for them.
namespace Nimb::Game::PopupViews {

// In the frame after the popup has gone, whatever has closed it.
Task<> WaitUntilClosedAsync(const SceneObject& popup);

template <class View>
View& Find(const SceneObject* popup, const std::string& address) {
    View* view = popup ? popup->GetComponent<View>() : nullptr;
    if (!view) throw InvalidOperationException("The popup could not be opened: " + address);
    return *view;
}

// Closes the popup when it goes, so that a flow that fails leaves none that nobody listens to.
Subscription CloseAtEnd(const SceneObject& popup);

// Throws an InvalidOperationException when there is no such popup, or it is without the view.
template <class View>
Task<View*> OpenAsync(Framework::PopupOpener& opener, std::string address) {
    const SceneObject* popup = co_await opener.OpenAsync(address);
    co_return &Find<View>(popup, address);
}

// Ends when the player has seen it.
template <class View>
Task<> ShowAsync(Framework::PopupOpener& opener, std::string address, std::function<void(View&)> load) {
    View* view = co_await OpenAsync<View>(opener, std::move(address));
    const Task<> closed = WaitUntilClosedAsync(view->Owner());
    const Subscription closes = CloseAtEnd(view->Owner());
    load(*view);
    co_await closed;
}

}
