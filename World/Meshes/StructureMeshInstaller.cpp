/*
 * Binds the services that make, share and preview building meshes, as a part of the main scene.
 */
#include "Base/Scenes/EngineApp.h"
#include "Engine/Injection/Container.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Meshes/BlockComponentRepo.h"
#include "World/Meshes/StructureMeshCombiner.h"
#include "World/Meshes/StructureMeshRepo.h"
#include "World/Meshes/StructurePreviewObjectRepo.h"

namespace Nimb::Game {

namespace {

void BindStructureMeshes(Container& container) {
    // StructureMeshRepo takes the EngineApp in its constructor; a binding that is already there is
    // kept.
    if (!container.HasBinding<EngineApp>()) container.BindSingle(EngineApp::Instance());
    container.BindSingle<StructureMeshCombiner>();
    container.BindInterfacesAndSelfSingle<StructureMeshRepo>();
    container.BindInterfacesAndSelfSingle<StructurePreviewObjectRepo>();
    container.BindInterfacesAndSelfSingle<BlockComponentRepo>();
}

// Runs during static initialisation, so nobody has to call BindStructureMeshes by name.
const RegisterMainScenePart registeredStructureMeshes("World.Meshes", &BindStructureMeshes);

}

}
