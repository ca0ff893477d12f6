#pragma once

#include <span>
#include <vector>

#include "Engine/Animation/AnimatedValue.h"

namespace Nimb::Engine {

// All values below an object that some clips move, found by name once. Each frame it blends clips and writes the
// result:
//     pose.Begin();
//     pose.Add(walk, 0.3f, 0.5f);
//     pose.Add(run, 0.2f, 0.5f);
//     pose.EndLayer();
//     pose.Write();
class Pose {
public:
    // Keeps the present values as those that hold where no clip says otherwise.
    Pose(const SceneObject& root, std::span<AnimationClip* const> clips);

    void Begin();
    // Clips that were not named at the start, and curves that were added since, are left out.
    void Add(const AnimationClip& clip, float seconds, float weight);
    // What is added from here on covers what was there before.
    void EndLayer();
    void Write() const;
    void WriteDefaults() const;

private:
    struct Slot {
        AnimatedValue Value;
        Vector4 Default;
        // The default as curves hold it.
        Vector4 Unmoved;
        Vector4 Result;
        Vector4 Sum;
        float Weight = 0;
    };
    // One number of a slot that a curve moves.
    struct Channel {
        std::size_t Slot;
        float Vector4::* Part;
        std::size_t Curve;
    };
    struct Binding {
        const AnimationClip* Clip;
        // Those of one slot stand side by side.
        std::vector<Channel> Channels;
    };

    void Bind(const SceneObject& root, const AnimationClip& clip);
    std::size_t SlotOf(const AnimatedValue& value);
    static void AddTo(Slot& slot, Vector4 value, float weight);

    std::vector<Slot> _slots;
    std::vector<Binding> _bindings;
};

}
