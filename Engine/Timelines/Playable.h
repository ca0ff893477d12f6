#pragma once

#include <limits>
#include <memory>
#include <vector>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Timelines/Fwd.h"

namespace Nimb::Engine {

struct FrameInfo {
    float DeltaTime = 0;
    // Shows one moment without playing.
    bool IsEvaluation = false;
};

// What a track or clip does in a playing timeline.
class PlayableBehaviour {
public:
    virtual ~PlayableBehaviour() = default;

    // Of all tracks, before the first one processes the frame.
    virtual void PrepareData(Playable&, const FrameInfo&) {}
    // The bound object is what the director binds to the track, or null.
    virtual void ProcessFrame(Playable&, const FrameInfo&, Object* /*bound*/) {}
    // A clip plays while the time is within it, a track while its director plays.
    virtual void OnPlay(Playable&, const FrameInfo&) {}
    virtual void OnPause(Playable&, const FrameInfo&) {}
    virtual void OnDestroy(Playable&) {}
};

// A node of a playing timeline. It belongs to its graph; a handle tells whether it is still there.
class Playable : public Object {
public:
    Playable(PlayableGraph& graph, std::unique_ptr<PlayableBehaviour> behaviour, int inputCount);

    double Duration = std::numeric_limits<double>::infinity();
    bool IsDone = false;
    // Setting its time sets that of its inputs as well.
    bool PassesTimeOn = false;

    int InputCount() const { return static_cast<int>(_inputs.size()); }
    // Null where nothing is connected.
    Playable* Input(int index) const { return At(index).Source.Get(); }
    float InputWeight(int index) const { return At(index).Weight; }
    void SetInputWeight(int index, float weight);
    void Connect(int index, Playable& source, float weight = 0);

    // In seconds since its own start.
    double Time() const { return _time; }
    void SetTime(double seconds);
    bool IsPlaying() const { return _isPlaying; }
    void Play();
    void Pause();

    PlayableBehaviour* Behaviour() const { return _behaviour.get(); }
    // Null when it is of another class.
    template <class T>
    T* BehaviourAs() const {
        return dynamic_cast<T*>(_behaviour.get());
    }
    // Null unless it plays a clip.
    AnimationClip* Clip() const { return _clip.get(); }

private:
    friend class PlayableGraph;
    friend class TimelinePlayer;

    struct Connection {
        Handle<Playable> Source;
        float Weight = 0;
    };
    // Throws an ArgumentOutOfRangeException.
    const Connection& At(int index) const;

    PlayableGraph& _graph;
    std::unique_ptr<PlayableBehaviour> _behaviour;
    std::vector<Connection> _inputs;
    std::shared_ptr<AnimationClip> _clip;
    double _time = 0;
    bool _isPlaying = true;
    // Its time comes from the timeline, not from the clock.
    bool _isTimed = false;
};

// The bound object itself or a component of it. Null when it has none of that class.
template <class T>
T* BoundAs(Object* bound) {
    if (T* found = dynamic_cast<T*>(bound)) return found;
    const auto* object = dynamic_cast<const SceneObject*>(bound);
    return object ? object->GetComponent<T>() : nullptr;
}
// The scene object that is bound, itself or by one of its components.
SceneObject* BoundObject(Object* bound);

}
