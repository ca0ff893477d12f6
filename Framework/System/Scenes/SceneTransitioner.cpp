/*
 * Makes a canvas that outlives scene changes and fades it in and out with a single tween. Backing
 * holds the current cover: Instance creates it, PlayForwardAsync shows it, and PlayBackwardAsync
 * waits for holders, fades it out and destroys it. Holders are counted on the cover itself, while
 * those who want it aside are counted for the process.
 */
#include "Framework/System/Scenes/SceneTransitioner.h"

#include "Base/Scenes/SceneObjects.h"
#include "Base/Scenes/Tweens.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/System/Scenes/IslandScenery.h"

namespace Nimb::Framework {

namespace {

Handle<SceneTransitioner>& Backing() {
    static Handle<SceneTransitioner> instance;
    return instance;
}

// Kept outside the component, so that a cover made while someone holds StepAside starts out
// disabled as well.
int asides = 0;

Tween Fade(CanvasGroup& group) {
    constexpr float seconds = 0.3f;
    group.Alpha = 0;
    Tween tween =
        TweenValue<float>([&group] { return group.Alpha; }, [&group](float alpha) { group.Alpha = alpha; }, 1, seconds);
    // Without auto kill the tween survives its end, so the same one can be played backwards later.
    // Unscaled, it also runs while game time stands still.
    return tween.SetTarget(group).SetUnscaled().SetAutoKill(false).Pause();
}

}

SceneTransitioner& SceneTransitioner::Instance() {
    if (!Backing()) Backing() = Create();
    return *Backing();
}

Subscription SceneTransitioner::Hold() {
    const Handle<SceneTransitioner> cover = Backing();
    if (!cover) return {};
    ++cover->_holders;
    // Bound to this very cover. Letting go after it has been destroyed does nothing, and a newer
    // cover keeps its own count.
    return Subscription([cover] {
        if (cover) --cover->_holders;
    });
}

void SceneTransitioner::AddToAsides(int count) {
    asides += count;
    if (Backing()) Backing()->GetComponent<Canvas>()->SetEnabled(asides == 0);
}

Subscription SceneTransitioner::StepAside() {
    AddToAsides(1);
    return Subscription([] { AddToAsides(-1); });
}

SceneTransitioner& SceneTransitioner::Create() {
    auto& canvas = SceneObject::Create<Canvas>("SceneTransitioner");
    SceneObject& root = canvas.Owner();
    Engine::Scenes::Keep(root);
    root.Layer = InterfaceLayer;
    canvas.SortingOrder = 1000;
    canvas.SetEnabled(asides == 0);
    root.AddComponent<CanvasScaler>();
    root.AddComponent<GraphicRaycaster>();
    Controls::AddImage("Cover", root.GetTransform(), Theme::Current().Background).CornerRadius = 0;
    AddIslandScenery(root.GetTransform());
    auto& transitioner = root.AddComponent<SceneTransitioner>();
    transitioner._tween = Fade(root.AddComponent<CanvasGroup>());
    root.SetActive(false);
    return transitioner;
}

Task<> SceneTransitioner::PlayForwardAsync(float timeScale) {
    Owner().SetActive(true);
    co_await Base::PlayForwardAsync(_tween.SetTimeScale(timeScale));
    SceneObjectDestroyedException::ThrowIfSceneObjectDestroyed(this);
}

Task<> SceneTransitioner::WaitForHolders() {
    constexpr double longestHold = 8;
    // Gives up after 8 seconds of unscaled time, so a holder that never lets go cannot block the
    // screen. Also ends when the cover is destroyed, which the caller then checks.
    return WaitWhile([cover = Handle(this), end = Time::UnscaledNow() + longestHold] {
        return cover && cover->_holders > 0 && Time::UnscaledNow() < end;
    });
}

Task<> SceneTransitioner::PlayBackwardAsync(float timeScale) {
    co_await WaitForHolders();
    SceneObjectDestroyedException::ThrowIfSceneObjectDestroyed(this);
    // What the player sees already can be touched.
    GetComponent<CanvasGroup>()->BlocksRaycasts = false;
    co_await PlayBackwardsAsync(_tween.SetTimeScale(timeScale));
    SceneObjectDestroyedException::ThrowIfSceneObjectDestroyed(this);
    Owner().SetActive(false);
    // Forgotten before it is destroyed, so that the next Instance call makes a new cover. The
    // comparison spares another one that may have taken its place.
    if (Backing() == this) Backing() = nullptr;
    Destroy(&Owner());
}

}
