#pragma once

#include <string>

#include "Engine/Core/Errors.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Popups/PopupOpener.h"

// Popups that follow one another many times, so that their templates stay at hand.
namespace Nimb::Game::RulePopups {

// Throws an InvalidOperationException when the popup cannot be made.
template <class Presenter>
Task<Presenter*> OpenAsync(Framework::PopupOpener& opener, Handle<const SceneObject>& original, std::string address,
                           Container& container) {
    if (!original) original = co_await opener.PrepareTemplateAsync(std::move(address));
    if (SceneObject* popup = opener.PopupStack().Open(*original, container)) co_return popup->GetComponent<Presenter>();
    throw InvalidOperationException("The popup could not be opened: " + original->Name);
}

}
