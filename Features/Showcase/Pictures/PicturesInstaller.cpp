#include "Engine/Injection/Container.h"
#include "Features/Showcase/Pictures/RepresentativeImageRepo.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindVillagePictures(Container& container) { container.BindInterfacesAndSelfSingle<RepresentativeImageRepo>(); }

const Framework::RegisterMainScenePart registeredVillagePictures("VillagePictures", &BindVillagePictures);

}

}
