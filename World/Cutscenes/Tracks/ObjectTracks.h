/*
 * Declares two tracks: one that sets the local position, rotation and scale of an object, and one
 * that shows a text by its key. In both, clips carry plain values, the mixer reads them each
 * frame, and the bound component does the work on the scene.
 */
#pragma once

#include "Engine/Interface/UIText.h"
#include "World/Cutscenes/Tracks/ControlTrack.h"

namespace Nimb::Game {

// Puts an object somewhere. The last of several clips wins.
class LocalTransformControlBehaviour : public Component {
public:
    // The target is not part of the record, so code has to set it before the track can move
    // anything.
    void SetTarget(Transform& target) { _target = target; }
    void Apply(Vector3 position, Vector3 rotation, Vector3 scale) const;
    static void Describe(ComponentRecord<LocalTransformControlBehaviour>& record);

private:
    // All three are off by default, so a behaviour moves nothing until its record turns some on.
    bool _controlPosition = false;
    bool _controlRotation = false;
    bool _controlScale = false;
    Handle<Transform> _target;
};
struct LocalTransformControlPlayable : PlayableBehaviour {
    Vector3 LocalPosition;
    // In degrees.
    Vector3 LocalRotation;
    Vector3 LocalScale;
    static void Describe(Record<LocalTransformControlPlayable>& record);
};
class LocalTransformControlClip : public ControlClip<LocalTransformControlPlayable> {
public:
    static void Describe(Record<LocalTransformControlClip>& record);
};
// Keeps no state between frames, since each frame is worked out from the clips alone.
class LocalTransformControlMixerPlayable : public PlayableBehaviour {
public:
    void ProcessFrame(Playable& playable, const FrameInfo& frame, Object* bound) override;
};
class LocalTransformControlTrack : public ControlTrack<LocalTransformControlMixerPlayable> {
public:
    using ControlTrack::ControlTrack;
    static void Describe(Record<LocalTransformControlTrack>& record) { record.Extends<Track>(); }
};

// Shows the text of the heaviest clip, and nothing between clips.
class UISubtitleByTimeline : public Component {
public:
    void SetText(const std::string& textKey) const;
    static void Describe(ComponentRecord<UISubtitleByTimeline>& record);

private:
    Handle<UIText> _uiText;
    // Filled by injection and not owned. It must be there before the first SetText.
    const TextRepo* _textRepo = nullptr;
};
struct SubtitleControlPlayable : PlayableBehaviour {
    // The key of a text, not the text itself; SetText looks it up.
    std::string TextKey;
    static void Describe(Record<SubtitleControlPlayable>& record);
};
class SubtitleControlClip : public ControlClip<SubtitleControlPlayable> {
public:
    static void Describe(Record<SubtitleControlClip>& record);
};
class SubtitleControlMixerPlayable : public PlayableBehaviour {
public:
    void ProcessFrame(Playable& playable, const FrameInfo& frame, Object* bound) override;
};
class SubtitleControlTrack : public ControlTrack<SubtitleControlMixerPlayable> {
public:
    using ControlTrack::ControlTrack;
    static void Describe(Record<SubtitleControlTrack>& record) { record.Extends<Track>(); }
};

}
