#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Timelines/Marker.h"
#include "Engine/Timelines/Playable.h"

namespace Nimb::Engine {

// What a clip of a track plays.
class PlayableAsset : public Asset {
public:
    using WithKinds = PlayableAsset;
    using Asset::Asset;

    // The owner is the director's object.
    virtual Playable& CreatePlayable(PlayableGraph& graph, SceneObject& owner) const = 0;

    static void Describe(Record<PlayableAsset>& record) { record.Field("name", &PlayableAsset::Name); }
};

// Seconds on the timeline. Clips that overlap blend into each other.
class TimelineClip {
public:
    double Start = 0;
    double Duration = 1;
    double EaseIn = 0;
    double EaseOut = 0;
    // Where the asset begins.
    double ClipIn = 0;
    double Speed = 1;
    std::string Name;
    std::shared_ptr<PlayableAsset> Asset;

    double End() const { return Start + Duration; }
    // From the timeline's time to the asset's.
    double ToLocalTime(double time) const { return ClipIn + (time - Start) * Speed; }

    static void Describe(Record<TimelineClip>& record);
};

// Outside of its clips a track either does nothing or shows the nearest moment of one.
enum class TrackGaps { Empty, Held };

class Track : public Asset {
public:
    using WithKinds = Track;
    using Asset::Asset;

    // For all directors that play the timeline, from their next play on.
    bool IsMuted = false;
    std::vector<TimelineClip> Clips;
    std::vector<std::shared_ptr<Marker>> Markers;

    virtual TrackGaps Gaps() const { return TrackGaps::Empty; }
    // Gets the clips as its inputs, in the order of their starts, with their weights. The owner is the director's
    // object.
    virtual Playable& CreateMixer(PlayableGraph& graph, SceneObject& owner, int inputCount);
    virtual Playable& CreatePlayable(PlayableGraph& graph, SceneObject& owner, const TimelineClip& clip);

    static void Describe(Record<Track>& record);
};

// Holds other tracks. Muting it silences them all.
class GroupTrack : public Track {
public:
    using Track::Track;
    std::vector<std::shared_ptr<Track>> Children;

    static void Describe(Record<GroupTrack>& record);
};

// Only has markers, for the object that is bound to it.
class SignalTrack : public Track {
public:
    using Track::Track;
    static void Describe(Record<SignalTrack>& record) { record.Extends<Track>(); }
};

class Timeline : public Asset {
public:
    using Asset::Asset;

    std::vector<std::shared_ptr<Track>> RootTracks;
    // Null when the timeline has no markers of its own. Others lie on the tracks.
    std::shared_ptr<SignalTrack> MarkerTrack;
    // 0 lasts to the end of the last clip or marker.
    double FixedDuration = 0;

    double Duration() const;
    // All tracks but groups, from top to bottom.
    std::vector<Track*> OutputTracks() const;

    static void Describe(Record<Timeline>& record);
};

// Stands in where nobody has made a timeline yet. The markers lie so far apart that whoever waits for one can get ready
// for the next, and the timeline ends behind the last.
std::shared_ptr<Timeline> MakeDefaultTimeline(const std::vector<std::shared_ptr<Marker>>& steps = {});

}
