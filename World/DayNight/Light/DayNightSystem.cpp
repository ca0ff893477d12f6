/*
 * Asks the current model provider for the light at the current time, lets an optional
 * post-processor change it and hands it to the appliers. The time provider and the provider stack
 * are built on demand: Init may run as often as it likes and builds whichever is still missing
 * once its source is known. Setup, OnAwake, the accessors and Apply all go through it, so they may
 * come in different orders. A change of time or provider applies the light at once instead of
 * waiting for the next frame.
 */
#include "World/DayNight/Light/DayNightSystem.h"

#include "Engine/Records/ValueForms.h"
#include "World/DayNight/Light/CustomLightApplier.h"
#include "World/DayNight/Light/MaterialApplier.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<DayNightSystem> registeredDayNightSystem;
}

void DayNightSystem::Setup(GlobalDayNightTime& globalTime, DayNightModelProviderBase& modelProvider) {
    _globalDayNightTime = globalTime;
    ModelProvider = modelProvider;
    Init();
}

void DayNightSystem::Init() {
    // A time set on the component goes before that of the game. The choice is made once: when the
    // provider exists, a later Setup does not replace it.
    IDayNightTime* time = TimeDefault ? TimeDefault.Get() : _globalDayNightTime.Get();
    if (!_timeProvider && time) {
        _timeProvider = MakeOwned<DayNightTimeProvider>(*time);
        _subscriptions += _timeProvider->OnTimeChanged.Subscribe([this] { Apply(); });
    }
    if (!_modelProviderStack && ModelProvider) {
        _modelProviderStack = MakeOwned<DayNightModelProviderStack>(*ModelProvider);
        _subscriptions += _modelProviderStack->OnModelProviderChanged.Subscribe([this] { Apply(); });
    }
}

// Needs a time source from the fields or from Setup beforehand, since Init builds no provider
// without one.
DayNightTimeProvider& DayNightSystem::TimeProvider() {
    Init();
    return *_timeProvider;
}

// Likewise needs ModelProvider to be set beforehand.
DayNightModelProviderStack& DayNightSystem::ModelProviderStack() {
    Init();
    return *_modelProviderStack;
}

void DayNightSystem::Apply() {
    Init();
    // Updates may come before both sources are known; until then the scene keeps the light it has.
    if (!_timeProvider || !_modelProviderStack) return;
    // A reference, so the post-processor changes the very object the provider returned, and the
    // appliers see the result.
    DayNightModel& model = _modelProviderStack->Get().Get(_timeProvider->Get().Progress());
    if (ModelPostProcessor) ModelPostProcessor->Process(model);
    for (const auto& applier : ModelAppliers) {
        if (applier) applier->Apply(model);
    }
}

void DayNightSystem::Describe(ComponentRecord<DayNightSystem>& record) {
    using Self = DayNightSystem;
    record.Fields<&Self::TimeDefault, &Self::ModelProvider, &Self::ModelPostProcessor, &Self::ModelAppliers,
                  &Self::_globalDayNightTime>();
}

void DayNightInstaller::InstallBindings(Container& container, DayNightSystem& system) {
    container.BindSingle(system);
    // These two calls build the providers if need be, so the time and model sources have to be set
    // before the bindings are installed.
    container.BindSingle(system.TimeProvider());
    container.BindSingle(system.ModelProviderStack());
    // The appliers are optional, and a scene without one simply gets no binding for it.
    if (auto* applier = system.FindApplier<DayNightModelMaterialApplier>()) container.BindSingle(*applier);
    if (auto* applier = system.FindApplier<DayNightModelCustomLightApplier>()) {
        container.BindInterfacesAndSelfSingle(*applier);
    }
}

}
