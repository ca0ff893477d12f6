#include "Engine/Animation/ClipEvents.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Log.h"

namespace Nimb::Engine {

// In a frame, and far more than anybody passes. Without an end, whoever claims to move faster would stop the games of
// all who see him.
constexpr double mostLoops = 100;

// An event at the end of a clip belongs to the loop that ends there, one at its start to the loop that begins.
void CollectEvents(const AnimationClip& clip, const ClipPassage& passage, std::vector<ClipEvent>& found) {
    if (clip.Events().empty() || passage.To < passage.From) return;
    const double firstLoop = passage.Loops ? std::floor(passage.From) : 0;
    const double more = passage.Loops ? std::min(mostLoops, std::floor(passage.To) - firstLoop) : 0;
    for (int i = 0; i <= more; ++i) {
        const double loop = firstLoop + i;
        for (const ClipEvent& event : clip.Events()) {
            const double place = clip.Length > 0 ? static_cast<double>(event.Time / clip.Length) : 0;
            const double time = loop + std::clamp(place, 0.0, 1.0);
            const bool isBehindStart = time > passage.From || (passage.IncludesFrom && time == passage.From);
            if (isBehindStart && time <= passage.To) found.push_back(event);
        }
    }
}

void SendEvents(const std::vector<ClipEvent>& events, const SceneObject& object) {
    if (events.empty()) return;
    // Any of them may destroy the others.
    std::vector<Handle<Component>> components;
    for (Component* component : object.Components()) components.emplace_back(component);
    for (const ClipEvent& event : events) {
        for (const Handle<Component>& component : components) {
            const ComponentOperation* operation =
                component ? component->Class().FindOperation(event.Function) : nullptr;
            if (operation) RunLogged([&] { operation->Call(*component, event.Argument); }, component.Get());
        }
    }
}

}
