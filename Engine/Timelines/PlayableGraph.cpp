/*
 * Owns the playables of one play and runs their behaviours frame by frame. BeginFrame stores the
 * frame and moves the clocks that nobody else sets. ProcessFrame then walks down from each output
 * twice, first to prepare and then to process, with inputs before what they feed, and shows the
 * animations last. After End no behaviour is visited any more.
 */
#include "Engine/Timelines/PlayableGraph.h"

#include <algorithm>

#include "Engine/Core/Log.h"

namespace Nimb::Engine {

PlayableGraph::~PlayableGraph() { End(); }

Playable& PlayableGraph::Add(std::unique_ptr<PlayableBehaviour> behaviour, int inputCount) {
    _playables.push_back(MakeOwned<Playable>(*this, std::move(behaviour), inputCount));
    return *_playables.back();
}

Playable& PlayableGraph::CreateClip(std::shared_ptr<AnimationClip> clip) {
    Playable& playable = CreateMixer(0);
    playable._clip = std::move(clip);
    return playable;
}

void PlayableGraph::AddOutput(Playable& source, Object* bound) {
    // The timeline player adds its mixers anew in each frame. A known source only gets its new
    // bound object, so it is still processed once a frame.
    const auto known = std::ranges::find(_outputs, &source, [](const Output& output) { return output.Source.Get(); });
    if (known != _outputs.end()) {
        known->Bound = bound;
    } else {
        _outputs.push_back({source, bound});
    }
}

void PlayableGraph::AddAnimationOutput(Playable& source, SceneObject& target) {
    _animations.emplace_back(source, target);
}

void PlayableGraph::BeginFrame(const FrameInfo& frame) {
    _frame = frame;
    for (const auto& playable : _playables) {
        // A timed playable is given its time from outside. Adding the step as well would count it
        // twice.
        if (playable->_isPlaying && !playable->_isTimed) playable->_time += static_cast<double>(frame.DeltaTime);
    }
}

template <class Call>
void PlayableGraph::Visit(Playable& playable, Call call) {
    // A paused input is skipped along with what feeds it.
    for (int i = 0; i < playable.InputCount(); ++i) {
        Playable* input = playable.Input(i);
        if (input && input->IsPlaying()) Visit(*input, call);
    }
    // Any of them may stop the director.
    if (_isEnded || !playable.Behaviour()) return;
    try {
        call(*playable.Behaviour(), playable);
    } catch (...) {
        Log::Exception(std::current_exception());
    }
}

void PlayableGraph::ProcessFrame() {
    for (std::size_t i = 0; i < _outputs.size(); ++i) {
        if (!_outputs[i].Source) continue;
        Visit(*_outputs[i].Source,
              [&](PlayableBehaviour& behaviour, Playable& playable) { behaviour.PrepareData(playable, _frame); });
    }
    for (std::size_t i = 0; i < _outputs.size(); ++i) {
        if (!_outputs[i].Source) continue;
        const Handle<Object> bound = _outputs[i].Bound;
        Visit(*_outputs[i].Source, [&](PlayableBehaviour& behaviour, Playable& playable) {
            behaviour.ProcessFrame(playable, _frame, bound.Get());
        });
    }
    for (std::size_t i = 0; i < _animations.size() && !_isEnded; ++i) _animations[i].Show();
}

void PlayableGraph::End() {
    // Set before the calls below, so that an End from within a behaviour, or later from the
    // destructor, returns at once.
    if (std::exchange(_isEnded, true)) return;
    for (std::size_t i = 0; i < _playables.size(); ++i) {
        Playable& playable = *_playables[i];
        // Run apart from OnDestroy, so that a failing pause does not keep the behaviour from
        // hearing of its end.
        RunLogged([&] { playable.Pause(); });
        RunLogged([&] {
            if (playable.Behaviour()) playable.Behaviour()->OnDestroy(playable);
        });
    }
    for (AnimationOutput& animation : _animations) animation.End();
}

}
