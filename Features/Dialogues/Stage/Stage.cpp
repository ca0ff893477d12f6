/*
 * Finds the place for a position, plays tweens by name or by place, and lights the three places.
 * Both public ways to play a tween end in the private static overload, which decides whether
 * anything has to move at all. The task it returns ends once the tween no longer plays.
 */
#include "Features/Dialogues/Stage/Stage.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Tasks/Await.h"
#include "Features/Dialogues/Stage/StageCustomLightApplier.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger stageLogger("Stage");
const RegisterComponent<Stage> registeredStage;

// Whether it stands already where the direction leads.
bool IsAtEnd(const Tween& tween, TweenDirection direction) {
    // In a loop of 2 seconds, a way forward counts as done after 1.98 seconds, a way back before
    // 0.02.
    constexpr float nearly = 0.01f;
    // A tween that was last sent the other way is not at its end, wherever it stands. So one that
    // never ran backwards still gets its way back.
    if (tween.IsBackwards() != (direction == TweenDirection::Backward)) return false;
    const float way = tween.Elapsed() / tween.LoopDuration();
    return direction == TweenDirection::Forward ? way > 1 - nearly : way < nearly;
}

}

RectTransform& Stage::Get(StagePosition position) const {
    switch (position) {
        case StagePosition::Left: return *CharLeft;
        case StagePosition::Right: return *CharRight;
        case StagePosition::Center: return *CharCenter;
        case StagePosition::None: break;
    }
    throw ArgumentOutOfRangeException("Nobody can stand at the position " + EnumName(position));
}

Task<> Stage::PlayTweenAsync(const std::string& id, TweenDirection direction) const {
    for (TweenAnimation* animation : Owner().GetComponentsInChildren<TweenAnimation>()) {
        if (animation->Id == id) return PlayTweenAsync(*animation, direction);
    }
    stageLogger.KeyNotFound(id);
    return {};
}

Task<> Stage::PlayTweenAsync(const Transform& place, TweenDirection direction) const {
    return PlayTweenAsync(*place.GetComponent<TweenAnimation>(), direction);
}

Task<> Stage::PlayTweenAsync(TweenAnimation& animation, TweenDirection direction) {
    if (!animation.HasTween()) animation.CreateTween();
    Tween tween = animation.GetTween();
    const bool isBackward = direction == TweenDirection::Backward;
    // While it plays, only the direction counts. Asked again for the same way, it runs on and the
    // second caller gets a finished task; asked for the other way, it starts from that way's far
    // end.
    if (tween.IsPlaying() ? tween.IsBackwards() == isBackward : IsAtEnd(tween, direction)) return {};
    if (isBackward) {
        tween.Goto(tween.LoopDuration()).PlayBackwards();
    } else {
        tween.Restart();
    }
    // The check outlives this call, so it holds a tween of its own.
    return WaitWhile([tween] { return tween.IsPlaying(); });
}

void Stage::ApplyLighting(const DayNightModel& model) const {
    StageCustomLightApplier::Light(*CharLeft, *LightLeft, model);
    StageCustomLightApplier::Light(*CharRight, *LightRight, model);
    StageCustomLightApplier::Light(*CharCenter, *LightCenter, model);
}

void Stage::Describe(ComponentRecord<Stage>& record) {
    using Self = Stage;
    record.Fields<&Self::CharLeft, &Self::CharCenter, &Self::CharRight>();
    record.Field("CharRenderTextureRoot", &Self::_charRenderTextureRoot);
    record.Fields<&Self::LightLeft, &Self::LightCenter, &Self::LightRight>();
}

}
