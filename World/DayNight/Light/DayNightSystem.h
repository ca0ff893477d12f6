#pragma once

#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "World/DayNight/Light/IDayNightModelApplier.h"
#include "World/DayNight/Model/DayNightModelProviders.h"
#include "World/DayNight/Time/DayNightTime.h"

namespace Nimb::Game {

// Changes the light of a scene before it is applied.
class DayNightModelPostProcessor : public Component {
public:
    virtual void Process(DayNightModel& model) = 0;
};

// Asks in every frame, and whenever time or light are replaced, how the scene is lit now, and applies it.
class DayNightSystem : public Component {
public:
    // Without one the scene follows the time of the game.
    Handle<IDayNightTime> TimeDefault;
    Handle<DayNightModelProviderBase> ModelProvider;
    Handle<DayNightModelPostProcessor> ModelPostProcessor;
    // In their order.
    std::vector<Handle<IDayNightModelApplier>> ModelAppliers;

    void Setup(GlobalDayNightTime& globalTime, DayNightModelProviderBase& modelProvider);
    DayNightTimeProvider& TimeProvider();
    DayNightModelProviderStack& ModelProviderStack();
    // Null when there is none of that kind.
    template <class Applier>
    Applier* FindApplier() const {
        for (const auto& applier : ModelAppliers) {
            if (auto* found = dynamic_cast<Applier*>(applier.Get())) return found;
        }
        return nullptr;
    }

    void OnAwake() override { Init(); }
    void OnUpdate() override { Apply(); }
    static void Describe(ComponentRecord<DayNightSystem>& record);

private:
    void Init();
    void Apply();

    Handle<GlobalDayNightTime> _globalDayNightTime;
    Owned<DayNightTimeProvider> _timeProvider;
    Owned<DayNightModelProviderStack> _modelProviderStack;
    Subscriptions _subscriptions;
};

// Publishes the parts of a scene's system to the features of the scene.
namespace DayNightInstaller {

void InstallBindings(Container& container, DayNightSystem& system);

}

}
