/*
 * Puts a GestureProvider and the gestures it points to on the same scene object, and registers the
 * component with its fields.
 */
#include "World/Taps/GestureProvider.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

// Adds new components without looking for existing ones, so call it once per owner.
GestureProvider& GestureProvider::Create(SceneObject& owner) {
    auto& provider = owner.AddComponent<GestureProvider>();
    provider.TapGesture = owner.AddComponent<Engine::TapGesture>();
    provider.PanGesture = owner.AddComponent<Engine::PanGesture>();
    provider.LongPressGesture = owner.AddComponent<Engine::LongPressGesture>();
    provider.PressGesture = owner.AddComponent<Engine::PressGesture>();
    provider.ReleaseGesture = owner.AddComponent<Engine::ReleaseGesture>();
    return provider;
}

// A further gesture has to be listed here as well as added in Create.
void GestureProvider::Describe(ComponentRecord<GestureProvider>& record) {
    using Self = GestureProvider;
    record.Fields<&Self::TapGesture, &Self::PanGesture, &Self::LongPressGesture, &Self::PressGesture,
                  &Self::ReleaseGesture>();
}

namespace {
const RegisterComponent<GestureProvider> registeredGestureProvider;
}

}
