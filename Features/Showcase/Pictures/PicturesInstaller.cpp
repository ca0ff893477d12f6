/*
 * Binds the classes behind the village pictures as single instances in the main scene's container,
 * where their constructors' arguments are then found.
 */
#include "Engine/Injection/Container.h"
#include "Features/Showcase/Pictures/RepresentativeImageFlowServant.h"
#include "Features/Showcase/Pictures/RepresentativeImagePopups.h"
#include "Features/Showcase/Pictures/RepresentativeImageRepo.h"
#include "Features/Showcase/Pictures/RepresentativeImageTakeModeStarter.h"
#include "Features/Showcase/Pictures/TakeRepresentativeImageFlow.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindVillagePictures(Container& container) {
    // Bound as itself too, because the upload service and the servant take the class and not an
    // interface.
    container.BindInterfacesAndSelfSingle<RepresentativeImageRepo>();
    container.BindSingle<RepresentativeImageUploadService>();
    container.BindSingle<RepresentativeImageFlowServant>();
    // Reached through its interface alone.
    container.BindInterfacesSingle<RepresentativeImageListOpener>();
    container.BindSingle<RepresentativeImageTakeModeStarter>();
    container.BindSingle<TakeRepresentativeImageFlow::Screen>();
    container.BindSingle<TakeRepresentativeImageFlow::Village>();
    container.BindInterfacesAndSelfSingle<TakeRepresentativeImageFlow>();
}

// Registers itself when it is initialized at program start, so nobody has to call the function
// above by name.
const Framework::RegisterMainScenePart registeredVillagePictures("VillagePictures", &BindVillagePictures);

}

}
