/*
 * Keeps one running clip per block and bends the block's matrix by it while it lasts.
 * PlayAnimation starts clips, Advance ages them and drops those that are over, and Move and IsLit
 * read what is left without changing it. Time passes in Advance alone, so it has to run once a
 * frame, before the blocks are drawn.
 */
#include "Features/BuildMode/Structures/Display/BlockGroupAnimation.h"

#include <cmath>
#include <numbers>

namespace Nimb::Game {

namespace {

struct Clip {
    // In seconds.
    float Duration;
    // How much larger the blocks get, and how far they go.
    float Growth;
    Vector3 Way;
    // There and back again is one.
    int Swings;
    // In degrees, seen from above.
    float Turn = 0;
};

// In the order of the types.
constexpr Clip clips[] = {{0.18f, -0.06f, {}, 1},   {0.24f, 0.09f, {}, 1}, {0.25f, 0, {0.25f, 0, 0}, 6},
                          {0.6f, 0.12f, {}, 3},     {0.24f, 0.16f, {}, 1}, {0.2f, 0.04f, {}, 1, 9},
                          {0.2f, 0.04f, {}, 1, -9}, {0.3f, 0, {}, 1}};

const Clip& ClipOf(BlockGroupAnimationType type) { return clips[static_cast<int>(type)]; }

}

void BlockGroupAnimation::PlayAnimation(std::span<const Entity> blocks, BlockGroupAnimationType type, Vector3 foot) {
    for (const Entity block : blocks) _activeAnimations[block] = {type, foot};
}

void BlockGroupAnimation::Advance(float seconds) {
    for (auto& [block, playing] : _activeAnimations) playing.Time += seconds;
    std::erase_if(_activeAnimations, [](const auto& entry) {
        const Playing& playing = entry.second;
        // Dropped at the very end, so that Move does not meet a part of 1 or more.
        return playing.Time >= ClipOf(playing.Type).Duration;
    });
}

bool BlockGroupAnimation::IsLit(Entity block) const {
    const auto playing = _activeAnimations.find(block);
    return playing != _activeAnimations.end() && playing->second.Type == BlockGroupAnimationType::Change;
}

Matrix4x4 BlockGroupAnimation::Move(Entity block, const Matrix4x4& place) const {
    const auto playing = _activeAnimations.find(block);
    if (playing == _activeAnimations.end()) return place;
    const Clip& clip = ClipOf(playing->second.Type);
    const float part = playing->second.Time / clip.Duration;
    // Fades while it swings, and is 0 at both ends. Select after 0.1 of 0.24 seconds: part 0.42,
    // sine 0.97, swing 0.56, so the blocks are 1.05 times as large.
    const float swing = (1 - part) * std::sin(part * static_cast<float>(clip.Swings) * std::numbers::pi_v<float>);
    const Vector3 foot = playing->second.Foot;
    // Read from the right: the foot goes to the origin, so that growth and turn leave it in place,
    // and then back.
    return Matrix4x4::TRS(foot + clip.Way * swing, Quaternion::Euler({0, clip.Turn * swing, 0}),
                          Vector3::One * (1 + clip.Growth * swing)) *
           Matrix4x4::Translate(-foot) * place;
}

}
