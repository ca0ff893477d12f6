/*
 * Builds the graph for a timeline and shows any moment of it. The constructor leaves out muted
 * tracks, gathers the notifications by time and makes a mixer with its clips for each track that
 * has some. Play sets the mixers going; Show then derives the weights and times of the clips from
 * the given time alone, so a jump needs no steps in between, and lets the graph process the
 * result.
 */
#include "Engine/Timelines/TimelinePlayer.h"

#include <algorithm>

#include "Engine/Core/Log.h"
#include "Engine/Timelines/Director.h"

namespace Nimb::Engine {

namespace {

// Both sides of an overlap add up to 1.
float Blend(double part) {
    // A quarter of the way gives 0.15625, and the other side, at three quarters, 0.84375.
    const double t = std::clamp(part, 0.0, 1.0);
    return static_cast<float>(t * t * (3 - 2 * t));
}

}

TimelinePlayer::TimelinePlayer(const Director& director, const Timeline& timeline)
    : _director(director), _duration(timeline.Duration()) {
    // Null stands for the timeline's own markers, which belong to no bound track.
    if (timeline.MarkerTrack && !timeline.MarkerTrack->IsMuted) AddNotifications(*timeline.MarkerTrack, nullptr);
    Add(timeline.RootTracks);
    // Stable, so markers at the same time keep their order: the timeline's own first, then those
    // of the tracks from top to bottom.
    std::ranges::stable_sort(_notifications, {}, &PlacedNotification::Time);
}

void TimelinePlayer::Add(const std::vector<std::shared_ptr<Track>>& tracks) {
    for (const auto& track : tracks) {
        // Skipping a group here leaves out its children as well.
        if (track->IsMuted) continue;
        if (const auto* group = dynamic_cast<const GroupTrack*>(track.get())) {
            Add(group->Children);
        } else {
            AddNotifications(*track, track.get());
            // One track that cannot be built must not keep the others from playing.
            RunLogged([&] { AddPlayables(track); }, &_director);
        }
    }
}

void TimelinePlayer::AddNotifications(const Track& track, const Track* on) {
    for (const auto& marker : track.Markers) {
        if (dynamic_cast<const Notification*>(marker.get())) _notifications.push_back({marker->Time, marker, on});
    }
}

void TimelinePlayer::AddPlayables(const std::shared_ptr<Track>& track) {
    if (track->Clips.empty()) return;
    PlacedTrack placed{track, nullptr, {}};
    for (const TimelineClip& clip : track->Clips) placed.Clips.push_back({clip, nullptr, clip.EaseIn, clip.EaseOut});
    std::ranges::stable_sort(placed.Clips, {}, [](const PlacedClip& clip) { return clip.Clip.Start; });
    for (std::size_t i = 1; i < placed.Clips.size(); ++i) {
        // An overlap replaces the eases on both of its sides. Clips from 1 to 2.5 and from 2 to 4
        // overlap by 0.5, so the first fades out while the second fades in. Only neighbours in the
        // order of their starts are compared.
        const double overlap = placed.Clips[i - 1].Clip.End() - placed.Clips[i].Clip.Start;
        if (overlap > 0) placed.Clips[i - 1].BlendOut = placed.Clips[i].BlendIn = overlap;
    }

    SceneObject& owner = _director.Owner();
    for (PlacedClip& clip : placed.Clips) {
        clip.Playable = &track->CreatePlayable(_graph, owner, clip.Clip);
        // The asset's own time at the end of the clip: with ClipIn 0.5, 2 seconds and speed 2 that
        // is 4.5.
        clip.Playable->Duration = clip.Clip.ClipIn + clip.Clip.Duration * clip.Clip.Speed;
        Rest(*clip.Playable);
    }
    placed.Mixer = &track->CreateMixer(_graph, owner, static_cast<int>(placed.Clips.size()));
    placed.Mixer->Duration = _duration;
    Rest(*placed.Mixer);
    // Inputs follow the sorted clips, so an index means the same clip in the mixer and in
    // WeightOf.
    for (int i = 0; i < std::ssize(placed.Clips); ++i) {
        placed.Mixer->Connect(i, *placed.Clips[static_cast<std::size_t>(i)].Playable);
    }
    // Comes last, so a track that failed on the way is never shown half built.
    _tracks.push_back(std::move(placed));
}

void TimelinePlayer::Rest(Playable& playable) {
    // Set directly, so no behaviour is told of a pause before it has played. Being timed keeps
    // BeginFrame from moving a clock that Show sets.
    playable._isPlaying = false;
    playable._isTimed = true;
}

float TimelinePlayer::WeightOf(const PlacedTrack& track, std::size_t index, double time) const {
    const auto& [clip, playable, blendIn, blendOut] = track.Clips[index];
    const bool isFirst = index == 0;
    const bool isLast = index + 1 == track.Clips.size();
    const bool isHeld = track.Source->Gaps() == TrackGaps::Held;
    // A track that holds shows its first clip before it starts. In a gap the clip before it stays:
    // with clips from 1 to 2 and from 3 to 4, the first still weighs 1 at 2.5.
    if (time < clip.Start) return isHeld && isFirst ? 1 : 0;
    // What lasts to the end of the timeline is still there at the very end.
    const bool isOver = time >= clip.End() && !(clip.End() >= _duration && time <= clip.End());
    if (isOver) return isHeld && (isLast || time < track.Clips[index + 1].Clip.Start) ? 1 : 0;
    // Without a blend the weight is full at once, which also avoids dividing by 0.
    const float in = blendIn > 0 ? Blend((time - clip.Start) / blendIn) : 1;
    const float out = blendOut > 0 ? Blend((clip.End() - time) / blendOut) : 1;
    return in * out;
}

void TimelinePlayer::Show(PlacedTrack& track, double time) {
    for (std::size_t i = 0; i < track.Clips.size(); ++i) {
        PlacedClip& clip = track.Clips[i];
        const float weight = WeightOf(track, i, time);
        const bool isWithin = time >= clip.Clip.Start && time <= clip.Clip.End();
        track.Mixer->SetInputWeight(static_cast<int>(i), weight);
        // At the very edge of a blend the weight is 0 although the clip is running. It must still
        // get its time there, or it would miss its first or last moment.
        if (weight > 0 || isWithin) {
            // Clamped, so a held clip stands still at its start or end.
            clip.Playable->SetTime(clip.Clip.ToLocalTime(std::clamp(time, clip.Clip.Start, clip.Clip.End())));
            clip.Playable->Play();
        } else {
            clip.Playable->Pause();
        }
    }
    track.Mixer->SetTime(time);
    // Asked in each frame, so a changed binding takes effect during the play.
    _graph.AddOutput(*track.Mixer, _director.GetBinding(*track.Source));
}

void TimelinePlayer::Show(double time, const FrameInfo& frame) {
    // What a track does to an object may ask for the same again.
    if (std::exchange(_isShowing, true)) return;
    // Comes first, so the graph already has this frame when clips start or pause below.
    _graph.BeginFrame(frame);
    for (PlacedTrack& track : _tracks) RunLogged([&] { Show(track, time); }, &_director);
    _graph.ProcessFrame();
    _isShowing = false;
}

void TimelinePlayer::Play() {
    // Only the mixers start here. Show starts each clip when the time reaches it, also after a
    // pause.
    for (const PlacedTrack& track : _tracks) RunLogged([&] { track.Mixer->Play(); }, &_director);
}

void TimelinePlayer::Pause() {
    for (const PlacedTrack& track : _tracks) {
        for (const PlacedClip& clip : track.Clips) RunLogged([&] { clip.Playable->Pause(); }, &_director);
        RunLogged([&] { track.Mixer->Pause(); }, &_director);
    }
}

}
