#pragma once

#include <memory>
#include <vector>

#include "Engine/Timelines/PlayableGraph.h"
#include "Engine/Timelines/Timeline.h"

namespace Nimb::Engine {

// A timeline while a director plays or shows it. Muted tracks are not part of it.
class TimelinePlayer {
public:
    struct PlacedNotification {
        double Time;
        std::shared_ptr<Marker> Marker;
        // Null for the timeline's own markers.
        const Track* On;

        const Notification& Get() const { return static_cast<const Notification&>(*Marker); }
    };

    TimelinePlayer(const Director& director, const Timeline& timeline);

    double Duration() const { return _duration; }
    // In the order of their times.
    const std::vector<PlacedNotification>& Notifications() const { return _notifications; }

    void Show(double time, const FrameInfo& frame);
    bool IsShowing() const { return _isShowing; }
    void Play();
    void Pause();
    void End() { _graph.End(); }

private:
    struct PlacedClip {
        TimelineClip Clip;
        Engine::Playable* Playable;
        // Seconds, from an overlap or else from the ease.
        double BlendIn;
        double BlendOut;
    };
    struct PlacedTrack {
        std::shared_ptr<Track> Source;
        Playable* Mixer;
        // In the order of their starts.
        std::vector<PlacedClip> Clips;
    };

    void Add(const std::vector<std::shared_ptr<Track>>& tracks);
    void AddPlayables(const std::shared_ptr<Track>& track);
    void AddNotifications(const Track& track, const Track* on);
    static void Rest(Playable& playable);
    void Show(PlacedTrack& track, double time);
    float WeightOf(const PlacedTrack& track, std::size_t index, double time) const;

    const Director& _director;
    double _duration;
    std::vector<PlacedTrack> _tracks;
    std::vector<PlacedNotification> _notifications;
    PlayableGraph _graph;
    bool _isShowing = false;
};

}
