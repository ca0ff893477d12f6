#include "Base/Types/DebugLogger.h"
#include "Data/Files/PathTranslator.h"
#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Rendering/Quality.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Samples/CityColors.h"
#include "Samples/CityEffects.h"
#include "Samples/CityPlan.h"
#include "Samples/Village/SampleIsland.h"
#include "Samples/Village/VillageRig.h"

// The sample world's own village, without a server.
namespace Nimb::Samples {

namespace {

// A plan in colours, for as long as the world does not build it.
class VillageSketch : public Component {
public:
    void OnAwake() override {
        _boxes.EnableInstancing = true;
        _boxes.SetTexture("_Main", &Palette());
        Data::TableInstaller::InstallBindings(_container, _tables);
        Data::JoinedTableInstaller::InstallBindings(_container);
        const Model::VillageRecord village(*_island.Village(1), WorldId(1));
        AddBox({576, -4, 576}, {1152, 4, 1152}, Paint::Grass);
        for (const RoadTileModel& road : village.RoadTileMap) AddChunk(road.PositionAsChunk(), 0.2f, Paint::Stone);
        for (const SiteTileModel& tile : village.SiteTileMap) AddChunk(tile.PositionAsChunk(), 0.1f, Paint::Sand);
        for (const auto& segment : village.SegmentRecordSet) AddBuilding(*segment);
    }
    void OnLateUpdate() override {
        MaterialPropertyBlock properties;
        properties.SetVectorArray("_Uv", _instances.Uvs);
        Graphics::DrawMeshInstanced(
            Mesh::Cube(), _boxes, _instances.Matrices,
            {.Properties = &properties, .Shadows = ShadowCastingMode::On, .ReceiveShadows = true});
    }

private:
    void AddBox(Vector3 base, Vector3 size, Paint paint) {
        _instances.Add(Matrix4x4::TRS(base + Vector3::Up * (size.y / 2), Quaternion::Identity, size), UvOf(paint));
    }
    void AddChunk(const CChunk2& chunk, float height, Paint paint) {
        AddBox(chunk.Center().ToUnit3F(), {12, height, 12}, paint);
    }
    void AddBuilding(const Model::SegmentRecord& segment) {
        const StructureModel structure =
            segment.Structure
                ? *segment.Structure
                : _structures.LoadBuildingTemplate(
                      _container.Resolve<Data::BuildingTable>()[segment.BuildingLevelKey()].BuildingTemplate.value_or(
                          ""));
        const Matrix4x4 place =
            Matrix4x4::TRS(segment.Pivot().ToMeter().ToUnit3F(),
                           RotationCW4Utils::GetQuaternionAroundUpAxis(segment.RotationCW), Vector3::One);
        for (const BlockNode& block : structure) {
            const Matrix4x4 box = Matrix4x4::TRS({0, 2, 0}, Quaternion::Identity, Vector3::One * 4);
            const auto paint = static_cast<Paint>(block.BlockKey.GetValue() % static_cast<int>(Paint::Grass));
            _instances.Add(place * block.Placement.CreateTRS() * box, UvOf(paint));
        }
    }

    SampleIsland _island;
    Data::PathTranslator _files{_island.Folder()};
    Data::StructureRepo _structures{_files};
    Data::TableLoader _tables{_files};
    Container _container;
    Instances _instances;
    Material _boxes{"Nimb/NimbTofu"};
};

void BuildVillage(float distance) {
    SceneObject::Create<VillageSketch>("Village");
    SceneObject::Create<Light>("Sun");
    Quality().ShadowDistance = 1.7f * distance;
    Camera& camera = SceneObject::Create<Camera>("Camera");
    camera.FieldOfView = 42;
    camera.NearClipPlane = 10;
    camera.FarClipPlane = 4400;
    camera.Owner().AddComponent<CityEffects>();
    VillageRig& rig = camera.Owner().AddComponent<VillageRig>();
    rig.Root = {620, 130};
    rig.Distance = distance;
    rig.Place();
}

const RegisterScene registeredVillage("village", [](Scene&) { BuildVillage(320); });

}

}
