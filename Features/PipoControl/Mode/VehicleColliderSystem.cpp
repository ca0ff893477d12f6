/*
 * Gives each vehicle found in the village's cell a box that moves along with it. A box is a scene
 * object, and a small entity parented to the vehicle links the two: the entity follows its parent,
 * and the object follows the entity. Vehicles are gathered once, in OnCreate, and OnDestroy
 * removes both halves.
 */
#include "Features/PipoControl/Mode/VehicleColliderSystem.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/SceneLinks.h"
#include "World/Core/Components/StreetLife.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/NimbSceneObjectEntity.h"

namespace Nimb::Game {

namespace {

constexpr Vector3 carSize{2.8f, 3, 5.6f};

struct VehicleColliderTagComponent {};

}

void VehicleColliderSystem::OnCreate() {
    _colliderObjectRoot = SceneObject::Create("VehicleColliders", _worldRoot.Get());
    const FCell2 cell = _coordTranslator.ToFloating(_inputs.VillageRecord->CellCoord());
    // Things that count as both vehicle and pedestrian get no box.
    EntityQuery vehicles = Query(With<const CellCoordShared, const VehicleComponent>().Without<PedestrianComponent>());
    vehicles.FilterBy(CellCoordShared{cell});
    for (const Entity vehicle : vehicles.ToEntities()) AddCollider(vehicle, cell);
}

void VehicleColliderSystem::AddCollider(Entity vehicle, const FCell2& cell) const {
    auto& collider = SceneObject::Create<BoxCollider>("VehicleCollider", &_colliderObjectRoot->GetTransform());
    collider.SetSize(carSize);
    // The box is centred on its middle, so it is raised by 1.5 m to stand on the ground from 0 to
    // 3 m.
    collider.SetCenter(Vector3::Up * (carSize.y / 2));
    // Stops him, but not the camera's view of him: cars drive between the two all the time.
    collider.Owner().Layer = DisguiseColliderLayer;
    const auto* archetype =
        Entities()
            .CreateArchetype<CellCoordShared, VehicleColliderTagComponent, Transform, NeedDestroyHybridComponent,
                             Parent, LocalToParent, LocalToWorld, DestroyWithoutParent, CopyTransformToSceneObject>();
    // The child carries the vehicle's cell too, and has no offset set, so it sits at the vehicle's
    // origin.
    const Entity entity = BuildEntity(Entities(), archetype).SetCellCoordShared(cell).Set(Parent{vehicle}).GetEntity();
    NimbSceneObjectEntity::AddComponent(collider.Owner(), GetWorld(), entity);
}

void VehicleColliderSystem::OnDestroy() {
    // No list of the entities is kept, so they are found by their tag, which is private to this
    // source file.
    Entities().DestroyEntities(Query(With<const VehicleColliderTagComponent>()).ToEntities());
    Destroy(_colliderObjectRoot.Get());
}

}
