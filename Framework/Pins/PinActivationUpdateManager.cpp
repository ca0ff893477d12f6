/*
 * Keeps, for each building, the bubbles of all pin groups by priority, and shows the first. A
 * PinGroupRoot on each root reports changed children, and FindBubbles then registers those named
 * by a GUID. A PinBubble on each of them gives the place back when the bubble is moved or
 * destroyed, and the next in line is shown.
 */
#include "Framework/Pins/PinActivationUpdateManager.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Framework {

namespace {

constexpr DebugLogger pinActivationUpdateManagerLogger("PinActivationUpdateManager");

// Stands on a root while it is watched.
class PinGroupRoot : public Component {
public:
    std::function<void(const SceneObject& root)> FindBubbles;

    void OnTransformChildrenChanged() override {
        // Many changes in one frame lead to a single search.
        if (!std::exchange(_isWaiting, true)) FindLaterAsync();
    }

private:
    // By then the new objects have their names.
    Task<> FindLaterAsync() {
        co_await NextFrame();
        // Cleared before the search, so that changes made during it ask for another one.
        _isWaiting = false;
        if (IsAlive()) FindBubbles(Owner());
    }

    bool _isWaiting = false;
};

// Stands on a bubble while it is under its root.
struct PinBubble : Component {
    // Also ends with a bubble that was never shown, which hears of no end.
    Subscription Place;

    void OnDestroy() override { Place.Dispose(); }
    void OnTransformParentChanged() override {
        Place.Dispose();
        // Without the mark, the bubble can be found anew under another root.
        DestroyImmediate(this);
    }
};

}

void PinActivationUpdateManager::AddGroupHandler(SceneObject& root, PinGroupKey key) {
    // The root may outlive the manager, hence the handle.
    root.AddComponent<PinGroupRoot>().FindBubbles = [manager = Handle(this), key](const SceneObject& changed) {
        if (manager) manager->FindBubbles(changed, key);
    };
}

void PinActivationUpdateManager::RemoveGroupHandler(SceneObject& root) {
    DestroyImmediate(root.GetComponent<PinGroupRoot>());
}

void PinActivationUpdateManager::FindBubbles(const SceneObject& root, PinGroupKey key) {
    for (int i = 0; i < root.GetTransform().ChildCount(); ++i) {
        SceneObject& child = root.GetTransform().GetChild(i).Owner();
        const std::optional<Guid> guid = Guid::TryParse(child.Name);
        // The mark keeps a bubble from being added again, as each search walks all children.
        if (guid && !child.GetComponent<PinBubble>()) AddBubble(child, SegmentGuid(*guid), key);
    }
}

void PinActivationUpdateManager::AddBubble(SceneObject& bubble, SegmentGuid segment, PinGroupKey key) {
    auto& mark = bubble.AddComponent<PinBubble>();
    const int priority = _config[key].Priority;
    Bubbles& bubbles = _bubbles[segment];
    // A second bubble of equal priority keeps its mark but gets no Place. So it isn't tried again
    // at each search, and its end doesn't remove the first one.
    if (!bubbles.try_emplace(priority, bubble).second) {
        return pinActivationUpdateManagerLogger.Error("같은 우선순위에 이미 등록되어있어 스킵합니다. key: " +
                                                      EnumName(key));
    }
    mark.Place = Subscription([manager = Handle(this), segment, priority] {
        if (manager) manager->RemoveBubble(segment, priority);
    });
    ShowFirst(bubbles);
}

void PinActivationUpdateManager::RemoveBubble(SegmentGuid segment, int priority) {
    Bubbles& bubbles = _bubbles[segment];
    bubbles.erase(priority);
    // Buildings without bubbles leave no empty entry behind.
    if (bubbles.empty()) {
        _bubbles.erase(segment);
    } else {
        ShowFirst(bubbles);
    }
}

void PinActivationUpdateManager::ShowFirst(Bubbles bubbles) {
    for (const auto& [priority, bubble] : bubbles) {
        // The map is sorted upwards, so the lowest number wins: of 1 and 3, 1 is shown, and 3 once
        // 1 is gone.
        if (bubble) bubble->SetActive(priority == bubbles.begin()->first);
    }
}

}
