#include "Game/Roaming/Visits/VillageMoveAnimationService.h"

#include "Base/Scenes/Tweens.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/UILayerManager.h"

namespace Nimb::Game {

namespace {

constexpr float fadeDuration = 0.25f;

UIImage& MakeCover(RectTransform& layer) {
    auto& cover = SceneObject::Create<UIImage>("VillageMoveCover", &layer);
    cover.Owner().Layer = InterfaceLayer;
    cover.Owner().GetRectTransform().Expand();
    cover.Color = Theme::Current().Background;
    cover.Color.a = 0;
    return cover;
}

Task<> FadeAsync(Handle<UIImage> cover, float alpha) {
    Tween tween = TweenValue<float>([cover] { return cover ? cover->Color.a : 0; },
                                    [cover](float value) {
                                        if (cover) cover->Color.a = value;
                                    },
                                    alpha, fadeDuration);
    return WaitAsync(tween);
}

}

Task<> VillageMoveAnimationService::PlayAsync(OnScreenFade onScreenFade) {
    // The player may have asked for two before the first one covered the screen.
    while (_isPlaying) co_await IfAlive(*this, NextFrame());
    _isPlaying = true;
    const Subscription finished([this] { _isPlaying = false; });
    const InputIgnoreFlagScope input(_inputIgnoreFlag, *this);
    const Handle<UIImage> cover = MakeCover(_layers[UILayerType::UITransition]);
    const Subscription uncovered([cover] {
        if (cover) Destroy(&cover->Owner());
    });
    co_await FadeAsync(cover, 1);
    co_await onScreenFade();
    co_await FadeAsync(cover, 0);
}

}
