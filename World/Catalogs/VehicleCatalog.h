#pragma once

#include <string>
#include <vector>

#include "Engine/Core/Vector.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Engine/Rendering/Fwd.h"
#include "World/Catalogs/Fwd.h"

namespace Nimb::Game {

struct VehicleDef {
    Handle<SceneObject> Model;
    // That of the model.
    Handle<Engine::Mesh> Mesh;
    // How many of them there are.
    int Weight = 10;

    std::string Name() const;
    static void Describe(Record<VehicleDef>& record);
};

class VehicleCatalog : public Asset {
public:
    // All vehicles share it.
    Handle<Engine::Material> Material;
    std::vector<VehicleDef> Vehicles;
    Handle<Mesh> ShadowQuad;
    Handle<Engine::Material> ShadowMaterial;
    float VehicleShadowSize = 4;
    // Offset and tiling.
    Vector4 VehicleUvOffsetTiling{0, 0, 1, 1};
    Vector3 VehicleShadowOffset;
    float PedestrianShadowSize = 2;
    Vector4 PedestrianUvOffsetTiling{0, 0, 1, 1};
    Vector3 PedestrianShadowOffset;

    // For those that fade.
    Shader* EffectShader() const;
    void BakeReference();
    static void Describe(Record<VehicleCatalog>& record);
};

}
