/*
 * Declares the installer that fills the editor's container, and the object that keeps building
 * colliders around the camera through a system in the roaming world.
 */
#pragma once

#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "World/Buildings/Colliders/IControlCharacterProvider.h"

namespace Nimb::Engine {
class ComponentSystem;
class World;
}

namespace Nimb::Game {

class PipoControlWorldSettings;

// The services of the editor, for the screen that it stands on.
class PlayMapEditorInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<PlayMapEditorInstaller>& record);

private:
    // Filled through Describe and read once, in InstallBindings, which does not check them for
    // null.
    Handle<PlayMapEditorAsset> _asset;
    Handle<PlayMapEditModePivotContainer> _pivotContainer;
    Handle<PipoControlWorldSettings> _pipoControlWorldSettings;
};

// Things land on the buildings around what the player looks at.
class PlayMapEditorColliders : public Object, public IControlCharacterProvider, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    PlayMapEditorColliders(Container& container, Named<World, "WorldRoaming"> world, CameraArm& cameraArm);

    Transform* GetTransform() const override;
    void Dispose() override;

private:
    // Not owned. Dispose asks whether it still exists before it touches it.
    Handle<World> _world;
    // A plain reference, so the arm object must outlive this one; GetTransform covers only an arm
    // that is disposed but still there.
    CameraArm& _cameraArm;
    // The system that the constructor added, kept so that Dispose can remove exactly this one.
    Handle<ComponentSystem> _colliders;
};

}
