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
    // One that is kept by this director and its copies.
    void SetTimeline(std::shared_ptr<Engine::Timeline> timeline);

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

    void SetBinding(const Track& track, Object* target);
    Object* GetBinding(const Track& track) const;

    // Once for each play, however it ended.
    Event<Director&> OnStopped;
    Event<Director&> OnPaused;

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<Director>& record);

private:
    void Begin();
    void End();
    void Advance();
    void MoveOn(double seconds);
    // False when a notification has set the director to something else.
    bool PassNotifications(const std::shared_ptr<TimelinePlayer>& player, double until);
    void Send(const Notification& notification, const Track* on);
    void ShowAt(double time, double delta);
    void BeginLoop(double rest);
    bool Plays(const std::shared_ptr<TimelinePlayer>& player) const { return IsPlaying() && _player == player; }
    static RunningList<Director>& Running();

    Handle<Engine::Timeline> _timeline;
    std::shared_ptr<Engine::Timeline> _ownTimeline;
    std::vector<TrackBinding> _bindings;
    PlayState _state = PlayState::Stopped;
    double _time = 0;
    // Shared with the calls that run on it, since what they cause may stop the director.
    std::shared_ptr<TimelinePlayer> _player;
    // How many notifications lie behind the present time. Those at the time itself are sent once.
    std::size_t _passed = 0;
    int _loop = 0;
};

}
