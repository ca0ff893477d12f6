#pragma once

#include <vector>

#include "Base/Interface/UIMeshRender.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/DayNight/Light/IDayNightModelApplier.h"

namespace Nimb::Game {

// Tells things that light themselves how the world is lit.
class DayNightModelCustomLightApplier : public Component, public IDayNightModelApplier, public ICustomLightApplier {
public:
    using Interfaces = Types<ICustomLightApplier>;

    // Both light the renderer at once with the latest light. Registering twice is logged, trying to is not.
    void Register(ICustomLightRenderer& renderer);
    bool TryRegister(ICustomLightRenderer& renderer) override;
    void Unregister(ICustomLightRenderer& renderer) override;
    // All of the object and below.
    void RegisterSceneObjectRecursive(const SceneObject& object);
    void UnregisterSceneObjectRecursive(const SceneObject& object);

    void Apply(const DayNightModel& model) override;

private:
    std::vector<Handle<ICustomLightRenderer>> _containers;
    CustomLighting _latestLighting;
};

// Keeps scene objects lit by one or the other, whichever they are made for.
class DayNightModelApplyTargetSceneObjectRegister : public Component, public IDayNightModelApplier {
public:
    void Register(SceneObject& object);
    void Unregister(SceneObject& object);
    void Apply(const DayNightModel& model) override;

    void OnStart() override;
    static void Describe(ComponentRecord<DayNightModelApplyTargetSceneObjectRegister>& record);

private:
    std::vector<Handle<SceneObject>> _updatedList;
    Handle<DayNightModelMaterialApplier> _materialApplier;
    Handle<DayNightModelCustomLightApplier> _customLightApplier;
};

// Registers whatever comes below its object.
class DayNightAutoRegister : public Component {
public:
    void OnTransformChildrenChanged() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<DayNightAutoRegister>& record);

private:
    Handle<DayNightModelApplyTargetSceneObjectRegister> _dayNightRegister;
    std::vector<Handle<Transform>> _childrenRegistered;
};

}
