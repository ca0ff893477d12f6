#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Rendering/Material.h"
#include "World/Core/Components/StreetLife.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// Gives people in the streets a body with a face while the camera is near, to a few of them at a time.
class StreetPipoLODSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;
    // The catalog of textures, if there is one, dresses them otherwise.
    StreetPipoLODSystem(const PipoStreetDetailCatalog& catalog, const PipoStreetDetailBuilder& builder,
                        Named<Transform, "WorldRoaming"> worldRoot, const CameraArm& cameraArm,
                        const PipoControlWorldSettings& settings, Optional<StreetPipoTextureCatalog> textures);

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    struct FoundWalker {
        Engine::Entity Entity;
        // On the ground, in metres.
        float Distance = 0;
    };

    // Of those without a detailed body, and of those with one.
    FoundWalker SearchNearestEntity() const;
    FoundWalker SearchFarthestEntity() const;
    std::vector<FoundWalker> FindWalkers(const EntityQuery& walkers, bool areDetailed) const;
    void RemoveDetail(Entity walker) const;
    void AddDetail(Entity walker) const;
    SceneObject& CreatePipoSceneObject(const PedestrianAppearanceComponent& appearance,
                                       const PedestrianComponent& gait) const;

    const PipoStreetDetailCatalog& _catalog;
    const PipoStreetDetailBuilder& _builder;
    Handle<Transform> _worldRoot;
    const CameraArm& _cameraArm;
    const PipoControlWorldSettings& _settings;
    Owned<Material> _overrideMaterial;
    EntityQuery _details, _walkers, _walkersAndStashed;
};

}
