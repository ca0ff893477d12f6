#pragma once

#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Tweens/TweenAnimation.h"
#include "Features/Dialogues/Script/DialogueUtils.h"
#include "World/DayNight/Model/DayNightModel.h"

namespace Nimb::Game {

enum class TweenDirection { Forward, Backward };

// The three places of a dialogue, each with a light of its own and a tween that lets characters in and out.
class Stage : public Component {
public:
    // Throws an ArgumentOutOfRangeException for none of the three.
    RectTransform& Get(StagePosition position) const;
    // Where the images of effects stand, before all characters.
    RectTransform& CharRenderTextureRoot() const { return *_charRenderTextureRoot; }

    // One of that name among all tweens of the stage. Without one, an error is logged.
    Task<> PlayTweenAsync(const std::string& id, TweenDirection direction) const;
    // The one by which characters come to a place.
    Task<> PlayTweenAsync(const Transform& place, TweenDirection direction) const;
    void ApplyLighting(const DayNightModel& model) const;

    static void Describe(ComponentRecord<Stage>& record);

private:
    static Task<> PlayTweenAsync(TweenAnimation& animation, TweenDirection direction);

    Handle<RectTransform> CharLeft, CharCenter, CharRight, _charRenderTextureRoot;
    // Only their rotations count.
    Handle<Transform> LightLeft, LightCenter, LightRight;
};

}
