/*
 * Reads the vehicle catalog and gets it ready for drawing. Describe lists the stored fields and
 * has BakeReference run after them, which takes the mesh of each vehicle from its model.
 */
#include "World/Catalogs/VehicleCatalog.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Rendering/Shader.h"
#include "World/Catalogs/ModelProperty.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<VehicleCatalog> registeredVehicleCatalog;
}

std::string VehicleDef::Name() const { return Model ? Model->Name : std::string(); }

void VehicleDef::Describe(Record<VehicleDef>& record) {
    using Self = VehicleDef;
    // Mesh is left out because it is derived from Model after reading.
    record.Fields<&Self::Model, &Self::Weight>();
}

Shader* VehicleCatalog::EffectShader() const { return Shader::Find("Nimb/NimbPaletteEffect"); }

void VehicleCatalog::BakeReference() {
    for (VehicleDef& vehicle : Vehicles) {
        // Without a model, Mesh stays as it was.
        if (!vehicle.Model) continue;
        const std::vector<const MeshFilter*> filters = ModelPropertyUtils::FindMeshes(*vehicle.Model);
        // Only the first mesh found is used, so a model should carry its whole body in that one. A
        // model with none gets null.
        vehicle.Mesh = filters.empty() ? nullptr : filters.front()->SharedMesh;
    }
}

void VehicleCatalog::Describe(Record<VehicleCatalog>& record) {
    using Self = VehicleCatalog;
    record.Fields<&Self::Material, &Self::Vehicles, &Self::ShadowQuad, &Self::ShadowMaterial, &Self::VehicleShadowSize,
                  &Self::VehicleUvOffsetTiling, &Self::VehicleShadowOffset, &Self::PedestrianShadowSize,
                  &Self::PedestrianUvOffsetTiling, &Self::PedestrianShadowOffset>();
    record.AfterReading<&Self::BakeReference>();
}

}
