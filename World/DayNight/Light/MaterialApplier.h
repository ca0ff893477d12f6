#pragma once

#include "Base/Scenes/InstanceMaterialCollection.h"
#include "Engine/Objects/Component.h"
#include "World/DayNight/Light/IDayNightModelApplier.h"

namespace Nimb::Game {

// Lights scene objects by materials of their own, for pictures in which the light of the world does not count.
class DayNightModelMaterialApplier : public Component, public IDayNightModelApplier {
public:
    // All renderers of the object and below. They take the originals back when the object is unregistered.
    void RegisterSceneObject(const SceneObject& object);
    void UnregisterSceneObject(const SceneObject& object);
    Material& RegisterMaterial(const Material& source);

    void Apply(const DayNightModel& model) override;
    void OnDestroy() override { _materialCollection.Clear(); }

private:
    InstanceMaterialCollection _materialCollection;
};

}
