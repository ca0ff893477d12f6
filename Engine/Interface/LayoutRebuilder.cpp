/*
 * Keeps layouts up to date: before each drawing it looks for watched elements that ask for
 * something new, marks the outermost object affected and lays out everything marked. A layout
 * handles the horizontal axis completely before the vertical one. On each axis, sizes are gathered
 * from the children upwards and then given out from the parent downwards. Watched elements and
 * marked objects are kept in one shared state.
 */
#include <algorithm>
#include <unordered_map>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

namespace {

// The highest priority wins, and among equals the largest size. Asking for 50 at priority 0 and
// for 30 at priority 1 gives 30; another 40 at priority 1 gives 40. A negative size is skipped
// before its priority counts, so lower priorities still get their say. If nobody asks, the result
// is 0.
float Combine(const RectTransform& rectangle, Axis axis, float (ILayoutElement::*size)(Axis) const) {
    float best = 0;
    int bestPriority = -1000;
    rectangle.Owner().VisitEnabledComponents<ILayoutElement>([&](const ILayoutElement& element) {
        const float asked = (element.*size)(axis);
        const int priority = element.LayoutPriority();
        if (asked < 0 || priority < bestPriority) return;
        best = priority > bestPriority ? asked : std::max(best, asked);
        bestPriority = priority;
    });
    return best;
}

void CalculateInput(const Transform& transform, Axis axis) {
    if (!transform.Owner().IsActiveInHierarchy()) return;
    // Children come first, because a group derives its own sizes from theirs.
    for (int i = 0; i < transform.ChildCount(); ++i) CalculateInput(transform.GetChild(i), axis);
    transform.Owner().VisitEnabledComponents<ILayoutElement>(
        [&](ILayoutElement& element) { element.CalculateLayoutInput(axis); });
}

void SetLayout(const Transform& transform, Axis axis) {
    if (!transform.Owner().IsActiveInHierarchy()) return;
    // Controllers that size their own object go first, so that a group on the same object arranges
    // its children in the new size.
    for (const bool sizesItself : {true, false}) {
        transform.Owner().VisitEnabledComponents<ILayoutController>([&](ILayoutController& controller) {
            if (controller.SizesItself() == sizesItself) controller.SetLayout(axis);
        });
    }
    for (int i = 0; i < transform.ChildCount(); ++i) SetLayout(transform.GetChild(i), axis);
}

bool IsController(const Transform& transform) {
    bool found = false;
    transform.Owner().VisitEnabledComponents<ILayoutController>([&](ILayoutController&) { found = true; });
    return found;
}

// The outermost object whose layout depends on this one. Null when none does.
RectTransform* FindLayoutRoot(RectTransform& rectangle) {
    RectTransform* root = IsController(rectangle) ? &rectangle : nullptr;
    // Climbs only while each parent is a controller. A text in a column in a row leads to the row,
    // but a plain object in between ends the search there.
    for (Transform* at = rectangle.Parent(); at && IsController(*at); at = at->Parent()) {
        root = dynamic_cast<RectTransform*>(at);
    }
    return root;
}

// What an element asked for at the last layout.
struct Demand {
    // Minimum, preferred and flexible size for each of the two axes.
    std::array<float, 6> Sizes{};
    std::size_t Stamp = 0;

    explicit Demand(const ILayoutElement& element) : Stamp(element.LayoutStamp()) {
        std::size_t i = 0;
        for (const Axis axis : BothAxes) {
            Sizes[i++] = element.MinSize(axis);
            Sizes[i++] = element.PreferredSize(axis);
            Sizes[i++] = element.FlexibleSize(axis);
        }
    }
    bool operator==(const Demand&) const = default;
};

struct Watched {
    const ILayoutElement* Element;
    // Empty until the first check, which therefore finds a difference and marks the element.
    std::optional<Demand> Last;
};

struct State {
    std::unordered_map<Component*, Watched> Elements;
    // Handles, because an object may be destroyed between being marked and being laid out.
    std::vector<Handle<RectTransform>> Marked;
};

// Made on first use, so that it is ready even for calls while other static objects are being
// built.
State& Instance() {
    static State state;
    return state;
}

void MarkChangedElements() {
    for (auto& [component, watched] : Instance().Elements) {
        Demand demand(*watched.Element);
        if (watched.Last == demand) continue;
        // Remembered before the layout runs, so that whatever the layout itself changes is noticed
        // in the next round.
        watched.Last = demand;
        LayoutRebuilder::MarkForRebuild(component->Owner().GetRectTransform());
    }
}

int DepthOf(const Transform& transform) {
    int depth = 0;
    for (const Transform* at = transform.Parent(); at; at = at->Parent()) ++depth;
    return depth;
}

bool RebuildMarked() {
    // Takes the whole list away, so that marks set during the rebuild go into a new one and wait
    // for the next round.
    std::vector<Handle<RectTransform>> marked = std::exchange(Instance().Marked, {});
    std::erase_if(marked, [](const auto& rectangle) { return !rectangle; });
    // A parent's layout may give its children another width.
    std::ranges::stable_sort(marked, {}, [](const auto& rectangle) { return DepthOf(*rectangle); });
    for (const auto& rectangle : marked) LayoutRebuilder::ForceRebuildLayoutImmediate(*rectangle);
    return !marked.empty();
}

// A text in a new width may ask for another height, which takes another round.
void RebuildBeforeDrawing() {
    // Elements that keep changing each other's demands cannot hold up the frame for good. What is
    // left then is taken up before the next drawing.
    constexpr int LargestRoundCount = 4;
    for (int round = 0; round < LargestRoundCount; ++round) {
        MarkChangedElements();
        if (!RebuildMarked()) return;
    }
}

const Subscription rebuilding = FrameLoop::On(FrameLoop::Step::BeforeDrawing).Subscribe(RebuildBeforeDrawing);

}

float MinSizeOf(const RectTransform& rectangle, Axis axis) {
    return Combine(rectangle, axis, &ILayoutElement::MinSize);
}
float PreferredSizeOf(const RectTransform& rectangle, Axis axis) {
    // Never below the minimum: a minimum of 80 and a preferred size of 50 give 80.
    return std::max(MinSizeOf(rectangle, axis), Combine(rectangle, axis, &ILayoutElement::PreferredSize));
}
float FlexibleSizeOf(const RectTransform& rectangle, Axis axis) {
    return Combine(rectangle, axis, &ILayoutElement::FlexibleSize);
}

// The order of the axes matters, as the height of a wrapped text depends on the width it was
// given.
void LayoutRebuilder::ForceRebuildLayoutImmediate(RectTransform& rectangle) {
    for (const Axis axis : BothAxes) {
        CalculateInput(rectangle, axis);
        SetLayout(rectangle, axis);
    }
}

void LayoutRebuilder::MarkForRebuild(RectTransform& rectangle) {
    RectTransform* root = FindLayoutRoot(rectangle);
    auto& marked = Instance().Marked;
    // Nothing is marked when no controller is involved, and an object that is already marked is
    // not added twice.
    if (root && std::ranges::find(marked, root, &Handle<RectTransform>::Get) == marked.end()) marked.emplace_back(root);
}

void LayoutRebuilder::Watch(Component& component) {
    // The component must be an ILayoutElement, since the pointer is used later without a check.
    // Watching it again forgets the last demand and so leads to a new layout.
    Instance().Elements.insert_or_assign(&component, Watched{dynamic_cast<ILayoutElement*>(&component), std::nullopt});
}

void LayoutRebuilder::Unwatch(Component& component) {
    // The map holds plain pointers, so a component has to be removed before it is gone.
    Instance().Elements.erase(&component);
    if (component.IsAlive()) MarkForRebuild(component.Owner().GetRectTransform());
}

}
