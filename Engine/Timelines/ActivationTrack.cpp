/*
 * Switches the bound object on while at least one clip has weight, and off otherwise. CreateMixer
 * hands the track's setting to a mixer, which sets the object in each processed frame. When the
 * mixer is destroyed, the setting decides what state the object is left in.
 */
#include "Engine/Timelines/ActivationTrack.h"

#include "Engine/Timelines/PlayableGraph.h"

namespace Nimb::Engine {

namespace {

const RegisterKind<Track, ActivationTrack> registeredActivationTrack;

class ActivationMixer : public PlayableBehaviour {
public:
    explicit ActivationMixer(AfterActivation afterwards) : _afterwards(afterwards) {}

    void ProcessFrame(Playable& playable, const FrameInfo&, Object* bound) override {
        SceneObject* object = BoundObject(bound);
        if (!object) return;
        if (_object != object) {
            _object = object;
            // Read before the first SetActive below; afterwards it would only tell what the mixer
            // itself had set.
            _wasActive = object->IsActiveSelf();
        }
        bool isActive = false;
        for (int i = 0; i < playable.InputCount(); ++i) isActive |= playable.InputWeight(i) > 0;
        object->SetActive(isActive);
    }
    void OnDestroy(Playable&) override {
        if (!_object || _afterwards == AfterActivation::LeaveAsIs) return;
        // Revert gives back the noted state; otherwise the comparison is true for Active and false
        // for Inactive.
        _object->SetActive(_afterwards == AfterActivation::Revert ? _wasActive
                                                                  : _afterwards == AfterActivation::Active);
    }

private:
    AfterActivation _afterwards;
    Handle<SceneObject> _object;
    bool _wasActive = false;
};

}

void ActivationTrack::Describe(Record<ActivationTrack>& record) {
    record.Extends<Track>();
    record.Field("afterwards", &ActivationTrack::Afterwards);
}

Playable& ActivationTrack::CreateMixer(PlayableGraph& graph, SceneObject&, int inputCount) {
    return graph.Create<ActivationMixer>(inputCount, Afterwards);
}

}
