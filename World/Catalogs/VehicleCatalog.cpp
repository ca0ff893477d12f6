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
    record.Field<&VehicleDef::Model>();
    record.Field<&VehicleDef::Weight>();
}

Shader* VehicleCatalog::EffectShader() const { return Shader::Find("Nimb/NimbPaletteEffect"); }

void VehicleCatalog::BakeReference() {
    for (VehicleDef& vehicle : Vehicles) {
        if (!vehicle.Model) continue;
        const std::vector<const MeshFilter*> filters = ModelPropertyUtils::FindMeshes(*vehicle.Model);
        vehicle.Mesh = filters.empty() ? nullptr : filters.front()->SharedMesh;
    }
}

void VehicleCatalog::Describe(Record<VehicleCatalog>& record) {
    record.Field<&VehicleCatalog::Material>();
    record.Field<&VehicleCatalog::Vehicles>();
    record.Field<&VehicleCatalog::ShadowQuad>();
    record.Field<&VehicleCatalog::ShadowMaterial>();
    record.Field<&VehicleCatalog::VehicleShadowSize>();
    record.Field<&VehicleCatalog::VehicleUvOffsetTiling>();
    record.Field<&VehicleCatalog::VehicleShadowOffset>();
    record.Field<&VehicleCatalog::PedestrianShadowSize>();
    record.Field<&VehicleCatalog::PedestrianUvOffsetTiling>();
    record.Field<&VehicleCatalog::PedestrianShadowOffset>();
    record.AfterReading<&VehicleCatalog::BakeReference>();
}

}
