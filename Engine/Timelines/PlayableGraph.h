#pragma once

#include "Engine/Timelines/AnimationOutput.h"
#include "Engine/Timelines/Playable.h"

namespace Nimb::Engine {

// All that a director plays at present.
class PlayableGraph {
public:
    PlayableGraph() = default;
    ~PlayableGraph();

    template <class Behaviour, class... Arguments>
    Playable& Create(int inputCount, Arguments&&... arguments) {
        return Add(std::make_unique<Behaviour>(std::forward<Arguments>(arguments)...), inputCount);
    }
    // Without a behaviour: a mixer of animations, or a place to connect something to.
    Playable& CreateMixer(int inputCount) { return Add(nullptr, inputCount); }
    Playable& CreateClip(std::shared_ptr<AnimationClip> clip);

    // Processes the source and its inputs in each frame.
    void AddOutput(Playable& source, Object* bound);
    // Shows the animations of the source on the object, instead of those of its animator.
    void AddAnimationOutput(Playable& source, SceneObject& target);

    const FrameInfo& Frame() const { return _frame; }
    // Moves the time of all that plays.
    void BeginFrame(const FrameInfo& frame);
    void ProcessFrame();
    // Tells all behaviours that it is over. Nothing is processed from then on.
    void End();

private:
    struct Output {
        Handle<Playable> Source;
        Handle<Object> Bound;
    };

    Playable& Add(std::unique_ptr<PlayableBehaviour> behaviour, int inputCount);
    template <class Call>
    void Visit(Playable& playable, Call call);

    std::vector<Owned<Playable>> _playables;
    std::vector<Output> _outputs;
    std::vector<AnimationOutput> _animations;
    FrameInfo _frame;
    bool _isEnded = false;
};

}
