/*
 * Turns the plans for a cell into entities and removes them again. Create reads the rails once,
 * plans cars and walkers on them, and hands each plan to its own method: cars are copied model by
 * model and entered into the queue of their road, walkers are copied in one go and only carry a
 * request for a figure. PipoSpawnSystem supplies the figures, and SpawnPedestrians forces it to do
 * so at once. Create adds to what is there, so a cell that has riders needs Destroy first, as in
 * RespawnAll.
 */
#include "World/StreetLife/Vehicles/VehicleEntityFactory.h"

#include "Base/Numbers/Rounding.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Rendering/Mesh.h"
#include "World/Catalogs/VehicleCatalog.h"
#include "World/Core/BatchedInstanceCreater.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"
#include "World/StreetLife/Vehicles/VehicleMaterials.h"
#include "World/StreetLife/Walkers/PipoSpawnSystem.h"

namespace Nimb::Game {
namespace {

constexpr DebugLogger vehicleEntityFactoryLogger("VehicleEntityFactory");

// Copies one original entity for the cars of all models, changing its mesh in between. It keeps
// references to the meshes and the cell, so it must not outlive them; CreateVehicles uses it as a
// temporary.
class BatchedVehicleCreator : public BatchedInstanceCreater<int, VehicleComponent> {
public:
    BatchedVehicleCreator(EntityManager& entities, const std::vector<RenderMesh>& renderMeshes, const FCell2& cell)
        : BatchedInstanceCreater(entities), _renderMeshes(renderMeshes), _cell(cell) {}

protected:
    void BeforeCreate() override {
        // What all cars of the cell share is set here once, so that ApplyValueData is left with
        // the place and the render member.
        _original = BuildEntity(Entities(),
                                Entities()
                                    .CreateArchetype<VehicleComponent, RenderMesh, VehicleShadowSpawnRequest,
                                                     LocalToWorld, RenderMember, RenderElementComponent,
                                                     ActiveRenderGroup, RenderGroup, RenderBounds, CellCoordShared>())
                        .SetCellCoordShared(_cell)
                        .SetRenderElement(ElementMask::Vehicle)
                        .SetRenderGroup(RenderMask::Basic)
                        .GetEntity();
    }
    Entity SetupOriginal(const int& model) override {
        // The model is the index into the meshes, in the order in which the factory's constructor
        // added them.
        Entities().SetComponent(_original, _renderMeshes[static_cast<std::size_t>(model)]);
        return _original;
    }
    void ApplyValueData(Entity vehicle, const int&, const VehicleComponent& place) override {
        // A car is its own render group, unlike a walker, whose figure is a separate entity. The
        // place must be set before the search below, which reads it from the cars already queued.
        BuildEntity(Entities(), vehicle).Set(place).SetRenderMember(vehicle, LOD::Basic);
        // They come by their models, while queues go by the order on the road.
        auto& queue = Entities().GetBuffer<VehicleElement>(place.RoadEntity);
        // Finds the first car with a higher order: with 0, 2 and 3 in the queue, 1 goes in before
        // 2. If there is none, it goes to the end.
        const auto behind = std::ranges::find_if(queue, [&](const VehicleElement& other) {
            return Entities().GetComponent<VehicleComponent>(other.VehicleEntity).OrderInRoad > place.OrderInRoad;
        });
        queue.insert(behind, {vehicle});
    }
    // The original has a cell and a VehicleComponent like any car, so it would count as one if it
    // stayed.
    void AfterCreate() override { Entities().DestroyEntity(_original); }

private:
    const std::vector<RenderMesh>& _renderMeshes;
    const FCell2& _cell;
    Entity _original;
};

}

VehicleEntityFactory::VehicleEntityFactory(const VehicleCatalog& catalog, const VehicleMaterials& materials,
                                           PipoSpawnSystem& pipos)
    : _pipos(pipos), _models(static_cast<int>(catalog.Vehicles.size()), Allocator::Persistent) {
    for (const VehicleDef& vehicle : catalog.Vehicles) {
        // Weight and mesh get the same index, so that a model picked by weight finds its mesh.
        const int index = static_cast<int>(_renderMeshes.size());
        _models.Weights[index] = static_cast<float>(vehicle.Weight);
        _models.WeightSum += _models.Weights[index];
        _renderMeshes.push_back({.Mesh = vehicle.Mesh, .Material = materials.Vehicle.get(), .ReceiveShadows = true});
    }
}

void VehicleEntityFactory::Create(const FCell2& cell, const StreetObjectSettings& settings) const {
    const CellRails rails(Entities(), cell, Islands::Left);
    // Without meshes there is no model to pick.
    if (!_renderMeshes.empty()) CreateVehicles(cell, PlanVehicles(rails, settings.VehiclePerRoad, _models));
    std::vector<PlannedPedestrian> pedestrians;
    const auto add = [&](float roadCount, PlannedPedestrian (*plan)(const CellRails&)) {
        // A density of 1.5 on 3 tiles is 4.5, which becomes 4. Without roads of a kind the count
        // is 0, so the plan is not asked to pick from an empty list.
        const int count = RoundHalfToEven(settings.PipoDensityPerChunk * roadCount);
        for (int i = 0; i < count; ++i) pedestrians.push_back(plan(rails));
    };
    add(rails.RoadLength(), PlanPedestrianOnEdge);
    add(static_cast<float>(rails.Nodes().size()), PlanPedestrianOnNode);
    CreatePedestrians(cell, pedestrians);
}

void VehicleEntityFactory::CreateVehicles(const FCell2& cell, std::span<const PlannedVehicle> vehicles) const {
    // Grouped by model, so that the original's mesh is set once for all cars that share it.
    const NativeMultiHashMap<int, VehicleComponent> byModel(static_cast<int>(vehicles.size()), Allocator::Temp);
    for (const PlannedVehicle& vehicle : vehicles) byModel.Add(vehicle.Model, vehicle.Place);
    BatchedVehicleCreator(Entities(), _renderMeshes, cell).CreateInstances(byModel);
}

void VehicleEntityFactory::CreatePedestrians(const FCell2& cell, std::span<const PlannedPedestrian> pedestrians) const {
    // The PedestrianComponent is what tells walkers from cars in RiderMover. There is no mesh
    // here, as the figure brings the looks.
    const auto* archetype =
        Entities()
            .CreateArchetype<VehicleComponent, LocalToWorld, VehicleShadowSpawnRequest, PipoSpawnRequestComponent,
                             PedestrianComponent, PedestrianAppearanceComponent, ActiveRenderGroup, RenderGroup,
                             RenderBounds, RenderElementComponent, CellCoordShared>();
    const NativeArray<Entity> walkers = BuildEntity(Entities(), archetype)
                                            .SetCellCoordShared(cell)
                                            .SetPipoSpawnRequest(cell)
                                            .SetRenderGroup(RenderMask::Detailed)
                                            .SetRenderElement(ElementMask::Pedestrian)
                                            .InstantiateAndDestroyOriginal(static_cast<int>(pedestrians.size()));
    // Walker i takes plan i. Only the offset is given, so the speed keeps the component's default.
    for (int i = 0; i < walkers.Length(); ++i) {
        const PlannedPedestrian& planned = pedestrians[static_cast<std::size_t>(i)];
        BuildEntity(Entities(), walkers[i]).Set(planned.Place).Set(PedestrianComponent{.Offset = planned.Side});
    }
}

void VehicleEntityFactory::Destroy(const FCell2& cell) const {
    // Finds cars and walkers alike, since both have a VehicleComponent.
    EntityQuery riders = Query(With<const CellCoordShared, const VehicleComponent>());
    Entities().DestroyEntities(riders.FilterBy(CellCoordShared{cell}));
    // The roads may stay.
    EntityQuery rails = Query(With<const CellCoordShared, VehicleElement>());
    // The queues would otherwise name destroyed cars, whose order the next Create would try to
    // read when it inserts new ones.
    rails.FilterBy(CellCoordShared{cell}).ForEach([](std::vector<VehicleElement>& queue) { queue.clear(); });
}

void VehicleEntityFactory::RespawnAll(const FCell2& cell, const StreetObjectSettings& settings) const {
    Destroy(cell);
    Create(cell, settings);
}

NativeArray<Entity> VehicleEntityFactory::SpawnPedestrians(const FCell2& cell, int count, Islands islands,
                                                           Allocator allocator) const {
    // Those who wait already would come back as new ones.
    _pipos.ForceSpawn(cell);
    // Crossroads are left out, and islands too unless they are taken, so a cell that has nothing
    // else ends in the exception.
    const CellRails rails(Entities(), cell, islands);
    if (rails.Edges().empty() && rails.Nodes().empty()) throw VehicleRailNotFoundException();
    // Nodes serve only when the cell has no edge at all.
    const auto plan = rails.Edges().empty() ? PlanPedestrianOnNode : PlanPedestrianOnEdge;
    std::vector<PlannedPedestrian> pedestrians;
    for (int i = 0; i < count; ++i) pedestrians.push_back(plan(rails));
    CreatePedestrians(cell, pedestrians);
    // The requests just made are carried out here, and the figures are returned in the caller's
    // allocator.
    return _pipos.ForceSpawn(cell, allocator);
}

Entity VehicleEntityFactory::SpawnPedestrian(const FCell2& cell, Islands islands) const {
    // The array has exactly the one figure that was asked for.
    return SpawnPedestrians(cell, 1, islands)[0];
}

void VehicleEntityFactory::Destroy(Entity pedestrian) const {
    if (!Entities().Exists(pedestrian)) {
        return vehicleEntityFactoryLogger.Error("파괴를 요청받은 엔티티가 더이상 없습니다.");
    }
    // The figure's render member leads to its walker, so without it the walker cannot be found and
    // nothing is destroyed.
    const auto* member = Entities().TryGetComponent<RenderMember>(pedestrian);
    if (!member) return vehicleEntityFactoryLogger.Error("파괴를 요청받은 엔티티에 RenderMember 가 없습니다.");
    // Walker and figure go together, or one would be left without the other.
    const Entity both[] = {member->Group, pedestrian};
    Entities().DestroyEntities(both);
}

}
