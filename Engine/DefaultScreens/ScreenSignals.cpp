/*
 * Ties the signals of a director's timeline to operations of the same name. Each name is searched
 * for on the director's object and then in its whole tree, and what is found becomes a reaction on
 * that object's SignalReceiver. A name that no component answers to is passed over.
 */
#include "Engine/DefaultScreens/ScreenSignals.h"

#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/Signals.h"
#include "Engine/Timelines/Timeline.h"

namespace Nimb::Engine {

namespace {

Component* FindWithOperation(const SceneObject& object, std::string_view name) {
    for (Component* component : object.Components()) {
        if (component->Class().FindOperation(name)) return component;
    }
    return nullptr;
}

Component* FindInScreen(const SceneObject& part, std::string_view name) {
    // The nearest wins, so an operation of the same name elsewhere does not take the call.
    if (Component* near = FindWithOperation(part, name)) return near;
    const Transform* root = &part.GetTransform();
    while (root->Parent()) root = root->Parent();
    Component* found = nullptr;
    // The visit goes on after a match, so the check keeps the first one. Inactive objects count
    // too.
    root->Owner().Visit(Inactive::Included, [&](const SceneObject& object) {
        if (!found) found = FindWithOperation(object, name);
    });
    return found;
}

}

// The director must already have its timeline and marker track.
void ConnectSignals(const Director& director) {
    SceneObject& object = director.Owner();
    for (const auto& marker : director.Timeline()->MarkerTrack->Markers) {
        const auto* signal = dynamic_cast<const SignalMarker*>(marker.get());
        if (!signal || !signal->Signal) continue;
        const std::string& name = signal->Signal->Name;
        Component* component = FindInScreen(object, name);
        if (!component) continue;
        auto& receiver = object.GetOrAddComponent<SignalReceiver>();
        // Two directors on one object may say the same.
        if (receiver.FindReaction(name)) continue;
        SignalReaction reaction{name, {}};
        reaction.Reaction.Stored.push_back({component, name, {}});
        receiver.Reactions.push_back(std::move(reaction));
    }
}

}
