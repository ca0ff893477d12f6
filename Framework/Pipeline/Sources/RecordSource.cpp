/*
 * Connects entrances to the values that a derived source has put into _plugs. Connect runs the
 * function stored for the plug and keeps its Subscription until Disconnect. This matters for
 * clicks, where the Subscription holds the handler that listens to the button.
 */
#include "Framework/Pipeline/Sources/RecordSource.h"

#include "Engine/Core/TypeName.h"

namespace Nimb::Framework {

namespace {

struct ButtonClickHandler : Object {
    void Handle() { Tell(); }

    std::function<void()> Tell;
};

}

bool RecordSource::TryConnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) {
    if (!_plugs.contains(typeid(plugDef))) return false;
    // A known plug can still throw here; false means only that the plug is unknown.
    Connect(plugDef, entrance);
    return true;
}

void RecordSource::Connect(const PlugDef& plugDef, IPipeEntrance<>& entrance) {
    const auto found = _plugs.find(typeid(plugDef));
    if (found == _plugs.end()) throw KeyNotFoundException(TypeName(typeid(plugDef)));
    entrance.OnConnect();
    try {
        _connected[&entrance] = found->second(plugDef, entrance);
    } catch (...) {
        // Whatever fails leaves nothing connected.
        entrance.OnDisconnect();
        throw;
    }
}

void RecordSource::Disconnect(const PlugDef&, IPipeEntrance<>& entrance) {
    _connected.erase(&entrance);
    entrance.OnDisconnect();
}

Subscription RecordSource::ListenToClicks(const Handle<Button>& button, std::function<void()> tell) {
    if (!button) throw MissingObjectException("The plug names no button.");
    // The lambda in the returned Subscription keeps this alive, while AddListener gets only a
    // reference.
    const std::shared_ptr<ButtonClickHandler> handler = MakeOwned<ButtonClickHandler>();
    // Set before the button can call it, as an empty std::function throws when called.
    handler->Tell = std::move(tell);
    button->OnClick.AddListener(*handler, &ButtonClickHandler::Handle);
    // The button forgets it as soon as it is gone.
    return Subscription([handler] {});
}

}
