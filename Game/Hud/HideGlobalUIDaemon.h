/*
 * Puts false on the HUD's stacks when a dialogue sequence starts and takes it back when the
 * sequence ends, driven by two subscriptions made in the constructor.
 */
#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Hud/ActiveStacks.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

// Leaves the screen to a dialogue for as long as it lasts.
class HideGlobalUIDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    HideGlobalUIDaemon(GlobalUIActiveStackCollection& collection, DialogueEventBus& dialogues)
        : _collection(collection) {
        _dialogues += dialogues.OnStartSequence.Subscribe([this] { Hide(); });
        _dialogues += dialogues.OnEndSequence.Subscribe([this] { Show(); });
    }

    // Both calls pass the daemon itself as the key, so that Show withdraws the daemon's own
    // request rather than forcing the interface on.
    void Hide() { _collection.SetAll(*this, false); }
    void Show() { _collection.UnsetAll(*this); }
    void Dispose() override { _dialogues.Dispose(); }

private:
    GlobalUIActiveStackCollection& _collection;
    Subscriptions _dialogues;
};

}
