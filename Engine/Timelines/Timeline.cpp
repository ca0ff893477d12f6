/*
 * Describes timelines for reading and answers what a player or director asks of them: which tracks
 * there are, how long it all lasts and what a clip plays. Groups only give order to the tree;
 * OutputTracks flattens them away, and Duration builds on that list. Tracks that override nothing
 * get playables without behaviours.
 */
#include "Engine/Timelines/Timeline.h"

#include <algorithm>

#include "Engine/Timelines/PlayableGraph.h"

namespace Nimb::Engine {

namespace {

const RegisterKind<Track, GroupTrack> registeredGroupTrack;
const RegisterKind<Track, SignalTrack> registeredSignalTrack;
// The timeline's own track of markers takes no other kind.
const RegisterKind<SignalTrack, SignalTrack> registeredMarkerTrack;

// Goes depth first, so the children of a group take its place in the order.
void AddOutputTracks(const std::vector<std::shared_ptr<Track>>& tracks, std::vector<Track*>& found) {
    for (const auto& track : tracks) {
        if (const auto* group = dynamic_cast<const GroupTrack*>(track.get())) {
            AddOutputTracks(group->Children, found);
        } else {
            found.push_back(track.get());
        }
    }
}

double EndOf(const Track& track) {
    // A track without clips and markers ends at 0.
    double end = 0;
    for (const TimelineClip& clip : track.Clips) end = std::max(end, clip.End());
    for (const auto& marker : track.Markers) end = std::max(end, marker->Time);
    return end;
}

}

void TimelineClip::Describe(Record<TimelineClip>& record) {
    using Self = TimelineClip;
    record.Field("start", &Self::Start);
    record.Field("duration", &Self::Duration);
    record.Field("easeIn", &Self::EaseIn);
    record.Field("easeOut", &Self::EaseOut);
    record.Field("clipIn", &Self::ClipIn);
    record.Field("speed", &Self::Speed);
    record.Field("name", &Self::Name);
    record.Field("asset", &Self::Asset);
}

void Track::Describe(Record<Track>& record) {
    using Self = Track;
    record.Field("name", &Self::Name);
    record.Field("isMuted", &Self::IsMuted);
    record.Field("clips", &Self::Clips);
    record.Field("markers", &Self::Markers);
}

Playable& Track::CreateMixer(PlayableGraph& graph, SceneObject&, int inputCount) {
    return graph.CreateMixer(inputCount);
}

Playable& Track::CreatePlayable(PlayableGraph& graph, SceneObject& owner, const TimelineClip& clip) {
    // A clip without an asset still gets a playable, so that it has an input and a weight in its
    // track's mixer.
    return clip.Asset ? clip.Asset->CreatePlayable(graph, owner) : graph.CreateMixer(0);
}

void GroupTrack::Describe(Record<GroupTrack>& record) {
    record.Extends<Track>();
    record.Field("children", &GroupTrack::Children);
}

void Timeline::Describe(Record<Timeline>& record) {
    using Self = Timeline;
    record.Field("name", &Self::Name);
    record.Field("tracks", &Self::RootTracks);
    record.Field("markerTrack", &Self::MarkerTrack);
    record.Field("duration", &Self::FixedDuration);
}

double Timeline::Duration() const {
    // A fixed duration wins even when clips or markers lie behind it. Otherwise the latest end
    // counts: a marker at 0.5 and a clip of 2 seconds from 1 give 3. Muted tracks count as well,
    // so muting does not shorten a timeline.
    if (FixedDuration > 0) return FixedDuration;
    double end = MarkerTrack ? EndOf(*MarkerTrack) : 0;
    for (const Track* track : OutputTracks()) end = std::max(end, EndOf(*track));
    return end;
}

std::vector<Track*> Timeline::OutputTracks() const {
    // The pointers are borrowed and last only as long as the timeline keeps its tracks.
    std::vector<Track*> tracks;
    AddOutputTracks(RootTracks, tracks);
    return tracks;
}

std::shared_ptr<Timeline> MakeDefaultTimeline(const std::vector<std::shared_ptr<Marker>>& steps) {
    constexpr double distance = 0.25;
    auto timeline = std::make_shared<Timeline>("Default");
    timeline->MarkerTrack = std::make_shared<SignalTrack>("Markers");
    for (const auto& step : steps) {
        // Changes the markers that were passed in, whatever time they had. Three steps get 0.25,
        // 0.5 and 0.75, and the timeline ends at 1; without steps it lasts 0.25.
        step->Time = distance * static_cast<double>(timeline->MarkerTrack->Markers.size() + 1);
        timeline->MarkerTrack->Markers.push_back(step);
    }
    timeline->FixedDuration = distance * static_cast<double>(steps.size() + 1);
    return timeline;
}

}
