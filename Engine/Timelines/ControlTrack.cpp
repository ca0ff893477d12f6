/*
 * Shows objects while their clips have weight and keeps the directors in them at the clip's time.
 * Each clip has a ControlBehaviour, which works on its own copy of a template or, without one, on
 * the bound object. The track's ControlMixer reads the weights: it hides copies whose clip has
 * none, and switches the bound object for the clips that share it. Hiding a copy destroys it, so
 * the next showing makes a new one.
 */
#include "Engine/Timelines/ControlTrack.h"

#include <cmath>

#include "Engine/Objects/Templates.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/PlayableGraph.h"

namespace Nimb::Engine {

namespace {

const RegisterKind<Track, ControlTrack> registeredControlTrack;
const RegisterKind<PlayableAsset, ControlClipAsset> registeredControlClipAsset;

class ControlBehaviour : public PlayableBehaviour {
public:
    explicit ControlBehaviour(Handle<SceneObject> original) : _original(std::move(original)) {}

    bool HasOwnObject() const { return static_cast<bool>(_original); }
    void ProcessFrame(Playable& playable, const FrameInfo& frame, Object* bound) override {
        SceneObject* place = BoundObject(bound);
        if (_original && !_copy) {
            _copy = Templates::Instantiate(*_original, place ? &place->GetTransform() : nullptr);
        }
        SceneObject* object = _original ? _copy.Get() : place;
        if (!object) return;
        object->SetActive(true);
        // Directors go on by themselves, so only jumps have to be followed.
        const double jump = playable.Time() - _time - static_cast<double>(frame.DeltaTime);
        // From 1.0 to 1.1 with a delta of 0.1 the jump is 0; to 3.0 it is 1.9, and the directors
        // are set again. So they are in the first frame, after a pause and in each evaluation.
        const bool goesOn = _isRunning && !frame.IsEvaluation && std::abs(jump) < 0.1;
        _time = playable.Time();
        _isRunning = !frame.IsEvaluation;
        if (!goesOn) SetDirectors(*object, frame);
    }
    void OnPause(Playable&, const FrameInfo&) override {
        // Makes the next frame count as a start, so that the paused directors are set and played
        // again.
        _isRunning = false;
        for (const Handle<Director>& director : _directors) {
            if (director) director->Pause();
        }
    }
    void Hide() {
        Destroy(_copy.Get());
        _copy = nullptr;
    }
    void OnDestroy(Playable&) override { Hide(); }

private:
    void SetDirectors(const SceneObject& object, const FrameInfo& frame) {
        _directors.clear();
        for (Director* director : object.GetComponentsInChildren<Director>()) {
            _directors.emplace_back(director);
            // At 5 seconds, a director that is 3 seconds long is left alone, but it stays in the
            // list for OnPause.
            if (_time > director->Duration()) continue;
            director->SetTime(_time);
            frame.IsEvaluation ? director->Evaluate() : director->Play();
        }
    }

    Handle<SceneObject> _original;
    Handle<SceneObject> _copy;
    std::vector<Handle<Director>> _directors;
    double _time = 0;
    bool _isRunning = false;
};

class ControlMixer : public PlayableBehaviour {
public:
    void ProcessFrame(Playable& playable, const FrameInfo&, Object* bound) override {
        bool controlsBound = false;
        bool showsBound = false;
        for (int i = 0; i < playable.InputCount(); ++i) {
            auto* clip = playable.Input(i) ? playable.Input(i)->BehaviourAs<ControlBehaviour>() : nullptr;
            if (!clip) continue;
            const bool isShown = playable.InputWeight(i) > 0;
            // Clips without a template share the bound object, so one that is over must not hide
            // it while another is shown.
            if (!clip->HasOwnObject()) {
                controlsBound = true;
                showsBound |= isShown;
            } else if (!isShown) {
                clip->Hide();
            }
        }
        SceneObject* object = BoundObject(bound);
        // When all clips have templates, the bound object is only the place for the copies and
        // keeps its state.
        if (object && controlsBound) object->SetActive(showsBound);
    }
};

}

void ControlClipAsset::Describe(Record<ControlClipAsset>& record) {
    record.Extends<PlayableAsset>();
    record.Field("template", &ControlClipAsset::Template);
}

Playable& ControlClipAsset::CreatePlayable(PlayableGraph& graph, SceneObject&) const {
    return graph.Create<ControlBehaviour>(0, Template);
}

Playable& ControlTrack::CreateMixer(PlayableGraph& graph, SceneObject&, int inputCount) {
    return graph.Create<ControlMixer>(inputCount);
}

}
