#pragma once

#include "Engine/Core/Curve.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Material.h"
#include "World/Cutscenes/Tracks/CurveTracks.h"

// Tracks that can leave what they change as it was before.
namespace Nimb::Game {

// Moves one number of a material, which has its old value back when the cutscene is over.
class MaterialPropertyControlBehaviour : public Component {
public:
    Handle<Engine::Material> Material;
    std::string PropertyName;

    void Apply(float value) const { Material->SetFloat(PropertyName, value); }
    float GetCurrentValue() const { return Material->GetFloat(PropertyName); }
    static void Describe(ComponentRecord<MaterialPropertyControlBehaviour>& record);
};
class MaterialPropertyControlMixerPlayable : public PlayableBehaviour {
public:
    void ProcessFrame(Playable& playable, const FrameInfo& frame, Object* bound) override;
    void OnDestroy(Playable& playable) override;

private:
    Handle<MaterialPropertyControlBehaviour> _processBehaviour;
    float _originalValue = 0;
};
class MaterialPropertyControlTrack : public ControlTrack<MaterialPropertyControlMixerPlayable> {
public:
    using ControlTrack::ControlTrack;
    static void Describe(Record<MaterialPropertyControlTrack>& record) { record.Extends<Track>(); }
};
class MaterialPropertyControlClip : public ControlClip<CurvePlayable> {
public:
    static void Describe(Record<MaterialPropertyControlClip>& record);
};

// How a component is left when the cutscene is over.
enum class PostPlaybackState { Enable, Disable, Revert, LeaveAsIs };

class EnableMixerPlayable : public PlayableBehaviour {
public:
    // What the component is during the clips. Between them it is the opposite.
    EnableMixerPlayable(bool isEnabledByClips, PostPlaybackState afterwards)
        : _isEnabledByClips(isEnabledByClips), _postPlaybackState(afterwards) {}
    void ProcessFrame(Playable& playable, const FrameInfo& frame, Object* bound) override;
    void OnDestroy(Playable& playable) override;

private:
    bool _isEnabledByClips;
    PostPlaybackState _postPlaybackState;
    Handle<Component> _boundComponent;
    bool _wasEnabled = false;
};
class EnableTrack : public Track {
public:
    using Track::Track;
    Game::PostPlaybackState PostPlaybackState = Game::PostPlaybackState::LeaveAsIs;
    Playable& CreateMixer(PlayableGraph& graph, SceneObject& owner, int inputCount) override;
    static void Describe(Record<EnableTrack>& record);
};
class DisableTrack : public Track {
public:
    using Track::Track;
    Game::PostPlaybackState PostPlaybackState = Game::PostPlaybackState::LeaveAsIs;
    Playable& CreateMixer(PlayableGraph& graph, SceneObject& owner, int inputCount) override;
    static void Describe(Record<DisableTrack>& record);
};

}
