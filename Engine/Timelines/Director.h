#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Timelines/Fwd.h"

namespace Nimb::Engine {

enum class PlayState { Stopped, Playing, Paused };
// What a director does at the end of its timeline.
enum class TimelineEnd { Stop, Hold, Loop };

struct TrackBinding {
    std::string TrackName;
    // Tells tracks of one name apart. Unset for bindings that were stored with a template.
    Handle<Engine::Track> Track;
    Handle<Object> Target;

    static void Describe(Record<TrackBinding>& record);
};

// Plays a timeline on the objects that are bound to its tracks. Everything here may be called from within a
// notification of the same director.
class Director : public Component {
public:
    Director();
    ~Director() override;

    bool PlaysOnAwake = false;
    TimelineEnd AtEnd = TimelineEnd::Stop;

    Engine::Timeline* Timeline() const { return _timeline.Get(); }
    // Stops first.
    void SetTimeline(Engine::Timeline* timeline);
    // One that belongs to this director.
    void SetTimeline(Owned<Engine::Timeline> timeline);

    PlayState State() const { return _state; }
    bool IsPlaying() const { return _state == PlayState::Playing; }
    double Time() const { return _time; }
    // What lies between is skipped with its markers.
    void SetTime(double seconds);
    // Of the timeline; 0 without one.
    double Duration() const;

    // Shows all tracks at the present time.
    void Evaluate();
    // From the present time; does nothing while it plays. Stays stopped without a timeline or an active object.
    void Play();
    void Pause();
    // Goes on after a pause. One that was stopped only plays when it was evaluated since.
    void Resume();
    // Back to the start.
    void Stop();

    // Throws an InvalidOperationException for a track of another timeline.
    void SetBinding(const Track& track, Object* target);
    Object* GetBinding(const Track& track) const;

    // Once for each play, however it ended.
    Event<Director&> OnStopped;
    Event<Director&> OnPaused;

    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<Director>& record);

private:
    Handle<Engine::Timeline> _timeline;
    Owned<Engine::Timeline> _ownTimeline;
    std::vector<TrackBinding> _bindings;
    PlayState _state = PlayState::Stopped;
    double _time = 0;
};

}
