/*
 * Keeps the state of one node: its inputs with their weights, its time and whether it plays. Time
 * goes down to the inputs if PassesTimeOn is set, and the behaviour hears of changes between
 * playing and paused. Access by index goes through At, which throws for an input that does not
 * exist.
 */
#include "Engine/Timelines/Playable.h"

#include "Engine/Timelines/PlayableGraph.h"

namespace Nimb::Engine {

Playable::Playable(PlayableGraph& graph, std::unique_ptr<PlayableBehaviour> behaviour, int inputCount)
    : _graph(graph), _behaviour(std::move(behaviour)), _inputs(static_cast<std::size_t>(inputCount)) {}

const Playable::Connection& Playable::At(int index) const {
    if (index < 0 || index >= InputCount()) throw ArgumentOutOfRangeException("The playable has no such input.");
    return _inputs[static_cast<std::size_t>(index)];
}

void Playable::SetInputWeight(int index, float weight) { const_cast<Connection&>(At(index)).Weight = weight; }

void Playable::Connect(int index, Playable& source, float weight) {
    const_cast<Connection&>(At(index)) = {source, weight};
}

void Playable::SetTime(double seconds) {
    _time = seconds;
    if (!PassesTimeOn) return;
    for (const Connection& input : _inputs) {
        if (input.Source) input.Source->SetTime(seconds);
    }
}

void Playable::Play() {
    // The flag starts as true, so OnPlay is not called for a new playable until it was paused.
    if (std::exchange(_isPlaying, true)) return;
    if (_behaviour) _behaviour->OnPlay(*this, _graph.Frame());
}

void Playable::Pause() {
    if (!std::exchange(_isPlaying, false)) return;
    if (_behaviour) _behaviour->OnPause(*this, _graph.Frame());
}

SceneObject* BoundObject(Object* bound) {
    // A component leads to its owner; null and other kinds of object give null.
    if (const auto* component = dynamic_cast<const Component*>(bound)) return &component->Owner();
    return dynamic_cast<SceneObject*>(bound);
}

}
