/*
 * Adds, replaces and removes click listeners of a button and offers waiting for a click. A target
 * together with one of its methods names a listener, and removing needs the same pair again.
 */
#pragma once

#include "Base/Interface/Fwd.h"
#include "Engine/Interface/Button.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Base {

template <class Target, class Owner>
void RemoveOnClick(Button& button, Target& target, void (Owner::*listener)()) {
    button.OnClick.RemoveListener(target, listener);
}
// However often it is added, it is called once.
template <class Target, class Owner>
void AddOnClick(Button& button, Target& target, void (Owner::*listener)()) {
    // Finds nothing the first time; from then on it takes off the earlier entry.
    RemoveOnClick(button, target, listener);
    button.OnClick.AddListener(target, listener);
}
// In place of all others.
template <class Target, class Owner>
void SetOnClick(Button& button, Target& target, void (Owner::*listener)()) {
    button.OnClick.RemoveAllListeners();
    button.OnClick.AddListener(target, listener);
}
// A plain function has no target and method to name it by, so RemoveOnClick cannot take it off;
// the next SetOnClick does.
inline void SetOnClick(Button& button, std::function<void()> listener) {
    button.OnClick.RemoveAllListeners();
    button.OnClick.AddListener(std::move(listener));
}

Task<> UntilClickAsync(Button& button);
Task<> UntilClickAsync(Button& button, CancellationToken token);

inline std::size_t GetListenerNumber(const EventList& list) { return list.ListenerCount(); }

}
